using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>What the bots of the city say, as keys of texts. Null where a bot has nothing to say.</summary>
internal static class CityWords
{
    public static string? GetGreeting(string? bot) => Choose(bot, Previous(bot) switch
    {
        ZidaVuvaMatchConditionEnum.None => static lines => lines.PreMatchFirstTime,
        >= ZidaVuvaMatchConditionEnum.PlayerWonNormal => static lines => lines.PreMatchPrevPlayerWin,
        >= ZidaVuvaMatchConditionEnum.BotWonNormal => static lines => lines.PreMatchPrevBotWin,
        _ => static _ => null,
    });

    public static string? GetFarewell(string? bot, ZidaVuvaMatchConditionEnum outcome) => Choose(bot, outcome switch
    {
        ZidaVuvaMatchConditionEnum.BotWonNormal => static lines => lines.PostMatchBotWinNormal,
        ZidaVuvaMatchConditionEnum.BotWonGammon => static lines => lines.PostMatchBotWinGammon,
        ZidaVuvaMatchConditionEnum.BotWonRuzizezare => static lines => lines.PostMatchBotWinRuziZezare,
        ZidaVuvaMatchConditionEnum.PlayerWonNormal => static lines => lines.PostMatchPlayerWinNormal,
        ZidaVuvaMatchConditionEnum.PlayerWonGammon => static lines => lines.PostMatchPlayerWinGammon,
        ZidaVuvaMatchConditionEnum.PlayerWonRuzizezare => static lines => lines.PostMatchPlayerWinRuziZezare,
        _ => static _ => null,
    });

    /// <summary>When the player wants to leave in the middle.</summary>
    public static string? GetProtest(string? bot) => Choose(bot, static lines => lines.InGameBotQuit);

    /// <summary>When the player knocks at his window.</summary>
    public static string? GetAnswer(string? bot) => Choose(bot, static lines => lines.LobbyTabBotProfile);

    public static ZidaVuvaBotCharacter? Describe(string? bot) => ConfigManager.I.GetConfig<ZidaVuvaCharacterConfig>().GetCharacter(bot);

    private static ZidaVuvaMatchConditionEnum Previous(string? bot) => ZidaVuvaManager.Own?.GetLastWinResultForBot(bot) ?? ZidaVuvaMatchConditionEnum.None;

    private static string? Choose(string? bot, Func<ZidaVuvaBotCharacterVersion1Dialogue, ZidaVuvaBotCharacterDialogue?> situation) =>
        Describe(bot)?.BotDialogue is { } lines && situation(lines)?.MultiLingualKeyStrings is { Length: > 0 } keys ? keys[Stage.Current.Random.Next(keys.Length)] : null;
}
