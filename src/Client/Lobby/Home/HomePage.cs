using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>Where the player comes back to: who he is, what he owns, and the ways into a game.</summary>
public sealed class HomePage : TableItem
{
    private const float PlainHeight = 1136, Head = 128, StripHeight = 118, Gap = 14, TileHeight = 124;

    /// <summary>From the line on which the things stand to the arenas.</summary>
    private const float UnderFoot = 46;

    private readonly Headup headUpLayer = new() { Left = 24, Right = 24, Top = 20 };
    private readonly EventsCarousel eventsCarousel = new() { Left = 24, Right = 24, Height = StripHeight };
    private readonly LobbyShelf shelf = new();
    private readonly ArenaView arenaMain = new() { Left = 0, Right = 0 };
    private readonly Row tiles = new() { Left = 24, Right = 24, Height = TileHeight, Gap = Gap, Align = Align.Stretch };

    protected override void Build()
    {
        base.Build();
        foreach (var part in new Node[] { headUpLayer, shelf, eventsCarousel, arenaMain, tiles })
            Children.Add(part);
        eventsCarousel.Changed += Arrange;
        shelf.Arranged += Arrange;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var tile in Stage.Catalog.All<LobbyTile>().Select(static entry => entry.Value).OrderBy(static tile => tile.Order))
            tiles.Children.Add(tile.Make());
        Arrange();
    }

    protected override void OnResize() => Arrange();

    public override void Initialize()
    {
        shelf.Open();
        Arrange();
    }

    /// <summary>What has nothing to show leaves its room to the arenas. In a tall window they grow, and the rest moves apart.</summary>
    private void Arrange()
    {
        var spare = Math.Max(0, Stage.Size.Y - PlainHeight);
        var top = Head + .1f * spare;
        eventsCarousel.Top = top;
        // It has to hear of news, so it is there even while nobody sees it.
        eventsCarousel.Alpha = eventsCarousel.HasEvents ? 1 : 0;
        eventsCarousel.TakesInput = eventsCarousel.HasEvents;
        shelf.Top = top + (eventsCarousel.HasEvents ? StripHeight + Gap : 0);
        arenaMain.Top = shelf.Top + LobbyShelf.Foot + UnderFoot;
        arenaMain.Bottom = Height - (856 + .76f * spare);
        tiles.Top = 876 + .9f * spare;
    }
}
