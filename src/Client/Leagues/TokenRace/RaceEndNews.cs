/*
 * Makes the race's entry for the news at the end of a game, or null if the player bore off no
 * medals or has no running race. It counts the medals from the game's own checkers, then takes
 * rank and distance from the sorted standings to choose the text and how pressing it is.
 */
using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Leagues;

/// <summary>What a game has brought in the race. It matters most while the lead is near.</summary>
internal static class RaceEndNews
{
    private const int Near = 3; // medals

    public static EndNews? Tell(GameOutcome game)
    {
        var collected = GameManager.I.gameData?.GetSelfPlayer()?.tokenData.Count(static token => token.state == TokenState.BearingOff && token.HasTokenAttribute(TokenSpecialAttribute.LiveOpsRace)) ?? 0;
        if (collected == 0 || LiveOpsRaceManager.Own is not { IsLiveOpsRaceActive: true } race)
            return null;
        var racers = race.GetSortedLiveOpsRacePlayersInfo();
        var rank = racers.FindIndex(static racer => racer.isUser) + 1;
        // Behind, this is the gap to the leader, not to the next racer; in front, it is the lead
        // over the second. With 5 against 9 it is 4, which is plain; with 9 against 7 it is 2,
        // which is close. Without a rival it is 0.
        var next = rank > 1 ? racers[0].raceScore - race.Data.raceScore : race.Data.raceScore - racers.ElementAtOrDefault(1)?.raceScore ?? 0;
        return new(race.Theme.Thing)
        {
            State = next <= Near ? NewsState.Close : NewsState.Plain,
            Weight = 50,
            Gain = string.Create(CultureInfo.InvariantCulture, $"+{collected}"),
            Title = race.Theme.Title,
            Detail = rank == 1
                ? LocaleManager.I.GetLocaleString("RACE_LEADS")
                : LocaleManager.I.GetLocaleString("RACE_BEHIND", ("NMBR", next), ("XYZ", racers[0].name ?? "")),
        };
    }
}
