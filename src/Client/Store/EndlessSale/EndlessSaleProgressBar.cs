/*
 * Draws the progress towards the chest. Initialize sets the total and the present count, and has
 * to run before Add, which counts up to that total. Add lets flames fly in and calls back when
 * they are done, and both go through Show, which writes the number and moves the bar.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>Collects the flames of the tiers that were taken. A full one opens its chest and begins anew.</summary>
internal sealed class EndlessSaleProgressBar : Node
{
    private const float FillSeconds = .2f;

    private readonly Sprite flame = new("cards/lantern/flame") { Size = new Vector2(38, 46) };
    private readonly Locale caption = new() { Style = Styles.Small, MaxLines = 1, Shrinks = true };
    private readonly Bar bar = new() { Height = 28 };
    private readonly Label progressText = new() { Style = Styles.OnBar, Align = Align.Center, Left = 0, Right = 0, Top = 0 };
    /// <summary>
    /// The number on the screen, which lags behind the sale's own while flames are flying.
    /// </summary>
    private int shown, total;

    public void Initialize(int current, int full)
    {
        total = full;
        // Without a total there is no bar to fill, and the whole node is hidden.
        Active = full > 0;
        caption.SetLocaleText("FLAMES_OPEN_CHEST", ("NMBR", full));
        Show(current);
    }

    /// <summary>Flames fly in and are counted, one by one.</summary>
    public void Add(int count, Vector2 from, int current, Action done) => AnimationManager.I.ShowItemCreditAnim(
        static () => new Sprite("cards/lantern/flame") { Size = new Vector2(38, 46) }, flame, from, count,
        new ItemCreditAnimParams { gapTime = .25f, startScale = .3f }, () => Show(Math.Min(total, shown + 1)), () =>
        {
            // The flames stop counting at the total, and the sale's own number has the last word.
            // From 10 of 12, five flames count 11, 12, 12, 12, 12; if the bar began anew, current
            // is 3 and the bar falls back to it.
            Show(current);
            done();
        });

    protected override void Build()
    {
        Height = 92;
        Surface = new PanelSurface();
        Children.Add([new Row
        {
            Inset = 0,
            Gap = 14,
            Padding = (20, 0, 104, 0),
            Children =
            {
                flame,
                new Column { Grow = 1, Gap = 8, Align = Align.Stretch, Children = { caption, new Node { Height = 28, Children = { bar, progressText } } } },
            },
        }, new Sprite("cards/pack/brass") { Size = new Vector2(48, 64), End = 34, Top = -40, Rotation = -8 }, new Sprite("chest/garnet") { Size = new Vector2(100, 88), End = 8, Top = -16 }]);
        (bar.Left, bar.Right) = (0, 0);
    }

    private void Show(int value)
    {
        shown = value;
        progressText.Text = FormattableString.Invariant($"{value} / {total}");
        // Two tweens on one bar would pull it to different values. Flames come .25 s apart and a
        // fill takes .2 s, but the final count may follow sooner.
        Stage.Tweens.KillAll(bar);
        // Starts from where the bar stands at the moment, so a fill that was cut short goes on
        // without a jump. A total of 0 gives an empty bar instead of a division by zero.
        Tween.Value(() => bar.Value, total > 0 ? (float)value / total : 0, FillSeconds, share => bar.Value = share).For(bar);
    }
}
