/*
 * Holds the colour sets with which a board is painted, as immutable records shared through static
 * fields. Walnut spells out its gradients stop by stop, while the other sets pass a few tones to
 * Make, which spreads them over frame, field, points, bar and tray. Colours are written as ARGB,
 * so the leading FF means opaque.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>The woods and cloths of a board. The colours of points run from their foot to their tip.</summary>
/// <param name="FieldGrain">How much of the wood shows in the field; little in cloth.</param>
public sealed record BoardColors(
    Fill Frame, Fill Field, (SKColor Foot, SKColor Tip) DarkPoint, (SKColor Foot, SKColor Tip) LightPoint, Fill Bar, Fill Tray, float FieldGrain)
{
    /// <summary>
    /// Values for FieldGrain: Walnut and Ivory take the stronger one, the other sets the weaker.
    /// </summary>
    private const float Wood = .5f, Cloth = .2f;

    /// <summary>Oak with points of mahogany and maple in a walnut frame.</summary>
    public static readonly BoardColors Walnut = new(
        Fill.Down((0, 0xFF8A5630), (.06f, 0xFF6B3E20), (.5f, 0xFF55301A), (.94f, 0xFF41230F), (1, 0xFF2C1509)),
        Fill.Radial(.5f, .5f, .5f, (0, 0xFFD8A870), (.5f, 0xFFBF8B55), (1, 0xFF8E5E38)),
        (0xFF6E3419, 0xFF8C4A28), (0xFFE2C08A, 0xFFEBCF9E),
        Fill.Across((0, 0xFF3D2010), (.12f, 0xFF7A4A27), (.5f, 0xFF6A3D20), (.88f, 0xFF4A2813), (1, 0xFF2A1408)),
        Fill.Down(0xFF2A150A, 0xFF4E2D18), Wood);

    public static readonly BoardColors Night = Make(
        (0xFF2C4179, 0xFF17244A, 0xFF060A18), (0xFF98ADDF, 0xFF849BD3, 0xFF8098D0), 0xFF24376E, 0xFFDCE5FA, (0xFF2D4279, 0xFF0A1126), Cloth);
    public static readonly BoardColors Jade = Make(
        (0xFF653A1E, 0xFF31190C, 0xFF1F0F07), (0xFF23986A, 0xFF17885C, 0xFF0B4A32), 0xFF083B29, 0xFFF1E3C6, (0xFF492814, 0xFF1F0F07), Cloth);
    public static readonly BoardColors Garnet = Make(
        (0xFF553108, 0xFF31190C, 0xFF1F0F07), (0xFFC0332F, 0xFF8E1E1F, 0xFF4A0C10), 0xFF43090D, 0xFFF5BE4A, (0xFF492814, 0xFF1F0F07), Cloth);
    public static readonly BoardColors Violet = Make(
        (0xFFC07E1D, 0xFF8A5411, 0xFF553108), (0xFF6E2FC0, 0xFF481B87, 0xFF2B0F57), 0xFF1C0A3D, 0xFFFFE3A0, (0xFF4A1D8E, 0xFF2B0F57), Cloth);
    /// <summary>
    /// The field is paler than both kinds of point here, so the "light" point is light only beside
    /// the blue one. In the other sets made by Make, the field's middle tone lies between the two.
    /// </summary>
    public static readonly BoardColors Ivory = Make(
        (0xFFDCC69C, 0xFFB79A68, 0xFF7F6539), (0xFFFFFBF1, 0xFFF1E3C6, 0xFFDCC69C), 0xFF2F4792, 0xFFA9713F, (0xFFB79A68, 0xFF7F6539), Wood);

    /// <summary>
    /// Gives each point the same colour at foot and tip, so it is flat, unlike those of Walnut. The
    /// bar is dim at both edges and lit from .3 to .7 of its width, which makes it look rounded.
    /// The tray takes no colours of its own but runs from the frame's dim tone to its middle one:
    /// for Jade, from 0xFF1F0F07 to 0xFF31190C.
    /// </summary>
    private static BoardColors Make(
        (SKColor Lit, SKColor Middle, SKColor Dim) frame, (SKColor Lit, SKColor Middle, SKColor Dim) field, SKColor darkPoint, SKColor lightPoint, (SKColor Lit, SKColor Dim) bar, float grain) => new(
        Fill.Down(frame.Lit, frame.Middle, frame.Dim),
        Fill.Radial(.5f, .5f, .5f, (0, field.Lit), (.5f, field.Middle), (1, field.Dim)),
        (darkPoint, darkPoint), (lightPoint, lightPoint),
        Fill.Across((0, bar.Dim), (.3f, bar.Lit), (.7f, bar.Lit), (1, bar.Dim)),
        Fill.Down(frame.Dim, frame.Middle), grain);
}
