/*
 * Draws a lamp at one of four levels as a lamp picture with a light behind it. Show sets a level
 * at once, while TurnTo fades from the old picture to the new; both swap pictures through Replace,
 * which hands back the old one for the caller to destroy.
 */
using System.Numerics;

namespace Ruzizezare.Client.Progress;

/// <summary>An oil lamp whose flame grows with every win in a row, and goes out with a loss.</summary>
public sealed class BoostLamp : Node
{
    private const float TurnUpSeconds = .9f, GoOutSeconds = 1, LightSize = 200;

    private static readonly Vector2 box = new(130, 188), flame = new(65, 80);
    /// <summary>
    /// The radius of the light by level; the length also sets the highest level, 3.
    /// </summary>
    private static readonly float[] radii = [0, 96, 122, 148];

    private readonly Sprite light = new("progress/lamp/light");
    private Sprite lamp;

    public BoostLamp(float size = 1, int level = 0)
    {
        Size = box * size;
        light.Size = new Vector2(LightSize * size);
        (light.Left, light.Top) = ((flame.X - LightSize / 2) * size, (flame.Y - LightSize / 2) * size);
        Children.Add([light, lamp = Make(0)]);
        Show(level);
    }

    public int Level { get; private set; }

    public void Show(int level)
    {
        // Stops a running turn first, or its fades would work against the values set here.
        Stage.Current.Tweens.KillAll(this);
        Replace(level)?.Destroy();
        (light.Scale, light.Alpha) = (ScaleOf(Level), Level > 0 ? 1 : 0);
    }

    public void TurnTo(int level)
    {
        // Read before Replace overwrites Level, to tell a loss from a win.
        var before = Level;
        var seconds = level < before ? GoOutSeconds : TurnUpSeconds;
        if (Replace(level) is not { } former)
            return;
        lamp.Alpha = 0;
        new Sequence()
            .Append(light.ScaleTo(ScaleOf(Level), seconds)).Join(light.FadeTo(Level > 0 ? 1 : 0, seconds))
            .Join(lamp.FadeTo(1, seconds / 2)).Join(former.FadeTo(0, seconds))
            .Call(former.Destroy).For(this);
    }

    /// <summary>Returns the lamp as it was, unless it is the same.</summary>
    private Sprite? Replace(int level)
    {
        // Out of range becomes the nearest level: 5 gives 3, and -1 gives 0.
        level = Math.Clamp(level, 0, radii.Length - 1);
        if (level == Level)
            return null;
        Level = level;
        var former = lamp;
        Children.Add(lamp = Make(level));
        return former;
    }

    private Sprite Make(int level) => new($"progress/lamp/{level}") { Size = Size, Left = 0, Top = 0 };

    /// <summary>
    /// Level 1 gives 2 * 96 / 200 = .96. Level 0 would give 0 and is held at .2, unseen because its
    /// light is fully faded.
    /// </summary>
    private static Vector2 ScaleOf(int level) => new(Math.Max(.2f, 2 * radii[level] / LightSize));
}
