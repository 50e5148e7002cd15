using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Client.Platform;

/// <summary>What the offer of a free re-roll is opened with.</summary>
/// <param name="start">Goes on to the game, whatever the player says.</param>
public sealed class RerollAdModalData(int gemsAmount, long betAmount, Action start) : ModalData
{
    public int GemsAmount => gemsAmount;
    public long BetAmount => betAmount;
    public Action Start => start;
}

/// <summary>Before a game whose first re-roll the player cannot pay: it is free for an advert.</summary>
public sealed class RerollAdModal : BaseModal
{
    private readonly Label price = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly WatchAdButton watchAdBtn = new("WATCH_CLIP") { Name = "Watch", Glows = true };
    private Action? onCloseCallback;

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            new Sprite("diceIcon0") { Size = new Vector2(110) },
            new Locale("FREE_FIRST_REROLL") { Style = Styles.Title, Align = Align.Center, Balances = true },
            price,
            new DialogButtons { Children = { new Button("PLAY_WITHOUT", CloseModal) { Name = "Without", Kind = ButtonKind.Second }, watchAdBtn } },
        },
    });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnClosingAdForFreeReroll] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var offer = (RerollAdModalData)data!;
        onCloseCallback = offer.Start;
        watchAdBtn.Initialize(AdRewardType.FreeFirstReroll);
        watchAdBtn.Claims = () => Claim(offer.BetAmount);
        watchAdBtn.Prize = new("diceIcon0", LocaleManager.I.GetLocaleString("FREE_FIRST_REROLL"));
        price.Text = LocaleManager.I.GetLocaleString("FREE_REROLL_OFFER", ("NMBR", offer.GemsAmount));
    }

    /// <summary>However the player closes it, the game begins, and begins once. If something else comes up, such as a friend's game, it does not.</summary>
    public override void CloseModal()
    {
        base.CloseModal();
        var start = onCloseCallback;
        onCloseCallback = null;
        start?.Invoke();
    }

    private static void Claim(long betAmount)
    {
        UserManager.I.userData?.freeFirstRerollsBetAmount = betAmount;
        AdRequests.Claim(new GetAdReward
        {
            rewardType = (int)AdRewardType.FreeFirstReroll,
            betAmount = betAmount,
            roomSummary = GameHelper.IsActiveScene(SceneNames.Game) ? GameManager.I.lastGameEnd?.roomSummary : null,
        });
    }
}
