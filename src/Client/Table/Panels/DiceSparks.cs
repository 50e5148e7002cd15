using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Friends;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>Sparks that circle a player's picture when a premium die has thrown a double, or the dice themselves where they are only looked at. They are
/// of the same material as the dice.</summary>
internal sealed class DiceSparks : Node
{
    /// <summary>The table of dice calls the animation so.</summary>
    private const string Animation = "sparks";

    private const int Count = 18;
    private const float Seconds = 1.8f, Pause = 1.4f, Turns = .8f, Spread = .22f, Largest = .82f;

    private Fill? material;
    private float progress;

    public DiceSparks() => (Inset, IgnoreLayout) = (0, true);

    public void Play(string? diceID, Dice die)
    {
        var dice = ConfigManager.I.GetConfig<DiceConfig>().GetDiceInfo(diceID);
        if (dice.InGameProfileAnimAsset != Animation)
            return;
        if (dice.InGameProfileAnimSoundAsset is { } sound)
            AudioManager.I.PlayEffect(sound);
        Stage.Tweens.KillAll(this);
        Circle(die.Colors).For(this);
    }

    /// <summary>They come again and again, as long as these dice are shown.</summary>
    public void Accompany(string? diceID)
    {
        Stage.Tweens.KillAll(this);
        Move(0);
        if (ConfigManager.I.GetConfig<DiceConfig>().GetDiceInfo(diceID).DisplayAnimAsset == Animation && Stage.Catalog.Find<DieColors>(Addresses.GetDiceSpriteAtlasAddress(diceID)) is { } colors)
            new Sequence().Append(Circle(colors)).Wait(Pause).Loop().For(this);
    }

    private Tween Circle(DieColors colors)
    {
        material = colors.Face;
        return Tween.Run(Seconds, Move).With(Eases.InOutQuad);
    }

    private void Move(float t)
    {
        progress = t;
        InvalidateDrawing();
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (material == null || progress is <= 0 or >= 1)
            return;
        var (radii, swell) = (new Vector2(Width, Height) / 2, MathF.Sin(MathF.PI * progress));
        var largest = Largest * MathF.Sqrt(Height) * swell; // in a wider circle they are larger, but not by as much
        for (var i = 0; i < Count; i++)
        {
            var (sine, cosine) = MathF.SinCos(MathF.Tau * ((float)i / Count + Turns * progress));
            // Every other one flies a little farther out.
            var place = radii + new Vector2(cosine, sine) * radii * (1 + Spread * swell * (i % 2 == 0 ? 1 : .4f));
            canvas.Disc(place.X, place.Y, largest * (i % 3 == 0 ? 1 : .6f), material, swell);
            if (i % 6 == 0)
                Sparkle.Draw(canvas, place.X, place.Y, 1.6f * largest, swell);
        }
    }
}
