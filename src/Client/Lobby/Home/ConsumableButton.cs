using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Lobby;

/// <summary>How much gold or how many gems the player has.</summary>
public sealed class ConsumableButton : BaseComponent
{
    private readonly GameCurrencyType gameCurrencyType;
    private readonly Counter counter;

    public ConsumableButton(GameCurrencyType gameCurrencyType)
    {
        this.gameCurrencyType = gameCurrencyType;
        Name = gameCurrencyType.ToString();
        Height = 48;
        Children.Add(counter = new Counter(gameCurrencyType == GameCurrencyType.Gem ? "gem" : "coin") { Left = 0, Right = 0 });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ConsumableUpdated] = _ => UpdateCount();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        UpdateCount();
    }

    private void UpdateCount() => counter.Text = NumberFormatter.ToSimpleK(GetUserCurrency());

    private long GetUserCurrency() => (gameCurrencyType, UserManager.I.userData) switch
    {
        (GameCurrencyType.Gem, { } user) => user.gems,
        (GameCurrencyType.Gold, { } user) => user.gold,
        _ => 0,
    };
}
