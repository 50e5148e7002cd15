using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Cards;

/// <summary>What a player has collected, and the packs that are still to be opened.</summary>
internal sealed class AlbumRecord : IRecord, IRound<AlbumRecord>
{
    /// <summary>Every player finds these in a new album, by type.</summary>
    private static readonly int[] gift = [1, 2];

    public static string Key => "card-album";

    public int Number; // of the album; 0 before the first
    public CardCollectionAlbumData Album = new() { featureEventTimeData = null, ccSalesPackData = null };
    public bool HasMembersPack;
    public HashSet<int> Given = []; // of the gift

    int IRound<AlbumRecord>.Round { get => Number; set => Number = value; }

    /// <summary>Unopened packs and wild cards, which are worth gold, go with the player from album to album. When a clock that was ahead is right
    /// again, the later album keeps its gift.</summary>
    public void Follow(AlbumRecord last)
    {
        (Album.unopenedPacksCounts, last.Album.unopenedPacksCounts) = (last.Album.unopenedPacksCounts, null);
        (Album.wildCardData, last.Album.wildCardData) = (last.Album.wildCardData, null);
        if (last.Number > Number)
            last.Given.RemoveWhere(Album.TakePack);
        else
            foreach (var type in gift.Where(Given.Add))
                Album.AddPacks(type);
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(AlbumRecord))]
internal sealed partial class AlbumRecordJson : JsonSerializerContext;
