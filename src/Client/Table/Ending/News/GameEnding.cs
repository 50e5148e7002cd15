using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

internal sealed record EndNewsSource(int Order, Func<GameOutcome, EndNews?> Make);

/// <summary>Tells in which order players know the features from elsewhere.</summary>
public sealed record KnownPlaces(Func<Catalog, IEnumerable<string>> ListFeatures);

internal sealed record EndOfferSource(int Order, Func<GameOutcome, Button?> Make);

internal sealed record LevelMarkSource(Func<GameOutcome, Node?> Make);

/// <summary>
/// What features say at the end of a game on a server. Each registers once, from where it lives, and null means that it has nothing to say.
/// The page chooses what stands large: two cards, or up to four in a wide window. Everything else is a small thing on the shelf.
/// <code>
/// catalog.GameEndNews("season-pass", order: 30, static game => new EndNews("season") { Title = "SEASON_PASS", Gain = "+15", Have = 940, Of = 1000, Weight = 40 });
/// catalog.GameEndFigure("trophies", order: 20, static (game, player) => new EndFigure("trophy", 2164, +24));
/// catalog.GameEndOffer("advert", order: 10, static game => new WatchAdButton(…));
/// </code>
/// </summary>
public static class GameEnding
{
    /// <param name="order">Decides where state and weight are the same. Lower numbers come first.</param>
    public static void GameEndNews(this Catalog catalog, string feature, int order, Func<GameOutcome, EndNews?> make) => catalog.Add(feature, new EndNewsSource(order, make));

    /// <summary>Asked for each of the two players.</summary>
    public static void GameEndFigure(this Catalog catalog, string feature, int order, Func<GameOutcome, PlayerData, EndFigure?> make) =>
        catalog.Add(feature, new EndFigureSource(order, make));

    /// <summary>A small button beside the way to a rematch, such as a clip for gold. There is one: the first that has something to offer.</summary>
    public static void GameEndOffer(this Catalog catalog, string feature, int order, Func<GameOutcome, Button?> make) => catalog.Add(feature, new EndOfferSource(order, make));

    /// <summary>Stands at the end of the level's row, up to 48 high: what has multiplied the experience.</summary>
    public static void GameEndLevelMark(this Catalog catalog, string feature, Func<GameOutcome, Node?> make) => catalog.Add(feature, new LevelMarkSource(make));

    internal static List<EndNews> GatherNews(Stage stage, GameOutcome game)
    {
        var cabinet = stage.Catalog.All<KnownPlaces>().SelectMany(entry => entry.Value.ListFeatures(stage.Catalog)).ToList();
        return TableFeatures.Make(stage, stage.Catalog.All<EndNewsSource>().OrderBy(static entry => entry.Value.Order)
            .Select(static entry => KeyValuePair.Create(entry.Key, (Feature: entry.Key, entry.Value))), source =>
        {
            var news = source.Value.Make(game);
            news?.CabinetPlace = cabinet.IndexOf(source.Feature);
            return news;
        });
    }

    internal static List<EndFigure> GatherFigures(Stage stage, GameOutcome game, PlayerData player) =>
        TableFeatures.Make(stage, stage.Catalog.All<EndFigureSource>().OrderBy(static entry => entry.Value.Order), source => source.Make(game, player));

    internal static Button? FindOffer(Stage stage, GameOutcome game) =>
        TableFeatures.Make(stage, stage.Catalog.All<EndOfferSource>().OrderBy(static entry => entry.Value.Order), source => source.Make(game)).FirstOrDefault();

    internal static Node? FindLevelMark(Stage stage, GameOutcome game) =>
        TableFeatures.Make(stage, stage.Catalog.All<LevelMarkSource>(), source => source.Make(game)).FirstOrDefault();

    /// <summary>Those that stand large, the most important first, and the small ones in the order of the cabinet.</summary>
    /// <param name="places">So many cards fit.</param>
    public static (IReadOnlyList<EndNews> Large, IReadOnlyList<EndNews> Small) Divide(IReadOnlyList<EndNews> news, int places)
    {
        var large = news.Where(static one => one.State != NewsState.Plain).OrderByDescending(static one => one.State).ThenByDescending(static one => one.Weight).Take(places).ToArray();
        return (large, [.. news.Except(large).OrderBy(static one => one.CabinetPlace)]);
    }
}
