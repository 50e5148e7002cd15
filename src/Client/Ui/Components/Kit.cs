namespace Ruzizezare.Client.Ui.Components;

/// <summary>The usual parts of a screen, in a word each.</summary>
public static class Kit
{
    public static Button Main(string text, Action? clicked = null) => Make(ButtonKind.Main, text, clicked);

    public static Button Second(string text, Action? clicked = null) => Make(ButtonKind.Second, text, clicked);

    public static Button Price(string text, Action? clicked = null) => Make(ButtonKind.Price, text, clicked);

    public static Button Destructive(string text, Action? clicked = null) => Make(ButtonKind.Destructive, text, clicked);

    public static Button Quiet(string text, Action? clicked = null) => Make(ButtonKind.Quiet, text, clicked);

    private static Button Make(ButtonKind kind, string text, Action? clicked) => new(text, clicked) { Kind = kind };
}

/// <summary>A panel that holds its content in a column.</summary>
public class Panel : Column
{
    protected override void Build()
    {
        Surface = new PanelSurface();
        Padding = 16;
    }
}
