/*
 * Supplies the two kinds of entry in a list of collectibles: a heading, and a row of cards side by
 * side. A data object holds what to show, and its scroll item takes that over in SetInfo. The
 * cards of a row are made once and filled anew for other data, so SetInfo has to set whatever
 * differs between rows.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

internal sealed class CollectionHeadingData(string text) : BaseScrollData<CollectionHeading>
{
    public readonly string text = text;
}

internal sealed class CollectionHeading : AbstractBaseScrollItem<CollectionHeadingData>
{
    private readonly Locale text = new() { Style = Styles.Label with { Color = Styles.Body.Color }, Start = 4, Bottom = 4 };

    public override void SetInfo(CollectionHeadingData data) => text.SetLocaleText(data.text);

    protected override void Build()
    {
        Height = 44;
        Children.Add(text);
    }
}

internal sealed class CollectionRowData(IReadOnlyList<Collectible> items, Action<Collectible> open) : BaseScrollData<CollectionRow>
{
    /// <summary>
    /// Whoever makes rows cuts the items into chunks of this size. A row has just as many cards, so
    /// further items would not show.
    /// </summary>
    public const int Columns = 3;

    public readonly IReadOnlyList<Collectible> items = items;
    public readonly Action<Collectible> open = open;

    /// <summary>Which cards bear the mark of the chosen; without it those in use.</summary>
    public Func<Collectible, bool> isMarked { get; init; } = static item => item.IsActive;
}

internal sealed class CollectionRow : AbstractBaseScrollItem<CollectionRowData>
{
    private readonly CollectionsItemCard[] cards = [.. Enumerable.Range(0, CollectionRowData.Columns).Select(static _ => new CollectionsItemCard())];

    public CollectionRow()
    {
        // The handlers are attached once and read Data only when clicked, so a row that was filled
        // anew opens its present item.
        foreach (var (i, card) in cards.Index())
            card.Clicked += () =>
            {
                AudioManager.I.PlayClickEffect();
                Data.open(Data.items[i]);
            };
    }

    public override void SetInfo(CollectionRowData data)
    {
        foreach (var (i, card) in cards.Index())
        {
            // A last row may be short: with one item, cards 1 and 2 are hidden and their items are
            // never looked up.
            card.Active = i < data.items.Count;
            if (card.Active)
            {
                card.Show(data.items[i]);
                // Has to follow Show, which sets Chosen from IsActive and would overwrite the
                // mark.
                card.Chosen = data.isMarked(data.items[i]);
            }
        }
    }

    protected override void Build()
    {
        Height = 190;
        Children.Add(new Grid { Inset = 0, Columns = CollectionRowData.Columns, Gap = 14, CellHeight = 190, Children = { cards } });
    }
}
