using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>Tells a player who is on a roll, as his game begins, that he may throw again for nothing.</summary>
internal sealed class OnARollTableNotice : BaseComponent
{
    private const float PopSeconds = .3f, StaySeconds = 2.5f, Lean = 20;

    private readonly Sprite cup = new("progress/icon/roll") { Size = new Vector2(76) };
    private readonly Locale text = new() { Style = Styles.Label, MaxLines = 2 };
    private GameData? told;

    protected override void Build()
    {
        TakesInput = false;
        Alpha = 0;
        Children.Add(new Row { Height = 92, Gap = 12, Padding = (14, 0, 24, 0), MaxWidth = 360, Surface = new PanelSurface(20) { Lit = true }, Children = { cup, text } });
    }

    protected override void Update()
    {
        if (GameManager.I is not { gameState: GameState.Active, gameData: { freeRerollCount: > 0 and var count } game } || game == told)
            return;
        told = game;
        text.SetLocaleText("FREE_REROLLS", ("NMBR", count.ToString(CultureInfo.InvariantCulture)));
        AudioManager.I.PlayEffect(AudioClipNames.onARollSFX);
        Scale = new Vector2(.6f);
        new Sequence()
            .Append(this.ScaleTo(1, PopSeconds).With(Eases.OutBack)).Join(this.FadeTo(1, PopSeconds))
            .Append(Tween.Value(0, Lean, PopSeconds, turn => cup.Rotation = turn)).Append(Tween.Value(Lean, 0, PopSeconds, turn => cup.Rotation = turn))
            .Wait(StaySeconds)
            .Append(this.FadeTo(0, PopSeconds)).For(this);
    }
}
