using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>
/// A player who comes back after the game has ended and its room is gone finds another sum in the purse than before. The lobby says once why.
/// </summary>
internal sealed class MissedEnd(Clients clients) : ILobbyInfoPart
{
    public static void Note(Books books, Seat seat, Seat opponent)
    {
        var (text, loss) = seat.Result!.TellAbsent(seat.Index, opponent.Player.playerState);
        books.Write(seat.Account!.Value, new MissedEndRecord { Text = text, Loss = loss });
    }

    /// <summary>For a player who comes back while the room is still there, and is not shown the result.</summary>
    public static AnnouncementDataMessage Describe(Seat seat, Seat opponent)
    {
        var (text, loss) = seat.Result!.TellAbsent(seat.Index, opponent.Player.playerState);
        return Notice.Of("GAME_ENDED_AWAY", text, loss);
    }

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        if (books.Read<MissedEndRecord>(account) is not { Text: { } text } missed)
            return;
        books.Write(account, new MissedEndRecord());
        clients.Find(account)?.Send(Notice.Of("GAME_ENDED_AWAY", text, missed.Loss));
    }
}

internal sealed class MissedEndRecord : IRecord
{
    public static string Key => "missed-end";

    public string? Text; // the key of what is still to be told
    public long Loss; // in gold
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(MissedEndRecord))]
internal sealed partial class MissedEndRecordJson : JsonSerializerContext;
