/*
 * Builds one card of fixed height from an EndNews: a light, a picture, a title and a lower slot 46
 * high. The constructor reads the news once, so later changes to the figures need a new card. Fill
 * chooses what the slot holds and calls MakeBar for plain progress. The state Ready alone adds the
 * glow, the bright edge and the tick.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Something that matters at the end of a game: its thing, what it is about, and how far it is or what can be done.</summary>
internal sealed class EndCard : Node
{
    public const float CardHeight = 116;

    /// <summary>
    /// TextStart clears the picture's box, which ends at 4 + 104 = 108. The scaled thing, 100.8 by
    /// 91.2, still fits that box.
    /// </summary>
    private const float Radius = 20, ThingScale = 1.2f, TextStart = 112, BarHeight = 26, PrizeSide = 44;

    private static readonly Vector2 thingSize = new(84, 76);
    private static readonly TextStyle title = Styles.Label with { Size = 19, LineHeight = 23, Cut = FontCut.SemiCondensed };
    private static readonly TextStyle detail = Styles.Small with { LineHeight = 21, Cut = FontCut.SemiCondensed, Color = Palette.Mist200 };

    public EndCard(EndNews news)
    {
        Name = news.Thing;
        Height = CardHeight;
        Surface = new CardSurface(news.State == NewsState.Ready);
        Children.Add([
            new ThingLight { Inset = 0 },
            new Row { Start = 4, Top = 0, Width = 104, Height = CardHeight, Justify = Align.Center, Children = { news.Art ?? new Sprite($"lobby/{news.Thing}") { Size = thingSize * ThingScale } } },
            new Locale(news.Title) { Style = title, Start = TextStart, End = 14, Top = 9, Height = 46, MaxLines = 2, Shrinks = true, Balances = true },
            new Node { Start = TextStart, End = 12, Bottom = 10, Height = 46, Children = { Fill(news) } },
        ]);
        if (news.State == NewsState.Ready)
            Children.Add(new Tick { Top = -9, End = -7 });
    }

    /// <summary>
    /// The first that exists wins: button, body, bar, text. A bar needs a goal above zero, which
    /// also keeps MakeBar from dividing by zero, and an empty Detail: 940 of 1000 gives a bar, but
    /// with a Detail it gives the text.
    /// </summary>
    private static Node Fill(EndNews news)
    {
        // Pinning both sides stretches the button across the slot. It changes the news's own
        // button, not a copy.
        if (news.Action is { } action)
            (action.Left, action.Right) = (0, 0);
        return news.Action ?? news.Body ?? (news.Of > 0 && news.Detail == "" ? MakeBar(news) : new Locale(news.Detail) { Style = detail, Start = 0, End = 0, MaxLines = 2, Shrinks = true });
    }

    /// <summary>
    /// With a prize the bar stops 18 short of the slot's end, and the 44 wide box reaches 22 past
    /// that point, so it sits centred on the bar's tip. Its top is (26 - 44) / 2 = -9, which
    /// centres it in height too. The cast to float comes before the division, or 940 / 1000 would
    /// be 0.
    /// </summary>
    private static Node MakeBar(EndNews news) => new()
    {
        Height = BarHeight,
        Start = 0,
        End = news.Prize == null ? 2 : 18,
        Children =
        {
            new Bar { Start = 0, End = 0, Height = BarHeight, Value = (float)news.Have / news.Of },
            new Label(string.Create(CultureInfo.CurrentCulture, $"{news.Have:N0} / {news.Of:N0}")) { Style = Styles.OnBar, End = news.Prize == null ? 0 : 14, Start = 0, Align = Align.Center, RightToLeft = false },
            new Row { End = -22, Top = (BarHeight - PrizeSide) / 2, Size = new Vector2(PrizeSide), Justify = Align.Center, Children = { news.Prize ?? new Node() } },
        },
    };

    private sealed record CardSurface(bool IsReady) : Surface
    {
        private static readonly PanelSurface panel = new(Radius);

        public override float Bleed => panel.Bleed;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The glow is drawn before the panel so that it lies beneath it; the inner light and
            // edge have to follow the panel.
            if (IsReady)
                canvas.Box(box, Radius, Palette.Brass300.Faded(.22f), blur: 12);
            panel.Draw(canvas, box);
            if (!IsReady)
                return;
            canvas.Inner(box, Radius, 3, Palette.Brass100.Faded(.25f));
            canvas.Edge(box, Radius, 2, new SKColor(0xFFF0BE55));
        }
    }

    /// <summary>Falls on the card behind the thing.</summary>
    private sealed class ThingLight : Node
    {
        private static readonly SKColor light = new(0xFFC4D2FF);

        protected override void Draw(SKCanvas canvas)
        {
            using var card = new SKRoundRect(new SKRect(0, 0, Width, Height), Radius);
            canvas.ClipRoundRect(card, antialias: true);
            // Drawing uses plain coordinates, so the light is mirrored by hand to stay behind the
            // picture: at a width of 300 its centre moves from 54 to 246.
            canvas.Oval(IsMirrored ? Width - 54 : 54, 58, 92, 84, Ui.Art.Fill.Radial(.5f, .5f, .5f, (0, light.Faded(.34f)), (1, light.Faded(0))));
        }
    }

    private sealed class Tick : Node
    {
        private const float Side = 30;

        protected override void Build()
        {
            Size = new Vector2(Side);
            Children.Add(new Sprite(Icons.CheckBold) { Size = new Vector2(19) });
        }

        /// <summary>
        /// The ring reaches 2.5 beyond the 30 wide box, and this margin leaves room for it.
        /// </summary>
        protected override float Bleed => 4;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Disc(Side / 2, Side / 2, Side / 2 + 2.5f, Tones.BadgeRing);
            canvas.Disc(Side / 2, Side / 2, Side / 2, Ui.Art.Fill.Down(Palette.Jade400, new SKColor(0xFF126845)));
        }
    }
}
