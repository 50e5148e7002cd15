using System.Numerics;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>A game on a server that has ended, for the player at this device.</summary>
public sealed record GameOutcome(GameEnd Result, GameConfiguration Config, bool HasWon);

/// <summary>What the player has done in a turn of his on a server, once he can no longer take it back.</summary>
/// <param name="HitAt">Where the last checker that the player hit lies, in the world; null without one.</param>
/// <param name="BorneOffAt">Where the last checker that the player bore off lies.</param>
/// <param name="Panel">The player's own panel, to which earnings can fly.</param>
public sealed record OwnTurn(GameConfiguration Config, GameData Game, int Hits, int BorneOff, Vector2? HitAt, Vector2? BorneOffAt, PlayerHandler Panel);

internal sealed record TablePartSource(int Order, Func<Node> Make);

internal sealed record OpponentMarkSource(Func<PlayerData, Node?> Make);

internal sealed record TurnListener(Action<OwnTurn> Hear);

/// <summary>
/// How features take their places at the table. Lower numbers come first, and one that fails leaves the others alone.
/// <code>
/// catalog.TablePart("race", order: 20, static () => new RaceWidget { End = 16, Top = 120 });
/// catalog.OnOwnTurn("quests", static turn => …);
/// </code>
/// What they say when a game has ended goes to <see cref="GameEnding"/>.
/// </summary>
public static class TableFeatures
{
    /// <summary>Lies over the board. It is made with the table, before a game begins, and hears of games like every component.</summary>
    public static void TablePart(this Catalog catalog, string feature, int order, Func<Node> make) => catalog.Add(feature, new TablePartSource(order, make));

    /// <summary>Stands in the opponent's panel beside a large board, and at his picture when a game on a server has ended; null for an opponent with whom it
    /// makes no sense.</summary>
    public static void OpponentMark(this Catalog catalog, string feature, Func<PlayerData, Node?> make) => catalog.Add(feature, new OpponentMarkSource(make));

    public static void OnOwnTurn(this Catalog catalog, string feature, Action<OwnTurn> hear) => catalog.Add(feature, new TurnListener(hear));

    internal static IEnumerable<Node> MakeParts(Stage stage) => Make(stage, stage.Catalog.All<TablePartSource>().OrderBy(static entry => entry.Value.Order), static source => source.Make());

    internal static IEnumerable<Node> MakeOpponentMarks(Stage stage, PlayerData opponent) =>
        Make(stage, stage.Catalog.All<OpponentMarkSource>(), source => source.Make(opponent));

    internal static void Tell(Stage stage, OwnTurn turn)
    {
        foreach (var (feature, listener) in stage.Catalog.All<TurnListener>())
            stage.Log.Guard(null, $"{feature}, own turn,", () => listener.Hear(turn));
    }

    internal static List<TMade> Make<TSource, TMade>(Stage stage, IEnumerable<KeyValuePair<string, TSource>> sources, Func<TSource, TMade?> make) where TMade : class
    {
        var made = new List<TMade>();
        foreach (var (feature, source) in sources)
            stage.Log.Guard(null, $"{feature} at the table", () =>
            {
                if (make(source) is { } one)
                    made.Add(one);
            });
        return made;
    }
}
