/*
 * Describes the drawn players as plain data; nothing here paints. A Person joins a Skin, a Hair
 * style and colours, which Face and Hairdo read to choose shapes and fills. The optional colours
 * are null when unset, and Face tests for that to skip a beard, moustache or glasses, or to draw a
 * mouth without painted lips. The ready-made people are shared instances whose properties can be
 * set only at creation, so one can be drawn in many places; a variant is made using a with
 * expression.
 */
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art.Faces;

/// <summary>
/// Hairdo picks its shapes by these values, in one switch for behind the head and one for the
/// front, and Face leaves out the ears for Scarf. A new style needs at least a case in the front
/// switch.
/// </summary>
public enum Hair { Long, Short, Curly, Bald, Bob, Cap, Scarf, Side, Bun, Fade }

/// <summary>The tones of a face: lit from above, towards the chin, in shadow.</summary>
public sealed record Skin(SKColor Light, SKColor Middle, SKColor Shadow, bool Dark = false)
{
    /// <summary>
    /// Light runs down into Middle on the face. Middle alone also colours ears and neck, so these
    /// match the face at its foot; Shadow serves for the nose and under the chin.
    /// </summary>
    public static readonly Skin Pale = new(0xFFFFE0C4, 0xFFF0B98F, 0xFFD9946A);
    public static readonly Skin Fair = new(0xFFF6C9A0, 0xFFDDA070, 0xFFB97B4E);
    /// <summary>
    /// Dark changes no tone by itself: it makes Face paint the blush at .14 instead of .2.
    /// </summary>
    public static readonly Skin Tan = new(0xFFD9A071, 0xFFB57A4B, 0xFF8C5631, Dark: true);
    public static readonly Skin Brown = new(0xFFA76D46, 0xFF7F4C2C, 0xFF5A321B, Dark: true);
    public static readonly Skin Deep = new(0xFF7A4A30, 0xFF57311D, 0xFF3A1F12, Dark: true);
}

/// <summary>A drawn player: what tells him from the others. Colours that are left out are not worn, or follow the hair.</summary>
public sealed record Person(Skin Skin, Hair Hair, SKColor HairColor)
{
    /// <summary>
    /// Required, like Clothes, because each portrait paints both; the compiler refuses a Person
    /// without them.
    /// </summary>
    public required (SKColor Middle, SKColor Edge) Backdrop { get; init; }
    public required (SKColor Top, SKColor Foot) Clothes { get; init; }
    public bool Collar { get; init; }
    /// <summary>
    /// Read only for Cap and Scarf, and to be set with either. It is not required, so the compiler
    /// won't remind you: left out, both colours are fully transparent and the cloth does not show.
    /// </summary>
    public (SKColor Top, SKColor Foot) Headwear { get; init; }
    /// <summary>
    /// Worth setting when the hair is too light or too bright for brows, as for Otto, Finn and
    /// Zora.
    /// </summary>
    public SKColor? Brows { get; init; }
    public SKColor? Lips { get; init; }
    /// <summary>
    /// Does not follow the hair: null means no beard, so a beard in the hair's colour has to repeat
    /// it, as Marco's does.
    /// </summary>
    public SKColor? Beard { get; init; }
    public SKColor? Moustache { get; init; }
    public SKColor? Glasses { get; init; }
    /// <summary>
    /// Has no colour of its own. Face paints it in the hair colour at .26, so the skin shows
    /// through.
    /// </summary>
    public bool Stubble { get; init; }
    public bool Freckles { get; init; }
    public bool Earrings { get; init; }

    /// <summary>
    /// Skin.Fair and Hair.Long mean the types here, although Person has properties of the same
    /// names; C# allows this where a property is named like its type.
    /// </summary>
    public static readonly Person Leyla = new(Skin.Fair, Hair.Long, 0xFF2B1620)
    {
        Backdrop = (0xFFF39A7A, 0xFFA83A4A),
        Clothes = (0xFF2F6F8F, 0xFF1A4560),
        Lips = 0xFFC0453C,
        Earrings = true,
    };

    public static readonly Person Marco = new(Skin.Fair, Hair.Short, 0xFF2A1A14)
    {
        Backdrop = (0xFF7FB3E8, 0xFF2A4C96),
        Clothes = (0xFFF1E3C6, 0xFFC9AE7F),
        Collar = true,
        Beard = 0xFF2A1A14,
    };

    public static readonly Person Amara = new(Skin.Brown, Hair.Curly, 0xFF20110C)
    {
        Backdrop = (0xFFFFD27A, 0xFFD9782A),
        Clothes = (0xFF7A3BC8, 0xFF4A1D8E),
        Lips = 0xFFA8323A,
        Earrings = true,
    };

    /// <summary>
    /// The hair colour still counts for Hair.Bald: it paints the tufts over the ears.
    /// </summary>
    public static readonly Person Otto = new(Skin.Pale, Hair.Bald, 0xFFE6E3DC)
    {
        Backdrop = (0xFFA9D8C0, 0xFF2F7F6A),
        Clothes = (0xFF7A4726, 0xFF4E2A14),
        Collar = true,
        Moustache = 0xFFE6E3DC,
        Glasses = 0xFF3A2414,
        Brows = 0xFFCFCAC0,
    };

