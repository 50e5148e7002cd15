using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>The hand that shows where to press. It stands, grows and shrinks by the tip of its finger.</summary>
public class PointingHand : Sprite
{
    public static readonly Vector2 UsualSize = new(72, 102), Fingertip = new(28, 4);

    public PointingHand() : base("shared/hand") =>
        (Size, Pivot, KeepsDirection) = (UsualSize, new Vector2(Fingertip.X / UsualSize.X, 1 - Fingertip.Y / UsualSize.Y), true);
}
