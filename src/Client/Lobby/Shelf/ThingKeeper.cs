namespace Ruzizezare.Client.Lobby;

/// <summary>Looks after a feature's thing while the home page shows: hears the feature's news, and may point at the thing with a tip of its own.</summary>
public abstract class ThingKeeper : BaseComponent
{
    /// <summary>Where the thing stands: on the shelf, or behind the way to the cabinet. Null while neither shows.</summary>
    protected Node? Spot => FindParent<LobbyShelf>()?.PlaceOf(Name!);
}
