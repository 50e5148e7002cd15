/*
 * Draws one set as a drawer that can be clicked. The constructor builds the parts once: the cards
 * at the back, the front over their lower edge, then name plate, foot and badge. Show fills them
 * from the player's collection and has to be called again after a change, since nothing here
 * listens for one; it switches the foot between a bar with a reward and a tick with the count.
 * Refresh only shifts the cards under the pointer.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Cards;

/// <summary>A drawer of the cabinet: one set, with a card or two that stick out, how many there are, and what all of them bring.</summary>
internal sealed class SetDrawer : Pressable
{
    private const float FrontHeight = 82, BarHeight = 24;

    private static readonly TextStyle title = new() { Size = 17, LineHeight = 30, Weight = 700, Cut = FontCut.SemiCondensed, Color = new SKColor(0xFF2A1810) };
    private static readonly TextStyle figures = Styles.OnBar with { Size = 15, LineHeight = BarHeight };

    private readonly int set;
    private readonly CardFace behind = new(112) { Top = 24, Rotation = 7, IsNameless = true, Shade = .38f }, first = new(116) { IsNameless = true };
    /// <summary>
    /// Ends 70 above the bottom while the front is 82 high, so the front covers the lowest 12 of
    /// the cards and they seem to stick out of the drawer.
    /// </summary>
    private readonly Node cards = new() { Left = 0, Right = 0, Top = 0, Bottom = 70, Clips = true, ClipRadius = 9 };
    private readonly Bar bar = new() { Grow = 1, Height = BarHeight };
    /// <summary>
    /// Kept left to right, so that "6/9" isn't turned around in a language written the other way.
    /// </summary>
    private readonly Label count = new() { Style = figures, Left = 0, Right = 0, Top = 0, Align = Align.Center, RightToLeft = false };
    private readonly Row done = new() { Grow = 1, Gap = 8, Justify = Align.Center }, foot = new() { Start = 9, End = 9, Bottom = 6, Height = 28, Gap = 8 };
    private readonly Badge badge = new() { Top = 14, End = 14 };

    public SetDrawer(int set, Action<int> open)
    {
        this.set = set;
        Name = string.Create(CultureInfo.InvariantCulture, $"Set {set}");
        CatchesPointer = true;
        var table = CardCollectionManager.Table.GetCollectionSetByNo(set);
        bar.Children.Add(count);
        done.Children.Add([new DoneTick(), new Label { Style = Styles.Small with { Weight = 800, Size = 16, Color = Palette.Jade200 }, RightToLeft = false }]);
        foot.Children.Add([bar, done]);
        // At most one reward, added after bar and done, because Show finds the rewards by skipping
        // two children.
        foot.Children.Add(AlbumRewards.Of(set).Take(1).Select(AlbumRewards.MakeSmall));
        cards.Children.Add([behind, first]);
        Children.Add([
            cards,
            new Sprite("cards/drawer-front") { Left = 0, Right = 0, Bottom = 0, Height = FrontHeight, Stretches = true },
            new Node { Start = 9, End = 9, Bottom = 42, Height = 31, Surface = new NamePlate(), Children = { new Locale(table?.name ?? "") { Style = title, Left = 6, Right = 6, Align = Align.Center, MaxLines = 1, Shrinks = true } } },
            foot, badge,
        ]);
        Clicked += () => open(set);
    }

    /// <summary>Shows what the player has of it now.</summary>
    public void Show(CardCollectionManager collection)
    {
        var own = collection.Album.GetOwnedCardsForSet(set).ToArray();
        // 0 if the table lacks the set or its cards; the bar then gets 0 instead of a division by
        // zero. With 6 of 9 cards it stands at .67.
        var all = CardCollectionManager.Table.GetCollectionSetByNo(set)?.cards?.Count ?? 0;
        var isDone = own.Length >= all;
        (bar.Active, done.Active) = (!isDone, isDone);
        (bar.Value, count.Text) = (all > 0 ? (float)own.Length / all : 0, string.Create(CultureInfo.InvariantCulture, $"{own.Length}/{all}"));
        ((Label)done.Children[1]).Text = count.Text;
        foot.Children.Skip(2).ToList().ForEach(reward => reward.Active = !isDone);
        badge.Count = collection.NewCards.CountOf(set);

        // Each drawer has a card of its own that sticks out, as soon as the player has it; till then the rarest. An empty one shows what is missing.
        var best = own.OrderByDescending(card => card.CardNumber == set).ThenByDescending(CardCollectionManager.Table.GetGrade).Take(2).ToArray();
        // In set 4 with cards 2, 4 and 7, card 4 comes first whatever its grade, and the higher
        // grade of the other two lies behind. With none, card 4 is shown as missing.
        first.Show(best.FirstOrDefault() ?? new() { SetNumber = set, CardNumber = set }, isMissing: best.Length == 0);
        (first.Top, first.Rotation, first.Shift) = (15, best.Length > 1 ? -3 : 2, new Vector2(best.Length > 1 ? 6 : 0, 0));
        // With a single card nothing lies behind, and first leans by 2 instead of -3, without its
        // shift of 6.
        behind.Active = best.Length > 1;
        behind.Shift = new Vector2(-10, 0);
        if (best.Length > 1)
            behind.Show(best[1]);
    }

    /// <summary>
    /// Pressing wins over hovering: the cards rise by 3 or sink by 5 while the front stays.
    /// </summary>
    protected override void Refresh() => cards.Shift = new Vector2(0, IsPressed ? -3 : IsHovered ? 5 : 0);

    /// <summary>What it promised the player has had.</summary>
    internal sealed class DoneTick : Node
    {
        protected override void Build()
        {
            Size = new Vector2(24);
            Children.Add(new Sprite(Icons.CheckBold) { Size = new Vector2(16), Tint = SKColors.White });
        }

        protected override void Draw(SKCanvas canvas) => canvas.Disc(12, 12, 12, Fill.Down(Palette.Jade400, new SKColor(0xFF126845)));
    }

    /// <summary>An ivory card in a brass frame.</summary>
    private sealed record NamePlate : Surface
    {
        public override float Bleed => 5;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // From the outside in: each box covers the middle of the one before, which leaves a
            // dark edge of 1 and brass of 2.5. The radii grow with the boxes, 5 + 3.5 = 8.5, so
            // the corners stay parallel.
            canvas.Box(SKRect.Inflate(box, 3.5f, 3.5f), 8.5f, new SKColor(0xFF3A1D08));
            canvas.Box(SKRect.Inflate(box, 2.5f, 2.5f), 7.5f, new SKColor(0xFFD2922A));
            canvas.Box(box, 5, Fill.Down(Palette.Ivory50, new SKColor(0xFFEBD9B4)));
            canvas.Inner(box, 5, 2, new SKColor(0xFF3A1D08).Faded(.35f), sigma: 1.5f);
        }
    }
}
