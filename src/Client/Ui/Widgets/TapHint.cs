using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>A hand that taps on something until it was pressed, the first time ever or in each album.</summary>
public sealed class TapHint : PointingHand
{
    private const float Down = .25f, Up = .35f, Pause = .9f;

    private readonly string key;

    /// <param name="key">Where it is kept that the player has seen it.</param>
    public TapHint(string key)
    {
        this.key = key;
        Active = false;
    }

    /// <summary>False if the player knows the way.</summary>
    /// <param name="along">How far from its middle, in parts of its width.</param>
    /// <param name="below">How far below its middle.</param>
    public bool PointAt(Node target, string album = "", float along = .2f, float below = 8)
    {
        if (GamePrefs.GetBool(key + album))
            return false;
        Active = true;
        WorldPosition = target.WorldPosition + new Vector2(target.Width * along, -below);
        Stage.Tweens.KillAll(this);
        new Sequence().Append(this.ScaleTo(.88f, Down)).Append(this.ScaleTo(1, Up)).Wait(Pause).Loop().For(this);
        return true;
    }

    /// <summary>The player has found it, with the hand or without.</summary>
    public void Learn(string album = "")
    {
        if (GamePrefs.GetBool(key + album))
            return;
        Active = false;
        Stage.Tweens.KillAll(this);
        GamePrefs.SetBool(key + album, true);
        GamePrefs.Flush();
    }
}
