using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>The player took another name.</summary>
public class NameChange
{
    [JsonPropertyName("NM")] public string? name;
}

public class NameChangeMessage : WireMessage<NameChange>;

/// <summary>The player chose a country.</summary>
public class CountryChange
{
    [JsonPropertyName("CC")] public string? countryCode;
}

public class CountryChangeMessage : WireMessage<CountryChange>;

/// <summary>The player has seen that a level was reached.</summary>
public class LevelledUp
{
    [JsonPropertyName("LVL")] public int level;
}

public class LevelledUpMessage : WireMessage<LevelledUp>;

/// <summary>The player chose an avatar.</summary>
public class AvatarChange
{
    [JsonPropertyName("AV")] public string? avatarID;
}

public class AvatarChangeMessage : WireMessage<AvatarChange>;

/// <summary>What the player has changed is kept now, or refused. Its number says which change it was.</summary>
public class ChangeAck
{
    [JsonPropertyName("ER")] public int error; // 0: none
    [JsonPropertyName("GO")] public long? gold; // that it has brought, where the player was paid for it; older clients add it to the purse
    [JsonPropertyName("GE")] public long? gems;
}

public class ChangeAckMessage : WireMessage<ChangeAck>;

/// <summary>The server moves the player to the other experience.</summary>
public class ExperienceSwitch
{
    [JsonPropertyName("EX")] public bool experienceSwitch;
}

public class ExperienceSwitchMessage : WireMessage<ExperienceSwitch>;
