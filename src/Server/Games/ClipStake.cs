using System.Text.Json.Serialization;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>The gold that an advert has paid a player for the next game, who had too little for any.</summary>
internal sealed class ClipStake : IRecord
{
    public static string Key => "clip-stake";

    public long Gold; // 0: what the player puts in is his own

    /// <summary>Whether it lies in the pot of a room. Only a player who had less than the lowest stake gets it; whoever had twice as much when he sat down
    /// has come by other gold since, and could pay for the game himself.</summary>
    public static bool LiesIn(string room, Books books, long account) => books.GetStake(account, room) is > 0 and var stake && !books.IsOnTicket(account, room)
        && books.Find(account)!.Gold + stake < 2 * books.Read<ClipStake>(account).Gold;

    /// <summary>It is lost, or the game for which it was given has been played.</summary>
    public static void Forget(Books books, long account)
    {
        if (books.Read<ClipStake>(account).Gold > 0)
            books.Write(account, new ClipStake());
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ClipStake))]
internal sealed partial class ClipStakeJson : JsonSerializerContext;
