using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>
/// Three cards lie on a cloth, and the player turns one: for nothing every few hours, or with a pick that he has bought. What he wins is his as soon
/// as the server has said it, so the page can be left at any moment.
/// </summary>
public sealed partial class DuruvIzizModal : BaseModal
{
    private enum Moment
    {
        Late,   // cards or an earlier answer are still to come
        Choosing,
        Offering,   // nothing is free, and picks are for sale
        Waiting,   // for the server, or for a movement
        Looking,
        ChoosingAgain,
    }

    private readonly List<PickWorth> won = [];
    private Moment moment;
    private PickedCards cards = new([]);
    private int multiplier, first, second;
    private PickWorth wonAgain;

    private static bool IsMember => VipManager.I is { IsVipActive: true };

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Others who wait for the same answer hear of it first.
        eventsToListen[EventType.DuruvIzizUpdate] = _ => After(0, Look);
        eventsToListen[EventType.OnClosingAdForPickAgain] = _ => AwaitSecond();
        eventsToListen[EventType.VipDataUpdated] = _ => ShowWaysToPickAgain();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        Begin();
    }

    public override void HideDone()
    {
        base.HideDone();
        FinishFlights();
    }

    protected override bool Dismiss()
    {
        if (moment == Moment.Looking)
            Collect();
        else
            CloseModal();
        return true;
    }

    private void Begin()
    {
        won.Clear();
        FinishFlights();
        if (!PickRequests.IsAnyOpen && DuruvIzizManager.Own is { cardBonus: { quantity: { Length: > 0 } amounts, type: { } types } } picks)
        {
            multiplier = picks.Multiplier;
            moment = multiplier > 0 ? Moment.Choosing : Moment.Offering;
            cards = new(amounts.Zip(types, static (amount, type) => new PickWorth(amount, type)));
            DealCards();
            return;
        }
        moment = Moment.Late;
        ShowNothing();
        if (!PickRequests.IsAnyOpen)
            PickRequests.Deal(this, CloseModal);
    }

    /// <summary>Something has changed: cards have come, or the next free pick is due.</summary>
    private void Look()
    {
        if (moment == Moment.Late && !PickRequests.IsAnyOpen && DuruvIzizManager.Own?.cardBonus != null || moment == Moment.Offering && DuruvIzizManager.Own?.Multiplier > 0)
            Begin();
    }

    private void Pick(int card)
    {
        switch (moment)
        {
            case Moment.Choosing:
                Choose(card);
                PickRequests.Pick(multiplier, this, TurnFirst, Begin);
                break;
            case Moment.ChoosingAgain:
                AudioManager.I.PlayClickEffect();
                moment = Moment.Waiting;
                second = card;
                cards.Turn(card, wonAgain);
                RevealAgain();
                break;
            case Moment.Offering:
                ModalManager.I.OpenFloatMessage("PUCHASE_ANOTHER_DURUVIZIZ");
                break;
        }
    }

    internal void Choose(int card)
    {
        AudioManager.I.PlayClickEffect();
        moment = Moment.Waiting;
        first = card;
        TakeToMiddle(card);
    }

    internal void TurnFirst(CardSelectResponse pick)
    {
        if (moment != Moment.Waiting)
            return;
        won.Add(new(pick.quantity, pick.type));
        cards.Turn(first, new(pick.quantity / multiplier, pick.type));
        Reveal(mayPickAgain: multiplier == 1 && UserManager.I.userData is { pickCardAgainExperiment: true } user && user.Part<AdRewards>().IsAdEnabled());
    }

    private void AwaitSecond()
    {
        if (moment != Moment.Looking)
            return;
        moment = Moment.Waiting;
        ShowWaitingForSecond();
    }

    /// <summary>A player who has watched the advert is paid also when he has gone on meanwhile.</summary>
    private void PickAgain(bool isMember) => PickRequests.PickAgain(isMember, this, pick =>
    {
        if (moment != Moment.Waiting)
            return;
        moment = Moment.ChoosingAgain;
        won.Add(wonAgain = new(pick.quantity, pick.type));
        OfferSecond();
    }, () =>
    {
        if (moment == Moment.Waiting)
            EndReveal(mayPickAgain: false);
    });

    /// <summary>All that was won flies into the purse, and the next cards come.</summary>
    private void Collect()
    {
        if (moment != Moment.Looking)
            return;
        moment = Moment.Waiting;
        FirebaseManager.LogEvent("pick_a_card_collect");
        FlyHome(() =>
        {
            if (IsActive && moment == Moment.Waiting)
                Begin();
        });
    }
}
