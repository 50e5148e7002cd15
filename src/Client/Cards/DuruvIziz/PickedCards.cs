using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

/// <summary>What lies under a card.</summary>
internal readonly record struct PickWorth(long Amount, GameCurrencyType Type);

/// <summary>
/// What lies under the three cards, as the player sees it. The server draws what he wins without knowing which card he has turned, so the
/// card that held it changes places with his.
/// </summary>
internal sealed class PickedCards(IEnumerable<PickWorth> cards)
{
    private readonly PickWorth[] cards = [.. cards];
    private readonly HashSet<int> open = [];

    public int Count => cards.Length;

    public PickWorth this[int card] => cards[card];

    public void Turn(int card, PickWorth won)
    {
        if (cards[card] != won)
        {
            var holder = Enumerable.Range(0, Count).FirstOrDefault(other => cards[other] == won && !open.Contains(other), open.Contains(0) ? card : 0);
            (cards[holder], cards[card]) = (cards[card], won);
        }
        open.Add(card);
    }
}
