using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Friends;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Sparks that circle a player's picture when a premium die has thrown a double. They are of the same material as the die.</summary>
internal sealed class DiceSparks : Node
{
    /// <summary>The table of dice calls the animation so.</summary>
    private const string Animation = "sparks";

    private const int Count = 18;
    private const float Seconds = 1.8f, Turns = .8f, Spread = .22f, Largest = 7;

    private Dice? die;
    private float progress;

    public DiceSparks() => (Inset, IgnoreLayout) = (0, true);

    public void Play(string? diceID, Dice die)
    {
        var dice = ConfigManager.I.GetConfig<DiceConfig>().GetDiceInfo(diceID);
        if (dice.InGameProfileAnimAsset != Animation)
            return;
        if (dice.InGameProfileAnimSoundAsset is { } sound)
            AudioManager.I.PlayEffect(sound);
        this.die = die;
        Stage.Tweens.KillAll(this);
        Tween.Run(Seconds, Move).With(Eases.InOutQuad).For(this);
    }

    private void Move(float t)
    {
        progress = t;
        InvalidateDrawing();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (die == null || progress is <= 0 or >= 1)
            return;
        var (middle, swell) = (new Vector2(Width, Height) / 2, MathF.Sin(MathF.PI * progress));
        for (var i = 0; i < Count; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * ((float)i / Count + Turns * progress));
            // Every other one flies a little farther out.
            var place = middle + new Vector2(cosine, sine) * Width / 2 * (1 + Spread * swell * (i % 2 == 0 ? 1 : .4f));
            canvas.Disc(place.X, place.Y, Largest * swell * (i % 3 == 0 ? 1 : .6f), die.Colors.Face, swell);
            if (i % 6 == 0)
                Sparkle.Draw(canvas, place.X, place.Y, 1.6f * Largest * swell, swell);
        }
    }
}
