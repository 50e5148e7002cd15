/*
 * Holds the space inside a box as four floats. A single number, a pair or a tuple of four converts
 * to it, so (8, 4) becomes Left 8, Top 4, Right 8, Bottom 4.
 */
namespace Ruzizezare.Engine;

/// <summary>Space inside the four edges of a box.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float all) : this(all, all, all, all)
    {
    }

    public Edges(float sides, float ends) : this(sides, ends, sides, ends)
    {
    }

    public float Across => Left + Right;
    public float Down => Top + Bottom;

    public static implicit operator Edges(float all) => new(all);
    public static implicit operator Edges((float Sides, float Ends) both) => new(both.Sides, both.Ends);
    public static implicit operator Edges((float Left, float Top, float Right, float Bottom) each) => new(each.Left, each.Top, each.Right, each.Bottom);
}
