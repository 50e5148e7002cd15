using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;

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

    protected override void Build()
    {
        startBtn.Clicked += OnClickStart;
        doubleInfo.Children.Add(new DoublingCube { Width = 22, Height = 22, Value = 2 });
        doubleInfo.Children.Add(maxDouble);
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

    /// <summary>A locked stake has its level in place of the way into a game. It still answers, with the same.</summary>
    private void ShowLock(BetOption? locked)
    {
        startBtn.Text = locked == null ? "PLAY" : LocaleManager.I.GetLocaleString("LEVEL_NUM", ("NMBR", locked.unlockLevel.ToString(CultureInfo.InvariantCulture)));
        startBtn.Icon = locked == null ? null : Icons.Lock;
        startBtn.LooksOff = locked == null ? null : true;
    }

    private void OpenLock(Action opened) => new Sequence()
        .Wait(.5f)
        .Call(static () => AudioManager.I.PlayEffect(AudioClipNames.rewardUnlock))
        .Append(startBtn.ScaleTo(.9f, .2f).With(Eases.InQuad))
        .Call(opened)
        .Append(startBtn.ScaleTo(1, .4f).With(Eases.OutBack))
        .For(this);
}
