/*
 * Draws a player's face as a stack of layers: the metal rim is the node's surface, and over it
 * come the round picture, its shade and a picture frame. The level plate and the status dot are
 * added only once their properties are set. The setters pass values to these children, while the
 * rim is an immutable surface that DrawRim replaces as a whole. The player half of the class fills
 * the same fields from a player's data and shares hasVipFrame, which only reaches the screen
 * through DrawRim.
 */
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Art.Faces;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The metal or colour of a portrait's rim. In a game it is the player's colour.</summary>
public enum AvatarRim { Brass, Silver, Bronze, Violet, Ivory, Night, Plain }

/// <summary>A round picture in a checker's rim, with the level on a plate at its foot.</summary>
public partial class Avatar : BaseComponent
{
    private readonly Sprite portrait = new() { Stretches = true };
    private readonly Monogram monogram = new() { Active = false };
    private readonly Sprite frame = new() { Active = false };
    private LevelPlate? plate;
    private StatusDot? status;

    public Avatar()
    {
        Width = Height = 76;
        // The monogram comes first so that the portrait covers it as soon as there is something to
        // show.
        Children.Add(new Node { Inset = 0, Clips = true, Children = { monogram, portrait } });
        Children.Add([new Shade { Inset = 0 }, frame]);
    }

    /// <summary>The portrait's name in the catalog.</summary>
    public string? Face { get => portrait.PictureName; set => portrait.PictureName = value; }

    /// <summary>A photograph that came from elsewhere; it goes before the drawn face.</summary>
    public SKImage? Photo { get => portrait.Pixels; set => portrait.Pixels = value; }

    /// <summary>The player's name: its first letter stands in for a picture.</summary>
    public string Player
    {
        set
        {
            monogram.Player = value;
            // Without a name there is no first letter to show, so an empty one hides the monogram.
            monogram.Active = value != "";
        }
    }

    /// <summary>This player is out of the game.</summary>
    public bool IsGrey { set => (portrait.Grey, portrait.Tint) = (value, value ? new SKColor(0xFF9E9E9E) : SKColors.White); }

    public AvatarRim Rim
    {
        get;
        set
        {
            field = value;
            DrawRim();
        }
    }

    /// <summary>0 hides the plate.</summary>
    public int Level
    {
        get;
        set
        {
            field = value;
            // The plate is made when a level is first set, even if that is 0, and is kept from
            // then on; later levels only show, hide or relabel it.
            if (plate == null)
                Children.Add(plate = new LevelPlate { Bottom = -8 });
            plate.Active = value > 0;
            plate.Text = $"{value}";
        }
    }

    /// <summary>A dot at the foot says whether the player is there; null leaves it out.</summary>
    public bool? IsOnline
    {
        set
        {
            // A dot takes its state in its constructor, so each change needs a new one, and the
            // old one has to go first.
            status?.Destroy();
            status = value is { } online ? new StatusDot(online) : null;
            if (status != null)
                Children.Add(status);
        }
    }

    protected override void Build() => DrawRim();

    /// <summary>
    /// Both values are copied into the record, so this must run again after either has changed.
    /// </summary>
    private void DrawRim() => Surface = new RimSurface(Rim, hasVipFrame);

    protected override void ArrangeChildren()
    {
        // The rim takes 7 per cent of the width: at 76 that is 5.32, which leaves a picture 65.36
        // wide with a clip radius of 32.68. RimSurface repeats the .07 for its dark disc, so the
        // two must change together.
        var rim = Width * .07f;
        foreach (var child in Children)
        {
            if (child == plate || child == status)
            {
                // Plate and dot keep the place that their own edges give them, the plate hanging 8
                // below the foot.
                PlaceFree(child);
                continue;
            }
            if (child == frame)
            {
                // The frame lies over the rim as well, so it gets the full box.
                Place(child, 0, 0, Width, Height);
                continue;
            }
            child.ClipRadius = Width / 2 - rim;
            Place(child, rim, rim, Width - 2 * rim, Height - 2 * rim);
        }
        // These two are children of the clipping node, so their places count from its corner and
        // not from the avatar's.
        Place(monogram, 0, 0, Width - 2 * rim, Height - 2 * rim);
        Place(portrait, 0, 0, Width - 2 * rim, Height - 2 * rim);
    }

    private sealed record RimSurface(AvatarRim Rim, bool HasVipFrame) : Surface
    {
        /// <summary>
        /// Room for the shadow and the VIP band outside the box. The pearls reach 5.25 per cent of
        /// the width beyond it, about 4 at a width of 76.
        /// </summary>
        public override float Bleed => 16;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            var radius = box.Width / 2;
            canvas.Shadow(box, radius, 4, 5, .5f);
            // The band is a full disc, so it must be drawn before the metal, which covers all but
            // its edge.
            if (HasVipFrame)
                DrawVipFrame(canvas, box);
            canvas.Box(box, radius, Metal());
            canvas.Inner(box, radius, 1.5f, SKColors.White.Faded(.6f));
            // Two wider than the picture, so that a dark line parts it from the metal.
            canvas.Disc(box.MidX, box.MidY, radius - box.Width * .07f + 2, new SKColor(0xFF140A04), .7f);
        }

