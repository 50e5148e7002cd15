using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Periods;

namespace Ruzizezare.Server.Leagues;

/// <summary>The last race that a player has started.</summary>
internal sealed class TokenRaceRecord : RaceRecord, IRecord, IRound<TokenRaceRecord>
{
    public static string Key => "token-race";

    public int Number; // of the player's races; 0 before the first one
    public int Event; // the period in which it began
    public int Level;
    public int Score; // of finished games

    /// <summary>In which the present game began; only for that one it counts.</summary>
    public int RaceOfGame;

    /// <summary>What the present game has brought so far. It stays if the race ends before the game.</summary>
    public int InGame;
    public bool IsClaimed = true;
    public List<GameRewardsInfo> Prize = []; // once it is claimed

    int IRound<TokenRaceRecord>.Round { get => Event; set => Event = value; }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(TokenRaceRecord))]
internal sealed partial class TokenRaceRecordJson : JsonSerializerContext;
