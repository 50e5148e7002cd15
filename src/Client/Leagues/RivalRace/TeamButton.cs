/*
 * A button for choosing a side in the race, with a tick when its side is taken. IsChosen and
 * IsOpen are set from outside; each change of IsChosen, like hovering and pressing, ends in
 * Refresh, which works out the whole look anew. Nothing here reacts to the click itself, so the
 * owner has to set IsChosen on both buttons.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>Under one of the two animals: takes its side.</summary>
internal sealed class TeamButton : Pressable
{
    public const float ButtonHeight = 60;

    private readonly Locale name = new() { Style = Styles.Heading, MaxLines = 1, Shrinks = true };
    private readonly Sprite tick = new(Icons.CheckBold) { Size = new Vector2(24), Tint = Palette.Jade200, Active = false };

    /// <summary>
    /// The team is given as a key for the translated name, not as the text itself.
    /// </summary>
    public TeamButton(string team)
    {
        Size = new Vector2(236, ButtonHeight);
        name.SetLocaleText(team);
        CatchesPointer = true;
        Children.Add(new Row { Inset = 0, Gap = 12, Justify = Align.Center, Children = { tick, name } });
        // Gives the button its surface and colours before anything has been pressed or chosen.
        Refresh();
    }

    public bool IsChosen
    {
        get;
        set
        {
            // The tick and the stored value change together, and before Refresh, which reads the
            // value.
            field = tick.Active = value;
            Refresh();
        }
    }

    /// <summary>Off for the side that the player cannot change to any more.</summary>
    public bool IsOpen
    {
        get;
        set
        {
            // The starting value is written straight to the field and does not run this setter;
            // the alpha is left at its default then.
            field = value;
            Alpha = value ? 1 : .45f;
        }
    } = true;

    /// <summary>
    /// A side already taken has nothing left to offer, and a closed one cannot be taken.
    /// </summary>
    public override bool InvitesClick => IsOpen && !IsChosen;

    protected override void Refresh()
    {
        // The plate is a record of its two conditions, so a new one is made instead of changing
        // the old.
        Surface = new Plate(IsChosen, IsHovered);
        name.Color = IsChosen ? Palette.Ivory100 : Palette.Mist200;
        Scale = new Vector2(IsPressed ? .97f : 1);
    }

    private sealed record Plate(bool IsChosen, bool IsHovered) : Surface
    {
        private const float Radius = 18;

        /// <summary>
        /// Room for the blurred glow of the chosen side.
        /// </summary>
        public override float Bleed => 26;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The chosen plate looks the same with or without the pointer over it; hovering
            // matters for the other alone.
            if (IsChosen)
            {
                canvas.Box(box, Radius, Palette.Brass300.Faded(.3f), blur: 13);
                canvas.Box(box, Radius, Fill.Down(new SKColor(0xFF3F5AA8), new SKColor(0xFF2C4282)));
                canvas.Frame(box, Radius, Palette.Brass300, 2.5f);
                return;
            }
            canvas.Box(box, Radius, Palette.Night900.Faded(IsHovered ? .92f : .8f));
            canvas.Frame(box, Radius, Palette.Mist300, 2, IsHovered ? .7f : .4f);
        }
    }
}
