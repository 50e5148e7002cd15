using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// How a meter introduces itself.
public sealed partial class AmmoMeter : IClickable
{
    private const int Greeters = 3;
    private const float GreetSeconds = .3f, GreetInterval = .1f, GreetWidth = 40, Bend = 200, HintAfter = 2, HintStays = 2, HintSeconds = .3f;

    private Tip? tip;

    /// <summary>Says what fills the meter: the key of a text. It shows by itself once, and whenever the meter is tapped.</summary>
    public string? Hint { get; init; }

    public bool InvitesClick => Hint != null;

    public void OnClick(PointerEvent pointer) => ToggleHint();

    /// <summary>What can be won flies in, and until the first turn the tray glows in which it is earned. Only the first meter that a player ever sees explains itself.</summary>
    protected internal override void OnGameOpened()
    {
        for (var i = 0; countsCheckers && i < Greeters; i++)
            Greet(i * GreetInterval);
        if (countsCheckers && GameManager.I.gameBoard is GameBoard board)
            board.GetBearingSlotHandler(game.selfIndex).Glows = true;
        AfterReal(HintAfter, () =>
        {
            if (Hint == null || !IsActive || GamePrefs.GetBool(Prefs.AmmoMeterInfoShown))
                return;
            ToggleHint();
            GamePrefs.SetBool(Prefs.AmmoMeterInfoShown, true);
            GamePrefs.Flush();
        });
    }

    private void Greet(float delay)
    {
        var gift = new Sprite(PictureName) { Size = new Vector2(GreetWidth), Active = false, Layer = 5, IgnoreLayout = true };
        Children.Add(gift);
        gift.WorldPosition = Vector2.Zero;
        var aside = new Vector2(Stage.Random.NextSingle() * 2 - 1, Stage.Random.NextSingle() * 2 - 1) * Bend;
        gift.FollowTransform(this, aside, GreetSeconds).Delay(delay).OnStart(() => gift.Active = true).OnDone(() =>
        {
            AudioManager.I.PlayEffect(AudioClipNames.xpIconFX);
            gift.Destroy();
        });
    }

    private void ToggleHint()
    {
        if (Hint == null)
            return;
        CancelCalls(nameof(ToggleHint));
        if (tip is { Active: true })
        {
            tip.ScaleDownAndDeactivate(HintSeconds);
            return;
        }
        if (tip == null)
            Children.Add(tip = new Tip { Width = 300, Layer = 6, Active = false, Children = { new Locale(Hint) { Style = Styles.Tip, Grow = 1 } } });
        tip.ScaleUpAndActivate(HintSeconds);
        tip.PointAt(this);
        After(HintSeconds + HintStays, () => tip.ScaleDownAndDeactivate(HintSeconds), nameof(ToggleHint));
    }
}
