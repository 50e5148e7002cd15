/*
 * Pulses a brass frame round a tray between faint and full opacity while the node is enabled.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>A warm light round a player's tray.</summary>
internal sealed class TrayGlow : Node
{
    private const float Breath = 1.2f, Faint = .35f;

    protected override float Bleed => 30;

    protected override void OnEnable()
    {
        base.OnEnable();
        Alpha = Faint;
        this.FadeTo(1, Breath).With(Eases.InOutQuad).Loop(swing: true);
    }

    protected override void OnDisable()
    {
        // Ends the looping fade, so that the next OnEnable starts a single new one from Faint.
        Stage.Tweens.KillAll(this);
        base.OnDisable();
    }

    protected override void Draw(SKCanvas canvas)
    {
        var box = new SKRect(0, 0, Width, Height);
        // The blurred glow goes first, so the thin line stays crisp over it.
        canvas.Frame(box, 6, Palette.Brass300, 8, blur: 8);
        canvas.Frame(box, 6, Palette.Brass200, 2.5f);
    }
}
