namespace Ruzizezare.Client.Ui.Art;

/// <summary>What a die on the board is made of.</summary>
/// <param name="Glint">How bright the light is along its upper edge.</param>
/// <param name="Lip">How bright it is under the pips.</param>
public sealed record DieColors(Fill Edge, Fill Rim, Fill Face, Fill Pip, float Glint, float Lip)
{
    public static readonly DieColors Ivory = new(
        Fill.Down(0xFFB39767, 0xFF7A6038), Fill.Down(0xFFFFFEF9, 0xFFE3CFA6), Fill.Down(0xFFFFFDF6, 0xFFF5E8CD),
        Fill.Down(0xFF0B1230, 0xFF2C3F7C), 1, .9f);

    public static readonly DieColors Night = new(
        Fill.Down(0xFF0B1434, 0xFF040817), Fill.Down(0xFF5470C0, 0xFF1A2A63), Fill.Down(0xFF31499A, 0xFF1D2F6C),
        Fill.Down(0xFFE8C98A, 0xFFFFF4D2), .5f, .18f);

    /// <summary>The dice that go with dark checkers.</summary>
    public static DieColors Of(CheckerColors checkers) => Night with
    {
        Edge = Fill.Down(checkers.Edge.Top, checkers.Edge.Foot),
        Rim = Fill.Down(checkers.Rim.Top, checkers.Rim.Foot),
        Face = Fill.Down(checkers.Dish.Foot, checkers.Dish.Top),
    };

    /// <summary>The same material as a die in the round, seen from above. The face is a little darker, so that its pips can be read from afar.</summary>
    public static DieColors Of(DieMaterial material) => new(
        Fill.Down(material.Right.Lit, material.Right.Dim),
        Fill.Down(material.Light, material.Top.Dim),
        Fill.Down(material.Top.Dim, material.Left.Lit),
        material.Pip,
        .5f, .2f);
}
