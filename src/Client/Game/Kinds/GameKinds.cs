using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

internal sealed record GameKindSource(GameKind Kind, Func<GameConfiguration, bool> Covers);

/// <summary>
/// The kinds of games that features bring along.
/// <code>
/// catalog.GameKind("riddles", new RiddleGames(), static game => game.gameMode == GameMode.Riddles);
/// </code>
/// </summary>
public static class GameKinds
{
    private static readonly GameKind open = new();
    private static readonly StageLocal<GameKindSource[]> sources = new(static () => [.. Stage.Current.Catalog.All<GameKindSource>().Select(static entry => entry.Value)]);

    /// <param name="covers">Tells the games of this kind. No game is of two kinds; what no kind covers is an open game.</param>
    public static void GameKind(this Catalog catalog, string feature, GameKind kind, Func<GameConfiguration, bool> covers)
    {
        catalog.Add(feature, new GameKindSource(kind, covers));
        if (kind.RouterHeader != RouterHeader.Game)
            catalog.Router(kind.RouterHeader, static message => GameManager.I.OnMessage(message));
    }

    public static GameKind Of(GameConfiguration? game) =>
        (game == null ? null : Array.Find(sources.Value, source => source.Covers(game))?.Kind) ?? open;

    internal static IEnumerable<GameKind> All => sources.Value.Select(static source => source.Kind);
}
