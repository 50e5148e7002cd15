/*
 * Assembles the wheel's disc, its two buttons and the label for the points won, and connects the
 * buttons to StartWheelSpin and SetMultiplierAndUpdateUI. Texts, colours and whether a button can
 * be pressed are left to UpdateUi, so nothing here is ready to show until Initialize has run.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Coop;

internal sealed partial class CoOpEventWheelHandler : Node
{
    private readonly CoopWheelDisc disc = new() { Left = 96, Top = 0 };
    /// <summary>
    /// Hidden except while Credit lets it fly from the disc to Target.
    /// </summary>
    private readonly Label credit = new() { Style = Styles.Display with { Size = 52 }, Active = false, Layer = 3, RightToLeft = false };
    private readonly Button multiplierButton = new() { Name = "Multiplier", Counts = true, Kind = ButtonKind.Second, Format = ButtonSize.Large, Width = 112, Height = 88, Sound = AudioClipNames.CheckBox };
    private readonly Button spinButton = new() { Name = "Spin", Format = ButtonSize.Large, Glows = true, Grow = 1, Height = 88 };
    private readonly Locale caption = new() { Style = Styles.Heading with { Size = 30, LineHeight = 34 }, MaxLines = 1, Shrinks = true, MaxWidth = 270 };
    private readonly Locale left = new() { Style = Styles.Small with { LineHeight = 20 }, MaxLines = 1, Shrinks = true, MaxWidth = 270 };

    public CoOpEventWheelHandler()
    {
        // Caption and count are nodes inside the button's art, not its own text, which is why
        // UpdateUi has to colour them itself.
        spinButton.Art = new Row
        {
            Gap = 16,
            Children =
            {
                new Node { Size = new Vector2(62), Surface = new Seat(), Children = { new Sprite("events/icons/key") { Size = new Vector2(58) } } },
                new Column { Align = Align.Start, Children = { caption, left } },
            },
        };
        spinButton.Clicked += StartWheelSpin;
        multiplierButton.Clicked += SetMultiplierAndUpdateUI;
        (Left, Right, Height) = (0, 0, 500);
        Children.Add([disc, new Row { Left = 24, Right = 24, Top = 423, Height = 88, Gap = 16, Children = { multiplierButton, spinButton } }, credit, new HotKey(Key.Enter, Key.Space) { Buttons = { spinButton } }]);
    }

    /// <summary>
    /// The radius is half the box's width, 31 for the 62 used here, so the disc just touches the
    /// edges and needs no bleed.
    /// </summary>
    private sealed record Seat : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Disc(box.MidX, box.MidY, box.Width / 2, Palette.Brass700);
    }
}
