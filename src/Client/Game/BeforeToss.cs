using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

internal sealed record BeforeTossShow(Func<GameData, Action, bool> Begins);

/// <summary>
/// What features show when both players have come to the table, such as who is famous. Whatever the server says of the game waits for it.
/// <code>
/// catalog.BeforeTossShow("league-stars", static (game, goOn) => …);
/// </code>
/// </summary>
public static class BeforeToss
{
    /// <param name="begins">Answers true if it has something to show, and then calls back when that is over.</param>
    public static void BeforeTossShow(this Catalog catalog, string feature, Func<GameData, Action, bool> begins) => catalog.Add(feature, new BeforeTossShow(begins));

    /// <summary>One feature at most has its turn; then the game goes on.</summary>
    internal static void Show(GameData game, Action goOn)
    {
        var stage = Stage.Current;
        var hasBegun = false;
        foreach (var (feature, show) in stage.Catalog.All<BeforeTossShow>())
            if (!hasBegun)
                stage.Log.Guard(null, $"{feature}, before the toss,", () => hasBegun = show.Begins(game, goOn));
        if (!hasBegun)
            goOn();
    }
}
