namespace Ruzizezare.Client.Lobby;

/// <summary>Nothing on the screen is used by accident while it is explained.</summary>
internal sealed class Lid : Node, IClickable
{
    private readonly Action tapped;

    public Lid(Action tapped)
    {
        this.tapped = tapped;
        (Inset, Layer, CatchesPointer, Active) = (0, Dark.OverIt + 2, true, false);
    }

    public void OnClick(PointerEvent pointer) => tapped();
}
