using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// A feature's mark on checkers: a medal in their dish. The server says which checkers carry it in the eyes of this player, and one checker
/// may carry several. With a <see cref="Score"/> the medals of the player's own checkers fly into a counter as these are borne off.
/// <code>
/// catalog.CheckerMark(TokenSpecialAttribute.LiveOpsRace, new()
/// {
///     Picture = static () => "modes/tokens/plane",
///     IsShown = static () => Race.I.IsRunning,
///     ChangesOn = [EventType.OnLiveOpsRaceEnd],
///     Score = static () => Race.I.Score,
/// });
/// </code>
/// </summary>
public sealed record CheckerMark
{
    /// <summary>Drawn like "modes/tokens/plane". It is asked for anew at the start of each game.</summary>
    public required Func<string> Picture { get; init; }

    /// <summary>Whether the feature goes on.</summary>
    public Func<bool> IsShown { get; init; } = static () => true;

    /// <summary>After these events picture and <see cref="IsShown"/> are asked for again.</summary>
    public IReadOnlyList<EventType> ChangesOn { get; init; } = [];

    /// <summary>The checkers lie in their places for the first turn, and some carry the mark.</summary>
    public Action? GameOpened { get; init; }

    /// <summary>At this event the medals fly from the middle of the board to their checkers.</summary>
    public EventType? DealtOn { get; init; }

    /// <summary>What the player had before this game. The counter goes on from there.</summary>
    public Func<int>? Score { get; init; }

    public Action<MarkedChecker>? BorneOff { get; init; }
    public Action<MarkedChecker>? Hit { get; init; }

    /// <summary>It was borne off and is on the board again.</summary>
    public Action<MarkedChecker>? TakenBack { get; init; }
}

/// <param name="View">The checker on the screen, from where something may fly.</param>
/// <param name="IsOwn">The player's own one, and not the opponent's.</param>
public sealed record MarkedChecker(TokenData Token, TokenHandler View, bool IsOwn);

public static class MarkCatalog
{
    public static void CheckerMark(this Catalog catalog, TokenSpecialAttribute attribute, CheckerMark mark) => catalog.Add($"{attribute}", mark);

    /// <summary>Lets the medals that are still on the board fly into the counter, after the game and before its result is shown.</summary>
    /// <param name="score">What the player has now. It holds the points that these medals have brought.</param>
    public static void CollectMarks(this GameBoard board, TokenSpecialAttribute attribute, int points, int score)
    {
        if (Find(board.Stage, attribute) is { } mark)
            board.markCounter.CollectAll(attribute, mark, () => board.GetMarked(attribute), score - points, score);
    }

    internal static IEnumerable<(TokenSpecialAttribute Attribute, CheckerMark Mark)> All(Stage stage) =>
        stage.Catalog.All<CheckerMark>().Select(static entry => (Enum.Parse<TokenSpecialAttribute>(entry.Key), entry.Value));

    internal static CheckerMark? Find(Stage stage, TokenSpecialAttribute attribute) => stage.Catalog.Find<CheckerMark>($"{attribute}");
}
