using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Lobby;

/// <summary>Where the player comes back to: who he is, what he owns, and the ways into a game.</summary>
public sealed class HomePage : TableItem
{
    private const float TileHeight = 132;

    private readonly Row tiles = new() { Left = 24, Right = 24, Height = TileHeight, Gap = 14, Align = Align.Stretch };

    protected override void Build()
    {
        base.Build();
        Children.Add(new Headup { Left = 24, Right = 24, Top = 20 });
        Children.Add(new ArenaView { Left = 0, Right = 0, Top = 128, Bottom = TileHeight + 64 });
        tiles.Bottom = 24;
        Children.Add(tiles);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var tile in Stage.Catalog.All<LobbyTile>().Select(static entry => entry.Value).OrderBy(static tile => tile.Order))
            tiles.Children.Add(tile.Make());
    }
}