    public static readonly Person Yuki = new(Skin.Pale, Hair.Bob, 0xFF1C1A2C)
    {
        Backdrop = (0xFFF7B6C8, 0xFFB0527E),
        Clothes = (0xFF2DB77F, 0xFF0E5F41),
        Lips = 0xFFC94A55,
    };

    /// <summary>
    /// Under a cap the hair colour shows at the temples, and here in brows and stubble as well.
    /// </summary>
    public static readonly Person Samir = new(Skin.Tan, Hair.Cap, 0xFF1F120C)
    {
        Backdrop = (0xFFC9B6F2, 0xFF5A3FA6),
        Clothes = (0xFF37507F, 0xFF1F3058),
        Headwear = (0xFF8A6A4A, 0xFF5A402A),
        Stubble = true,
    };

    /// <summary>
    /// No hair is drawn under the scarf, so the hair colour only reaches the brows. The scarf's
    /// foot colour is also the top colour of the clothes, which lets one run into the other.
    /// </summary>
    public static readonly Person Nadia = new(Skin.Fair, Hair.Scarf, 0xFF4A2A1C)
    {
        Backdrop = (0xFFA6E3E0, 0xFF24808A),
        Clothes = (0xFF6E2FC0, 0xFF481B87),
        Headwear = (0xFFB377EE, 0xFF6E2FC0),
        Lips = 0xFFB9434A,
    };

    public static readonly Person Finn = new(Skin.Pale, Hair.Side, 0xFFC9602A)
    {
        Backdrop = (0xFF9ED0F5, 0xFF2C6FA8),
        Clothes = (0xFFC83E35, 0xFF7A1719),
        Collar = true,
        Freckles = true,
        Brows = 0xFFA84C1E,
    };

    public static readonly Person Ines = new(Skin.Fair, Hair.Bun, 0xFF6B3A20)
    {
        Backdrop = (0xFFF5D9A0, 0xFFB9803A),
        Clothes = (0xFF1F3A6B, 0xFF101F44),
        Glasses = 0xFF8A5411,
        Lips = 0xFFB9434A,
    };

    public static readonly Person Kofi = new(Skin.Deep, Hair.Fade, 0xFF120A07)
    {
        Backdrop = (0xFF8CE0B8, 0xFF1E7F5A),
        Clothes = (0xFFFACB63, 0xFFC07E1D),
        Beard = 0xFF120A07,
    };

    // Each of these is to be won in a season.
    public static readonly Person Zora = new(Skin.Tan, Hair.Long, 0xFFE9E4F5)
    {
        Backdrop = (0xFF8B7BE0, 0xFF1E1450),
        Clothes = (0xFF2A2F6E, 0xFF12143A),
        Brows = 0xFFB9B0D6,
        Lips = 0xFFA8323A,
        Earrings = true,
    };

    public static readonly Person Bruno = new(Skin.Fair, Hair.Cap, 0xFF8E8A86)
    {
        Backdrop = (0xFF9BE8E2, 0xFF11606E),
        Clothes = (0xFF22345F, 0xFF0E1836),
        Headwear = (0xFFF6F0E2, 0xFFC9BFA6),
        Collar = true,
        Beard = 0xFF8E8A86,
    };

    public static readonly Person Flora = new(Skin.Pale, Hair.Curly, 0xFFC4622B)
    {
        Backdrop = (0xFFFFC9DA, 0xFF3E8A52),
        Clothes = (0xFF5FBF7A, 0xFF23693F),
        Brows = 0xFFA84C1E,
        Lips = 0xFFC94A55,
        Freckles = true,
        Earrings = true,
    };

    /// <summary>
    /// Beard and moustache share one colour, so they join into one shape round the mouth; the
    /// moustache is painted later and covers part of the bare skin the beard leaves there.
    /// </summary>
    public static readonly Person Hakim = new(Skin.Brown, Hair.Cap, 0xFF1A0F0A)
    {
        Backdrop = (0xFFFFC07A, 0xFF9A3A1C),
        Clothes = (0xFFB2432B, 0xFF6A1D14),
        Headwear = (0xFFE04A40, 0xFF8E2020),
        Beard = 0xFF1A0F0A,
        Moustache = 0xFF1A0F0A,
    };

    /// <summary>
    /// The bun's knot rises to y = 2, well above the head, so the dark hair has to stand out
    /// against the middle of the backdrop.
    /// </summary>
    public static readonly Person Odile = new(Skin.Deep, Hair.Bun, 0xFF1B1220)
    {
        Backdrop = (0xFFE6F6FF, 0xFF4A7FB4),
        Clothes = (0xFFF4F6FF, 0xFFA9B6DC),
        Lips = 0xFFB03A52,
        Earrings = true,
    };
}
