using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Protocol.Modes;

/// <summary>Where the city's bots come from, and what they say. It comes with the program; no server sends it.</summary>
[ConfigType(-1)]
public class ZidaVuvaCharacterConfig : Config
{
    private const string Anybody = "default";

    [JsonPropertyName("version")] public int version;
    [JsonPropertyName("characteristics")] public ZidaVuvaBotCharacteristics[]? Characteristics;

    [JsonIgnore] public override int Version { get => version; set => version = value; }

    /// <summary>Of two entries for one bot the later one holds. A bot without an entry is like all others; null if no bot is described.</summary>
    public ZidaVuvaBotCharacter? GetCharacter(string? botKey) =>
        Characteristics?.LastOrDefault(entry => entry.BotKey == botKey)?.Character ?? Characteristics?.FirstOrDefault(static entry => entry.BotKey == Anybody)?.Character;
}

public class ZidaVuvaBotCharacteristics
{
    [JsonPropertyName("key")] public string? BotKey;
    [JsonPropertyName("character")] public ZidaVuvaBotCharacter? Character;
}

public class ZidaVuvaBotCharacter
{
    [JsonPropertyName("country_code")] public string? CountryCode;
    [JsonPropertyName("version1_dialogues")] public ZidaVuvaBotCharacterVersion1Dialogue? BotDialogue;
}

/// <summary>Keys of texts that say the same in other words.</summary>
public class ZidaVuvaBotCharacterDialogue
{
    [JsonPropertyName("keys")] public string[]? MultiLingualKeyStrings;
}

public class ZidaVuvaBotCharacterVersion1Dialogue
{
    [JsonPropertyName("pre_match_first_time")] public ZidaVuvaBotCharacterDialogue? PreMatchFirstTime;
    [JsonPropertyName("pre_match_bot_win_previous_game")] public ZidaVuvaBotCharacterDialogue? PreMatchPrevBotWin;
    [JsonPropertyName("pre_match_player_win_previous_game")] public ZidaVuvaBotCharacterDialogue? PreMatchPrevPlayerWin;
    [JsonPropertyName("post_match_bot_win_normal")] public ZidaVuvaBotCharacterDialogue? PostMatchBotWinNormal;
    [JsonPropertyName("post_match_bot_win_gammon")] public ZidaVuvaBotCharacterDialogue? PostMatchBotWinGammon;
    [JsonPropertyName("post_match_bot_win_ruzizezare")] public ZidaVuvaBotCharacterDialogue? PostMatchBotWinRuziZezare;
    [JsonPropertyName("post_match_player_win_normal")] public ZidaVuvaBotCharacterDialogue? PostMatchPlayerWinNormal;
    [JsonPropertyName("post_match_player_win_gammon")] public ZidaVuvaBotCharacterDialogue? PostMatchPlayerWinGammon;
    [JsonPropertyName("post_match_player_win_ruzizezare")] public ZidaVuvaBotCharacterDialogue? PostMatchPlayerWinRuziZezare;
    [JsonPropertyName("in_game_bot_quit")] public ZidaVuvaBotCharacterDialogue? InGameBotQuit;
    [JsonPropertyName("lobby_tab_bot_profile")] public ZidaVuvaBotCharacterDialogue? LobbyTabBotProfile;
    [JsonPropertyName("resume_game_dialogue")] public ZidaVuvaBotCharacterDialogue? ResumeGameDialogue;
}
