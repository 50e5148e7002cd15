using System.Numerics;

namespace Ruzizezare.Client.Lobby;

/// <summary>One page of the lobby. A player who turns to it sees it come in from the side; the first one is simply there.</summary>
public class TableItem : BaseComponent
{
    private const float SlideSeconds = .24f, SlideWay = 24;

    /// <summary>Brings the page up to date. Runs after every opening.</summary>
    public virtual void Initialize()
    {
    }

    public virtual void Show(bool isFirst)
    {
        Active = true;
        Stage.Tweens.KillAll(this);
        if (isFirst)
            return;
        Shift = new Vector2(IsMirrored ? -SlideWay : SlideWay, 0);
        Alpha = 0;
        this.ShiftTo(Vector2.Zero, SlideSeconds);
        this.FadeTo(1, SlideSeconds);
    }

    protected override void Build() => Inset = 0;
}
