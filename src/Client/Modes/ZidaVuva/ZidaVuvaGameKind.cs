using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>A game against one of the city's bots, at a server.</summary>
internal sealed class ZidaVuvaGameKind : GameKind
{
    public override bool IsAgainstPeople => false;

    public override bool CountsInStatistics => false;

    public override bool HasAdvertAtEnd => false;

    public override string Title => "ZIDA_VUVA";

    public override string NextGame => "REMATCH";

    public override PlayerMiniInfo? GetOpponent(GameConfiguration game) => ZidaVuvaManager.Table.FindBot(KeyOf(game)) is not { } bot ? null : new()
    {
        name = LocaleManager.I.GetLocaleString(bot.Name ?? ""),
        avatarID = bot.AvatarID,
        gameCode = bot.Key,
        countryCode = CityWords.Describe(bot.Key)?.CountryCode,
    };

    public override string? GetGreeting(GameConfiguration game) => CityWords.GetGreeting(KeyOf(game));

    public override string? GetFarewell(GameConfiguration game, WinType winType, bool hasWon) => CityWords.GetFarewell(KeyOf(game), ZidaVuvaBotData.GetResult(winType, hasWon));

    public override string? GetQuitQuestion(GameConfiguration game) => game.roomCost == 0 ? "QUIT_GAME_TIP" : CityWords.GetProtest(KeyOf(game)) != null ? "DC_USER_QUIT" : null;

    public override void PlayNext(GameConfiguration last) => PlayAgain(last, "game_end");

    /// <summary>The lobby opens the city again.</summary>
    public override void GoBack()
    {
        ZidaVuvaManager.Own?.loadZidaVuvaModal = true;
        base.GoBack();
    }

    private static string? KeyOf(GameConfiguration game) => game.zidaVuvaGameConfig?.BotKey;
}
