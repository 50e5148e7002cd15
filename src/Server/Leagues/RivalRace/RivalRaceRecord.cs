using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Leagues;

/// <summary>The player's last race against a rival.</summary>
internal sealed class RivalRaceRecord : RaceRecord, IRecord, IRound<RivalRaceRecord>
{
    public static string Key => "rival-race";

    public int Number; // of the player's races; 0 before the first one
    public int Event; // the period in which it began
    public CharacterType Team = CharacterType.None;
    public int Score;
    public int Pace = 1; // what a paw was worth at the player's table when the race began: the rival plays for as much

    /// <summary>In which the present game began; only for that one it counts.</summary>
    public int RaceOfGame;

    /// <summary>What a paw is worth at the player's last table.</summary>
    public int Worth = 1;
    public bool IsClaimed = true;
    public bool HasWon;
    public List<GameRewardsInfo> Prize = []; // once it is claimed

    int IRound<RivalRaceRecord>.Round { get => Event; set => Event = value; }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(RivalRaceRecord))]
internal sealed partial class RivalRaceRecordJson : JsonSerializerContext;
