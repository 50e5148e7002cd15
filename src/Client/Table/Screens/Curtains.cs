namespace Ruzizezare.Client.Table;

internal sealed record CurtainSource(Func<GameBoard?, Node> Make);

/// <summary>What a feature lays over everything else, in the lobby and at the table, such as its own way from one to the other.</summary>
public static class Curtains
{
    /// <param name="make">It gets the board; there is none in the lobby.</param>
    public static void Curtain(this Catalog catalog, string feature, Func<GameBoard?, Node> make) => catalog.Add(feature, new CurtainSource(make));

    public static void HangOver(Node scene, GameBoard? board = null)
    {
        foreach (var (feature, source) in scene.Stage.Catalog.All<CurtainSource>())
            scene.Stage.Log.Guard(scene, feature, () => scene.Children.Add(source.Make(board)));
    }
}
