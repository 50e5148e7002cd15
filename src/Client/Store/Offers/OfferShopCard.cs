using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Store;

/// <summary>The offer that runs now, as the store's one large card. A tap anywhere but on the price opens it.</summary>
/// <param name="title">The key of a text.</param>
internal sealed class OfferShopCard(string title) : BaseComponent, IClickable
{
    private const int MostLines = 3;

    private readonly Column words = new() { Start = 28, Top = 28, Width = 300, Gap = 6, Align = Align.Start };
    private readonly BuyButton buyButton = new() { Kind = ButtonKind.Main, Format = ButtonSize.Medium, Start = 28, Bottom = 22, Width = 216 };
    private readonly TimeChip timer = new() { End = 26, Bottom = 30 };

    public void OnClick(PointerEvent pointer) => ModalManager.I.OpenOfferPackModal("store");

    protected override void Build()
    {
        Inset = 0;
        CatchesPointer = true;
        Surface = new HeroSurface();
        Children.Add([new Sprite("chest/violet/open") { Size = new Vector2(214, 187), End = 30, Top = 20 }, words, buyButton, timer]);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (UserManager.I.userData?.Part<Offers>() is not { Active: { id: > 0 } offer } offers)
            return;
        words.Children.Clear();
        if (OfferGoods.GetPraise(offer) is { Length: > 0 } praise)
            words.Children.Add(new Ui.Components.Ribbon(praise, RibbonKind.Value));
        words.Children.Add(new Locale(title) { Style = Styles.Title.OnPicture(), MaxLines = 2, Shrinks = true });
        words.Children.Add(new Label
        {
            Text = string.Join(" + ", OfferGoods.Of(offer).Take(MostLines).Select(static entry => entry.Prize.Amount)),
            Style = Styles.Label.OnPicture(),
        });
        buyButton.Initialise(offer.packageId, offer.cost, offer.currency);
        timer.StartTimer(offers.TimeLeft);
    }

    /// <summary>Violet light in a brass frame.</summary>
    private sealed record HeroSurface : Surface
    {
        private const float Radius = 24, Frame = 3;

        public override float Bleed => 70;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, Radius, 14, 18, .6f);
            canvas.Box(box, Radius, Tones.BrassEdge);
            var inner = SKRect.Inflate(box, -Frame, -Frame);
            canvas.Box(inner, Radius - Frame, Fill.Across((0, Palette.Violet600), (.5f, Palette.Violet500), (1, Palette.Violet400)));
            using var _ = new SKAutoCanvasRestore(canvas);
            canvas.ClipRoundRect(new SKRoundRect(inner, Radius - Frame), antialias: true);
            using var rays = Sketch.Rosette(box.Right - 140, box.MidY - 10, 30, 460, 18, .6f);
            canvas.Shape(rays, Palette.Violet200, .12f);
        }
    }
}
