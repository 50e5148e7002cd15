using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Modes.ZidaVuva;

internal sealed class ZidaVuvaContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.PlayerPart<ZidaVuvaManager>();
        catalog.GameKind("zida-vuva", new ZidaVuvaGameKind(), static game => game.IsZidaVuvaMode);
        catalog.Modal<ZidaVuvaModal>(ModalNames.ZidaVuvaModal);
        catalog.LobbyThing("bots", new(CabinetRow.Lasting, Place: 50)
        {
            Title = "ZIDA_VUVA",
            Picture = static () => "lobby/bots",
            IsThere = static () => ZidaVuvaManager.Own is { IsOn: true },
            Open = static () =>
            {
                FirebaseManager.LogEvent("DC_click");
                ModalManager.I.OpenModal(ModalNames.ZidaVuvaModal);
            },
        });
        catalog.GameEndNews("bots", order: 50, TellOfCrowns);
        // A newcomer whose first game was here comes back, too.
        catalog.LobbyHalt("zida-vuva", LobbySurfaces.FirstGames - 1, GoBackToCity);
        catalog.ModalSample("modes/bots", static modals =>
        {
            LobbySamples.SignIn();
            ZidaVuvaManager.Own!.Data.ArenaData = new()
            {
                [1] = new() { Bots = new() { [1] = Beaten(1, ZidaVuvaMatchConditionEnum.PlayerWonRuzizezare), [2] = Beaten(2, ZidaVuvaMatchConditionEnum.PlayerWonGammon), [3] = Beaten(3, ZidaVuvaMatchConditionEnum.PlayerWonNormal) } },
            };
            modals.OpenModal(ModalNames.ZidaVuvaModal);
            modals.Find<Ui.Components.Pressable>("Window")?.Press();
        });

        static ZidaVuvaBotData Beaten(int id, ZidaVuvaMatchConditionEnum best) => new() { Key = $"AN1_B{id}", HighestWin = best };
    }

    /// <summary>A player who comes from a game there finds himself in the street again, and nothing else comes up.</summary>
    private static bool GoBackToCity()
    {
        if (ZidaVuvaManager.Own is not { loadZidaVuvaModal: true } city)
            return false;
        // The player may have played elsewhere since.
        if (GameManager.I.lastGameConfiguration is not { IsZidaVuvaMode: true })
        {
            city.loadZidaVuvaModal = false;
            return false;
        }
        LobbySurfaces.ReturnTo(() =>
        {
            city.loadZidaVuvaModal = false;
            ModalManager.I.OpenModal(ModalNames.ZidaVuvaModal);
        });
        return true;
    }

    /// <summary>The crowns that the player has at this bot's window by now.</summary>
    private static EndNews? TellOfCrowns(GameOutcome game) => game.Result.zidaVuvaBotData is not { } result ? null : new("bots")
    {
        State = game.HasWon ? NewsState.New : NewsState.Plain,
        Weight = 60,
        Title = ZidaVuvaManager.Table.FindBot(result.Key)?.Name ?? "ZIDA_VUVA",
        Gain = $"{result.HighestWin.GetBotCrownIndex() + 1}/3",
        Body = new CrownRow(result.HighestWin) { Start = 0 },
    };
}
