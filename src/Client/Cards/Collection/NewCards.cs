using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

/// <summary>The cards that the player has found and not looked at yet. They are kept on the device.</summary>
public sealed class NewCards
{
    private readonly KeptCards kept = GamePrefs.GetStringAsObject(Prefs.CardCollectionNewCards, new KeptCards());

    public int CountOf(int set) => kept.cards.Count(card => card.SetNumber == set);

    public bool Has(CardCollectionCardData card) => kept.cards.Contains(ToKept(card));

    public void Add(IEnumerable<CardCollectionCardData> cards)
    {
        kept.cards = [.. kept.cards.Union(cards.Select(ToKept))];
        Save();
    }

    /// <summary>The player has seen all cards of the set.</summary>
    public void MarkSetViewed(int set)
    {
        if (kept.cards.RemoveAll(card => card.SetNumber == set) > 0)
            Save();
    }

    /// <summary>They were of another album.</summary>
    public void Clear()
    {
        kept.cards.Clear();
        Save();
    }

    private static KeptCard ToKept(CardCollectionCardData card) => new(card.SetNumber, card.CardNumber);

    private void Save()
    {
        GamePrefs.SetObjectAsString(Prefs.CardCollectionNewCards, kept);
        EventManager.I.TriggerEvent(EventType.UpdateCCNewCardsNotifs);
    }
}

internal sealed class KeptCards
{
    public List<KeptCard> cards = [];
}

internal sealed record KeptCard(int SetNumber, int CardNumber);

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(KeptCards))]
internal sealed partial class KeptCardsJson : JsonSerializerContext;
