/*
 * Draws an hourglass from stacked layers: back, sand, dice, front. Show picks the sand picture
 * from the time left and the dice material from the dice id, and Build starts with full sand and
 * no dice.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>The season's own thing: its time runs out as sand, and its dice lie in it. 240 x 310.</summary>
public sealed class SeasonHourglass : Node
{
    private const int FullSand = 5;
    private const double SeasonSeconds = 28 * 24 * 60 * 60;

    private readonly Sprite sand = new() { Inset = 0 };
    private readonly DiceInSand dice = new() { Inset = 0 };

    protected override void Build()
    {
        Size = new Vector2(240, 310);
        Children.Add([new Sprite("shared/season/back") { Inset = 0 }, sand, dice, new Sprite("shared/season/front") { Inset = 0 }]);
        Show(SeasonSeconds, null);
    }

    public void Show(double secondsLeft, string? diceId)
    {
        // Rounded up, so sand remains until the time is over: 14 of 28 days give 2.5 and so level
        // 3, one second gives 1, zero gives 0. More than 28 days stays at 5.
        var level = Math.Clamp((int)Math.Ceiling(FullSand * secondsLeft / SeasonSeconds), 0, FullSand);
        sand.PictureName = string.Create(CultureInfo.InvariantCulture, $"shared/season/sand-{level}");
        // The id is used as an index into the sets. One that is no number or lies outside them
        // gives null, and no dice are drawn.
        dice.Material = int.TryParse(diceId, CultureInfo.InvariantCulture, out var set) ? DieMaterial.Sets.ElementAtOrDefault(set) : null;
    }

    private sealed class DiceInSand : Node
    {
        public DieMaterial? Material
        {
            get;
            set
            {
                field = value;
                // The drawing is cached as a picture, so without this the old dice would stay.
                InvalidateDrawing();
            }
        }

        protected override Caching Caching => Caching.Picture;

        protected override void Draw(SKCanvas canvas)
        {
            if (Material == null)
                return;
            SolidDie.Draw(canvas, 95, 222, 25, Material);
            SolidDie.Draw(canvas, 146, 228, 24, Material, 6, 2, 4);
        }
    }
}
