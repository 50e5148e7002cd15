using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

internal sealed record MeterSource(int Order, Func<GameData, Node?> Make);

/// <summary>
/// Meters of features beside the user's panel. They are made anew for each game, and when the server has told how a game stands.
/// <code>
/// catalog.Meter("dice", order: 10, static game => PassNames.ReroZurer.Pass is { IsLive: true } pass ? new AmmoMeter(…) { Balance = pass.Data.Rolls } : null);
/// </code>
/// </summary>
public static class MeterCatalog
{
    /// <param name="make">Mostly a <see cref="Table.Meter"/>; null if the user has none in this game. Lower orders stand nearer to the panel.</param>
    public static void Meter(this Catalog catalog, string feature, int order, Func<GameData, Node?> make) => catalog.Add(feature, new MeterSource(order, make));

    internal static List<Node> Make(Stage stage, GameData game) =>
        TableFeatures.Make(stage, stage.Catalog.All<MeterSource>().OrderBy(static entry => entry.Value.Order), source => source.Make(game));
}