        /// <summary>A violet band that closes round the rim, set with eight brass pearls.</summary>
        private static void DrawVipFrame(SKCanvas canvas, SKRect box)
        {
            var (radius, band) = (box.Width / 2, box.Width * .05f);
            canvas.Disc(box.MidX, box.MidY, radius + band, Violet);
            for (var i = 0; i < 8; i++)
            {
                // Half a step of turn puts the pearls at 22.5, 67.5 degrees and so on, which
                // leaves the top, the sides and the foot free.
                var (sin, cos) = MathF.SinCos((i + .5f) * MathF.PI / 4);
                canvas.Disc(box.MidX + cos * (radius + band / 2), box.MidY + sin * (radius + band / 2), band * .55f, Palette.Brass200);
            }
        }

        private static readonly Fill Violet = Fill.Down((0, new(0xFFF3DBFF)), (.35f, new(0xFFB770F7)), (.75f, Palette.Violet500), (1, Palette.Violet600));

        /// <summary>
        /// Brass has no case of its own and comes out of the last one.
        /// </summary>
        private Fill Metal() => Rim switch
        {
            AvatarRim.Silver => Fill.Down((0, SKColors.White), (.3f, new(0xFFC9D6EE)), (.7f, new(0xFF8497BE)), (1, new(0xFF5A6C96))),
            AvatarRim.Bronze => Fill.Down((0, new(0xFFFFE0C2)), (.3f, new(0xFFDB9464)), (.7f, new(0xFFA55A2E)), (1, new(0xFF6E3517))),
            AvatarRim.Violet => Violet,
            AvatarRim.Ivory => Fill.Down((0, new(0xFFFFFEF8)), (.55f, Palette.Ivory200), (1, new(0xFFC3A672))),
            AvatarRim.Night => Fill.Down((0, new(0xFF7E9BEF)), (.5f, new(0xFF3A549F)), (1, new(0xFF1B2B66))),
            AvatarRim.Plain => Fill.Down(new SKColor(0xFF3B5190), new SKColor(0xFF22325F)),
            _ => Fill.Down((0, new(0xFFFFF0C0)), (.25f, new(0xFFF0BE55)), (.6f, new(0xFFC98A28)), (1, Palette.Brass600)),
        };
    }

    /// <summary>The rim throws a soft shadow on the picture.</summary>
    private sealed class Shade : Node
    {
        protected override void Draw(SKCanvas canvas) =>
            canvas.Inner(new SKRect(0, 0, Width, Height), Width / 2, 3, Palette.Night950.Faded(.45f), sigma: 2.5f);

        /// <summary>
        /// The shade depends on nothing but its size.
        /// </summary>
        protected override Caching Caching => Caching.Picture;
    }
}

internal sealed class StatusDot(bool online) : Node
{
    protected override float Bleed => 3;

    protected override void Build()
    {
        Width = Height = 18;
        End = Bottom = 0;
    }

    protected override void Draw(SKCanvas canvas)
    {
        // The ring reaches 2.5 beyond the node's 18, within the bleed of 3.
        canvas.Disc(9, 9, 11.5f, Tones.BadgeRing);
        canvas.Disc(9, 9, 9, online ? Fill.Down(Palette.Jade300, Palette.Jade500) : Fill.Down(0xFF8E9CC4, 0xFF66749C));
    }
}

/// <summary>A number on a small brass-edged plate.</summary>
public class LevelPlate : Row
{
    private readonly Label number = new() { Style = new TextStyle { Size = 16, LineHeight = 20, Weight = 800, Color = Palette.Brass100 } };

    public LevelPlate() => Children.Add(number);

    public string Text { get => number.Text; set => number.Text = value; }

    /// <summary>
    /// Keeps the line height at 1.25 times the letters, as in the first style: 16 gives 20, 12
    /// gives 15.
    /// </summary>
    public float LetterSize { set => number.Style = number.Style with { Size = value, LineHeight = value * 1.25f }; }

    protected override void Build()
    {
        Height = 26;
        // With 7 of padding on each side, numbers up to 22 wide share one plate size; longer ones
        // widen it.
        MinWidth = 36;
        Padding = (7, 0);
        Justify = Align.Center;
        Surface = new Plate();
    }

    private sealed record Plate : Surface
    {
        public override float Bleed => 12;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, 9, 3, 2.5f, .6f);
            // Two larger all round, with the radius grown by two as well, so the edge keeps an
            // even width at the corners.
            canvas.Box(SKRect.Inflate(box, 2, 2), 11, new SKColor(0xFFF0BE55));
            canvas.Box(box, 9, Fill.Down(new SKColor(0xFF2D4279), new SKColor(0xFF121D45)));
        }
    }
}
