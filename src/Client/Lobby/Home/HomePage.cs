using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

/// <summary>Where the player comes back to: who he is, what he owns, and the ways into a game.</summary>
public sealed class HomePage : TableItem
{
    private const float PlainHeight = 1136, Head = 128, Gap = 14;

    /// <summary>The shelf's line, under the header or under the events.</summary>
    private const float FootUnderHead = 72, FootUnderEvents = 156;

    /// <summary>From the line on which the things stand to the arenas.</summary>
    private const float UnderFoot = 46;

    private readonly Headup headUpLayer = new() { Left = 24, Right = 24, Top = 20 };
    private readonly EventsCarousel eventsCarousel = new();
    private readonly LobbyShelf shelf = new();
    private readonly ArenaView arenaMain = new() { Left = 0, Right = 0 };
    private readonly Row tiles = new() { Left = 24, Right = 24, Height = WayTile.TileHeight, Gap = Gap, Align = Align.Stretch };

    private bool waitsForNews = true;

    protected override void Build()
    {
        base.Build();
        foreach (var part in new Node[] { headUpLayer, shelf, eventsCarousel, arenaMain, tiles })
            Children.Add(part);
        shelf.Arranged += Arrange;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var tile in Stage.Catalog.All<LobbyTile>().Select(static entry => entry.Value).OrderBy(static tile => tile.Order))
            if (tile.Feature == FeatureType.None || FeatureManager.I.HasPlace(tile.Feature))
                tiles.Children.Add(tile.Make());
        Arrange();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // After a sign-in the lobby shows before the server has told what goes on there.
        eventsToListen[EventType.OnLobbyInfoGet] = _ =>
        {
            if (waitsForNews)
                Initialize();
            waitsForNews = false;
        };
        // A tester has another level now, and other things are open to him.
        eventsToListen[EventType.OnCustomUpdateMessageResponse] = _ => Initialize();
    }

    protected override void OnResize() => Arrange();

    public override void Initialize()
    {
        eventsCarousel.Initialize();
        shelf.HasCenterpiece = eventsCarousel.HasEvents;
        shelf.Open();
        Arrange();
    }

    /// <summary>What has nothing to show leaves its room to the arenas. In a tall window they grow, and the rest moves apart.</summary>
    private void Arrange()
    {
        var spare = Math.Max(0, Stage.Size.Y - PlainHeight);
        var top = Head + .1f * spare;
        eventsCarousel.Top = top - EventsCarousel.Above;
        eventsCarousel.Active = eventsCarousel.HasEvents;
        shelf.Top = top - LobbyShelf.Foot + (eventsCarousel.HasEvents && !shelf.IsBesideCenterpiece ? FootUnderEvents : FootUnderHead);
        arenaMain.Top = shelf.Top + LobbyShelf.Foot + UnderFoot;
        arenaMain.Bottom = Height - (856 + .76f * spare);
        tiles.Top = 876 + .9f * spare;
    }
}
