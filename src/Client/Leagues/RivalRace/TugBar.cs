/*
 * Draws a bar divided between two scores, with a paw on the border. Show works out the player's
 * share and either sets it at once or lets it run there from the score before the gain. Both ways
 * go through Place, which stores the share and asks for a new layout and a new drawing:
 * ArrangeChildren puts the paw by it and Draw the two colours.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>Two sides pull at one bar: the paw stands where their scores put it. The player's is the left one.</summary>
internal sealed class TugBar : Node
{
    private const float Rim = 3, PawHeight = 1.63f, FillSeconds = 3;

    private static readonly Fill
        ivory = Fill.Down((0, 0xFFFFFDF6), (.55f, Palette.Ivory200), (1, 0xFFC3A672)),
        night = Fill.Down((0, 0xFF6B87D8), (.5f, 0xFF3A54A6), (1, 0xFF1D2F6C));

    private readonly Sprite paw = new("modes/tokens/paw");
    /// <summary>
    /// The player's part of the bar from 0 to 1, counted from the left; .5 is the middle.
    /// </summary>
    private float share = .5f;
    private bool isDog;

    public TugBar(float height)
    {
        Height = height;
        // The player's side stays on the left in languages written from right to left too.
        KeepsDirection = true;
        // The paw keeps its shape of 44 to 46. In a bar of 22 it is about 35.9 high and 34.3 wide.
        paw.Size = new Vector2(height * PawHeight * 44 / 46, height * PawHeight);
        // Negative, as the paw is higher than the bar: it stands out equally above and below.
        paw.Top = (height - paw.Height) / 2;
        Children.Add(paw);
    }

    /// <param name="gained">How much of the player's score is new: the paw goes on from where it stood.</param>
    public void Show(CharacterType team, int own, int rival, int gained = 0)
    {
        isDog = team == CharacterType.Dog;
        // A run still going from an earlier call would keep moving the share away from the new
        // one.
        Stage.Tweens.KillAll(this);
        // With 4 to 4 and 2 gained it starts at 2 / 6 = .33 and runs to 4 / 8 = .5. Without a gain
        // this is already the final place.
        Place(ShareOf(own - gained, rival));
        if (gained > 0)
            Tween.Value(share, ShareOf(own, rival), FillSeconds, Place).For(this);
    }

    protected override float Bleed => 8;

    protected override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(0, 0, Width, Height);
        canvas.Shadow(box, Height / 2, 6, 6, .5f);
        canvas.Box(SKRect.Inflate(box, 4, 4), Height / 2 + 4, Palette.Brass700);
        canvas.Box(SKRect.Inflate(box, 3, 3), Height / 2 + 3, new SKColor(0xFFC98A28));
        canvas.Box(box, Height / 2, Palette.Night950);
        var inner = SKRect.Inflate(box, -Rim, -Rim);
        using var track = new SKRoundRect(inner, inner.Height / 2);
        canvas.Save();
        // The two halves are plain boxes that meet in a straight line; the clip rounds their outer
        // ends.
        canvas.ClipRoundRect(track, antialias: true);
        // Not limited as the paw is: at a share of 1 the player's colour fills the whole track.
        var middle = inner.Left + inner.Width * share;
        canvas.Box(inner with { Right = middle }, 0, isDog ? ivory : night);
        canvas.Box(inner with { Left = middle }, 0, isDog ? night : ivory);
        canvas.Restore();
    }

    protected override void ArrangeChildren()
    {
        // The paw's centre stays within 4 percent of either end, so at a share of 0 in a bar of
        // 300 it stands at 12. Set before the base call, which arranges the children by it.
        paw.Left = Width * Math.Clamp(share, .04f, .96f) - paw.Width / 2;
        base.ArrangeChildren();
    }

    /// <summary>
    /// 0 to 0 has no share to work out and would divide by zero, so it stands in the middle.
    /// </summary>
    private static float ShareOf(int own, int rival) => own + rival == 0 ? .5f : (float)own / (own + rival);

    private void Place(float at)
    {
        share = at;
        InvalidateLayout();
        InvalidateDrawing();
    }
}
