/*
 * Keeps a player's tournament statistics in a record of their own and copies them into the user
 * record and the player card. They grow only at the end of a game whose kind is TournamentGame.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Modes.Tournaments;

/// <summary>The player's tournaments, which are counted apart from the other games.</summary>
internal sealed class TournamentCareer(TournamentGame games) : IUserRecordPart, IPlayerCardPart, IGameEndPart
{
    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.tournamentStats = books.Read<TournamentRecord>(account.Id).Stats;
        // Only ever adds a true: a winner waiting for the final counts as sitting at a table, and
        // a flag set before is kept.
        record.sitsAtTable |= games.IsFinalistWaiting(account.Id);
    }

    public void AddTo(PlayerInfo card, long account, Books books)
    {
        // The card must already have its playerStats, as only two fields in them are filled here.
        var stats = books.Read<TournamentRecord>(account).Stats;
        (card.playerStats!.tournamentsPlayed, card.playerStats.tournamentsWon) = (stats.tournamentsPlayed, stats.tournamentsWon);
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (game.Kind is not TournamentGame)
            return;
        // Count also learns whether this was the final, since a first game and a final both end
        // here.
        books.Change<TournamentRecord>(game.Account, record => record.Stats.Count(result, game.Option.betAmount, game.IsWinner, game.Config.isTournamentFinal));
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
