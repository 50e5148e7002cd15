using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Lobby;

public sealed partial class ArenaCard
{
    private readonly Label betAmt = new() { Style = Styles.Number, Shrinks = true };
    private readonly Label winAmount = new() { Style = Styles.Number with { Color = Palette.Brass300 }, Shrinks = true };
    private readonly Label xpMultiplier = new() { Style = Styles.Small with { Color = Palette.Mist200 } };
    private readonly Label maxDouble = new() { Style = Styles.Small with { Color = Palette.Mist200 } };
    private readonly Row doubleInfo = new() { Gap = 6 };
    private readonly Node ticket = new Ui.Components.Ribbon(LocaleManager.I.GetLocaleString("FREE_TICKET"), RibbonKind.Today) { Top = -14, Active = false };
    private readonly Button startBtn = new("PLAY") { Name = "Start" };
    private readonly Locale unlockLevel = new() { Style = Styles.Label };
    private readonly Sprite padlock = new(Icons.Lock) { Size = new Vector2(44), Tint = Palette.Brass200 };
    private readonly Column unlockLayer = new() { Left = 0, Right = 0, Top = 0, Bottom = 84, Gap = 4, Justify = Align.Center, Surface = new ChipPlate() };

    protected override void Build()
    {
        startBtn.Clicked += OnClickStart;
        doubleInfo.Children.Add(new DoublingCube { Width = 22, Height = 22, Value = 2 });
        doubleInfo.Children.Add(maxDouble);
        unlockLayer.Children.Add(padlock);
        unlockLayer.Children.Add(unlockLevel);
        Children.Add(new Column
        {
            Inset = 0,
            Gap = 14,
            Align = Align.Stretch,
            Children =
            {
                new Column
                {
                    Grow = 1,
                    Gap = 8,
                    Padding = (14, 14),
                    Align = Align.Stretch,
                    Justify = Align.Center,
                    Surface = new WellSurface(18),
                    Children =
                    {
                        Amount("ENTRY", betAmt),
                        Amount("PRIZE", winAmount),
                        new Row { Justify = Align.SpaceBetween, Padding = (0, 4, 0, 0), Children = { new Row { Gap = 6, Children = { new Sprite("xp") { Size = new Vector2(22) }, xpMultiplier } }, doubleInfo } },
                    },
                },
                startBtn,
            },
        });
        Children.Add(unlockLayer);
        Children.Add(ticket);
    }

    private static Row Amount(string title, Label amount) => new()
    {
        Justify = Align.SpaceBetween,
        Children =
        {
            new Locale(title) { Style = Styles.Small, Shrinks = true },
            new Row { Gap = 6, Children = { new Sprite("coin") { Size = new Vector2(26) }, amount } },
        },
    };

    /// <summary>The card turns over, and shows the other game's terms on its way back.</summary>
    private void Flip() => new Sequence()
        .Append(this.ScaleTo(new Vector2(0, 1), FlipSeconds / 2).With(Eases.InQuad))
        .Call(OnHalfFlip)
        .Append(this.ScaleTo(Vector2.One, FlipSeconds / 2).With(Eases.OutQuad))
        .For(this);

    private void OpenLock(Action opened) => new Sequence()
        .Append(padlock.ScaleTo(1.2f, .5f).With(Eases.OutBack))
        .Call(static () => AudioManager.I.PlayEffect(AudioClipNames.rewardUnlock))
        .Wait(.6f)
        .Append(unlockLayer.FadeTo(0, .3f).With(Eases.InQuad))
        .Call(() =>
        {
            unlockLayer.Active = false;
            unlockLayer.Alpha = 1;
            padlock.Scale = Vector2.One;
            opened();
        })
        .For(this);

    /// <summary>Dims what lies under it.</summary>
    private sealed record ChipPlate : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SkiaSharp.SKCanvas canvas, SkiaSharp.SKRect box) => canvas.Box(box, 18, Palette.Night900.Faded(.86f));
    }
}
