using Ruzizezare.Engine;

namespace Ruzizezare.Client.Lobby;

/// <summary>Where the player comes back to: who he is, what he owns, and the ways into a game.</summary>
public sealed class HomePage : TableItem
{
    private const float PlainHeight = 1136, TileHeight = 148;

    private readonly Headup headUpLayer = new() { Left = 24, Right = 24 };
    private readonly ArenaView arenaMain = new() { Left = 0, Right = 0 };
    private readonly Row tiles = new() { Left = 24, Right = 24, Height = TileHeight, Gap = 14, Align = Align.Stretch };

    protected override void Build()
    {
        base.Build();
        Children.Add(headUpLayer);
        Children.Add(arenaMain);
        Children.Add(tiles);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var tile in Stage.Catalog.All<LobbyTile>().Select(static entry => entry.Value).OrderBy(static tile => tile.Order))
            tiles.Children.Add(tile.Make());
    }

    /// <summary>In a tall window the arenas grow a little, and the rest moves apart.</summary>
    protected override void OnResize()
    {
        var spare = Math.Max(0, Height - PlainHeight);
        headUpLayer.Top = 20 + .06f * spare;
        arenaMain.Top = 128 + .16f * spare;
        arenaMain.Bottom = TileHeight + 64 + .48f * spare;
        tiles.Bottom = 24 + .22f * spare;
    }
}
