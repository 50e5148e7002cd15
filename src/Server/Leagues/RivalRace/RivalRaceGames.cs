/*
 * Ties a public game to the player's rival race in two steps. The start stores the table's
 * multiplier and the running race's number in the race record and marks three of the opponent's
 * checkers. The end turns the marks that are left into score, but only while that same race still
 * runs.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Leagues;

/// <summary>Some checkers of the opponent carry a paw. A player who wins before they are borne off gets those that are left; dearer tables have more
/// of them.</summary>
internal sealed class RivalRaceGames(RivalRaces races) : IGameStartPart, IGameEndPart
{
    private const TokenSpecialAttribute Paw = TokenSpecialAttribute.ZeduRovodi;
    private const int Paws = 3;

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        if (game.Config.gameMode != GameMode.Public || game.Option.VuriRivalMultiplier == 0)
            return;
        var race = races.Open(game.Account, books);
        // Worth is stored even when no race runs, because the next race takes its pace from it. A
        // 0 in RaceOfGame matches no race that has begun, so this game can't count for one started
        // while it is played.
        var counts = races.IsRunning(race);
        (race.Worth, race.RaceOfGame) = (game.Option.VuriRivalMultiplier, counts ? race.Number : 0);
        books.Write(game.Account, race);
        if (counts)
            extras.Mark(Paw, Paws, ofOpponent: true);
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Extras.Marks.Exists(static checkers => checkers.Mark == Paw))
            return;
        var race = races.Open(game.Account, books);
        if (race.RaceOfGame != race.Number || !races.IsRunning(race))
            return;
        // With a multiplier of 2 and one of three paws borne off, a win brings 2 * 2 = 4. A loss
        // brings 0, which is still reported along with the rival's score.
        var won = game.IsWinner ? game.GetMarkedOfOpponent(Paw).Count(static token => token.state != TokenState.BearingOff) * game.Option.VuriRivalMultiplier : 0;
        if (won > 0)
        {
            race.Score += won;
            books.Write(game.Account, race);
        }
        result.zeduRovodiGameEndData = new() { RaceScoreDelta = won, users = races.GetRivals(game.Account, race, books) };
    }
}
