/*
 * Makes the entry about the rival race for the end of a game: both scores, the paws just won and a
 * bar that moves by them. The scores come from the race manager, the gain from the game's result.
 * Without race data for at least one user in that result, or without a race, there is no entry.
 */
using System.Globalization;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Leagues;

/// <summary>How the two stand after a game that counted in their race.</summary>
internal static class RivalEndNews
{
    /// <summary>
    /// The border itself still counts as close: 9 to 6 is close, 10 to 6 is not.
    /// </summary>
    private const int Near = 3; // paws

    public static EndNews? Tell(GameOutcome game)
    {
        if (game.Result.zeduRovodiGameEndData is not { users.Count: > 0 } news || ZeduRovodiManager.Own is not { } race)
            return null;
        var (own, rival) = (race.Data.RaceScore, race.GetOpponentProfile().RaceScore);
        var bar = new TugBar(22) { Grow = 1 };
        // The own score already holds the gain, and the bar takes it off again to find its start:
        // 9 to 6 with 3 gained moves from 6 to 6 to 9 to 6.
        bar.Show(race.Data.CharacterType, own, rival, news.RaceScoreDelta);
        return new("rival")
        {
            State = Math.Abs(own - rival) <= Near ? NewsState.Close : NewsState.Plain,
            Weight = 45,
            Gain = string.Create(CultureInfo.InvariantCulture, $"+{news.RaceScoreDelta}"),
            Title = "RIVAL_RACE",
            Detail = string.Create(CultureInfo.InvariantCulture, $"{own} : {rival}"),
            Body = new Row { Left = 0, Right = 4, Height = 46, Gap = 18, KeepsDirection = true, Children = { Write(own, Palette.Ivory100), bar, Write(rival, Palette.Mist200) } },
        };
    }

    private static Label Write(int score, SkiaSharp.SKColor color) => new($"{score}") { Style = Styles.Number with { Color = color } };
}
