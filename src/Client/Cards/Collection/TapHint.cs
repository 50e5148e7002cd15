using System.Numerics;

namespace Ruzizezare.Client.Cards;

/// <summary>A hand that taps on something until it was pressed, the first time ever or in each album.</summary>
internal sealed class TapHint : Node
{
    private const float Down = .25f, Up = .35f, Pause = .9f;

    /// <summary>Where the finger ends, in the hand's own units.</summary>
    private static readonly Vector2 handSize = new(72, 102), fingertip = new(28, 4);

    private readonly Sprite hand = new("shared/hand") { Inset = 0, Pivot = new Vector2(fingertip.X / handSize.X, 1 - fingertip.Y / handSize.Y) };
    private readonly string key;

    /// <param name="key">Where it is kept that the player has seen it.</param>
    public TapHint(string key)
    {
        this.key = key;
        Size = handSize;
        KeepsDirection = true;
        Active = false;
        Children.Add(hand);
    }

    /// <summary>False if the player knows the way.</summary>
    /// <param name="along">How far from its middle, in parts of its width.</param>
    public bool PointAt(Node target, string album = "", float along = .2f)
    {
        if (GamePrefs.GetBool(key + album))
            return false;
        Active = true;
        WorldPosition = target.WorldPosition + new Vector2(handSize.X / 2 - fingertip.X + target.Width * along, fingertip.Y - handSize.Y / 2 - 8);
        Stage.Tweens.KillAll(hand);
        new Sequence().Append(hand.ScaleTo(.88f, Down)).Append(hand.ScaleTo(1, Up)).Wait(Pause).Loop().For(hand);
        return true;
    }

    /// <summary>The player has found it, with the hand or without.</summary>
    public void Learn(string album = "")
    {
        if (GamePrefs.GetBool(key + album))
            return;
        Active = false;
        Stage.Tweens.KillAll(hand);
        GamePrefs.SetBool(key + album, true);
        GamePrefs.Flush();
    }
}
