/*
 * Shows the smaller news as things standing on a board, with one ShelfThing kept for each EndNews.
 * Show stores the list and the measures, then Arrange picks what is visible and places it; a click
 * on the last place runs Arrange again on the same list. Appear animates what Arrange has left
 * active, so it belongs after Show. Clear drops the things before another game's news arrives.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>All that a game has brought besides what stands large: the lobby's things on their board, each with its gain.</summary>
internal sealed class EndShelf : Node
{
    private const int MostPlaces = 10;
    private const float DropHeight = 12, DropSeconds = .2f, DropApart = .04f, CountSeconds = .6f, FadeSeconds = .24f;

    /// <summary>
    /// Keyed by the EndNews object itself, so two with equal contents still get a thing each.
    /// </summary>
    private readonly Dictionary<EndNews, ShelfThing> things = [];
    private readonly MoreThings more = new();
    private readonly Node places = new() { Inset = 0 };
    private IReadOnlyList<EndNews> shown = [];
    private int turned;   // so often the player has asked for the others

    protected override void Build()
    {
        Left = Right = 0;
        Height = ShelfThing.PlaceHeight;
        places.Children.Add(more);
        Children.Add([new ShelfBoard { Top = ShelfThing.Foot - ShelfBoard.AboveFoot }, places]);
        more.Clicked += () =>
        {
            turned++;
            Arrange();
        };
    }

    public void Clear()
    {
        foreach (var thing in things.Values)
            thing.Destroy();
        things.Clear();
        turned = 0;
    }

    public void Show(IReadOnlyList<EndNews> news, EndPlan plan, float width)
    {
        // Arrange reads all these fields, so they are set first. In a wide window of 1200 the room
        // is 1120 and left is 40.
        shown = news;
        (Active, Top) = (news.Count > 0, plan.ShelfFoot - ShelfThing.Foot);
        (isWide, room) = (plan.IsWide, plan.IsWide ? width - 80 : plan.PageWidth);
        left = (width - room) / 2;
        Arrange();
    }

    private bool isWide;
    private float room, left;

    /// <summary>The board appears, the things drop onto it one after the other, and then all of them count together.</summary>
    public Sequence Appear()
    {
        Alpha = 0;
        var steps = new Sequence().Append(this.FadeTo(1, FadeSeconds));
        // Sorted by position because the order of children differs: the button for more is added
        // first but stands last.
        var dropping = places.Children.Where(static place => place.Active).OrderBy(place => place.Start).ToArray();
        foreach (var (number, thing) in dropping.Index())
        {
            // Lifted at once, so that a thing waiting for its turn does not start in its place.
            // The third begins to fall after .08 seconds.
            thing.Shift = new Vector2(0, DropHeight);
            steps.Insert(DropApart * number, thing.ShiftTo(Vector2.Zero, DropSeconds).With(Eases.InQuad));
        }
        // Set before the fade runs, so "+15" already reads "+0" when the board appears.
        Count(0);
        return steps.Append(Tween.Run(CountSeconds, Count).With(Eases.OutQuad));
    }

    private void Count(float share)
    {
        foreach (var (news, thing) in things)
            thing.Gain = CountedWords.At(news.Gain, share);
    }

    private void Arrange()
    {
        var isFull = shown.Count > MostPlaces;
        var perTurn = MostPlaces - 1;
        // Ten fit without a button; beyond that each turn shows nine and the button takes the
        // tenth place. 23 news make (23 + 8) / 9 = 3 turns of 9, 9 and 5, and the remainder leads
        // back to the first.
        var now = isFull ? [.. shown.Chunk(perTurn).ElementAt(turned % ((shown.Count + perTurn - 1) / perTurn))] : shown;
        more.Active = isFull;
        // Counts what is ready on the other turns only, so the number changes with each click.
        more.Count = isFull ? shown.Except(now).Count(static news => news.State == NewsState.Ready) : 0;
        foreach (var (news, thing) in things)
            thing.Active = now.Contains(news);
        ShelfThing[] row = [.. now.Select(Find), .. isFull ? [more] : Array.Empty<ShelfThing>()];
        // Places shrink when the row is crowded: ten in a room of 1000 get 100 instead of 112. An
        // empty row counts as one to avoid dividing by zero.
        var width = Math.Min(isWide ? 112 : ShelfThing.PlaceWidth, room / Math.Max(1, row.Length));
        // Centres the row: three places of 112 in a room of 1120 with left 40 start at 40 + 392 =
        // 432.
        foreach (var (number, thing) in row.Index())
            (thing.Width, thing.Start) = (width, left + (room - width * row.Length) / 2 + width * number);
        ShelfThing.Write(row, isWide ? 18 : 16);
    }

    /// <summary>
    /// Made on first need and reused when its turn comes round again.
    /// </summary>
    private ShelfThing Find(EndNews news)
    {
        if (things.TryGetValue(news, out var thing))
            return thing;
        thing = new ShelfThing($"lobby/{news.Thing}") { Name = news.Thing, Gain = news.Gain, Count = news.State == NewsState.Ready ? 1 : 0, Words = () => Describe(news) };
        thing.Clicked += thing.ShowTip;
        places.Children.Add(thing);
        return things[news] = thing;
    }

    private static string Describe(EndNews news)
    {
        var texts = LocaleManager.I;
        // A goal goes before the detail here, whereas the card prefers the detail. The gain is the
        // last resort, and if that is empty too the title stands alone.
        var state = news.Of > 0 ? texts.GetLocaleString("NMBR_OF_GOAL", ("NMBR", $"{news.Have:N0}"), ("GOAL", $"{news.Of:N0}")) : news.Detail != "" ? texts.GetLocaleString(news.Detail) : news.Gain;
        return state == "" ? texts.GetLocaleString(news.Title) : $"{texts.GetLocaleString(news.Title)}: {state}";
    }

    /// <summary>Leads to those for which there is no place.</summary>
    private sealed class MoreThings : ShelfThing
    {
        protected override void Build()
        {
            base.Build();
            Name = "More";
            Title = "ALL";
            Children.Insert(0, new Node { Top = 12, Size = new Vector2(56), Surface = IconButton.AtRest, Children = { new Sprite(Icons.ViewGrid) { Size = new Vector2(28), Tint = Palette.Mist200 } } });
        }
    }
}
