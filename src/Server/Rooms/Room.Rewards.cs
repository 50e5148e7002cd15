using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

// What a finished game brings and costs.
internal sealed partial class Room
{
    /// <summary>Empties the pot, pays the winner, takes the loser's penalty and enters the game in the records of both.</summary>
    private void PayOut(Books books, Seat winner, WinType winType, bool isQuit)
    {
        var loser = OpponentOf(winner);
        var coinsLost = Math.Min(Kind.GetPenalty(this, winType), loser.Account is { } payer ? books.Find(payer)!.Gold : loser.Player.coins);
        // What a heavy loss costs is paid by the loser. Against an opponent with an empty purse there is nothing more to win.
        var coinsWon = Math.Min(Kind.GetPrize(this, winType), Kind.GetPrize(this, WinType.Normal) + coinsLost);
        var prizeOfSecond = Kind.GetPrizeOfSecond(this);
        var inPot = Seats.Select(seat => seat.Account is { } account ? books.GetStake(account, Id) : 0).ToArray();
        var stakeBack = ClipStake.Settle(books, Id, winner.Account, loser.Account, coinsWon, isGivenUp: game.HasHardlyBegun && !Terms.IsTournament);
        if (stakeBack != StakeBack.None)
            coinsWon = inPot[winner.Index];
        else if (winner.Account is { } lucky)
            books.Give(lucky, gold: coinsWon);
        books.CollectStakes(Id);
        if (loser.Account is { } unlucky)
        {
            books.TryTake(unlucky, gold: coinsLost);
            books.Give(unlucky, gold: prizeOfSecond);
        }
        // A player who lacks the gold can still get it.
        var canPlayAgain = !isQuit && Kind.HasRematch && !Terms.IsAllIn && (!loser.IsBot || loser.Player.coins - coinsLost >= Kind.GetPrice(Terms));
        watchersResult = Describe();
        var finished = new List<(Seat Seat, FinishedGame Game)>();
        foreach (var seat in Seats)
        {
            seat.Result = Describe();
            (seat.Result.doublesOffered, seat.Result.isRematchEnabled, seat.Result.paid) = (seat.DoublesOffered, canPlayAgain, inPot[seat.Index]);
            seat.Result.hasRefusedDouble = seat.HasRefusedDouble;
            if (seat == winner)
                seat.Result.stakeBack = stakeBack;
            else if (prizeOfSecond > 0)
                seat.Result.coinsWon = prizeOfSecond;
            if (seat.Account is not null)
                finished.Add((seat, Reward(books, seat, seat.Result, isWinner: seat == winner, hasQuit: isQuit && seat == loser, inPot[seat.Index])));
        }
        // A rank goes by the points of both.
        foreach (var (seat, ended) in finished)
            features.AfterEnd.Each(books, part => part.Follow(seat.Result!, ended, books));
        foreach (var (seat, ended) in finished)
        {
            seat.News.Clear();
            features.News.Each(books, part => seat.News.AddRange([.. part.GetNews(seat.Result!, ended, books)]));
        }

        GameEnd Describe() => new()
        {
            gameEndMessage = isQuit ? GameEnd.GivingUp : "WELL_DONE",
            ranks = winner.Index == 0 ? [1, 2] : [2, 1],
            winScores = [.. Seats.Select(seat => seat.Extras.Wins + (seat == winner ? 1 : 0))],
            winType = winType,
            coinsWon = coinsWon,
            coinsLost = coinsLost,
            roomSummary = Id,
            isBorneOff = winner.Player.playerState == PlayerState.Completed,
        };
    }

    private FinishedGame Reward(Books books, Seat seat, GameEnd result, bool isWinner, bool hasQuit, long paid)
    {
        result.ammoDelta = seat.Index == game.activeIndex ? EndTurnOf(books, seat, new TurnSwitch()) : seat.Extras.Ammo;
        var finished = new FinishedGame(Show(seat), OpponentOf(seat).Player, isWinner, paid) { HasQuit = hasQuit, EndedAtOnce = game.HasHardlyBegun };
        if (Kind.IsInCareer)
            books.Change<Profile>(finished.Account, profile => profile.Games.CountOwn(game.gameConfig, seat.Player, result, isWinner));
        features.AtEnd.Each(books, part => part.AddTo(result, finished, books));
        books.TellGame(finished.Account, Id);
        return finished;
    }

    /// <summary>Lets features reward what the player did in this turn. Returns all the ammo that the player has earned in this game.</summary>
    private Dictionary<int, AmmoDelta> EndTurnOf(Books books, Seat seat, TurnSwitch news)
    {
        features.AfterTurns.Each(books, part => part.AddTo(news, Show(seat), game.previousMovesData, books));
        return seat.Extras.GetAmmoWith(news.ammoDelta);
    }

    private PlayedGame Show(Seat seat) => new(seat.Account!.Value, seat.Player, Kind, game.gameConfig, Bets, Option, seat.Extras);
}
