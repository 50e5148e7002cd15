using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Coop;

/// <summary>What a player has and has done in the event for two.</summary>
internal sealed class CoopRecord : IRecord, IRound<CoopRecord>
{
    public static string Key => "event-for-two";

    public int Event; // the period that all this belongs to
    public bool IsOver; // a tester did not want to wait for its end
    public int Ammo;
    public int AmmoUsed;
    public bool HasFreeAmmo;
    public bool HasGrandRewards;
    public List<Tower> Towers = [];
    public List<long> Invited = []; // without an answer yet
    public List<long> InvitedBy = [];

    /// <summary>Companions ask a player once, whatever the answer.</summary>
    public HashSet<long> Asked = [];

    /// <summary>Of an event that is over. They are paid when the player can be told.</summary>
    public List<GameRewardsInfo> Left = [];

    /// <summary>Those that are paid, and of which the player is still to be told.</summary>
    public List<GameRewardsInfo> News = [];

    /// <summary>Companions who have offered to be friends, so that the player has a partner to build with. They are for all times.</summary>
    public HashSet<long> Company = [];

    int IRound<CoopRecord>.Round { get => Event; set => Event = value; }

    public void Follow(CoopRecord last)
    {
        (Left, News, last.Left, last.News) = (last.Left, last.News, [], []);
        Company.UnionWith(last.Company);
    }

    public Tower? Find(string? objective) => Towers.Find(tower => tower.Id == objective);

    public Tower? FindWith(long partner) => Towers.Find(tower => tower.Partner == partner);
}

/// <summary>What two players build, as one of them has it. The partner has the same with the two sides exchanged.</summary>
internal sealed class Tower
{
    public string Id = "";
    public long Partner;
    public int Place; // on the player's page, from 1
    public int Own; // points
    public int Partners;
    public int Seen;
    public bool IsPoked;
    public DateOnly Poked; // when the player last poked the partner
    public HashSet<int> Claimed = []; // stages

    [JsonIgnore]
    public int Points => Own + Partners;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CoopRecord))]
internal sealed partial class CoopRecordJson : JsonSerializerContext;
