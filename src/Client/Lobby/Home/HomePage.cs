using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>Where the player comes back to: who he is, what he owns, and the ways into a game.</summary>
public sealed class HomePage : TableItem
{
    private const float PlainHeight = 1136, Head = 128, StripHeight = 118, ButtonHeight = 84, Gap = 14, TileHeight = 148;
    private const float BadgeRoom = 12, HopRoom = 12;

    private readonly Headup headUpLayer = new() { Left = 24, Right = 24 };
    private readonly EventsCarousel eventsCarousel = new() { Left = 24, Right = 24, Height = StripHeight };
    private readonly Row featureButtons = new() { Gap = Gap, Padding = (0, BadgeRoom + HopRoom, BadgeRoom, BadgeRoom) };
    private readonly ObjectGroupHandler lobbyIconsMain = new() { Left = 24, Right = 24, Height = ButtonHeight };
    private readonly ArenaView arenaMain = new() { Left = 0, Right = 0 };
    private readonly Row tiles = new() { Left = 24, Right = 24, Height = TileHeight, Gap = Gap, Align = Align.Stretch };

    protected override void Build()
    {
        base.Build();
        lobbyIconsMain.Children.Add(new ScrollArea { Left = 0, Right = 0, Top = -BadgeRoom - HopRoom, Bottom = -BadgeRoom, Horizontal = true, Content = featureButtons });
        foreach (var part in new Node[] { headUpLayer, eventsCarousel, lobbyIconsMain, arenaMain, tiles })
            Children.Add(part);
        eventsCarousel.Changed += Arrange;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var tile in Stage.Catalog.All<LobbyTile>().Select(static entry => entry.Value).OrderBy(static tile => tile.Order))
            tiles.Children.Add(tile.Make());
        foreach (var entry in Stage.Catalog.All<LobbyButton>().Select(static entry => entry.Value).OrderBy(static button => button.Order))
        {
            var button = entry.Make();
            button.featureType = entry.Feature;
            featureButtons.Children.Add(button);
        }
        Arrange();
    }

    protected override void OnResize() => Arrange();

    public override void Initialize() => Arrange();

    /// <summary>What has nothing to show leaves its room to the arenas. In a tall window they grow a little, and the rest moves apart.</summary>
    private void Arrange()
    {
        var spare = Math.Max(0, Height - PlainHeight);
        headUpLayer.Top = 20 + .06f * spare;
        var top = Head + .16f * spare;
        Place(eventsCarousel, eventsCarousel.HasEvents, StripHeight);
        Place(lobbyIconsMain, featureButtons.Children.Any(static button => button.Active), ButtonHeight);
        arenaMain.Top = top;
        arenaMain.Bottom = TileHeight + 64 + .48f * spare;
        tiles.Bottom = 24 + .22f * spare;

        void Place(Node strip, bool hasContent, float height)
        {
            strip.Top = top;
            // It has to hear of news, so it is there even while nobody sees it.
            strip.Alpha = hasContent ? 1 : 0;
            strip.TakesInput = hasContent;
            top += hasContent ? height + Gap : 0;
        }
    }
}
