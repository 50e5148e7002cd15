/*
 * Draws a mast with three flag places and plays the player's flag going to the place that fits his
 * result. Show turns the movement into an index into heights, sets the resting flag, the empty
 * place and the name plates by it, and then starts the hoist. Build fixes the size and hangs the
 * nodes once; Show only changes them, so it can be called again for another result. Plate and
 * PlateSurface make the name beside each place, the player's own larger and in brass.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>A brass mast with places for three flags. The player's goes up, stays, or comes down.</summary>
internal sealed class LeagueMast : Node
{
    private const float FlagScale = 1.12f, HoistSeconds = .7f, MastLeft = 200, PlateLeft = 424;

    private static readonly float[] heights = [92, 244, 396];
    private static readonly Vector2 flagSize = new(140, 160), hook = new(70, 14);

    private readonly Sprite flag = new() { Size = flagSize * FlagScale };
    private readonly Sprite place = new("progress/flag/place") { Size = flagSize * FlagScale };
    private readonly Warmth light = new() { Size = new Vector2(520) };
    private readonly Node plates = new() { Left = 0, Top = 0 };

    /// <param name="movement">1 up, 0 stayed, -1 down.</param>
    /// <param name="tier">In which the player is now.</param>
    public void Show(LeagueTierType tier, int movement)
    {
        // Index 0 is the top place. Movement 1 gives 0, movement 0 gives 1 and movement -1 gives
        // 2, so the middle place is the one before the change.
        var now = 1 - movement;
        place.Active = movement != 0;
        place.Top = TopOf(1);
        light.Active = movement == 0;
        // The resting place is set at once; the shift that is played ends at zero and leaves the
        // flag here.
        flag.Top = TopOf(now);
        // The cloth is the new one from the start: what counts is the way.
        flag.PictureName = LeagueNames.FlagOf(tier);
        plates.Children.Clear();
        // Each place down is one tier lower, counted from the player's own at index now. Tier 4
        // after a rise gives 4, 3, 2; tier 1 that stayed gives 2, 1, 0, and the 0 gets no plate.
        for (var i = 0; i < heights.Length; i++)
            if ((int)tier + now - i is var shown && shown >= 1 && shown <= (int)LeagueManager.Table.HighestTier)
                plates.Children.Add(new Plate((LeagueTierType)shown, isOwn: i == now) { Left = PlateLeft, Top = heights[i] + 46 });
        flag.Shift = new Vector2(0, heights[now] - heights[1]);
        flag.ShiftTo(Vector2.Zero, HoistSeconds).With(Eases.InOutQuad);
    }

    protected override void Build()
    {
        Size = new Vector2(640, 700);
        KeepsDirection = true;
        (flag.Left, place.Left) = (320 - hook.X * FlagScale, 320 - hook.X * FlagScale);
        (light.Left, light.Top) = (60, 56);
        Children.Add([light, new Sprite("progress/flag/mast") { Left = MastLeft, Top = 0, Size = new Vector2(240, 700) }, place, flag, plates]);
    }

    /// <summary>
    /// Puts the hook, not the picture's edge, at the height: 244 - 14 * 1.12 = 228.32.
    /// </summary>
    private static float TopOf(int at) => heights[at] - hook.Y * FlagScale;

    private sealed class Plate : Row
    {
        public Plate(LeagueTierType tier, bool isOwn)
        {
            (Height, Padding, Surface) = (isOwn ? 42 : 36, isOwn ? (18, 0) : (14, 0), new PlateSurface(isOwn));
            Children.Add(new Locale(LeagueNames.Of(tier))
            {
                Style = new TextStyle { Size = isOwn ? 20 : 17, LineHeight = 26, Weight = 800, Cut = FontCut.SemiCondensed, Color = isOwn ? new SKColor(0xFF3A1D08) : Palette.Mist200 },
            });
        }
    }

    private sealed record PlateSurface(bool IsOwn) : Surface
    {
        private const float Radius = 10;

        public override float Bleed => 16;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            if (!IsOwn)
            {
                canvas.Box(box, Radius, Palette.Night950.Faded(.66f));
                canvas.Edge(box, Radius, 1.5f, Palette.Mist200.Faded(.22f));
                return;
            }
            // The order matters: the fill covers all of the larger brass box but a rim 2 wide.
            canvas.Shadow(box, Radius, 4, 4, .5f);
            canvas.Box(SKRect.Inflate(box, 2, 2), Radius + 2, Palette.Brass700);
            canvas.Box(box, Radius, Fill.Down(0xFFFFE697, 0xFFECA02B));
        }
    }
}
