using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Cards;

/// <summary>The card that is free to pick from time to time, and the picks that the player has bought.</summary>
public sealed class DuruvIzizManager : PlayerPart
{
    public double duruvIzizTimeLeft;   // until the next free pick
    public int cardsCount, cardsCount100;   // picks held, worth ten and a hundred times
    public CardBonus? cardBonus;

    /// <summary>Null while no player is signed in.</summary>
    public static DuruvIzizManager? Own => UserManager.I.userData?.Part<DuruvIzizManager>();

    public static bool IsUnlocked => UserManager.I.userData != null && FeatureManager.I.IsFeatureUnlocked(FeatureType.DURUV_IZIZ);

    /// <summary>What the next pick multiplies; 0 without any.</summary>
    public int Multiplier => CanCollectBonus() ? 1 : cardsCount100 > 0 ? 100 : cardsCount > 0 ? 10 : 0;

    /// <summary>The page has opened by itself for these cards, and does so once.</summary>
    internal bool HasCalledOut { get; set; }

    /// <summary>What the pick multiplies whose answer is on its way.</summary>
    internal int MultiplierAsked { get; set; }

    protected override void Read(UserPayload record) =>
        (duruvIzizTimeLeft, cardsCount, cardsCount100, cardBonus) = (record.duruvIzizTimeLeft, record.cards_10, record.cards_100, record.cardsBonus);

    public override void Count(double elapsed)
    {
        if (!RunsOut(ref duruvIzizTimeLeft, elapsed))
            return;
        (cardBonus, HasCalledOut) = (null, false);
        AtEnd(static () => EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate));
    }

    public bool CanCollectBonus() => duruvIzizTimeLeft <= 0;

    public int GetAvailableDuruvIzizs() => IsUnlocked ? cardsCount + cardsCount100 + (CanCollectBonus() ? 1 : 0) : 0;

    internal void Take(CardBonus cards)
    {
        if (cards.error != RequestError.Refused)
            (cardBonus, duruvIzizTimeLeft) = (cards, cards.dbTimeLeft);
        EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate);
    }

    /// <summary>The player has it from now on, no matter which screen shows it, and when.</summary>
    internal void Take(CardSelectResponse pick)
    {
        duruvIzizTimeLeft = pick.dbTimeLeft;
        if (pick.error != RequestError.Refused)
        {
            if (MultiplierAsked == 100)
                cardsCount100--;
            else if (MultiplierAsked == 10)
                cardsCount--;
            User.TellDeed(QuestType.PlayDuruvIziz, 1);
        }
        EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate);
    }

    internal void Take(CardSelectAgainAck pick)
    {
        User.TellDeed(QuestType.WatchAds, 1);
        EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate);
    }

    internal void Take(CompletePurchaseAck receipt)
    {
        cardsCount += receipt.cardBonus;
        cardsCount100 += receipt.cardBonus100;
        EventManager.I.TriggerEvent(EventType.DuruvIzizPurchase);
        EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate);
    }
}
