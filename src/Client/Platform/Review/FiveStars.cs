using System.Numerics;

namespace Ruzizezare.Client.Platform;

/// <summary>Five checkers in a bow over the edge of a dialog, with the game's own star on each. They are laid down one after the other.</summary>
internal sealed class FiveStars : Node
{
    private const float Interval = .09f, Seconds = .26f, LyingHeight = 1.5f;

    private static readonly (float X, float Y, float Size)[] places = [(52, 96, 84), (134, 66, 96), (228, 54, 116), (322, 66, 96), (404, 96, 84)];

    private readonly Sprite[] checkers = [.. places.Select(static place => new Sprite("platform/star")
    {
        Left = place.X - place.Size / 2,
        Top = place.Y - place.Size / 2,
        Size = new Vector2(place.Size),
    })];
    private Sequence? entry;

    public void Light()
    {
        entry?.Kill();
        entry = new Sequence();
        foreach (var (i, checker) in checkers.Index())
        {
            checker.Alpha = 0;
            checker.Scale = new Vector2(LyingHeight);
            entry.Insert((i + 2) * Interval, checker.FadeTo(1, Seconds / 2));
            entry.Insert((i + 2) * Interval, checker.ScaleTo(1, Seconds).With(Eases.OutBack));
        }
    }

    protected override void Build()
    {
        IgnoreLayout = true;
        Size = new Vector2(456, 150);
        Top = -62;
        Children.Add(checkers);
    }
}
