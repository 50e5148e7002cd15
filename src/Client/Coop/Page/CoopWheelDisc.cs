/*
 * Turns a board of figures inside a frame that stands still, and brings it to rest on a field that
 * the caller names. Show writes the figures, Spin sets the wheel going and lights the halo, and
 * StopAt passes the field on to the wheel controller. When the controller reports the halt, the
 * halo fades and the caller's action runs.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Coop;
using SkiaSharp;

namespace Ruzizezare.Client.Coop;

/// <summary>A round board with six fields, each with its points. They lie clockwise, the first one at the top.</summary>
internal sealed class CoopWheelDisc : Node
{
    private const int Fields = SlotWheelProgressPointsConfig.Slots;
    private const float Middle = 224, FigureAt = 114, FigureRoom = 110, FigureHeight = 42;

    private static readonly TextStyle figure = new() { Size = 33, LineHeight = FigureHeight, Weight = 800 };

    /// <summary>On dark wood, on light wood, and on night-blue for the best one.</summary>
    private static readonly SKColor onDark = 0xFFFFF4D2, onLight = 0xFF3A1D08, onNight = 0xFFFFE3A0;

    /// <summary>
    /// The last field is night-blue and the others alternate, beginning with dark wood. With six
    /// fields, 0, 2 and 4 are dark, 1 and 3 light, and 5 is the best one.
    /// </summary>
    private readonly Label[] labels = [.. Enumerable.Range(0, Fields).Select(static i => new Label
    {
        Style = figure with { Color = i == Fields - 1 ? onNight : i % 2 == 0 ? onDark : onLight },
        Align = Align.Center,
        Size = new Vector2(FigureRoom, FigureHeight),
        RightToLeft = false,
    })];

    private readonly Node halo = new Halo { Size = new Vector2(2 * Middle), Left = 0, Top = 0, Alpha = 0 };
    private readonly WheelController wheel = new() { Size = new Vector2(2 * Middle), Left = 0, Top = 0, spinAcceleration = 900, maxWheelSpinSpeed = 640, spinDeceleration = 420, idleStoppingSpeed = 220 };

    public CoopWheelDisc()
    {
        Size = new Vector2(448, 462);
        KeepsDirection = true;
        wheel.Children.Add(new Sprite("events/wheel/face") { Size = Size, Left = 0, Top = 0 });
        foreach (var (i, label) in labels.Index())
        {
            // Angles run clockwise from the top, and Top grows downwards, so the cosine is
            // subtracted. With six fields, field 1 lies at 60°: its centre is about 99 right of
            // the middle and 57 above it. Half the label's size is then taken off to get its
            // corner.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Fields);
            (label.Left, label.Top, label.Rotation) = (Middle + sin * FigureAt - FigureRoom / 2, Middle - cos * FigureAt - FigureHeight / 2, -360f / Fields * i);
            wheel.Children.Add(label);
        }
        // Only what is a child of the wheel turns. The halo, rim, top and flapper are its
        // siblings, so they stay in place.
        Children.Add(
        [
            halo,
            new Sprite("events/wheel/rim") { Size = Size, Left = 0, Top = 0 },
            wheel,
            new Sprite("events/wheel/top") { Size = Size, Left = 0, Top = 0 },
            new WheelFlapper
            {
                wheel = wheel,
                totalSegments = Fields,
                CallbackAfterFlapperFlaps = () =>
                {
                    if (wheel.IsWheelSpinning)
                        AudioManager.I.PlayEffect(AudioClipNames.SlotWheelRotateSound);
                },
                Scale = new Vector2(.78f),
                Left = Middle - 22,
                Top = 30,
            },
        ]);
    }

    /// <summary>Where the field lies that the wheel has stopped at.</summary>
    public Vector2 Winner => WorldPosition + new Vector2(0, FigureAt) * WorldScale;

    /// <summary>What each field is worth now.</summary>
    public void Show(int multiplier)
    {
        // The configuration counts slots from 1 and the labels from 0. A slot of 50 points with a
        // multiplier of 3 reads 150.
        var slots = ConfigManager.I.GetConfig<SlotWheelProgressPointsConfig>();
        foreach (var (i, label) in labels.Index())
            label.Text = $"{slots.GetProgressPointsForSlot(i + 1) * multiplier}";
    }

    public void Spin()
    {
        wheel.SpinWheel();
        Shine(1);
    }

    /// <param name="slot">From 1.</param>
    public void StopAt(int slot, Action done)
    {
        // The controller counts fields from 0, so slot 1 becomes 0. If the wheel isn't spinning
        // there is no halt to wait for, and the action runs before this method returns.
        if (wheel.IsWheelSpinning)
            wheel.InitiateWheelHalt(slot - 1, Stop);
        else
            Stop();

        void Stop()
        {
            Shine(0);
            done();
        }
    }

    private void Shine(float strength)
    {
        // An earlier fade must end first, or two tweens would write the same Alpha. The new one is
        // tied to the halo so that the next call finds it here.
        Stage.Tweens.KillAll(halo);
        halo.FadeTo(strength, .3f).For(halo);
    }

    /// <summary>Light round the rim while the wheel turns.</summary>
    private sealed class Halo : Node
    {
        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas) =>
            canvas.Disc(Width / 2, Height / 2, Width / 2, Fill.Radial(.5f, .5f, .5f, (.7f, Palette.Brass300.Faded(.45f)), (.8f, Palette.Brass300.Faded(.16f)), (1, Palette.Brass300.Faded(0))));
    }
}
