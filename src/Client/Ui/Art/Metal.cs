namespace Ruzizezare.Client.Ui.Art;

/// <summary>The sheens that drawn metal shares.</summary>
public static class Metal
{
    public static readonly Fill Brass = Fill.Down(
        (0, new(0xFFFFF0C0)), (.18f, new(0xFFF6CB68)), (.55f, new(0xFFD2922A)), (.82f, new(0xFF9A6016)), (1, new(0xFFC88A2C)));
}
