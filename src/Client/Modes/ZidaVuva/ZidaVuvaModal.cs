using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Modes.ZidaVuva;

/// <summary>A street of bots, each in his house. Here the player chooses whom he goes to.</summary>
public sealed class ZidaVuvaModal : BaseModal
{
    private const int Arena = 1, HousesInRow = 3, Rows = 2;
    private const float Margin = 24, HouseStep = 204, FirstTop = 150, SecondTop = 638, LeavingSeconds = .24f;

    private readonly Node houses = new() { Inset = 0 };

    /// <summary>The key has just ended turns, and would pay for the next game.</summary>
    protected override bool TakesEnter => false;

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new CityStreet(),
            CatchesPointer = true,
            Children =
            {
                houses,
                new PageHead("ZIDA_VUVA", CloseModal, new Row
                {
                    Gap = 20,
                    Padding = (10, 0, 0, 0),
                    Children =
                    {
                        new ConsumableButton(GameCurrencyType.Gold) { Width = 166, LeadsToMore = false },
                        new ConsumableButton(GameCurrencyType.Gem) { Width = 130, More = OpenStore },
                    },
                }),
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (container.Alpha, houses.TakesInput) = (1, true);
        houses.Children.Clear();
        var table = ZidaVuvaManager.Table;
        var bots = table.GetArenaConfig(Arena)?.Bots ?? [];
        var isNextFound = false;
        for (var id = 1; id <= HousesInRow * Rows; id++)
        {
            if (bots.GetValueOrDefault(id) is not { } bot)
                continue;
            var best = ZidaVuvaManager.Own?.GetHighestResultForBot(bot.Key) ?? ZidaVuvaMatchConditionEnum.None;
            var stake = table.GetStake(id);
            var isNext = !isNextFound && stake != null && best < ZidaVuvaMatchConditionEnum.PlayerWonNormal;
            isNextFound |= isNext;
            var game = new ZidaVuvaGameConfig { ArenaID = Arena, BotID = id, BotKey = bot.Key, BotLevel = bot.BotLevel };
            var house = new BotProfileCard(bot, best, stake, isNext, () => Play(game, stake!)) { Start = Margin + (id - 1) % HousesInRow * HouseStep };
            houses.Children.Add(id <= HousesInRow ? house.At(FirstTop, CityStreet.FirstShare) : house.At(SecondTop, CityStreet.SecondShare));
        }
    }

    private void Play(ZidaVuvaGameConfig game, BetOption stake)
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        var config = new GameConfiguration
        {
            gameMode = GameMode.ZidaVuva,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            roomCost = stake.betAmount,
            isRemoteGame = true,
            zidaVuvaGameConfig = game,
        };
        if (GameKind.CanPay(config, "zida_vuva"))
            TestBoard.SetUpBefore(config, () =>
            {
                houses.TakesInput = false;
                GameManager.I.Init(config);
                EventManager.I.TriggerEvent(EventType.DisableStart);
                // Below the street both players are on their way by then.
                new Sequence().Wait(LeavingSeconds).Append(container.FadeTo(0, LeavingSeconds)).Call(CloseModal).For(this);
            });
    }

    private static void OpenStore()
    {
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.ZidaVuvaScreen);
    }
}
