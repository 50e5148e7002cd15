using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

// What a finished game brings and costs.
internal sealed partial class Room
{
    private const int XpForAllTokensHome = 5;

    /// <summary>Empties the pot, pays the winner, takes the loser's penalty and enters the game in the records of both.</summary>
    private void PayOut(Books books, Seat winner, WinType winType, bool isQuit)
    {
        var loser = OpponentOf(winner);
        var coinsWon = IsFree ? Terms.Cost : game.gameConfig.GetWinAmount(bets, game.betPool, winType);
        var coinsLost = IsFree ? 0 : Math.Min(GetPenalty(winType), loser.Account is { } payer ? books.Find(payer)!.Gold : loser.Player.coins);
        books.CollectStakes(Id);
        if (winner.Account is { } lucky)
            books.Give(lucky, gold: coinsWon);
        if (loser.Account is { } unlucky)
            books.TryTake(unlucky, gold: coinsLost);
        winner.Player.coins += coinsWon;
        loser.Player.coins -= coinsLost;

        var canPlayAgain = !isQuit && !IsFree && Seats.All(seat => seat.Player.coins >= Terms.Cost);
        foreach (var seat in Seats)
        {
            var result = seat.Result = new GameEnd
            {
                gameEndMessage = isQuit ? "I_QUIT" : "WELL_DONE",
                ranks = winner.Index == 0 ? [1, 2] : [2, 1],
                winScores = winner.Index == 0 ? [1, 0] : [0, 1],
                winType = winType,
                coinsWon = coinsWon,
                coinsLost = coinsLost,
                doublesOffered = seat.DoublesOffered,
                isRematchEnabled = canPlayAgain,
                roomSummary = Id,
            };
            if (seat.Account is { } account)
            {
                books.Change<Profile>(account, profile => Enter(profile, seat, result, isWinner: seat == winner));
                result.OnboardingGameEndData = IsFree ? FirstGames.CountGame(books, account) : null;
            }
        }
    }

    private void Enter(Profile profile, Seat seat, GameEnd result, bool isWinner)
    {
        CountGame(profile.Games, seat, result, isWinner);
        if (IsFree)
            return;
        var xp = isWinner ? bets.GetXpForWin(result.winType) : bets.GetXpForLose(result.winType);
        var bonus = seat.HasAllTokensHome ? XpForAllTokensHome : 0;
        result.xpWithoutMul = xp + bonus;
        result.xpWithBetXpMul = (int)(xp * option.xpMultiplier) + bonus;
        result.xp = result.xpWithBetXpMul * Math.Max(1, Terms.TestSetup?.customXpMult ?? 1);
        profile.AddXp(result.xp, tables.Levels);

        // Nobody loses trophies that were never won.
        var trophies = isWinner ? option.trophyGain : -Math.Min(option.trophyLoss, profile.Trophies.Trophy);
        result.trophyDelta = new TrophyData { Trophy = trophies };
        profile.Trophies.Trophy += trophies;
        profile.Trophies.MaxTrophyReached = Math.Max(profile.Trophies.MaxTrophyReached, profile.Trophies.Trophy);
    }

    private void CountGame(GameStat games, Seat seat, GameEnd result, bool isWinner)
    {
        games.gamesPlayed++;
        games.hypergammonGamesPlayed += Terms.RoomType == RoomType.Hypergammon ? 1 : 0;
        games.killCount += seat.Player.killCount;
        games.goalCount += seat.Player.goalCount;
        games.doublesOffered += seat.DoublesOffered;
        games.winStreak = isWinner ? games.winStreak + 1 : 0;
        if (!isWinner)
            return;
        games.gamesWon++;
        games.twoGamesWon += Terms.Mode == GameMode.Public ? 1 : 0;
        games.privateGamesWon += Terms.Mode == GameMode.Private ? 1 : 0;
        games.gammonWins += result.winType == WinType.Gammon ? 1 : 0;
        games.ruzizezareWins += result.winType == WinType.Ruzizezare ? 1 : 0;
        games.winAmount += result.coinsWon;
        games.totalEarnings += result.coinsWon;
    }
}
