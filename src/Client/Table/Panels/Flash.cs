using System.Numerics;

namespace Ruzizezare.Client.Table;

/// <summary>A short burst of light behind something that is worth a look.</summary>
public sealed class Flash : Sprite
{
    private Sequence? burst;

    public Flash() : base("burst") => Active = false;

    public void Play(float seconds)
    {
        burst?.Kill();
        Active = true;
        Alpha = 1;
        Scale = new Vector2(.4f);
        burst = new Sequence()
            .Join(this.ScaleTo(1, seconds).With(Eases.Out))
            .Join(this.FadeTo(0, seconds).With(Eases.InQuad))
            .Call(() => Active = false);
        burst.For(this);
    }
}
