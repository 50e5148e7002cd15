/*
 * Shows a short notice at the first roll of a game that grants free rerolls, then fades away.
 * Build leaves it invisible, TakePlace sets it by the screen layout, and Update waits for a
 * fitting game and plays the notice once for it.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>Tells a player who is on a roll, as his game begins, that he may throw again for nothing.</summary>
internal sealed class OnARollTableNotice : BaseComponent, IFurniture
{
    private const float PopSeconds = .3f, StaySeconds = 2.5f, Lean = 20, BesideTools = 224;

    private readonly Sprite cup = new("progress/icon/roll") { Size = new Vector2(76) };
    private readonly Locale text = new() { Style = Styles.Label, MaxLines = 2 };
    private readonly Row notice = new() { End = 0, Height = ActionBar.BarHeight, Gap = 12, Justify = Align.Center, Padding = (14, 0, 24, 0), Surface = new PanelSurface(20) { Lit = true } };
    /// <summary>
    /// The game already announced. Update can see the same first roll many times, and without this
    /// the sound and animation would restart each time.
    /// </summary>
    private GameData? told;

    protected override void Build()
    {
        // It lies over the action bar, so it must let touches through, even while invisible.
        TakesInput = false;
        Alpha = 0;
        notice.Children.Add([cup, text]);
        Children.Add(notice);
    }

    /// <summary>Over what ends a turn, which does nothing yet.</summary>
    void IFurniture.TakePlace(DeskPlan? desk)
    {
        // Without a desk the notice starts further in, leaving the tools beside it uncovered; with
        // one it fills the foot of the desk's column.
        notice.Start = desk == null ? BesideTools : 0;
        if (desk == null)
            this.Across(0, ActionBar.BarHeight, margin: 16).At(996, .74f);
        else
            this.In(SKRect.Create(desk.Column.Left, desk.Column.Bottom - ActionBar.BarHeight, desk.Column.Width, ActionBar.BarHeight));
    }

    protected override void Update()
    {
        if (GameManager.I is not { gameState: GameState.Active, gameData: { isFirstRoll: true, freeRerollCount: > 0 and var count } game } || game == told)
            return;
        told = game;
        text.SetLocaleText("FREE_REROLLS", ("NMBR", count));
        AudioManager.I.PlayEffect(AudioClipNames.onARollSFX);
        Scale = new Vector2(.6f);
        // Pop and fade run together, then the cup tilts and returns, the notice stays, and it
        // fades: .3 + .3 + .3 + 2.5 + .3 = 3.7 seconds.
        new Sequence()
            .Append(this.ScaleTo(1, PopSeconds).With(Eases.OutBack)).Join(this.FadeTo(1, PopSeconds))
            .Append(Tween.Value(0, Lean, PopSeconds, turn => cup.Rotation = turn)).Append(Tween.Value(Lean, 0, PopSeconds, turn => cup.Rotation = turn))
            .Wait(StaySeconds)
            .Append(this.FadeTo(0, PopSeconds)).For(this);
    }
}
