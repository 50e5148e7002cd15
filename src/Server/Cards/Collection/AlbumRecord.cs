using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Cards;

/// <summary>What a player has collected, and the packs that he has yet to open.</summary>
internal sealed class AlbumRecord : IRecord
{
    /// <summary>Everybody finds these in a new album, by type.</summary>
    private static readonly int[] gift = [1, 2];

    public static string Key => "card-album";

    public int Number; // of the album; 0 before the first
    public CardCollectionAlbumData Album = new() { featureEventTimeData = null, ccSalesPackData = null };
    public bool HasMembersPack;

    /// <summary>The album before this one. A computer's clock that is ahead ends the present one too early.</summary>
    public AlbumRecord? Last;

    /// <summary>Unopened packs go with the player from album to album.</summary>
    public AlbumRecord TurnTo(int number)
    {
        var packs = Album.unopenedPacksCounts;
        if (Last is { } before && before.Number == number)
        {
            before.Album.unopenedPacksCounts = packs;
            return before;
        }
        var next = new AlbumRecord { Number = number, Last = Number == 0 ? null : this };
        next.Album.unopenedPacksCounts = packs;
        foreach (var type in gift)
            next.Album.AddPacks(type);
        (Last, Album.unopenedPacksCounts) = (null, null);
        return next;
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AlbumRecord))]
internal sealed partial class AlbumRecordJson : JsonSerializerContext;
