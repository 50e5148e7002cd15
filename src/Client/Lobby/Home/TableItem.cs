using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Lobby;

/// <summary>One page of the lobby. It slides up into its place whenever it opens.</summary>
public class TableItem : BaseComponent
{
    private const float SlideSeconds = .25f;

    /// <summary>Brings the page up to date. Runs after every opening.</summary>
    public virtual void Initialize()
    {
    }

    public virtual void Show()
    {
        Active = true;
        Stage.Tweens.KillAll(this);
        Shift = new Vector2(0, Stage.Size.Y / 2);
        Alpha = 0;
        this.ShiftTo(Vector2.Zero, SlideSeconds);
        this.FadeTo(1, SlideSeconds);
    }

    protected override void Build() => Inset = 0;
}
