using System.Text.Json.Serialization;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Games;

/// <summary>The gold that an advert has paid a player for the next game, who had too little for any.</summary>
internal sealed class ClipStake : IRecord
{
    public static string Key => "clip-stake";

    public long Limit; // whoever sits down with so much has come by other gold since, and could pay for the game himself; 0: there is nothing from an advert

    /// <summary>Only a player who had less than the lowest stake gets it.</summary>
    public static void Note(Books books, long account, long lowestStake) => books.Write(account, new ClipStake { Limit = 2 * lowestStake });

    /// <summary>Whether it lies in the pot of a room.</summary>
    public static bool LiesIn(string room, Books books, long account) =>
        books.GetStake(account, room) is > 0 and var stake && books.Find(account)!.Gold + stake < books.Read<ClipStake>(account).Limit;

    /// <summary>An opponent who gives up at once may only want to make it pass for the player's own.</summary>
    public static void Overlook(Books books, long account, long gain)
    {
        if (books.Read<ClipStake>(account).Limit > 0)
            books.Change<ClipStake>(account, record => record.Limit += gain);
    }

    /// <summary>It is lost, or the game for which it was given has been played.</summary>
    public static void Forget(Books books, long account)
    {
        if (books.Read<ClipStake>(account).Limit > 0)
            books.Write(account, new ClipStake());
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ClipStake))]
internal sealed partial class ClipStakeJson : JsonSerializerContext;
