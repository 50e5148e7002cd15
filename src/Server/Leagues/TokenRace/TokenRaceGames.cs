/*
 * Counts the marked checkers that a player bears off in one game towards the running token race.
 * The start ties the game to the race through RaceOfGame, turns that bear off refresh InGame, and
 * the end moves InGame into Score. Both later steps rely on Count, which refuses a game once its
 * race is over or another has begun.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Leagues;

/// <summary>Marks some checkers of a player who is in a race, and counts those that are borne off while it lasts.</summary>
internal sealed class TokenRaceGames(TokenRaces races) : IGameStartPart, IGameTurnPart, IGameEndPart, IGameNewsPart
{
    private const TokenSpecialAttribute Mark = TokenSpecialAttribute.LiveOpsRace;

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        var race = races.Open(game.Account, books);
        if (game.Option.LiveOpsRaceTokens == 0 || !game.Config.IsValidConfigForLiveOpsRace() || !races.IsRunning(race))
            return;
        (race.RaceOfGame, race.InGame) = (race.Number, 0);
        books.Write(game.Account, race);
        extras.Mark(Mark, game.Option.LiveOpsRaceTokens);
    }

    public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books)
    {
        if (moves.Any(static move => move.toBearingOff))
            Count(game, books);
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // When the race has run out during the game, InGame keeps its last count, and the race's
        // final score adds it to Score.
        if (!Count(game, books))
            return;
        // The record is opened after Count has written InGame. Clearing RaceOfGame unties the
        // game, so its points can't be added twice.
        var race = races.Open(game.Account, books);
        (race.Score, race.InGame, race.RaceOfGame) = (race.Score + race.InGame, 0, 0);
        books.Write(game.Account, race);
    }

    public IEnumerable<WireMessage> GetNews(GameEnd result, FinishedGame game, Books books) => game.GetMarked(Mark).Any() ? [races.GetNews(game.Account, books)] : [];

    /// <summary>False for a game that belongs to no race, or to one that is over.</summary>
    private bool Count(PlayedGame game, Books books)
    {
        if (!game.GetMarked(Mark).Any())
            return false;
        var race = races.Open(game.Account, books);
        if (race.RaceOfGame != race.Number || !races.IsRunning(race))
            return false;
        // Counted anew from the checkers' states and not added up, so two borne off give 2 however
        // often this is called.
        race.InGame = game.GetMarked(Mark).Count(static token => token.state == TokenState.BearingOff);
        books.Write(game.Account, race);
        return true;
    }
}
