using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>How the player fared against each bot of the city. The server counts; this keeps what it has told.</summary>
public sealed class ZidaVuvaManager : PlayerPart
{
    public ZidaVuvaData Data { get; private set; } = new();

    /// <summary>The player comes from a game in the city: the lobby opens it again.</summary>
    public bool loadZidaVuvaModal;

    /// <summary>The city is open to this player.</summary>
    public bool IsOn { get; private set; }

    public static ZidaVuvaManager? Own => UserManager.I.userData?.Part<ZidaVuvaManager>();

    public static ZidaVuvaConfig Table => ConfigManager.I.GetConfig<ZidaVuvaConfig>();

    protected override void Read(UserPayload record)
    {
        Data = record.zidaVuvaData ?? new();
        IsOn = record.IsExperimentOn(Experiment.ZidaVuva);
    }

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        if (config is not { IsZidaVuvaMode: true, zidaVuvaGameConfig: { } game } || result.zidaVuvaBotData is not { } news)
            return;
        var arenas = Data.ArenaData ??= [];
        var arena = arenas[game.ArenaID] = arenas.GetValueOrDefault(game.ArenaID) ?? new();
        (arena.Bots ??= [])[game.BotID] = news;
    }

    public override void OnMissedGame(UserPayload record) => Read(record);

    public ZidaVuvaMatchConditionEnum GetHighestResultForBot(string? key) => Find(key)?.HighestWin ?? ZidaVuvaMatchConditionEnum.None;

    public ZidaVuvaMatchConditionEnum GetLastWinResultForBot(string? key) => Find(key)?.PreviousResult ?? ZidaVuvaMatchConditionEnum.None;

    private ZidaVuvaBotData? Find(string? key) => Data.ArenaData?.Values
        .SelectMany(static arena => arena?.Bots?.Values.AsEnumerable() ?? [])
        .FirstOrDefault(bot => bot?.Key == key);
}
