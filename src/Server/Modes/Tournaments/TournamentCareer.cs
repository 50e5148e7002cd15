using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Modes.Tournaments;

/// <summary>The player's tournaments, which are counted apart from the other games. The client counts along by the same rules.</summary>
internal sealed class TournamentCareer(TournamentGame games) : IUserRecordPart, IPlayerCardPart, IGameEndPart
{
    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.tournamentStats = books.Read<TournamentRecord>(account.Id).Stats;
        record.sitsAtTable |= games.IsFinalistWaiting(account.Id);
    }

    public void AddTo(PlayerInfo card, long account, Books books)
    {
        var stats = books.Read<TournamentRecord>(account).Stats;
        (card.playerStats!.tournamentsPlayed, card.playerStats.tournamentsWon) = (stats.tournamentsPlayed, stats.tournamentsWon);
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (game.Kind is not TournamentGame)
            return;
        // Only the first games are paid for.
        var isFinal = game.Paid == 0;
        books.Change<TournamentRecord>(game.Account, record =>
        {
            var stats = record.Stats;
            if (isFinal)
            {
                stats.finalsReached++;
                stats.totalEarnings += result.coinsWon;
                stats.tournamentsWon += game.IsWinner ? 1 : 0;
                stats.winStreak += game.IsWinner ? 1 : 0;
            }
            else
                stats.tournamentsPlayed++;
            if (!game.IsWinner)
                stats.winStreak = 0;
            stats.highestBet = Math.Max(stats.highestBet, game.Option.betAmount);
            stats.tournWinRate = (float)stats.tournamentsWon / Math.Max(1, stats.tournamentsPlayed);
        });
    }
}

internal sealed class TournamentRecord : IRecord
{
    public static string Key => "tournaments";

    public TournamentStats Stats = new();
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(TournamentRecord))]
internal sealed partial class TournamentRecordJson : JsonSerializerContext;
