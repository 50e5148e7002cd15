using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>
/// A player who has not heard how his game has ended finds another sum in the purse than before, and would not know why. So the books keep it until he has heard it, be it at
/// the table, as long as that is there for him, or in the lobby.
/// </summary>
internal sealed class MissedEnd(AccountStore accounts, Clients clients) : ILobbyInfoPart
{
    /// <summary>His game has just ended.</summary>
    public static void Note(Books books, Seat seat, Seat opponent)
    {
        var (text, loss) = seat.Result!.TellAbsent(seat.Index, opponent.Player.playerState);
        books.Write(seat.Account!.Value, new MissedEndRecord { Text = text, Loss = loss, IsAtTable = true });
    }

    /// <summary>No table will show him the result any more.</summary>
    public static void LeaveTable(Books books, long account)
    {
        if (books.Read<MissedEndRecord>(account) is { IsAtTable: true } missed)
            books.Write(account, new MissedEndRecord { Text = missed.Text, Loss = missed.Loss });
    }

    /// <summary>He has heard it.</summary>
    public static void Forget(Books books, long account)
    {
        if (books.Read<MissedEndRecord>(account) is { Text: not null })
            books.Write(account, new MissedEndRecord());
    }

    /// <summary>Tells him in words what he has not heard, if there is anything.</summary>
    public static void Tell(Connection connection, Books books, AccountStore accounts)
    {
        var account = connection.Account;
        if (books.Read<MissedEndRecord>(account) is not { Text: { } text } missed)
            return;
        connection.Send(Notice.Of("GAME_ENDED_AWAY", text, missed.Loss));
        connection.WhenHeard(() => accounts.Change(later => Forget(later, account)));
    }

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        if (!books.Read<MissedEndRecord>(account).IsAtTable && clients.Find(account) is { } connection)
            Tell(connection, books, accounts);
    }
}

internal sealed class MissedEndRecord : IRecord
{
    public static string Key => "missed-end";

    public string? Text; // the key of what is still to be told
    public long Loss; // in gold
    public bool IsAtTable; // where the result still shows
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(MissedEndRecord))]
internal sealed partial class MissedEndRecordJson : JsonSerializerContext;
