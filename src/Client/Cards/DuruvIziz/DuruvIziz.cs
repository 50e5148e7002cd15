using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

/// <summary>The card that is free to pick from time to time.</summary>
public sealed class DuruvIziz : PlayerPart
{
    public double duruvIzizTimeLeft;   // until the next free pick
    public int cardsCount, cardsCount100;   // picks held, worth ten and a hundred times
    public CardBonus? cardBonus;

    protected override void Read(UserPayload record) =>
        (duruvIzizTimeLeft, cardsCount, cardsCount100, cardBonus) = (record.duruvIzizTimeLeft, record.cards_10, record.cards_100, record.cardsBonus);

    public override void Count(double elapsed)
    {
        if (!RunsOut(ref duruvIzizTimeLeft, elapsed))
            return;
        cardBonus = null;
        AtEnd(static () => EventManager.I.TriggerEvent(EventType.DuruvIzizUpdate));
    }

    public bool CanCollectBonus() => duruvIzizTimeLeft <= 0;
}
