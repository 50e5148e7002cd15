namespace Ruzizezare.Client.Table;

internal sealed record GameEndOfferSource(int Order, Func<GameOutcome, Node?> Make);

/// <summary>Buttons of features under the result of a game, beside the way to a rematch.</summary>
public static class GameEndOffers
{
    /// <param name="make">Null if there is nothing to offer after this game.</param>
    public static void GameEndOffer(this Catalog catalog, string feature, int order, Func<GameOutcome, Node?> make) => catalog.Add(feature, new GameEndOfferSource(order, make));

    internal static IEnumerable<Node> MakeAll(Stage stage, GameOutcome game) =>
        TableFeatures.Make(stage, stage.Catalog.All<GameEndOfferSource>().OrderBy(static entry => entry.Value.Order), source => source.Make(game));
}
