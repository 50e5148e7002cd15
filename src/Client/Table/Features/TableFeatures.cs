using System.Numerics;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>A game on a server that has ended, for the player at this device.</summary>
public sealed record GameOutcome(GameEnd Result, GameConfiguration Config, bool HasWon);

/// <summary>What the player has done in a turn of his on a server, once he can no longer take it back.</summary>
/// <param name="HitAt">Where the last checker that he hit lies, in the world; null without one.</param>
/// <param name="BorneOffAt">Where the last checker that he bore off lies.</param>
/// <param name="Panel">His own panel, to which what he earns can fly.</param>
public sealed record OwnTurn(GameConfiguration Config, GameData Game, int Hits, int BorneOff, Vector2? HitAt, Vector2? BorneOffAt, PlayerHandler Panel);

internal sealed record TablePartSource(int Order, Func<Node> Make);

internal sealed record FigureSource(int Order, Func<GameOutcome, Figure?> Make);

internal sealed record GameEndCardSource(int Order, Func<GameOutcome, Node?> Make);

internal sealed record OpponentMarkSource(Func<PlayerData, Node?> Make);

internal sealed record TurnListener(Action<OwnTurn> Hear);

/// <summary>
/// How features take their places at the table. Lower numbers come first, and one that fails leaves the others alone.
/// <code>
/// catalog.TablePart("race", order: 20, static () => new RaceWidget { End = 16, Top = 120 });
/// catalog.GameEndFigure("season", order: 30, static game => game.Result.seasonPoints > 0
///     ? new Figure(new("shared/season/point"), title, $"+{game.Result.seasonPoints}") : null);
/// catalog.OnOwnTurn("quests", static turn => …);
/// </code>
/// </summary>
public static class TableFeatures
{
    /// <summary>Lies over the board. It is made with the table, before a game begins, and hears of games like every component.</summary>
    public static void TablePart(this Catalog catalog, string feature, int order, Func<Node> make) => catalog.Add(feature, new TablePartSource(order, make));

    /// <summary>One of the figures that tell on the end screen what a game has brought; null if it has not.</summary>
    public static void GameEndFigure(this Catalog catalog, string feature, int order, Func<GameOutcome, Figure?> make) => catalog.Add(feature, new FigureSource(order, make));

    /// <summary>
    /// A card under the figures, for a feature in which the player can still do something about the game; null if he cannot. It starts once the
    /// figures have been told, so whatever moves on it begins there.
    /// </summary>
    public static void GameEndCard(this Catalog catalog, string feature, int order, Func<GameOutcome, Node?> make) => catalog.Add(feature, new GameEndCardSource(order, make));

    /// <summary>Stands at the opponent's picture when a game on a server has ended; null for an opponent with whom it makes no sense.</summary>
    public static void OpponentMark(this Catalog catalog, string feature, Func<PlayerData, Node?> make) => catalog.Add(feature, new OpponentMarkSource(make));

    public static void OnOwnTurn(this Catalog catalog, string feature, Action<OwnTurn> hear) => catalog.Add(feature, new TurnListener(hear));

    internal static IEnumerable<Node> MakeParts(Stage stage) => Make(stage, stage.Catalog.All<TablePartSource>().OrderBy(static entry => entry.Value.Order), static source => source.Make());

    internal static IEnumerable<Figure> MakeFigures(Stage stage, GameOutcome game) =>
        Make(stage, stage.Catalog.All<FigureSource>().OrderBy(static entry => entry.Value.Order), source => source.Make(game));

    internal static List<Node> MakeCards(Stage stage, GameOutcome game) =>
        Make(stage, stage.Catalog.All<GameEndCardSource>().OrderBy(static entry => entry.Value.Order), source => source.Make(game));

    internal static IEnumerable<Node> MakeOpponentMarks(Stage stage, PlayerData opponent) =>
        Make(stage, stage.Catalog.All<OpponentMarkSource>(), source => source.Make(opponent));

    internal static void Tell(Stage stage, OwnTurn turn)
    {
        foreach (var (feature, listener) in stage.Catalog.All<TurnListener>())
            stage.Log.Guard(null, $"{feature}, own turn,", () => listener.Hear(turn));
    }

    internal static List<TNode> Make<TSource, TNode>(Stage stage, IEnumerable<KeyValuePair<string, TSource>> sources, Func<TSource, TNode?> make) where TNode : Node
    {
        var made = new List<TNode>();
        foreach (var (feature, source) in sources)
            stage.Log.Guard(null, $"{feature} at the table", () =>
            {
                if (make(source) is { } node)
                    made.Add(node);
            });
        return made;
    }
}
