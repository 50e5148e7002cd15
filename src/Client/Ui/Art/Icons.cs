using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Art;

/// <summary>
/// The plain glyphs, 24 × 24 and white: a sprite's tint gives them their colour. Each bears its name on materialdesignicons.com, by which the build
/// finds its outline. Where a drawn picture exists, as for coins and dice, it goes before a glyph.
/// </summary>
public static partial class Icons
{
    public static readonly Picture Account = Glyph();
    public static readonly Picture AccountCircle = Glyph();
    public static readonly Picture AccountGroup = Glyph();
    public static readonly Picture AccountMultiple = Glyph();
    public static readonly Picture AccountPlus = Glyph();
    public static readonly Picture ArrowDownBold = Glyph();
    public static readonly Picture ArrowLeft = Arrow();
    public static readonly Picture ArrowUpBold = Glyph();
    public static readonly Picture Bell = Glyph();
    public static readonly Picture BellOff = Glyph();
    public static readonly Picture BellOutline = Glyph();
    public static readonly Picture BookOpenVariant = Glyph();
    public static readonly Picture CalendarStar = Glyph();
    public static readonly Picture Cancel = Glyph();
    public static readonly Picture Cards = Glyph();
    public static readonly Picture ChartBar = Glyph();
    public static readonly Picture Chat = Glyph();
    public static readonly Picture Check = Glyph();
    public static readonly Picture CheckBold = Glyph();
    public static readonly Picture CheckCircle = Glyph();
    public static readonly Picture ChevronDown = Glyph();
    public static readonly Picture ChevronLeft = Arrow();
    public static readonly Picture ChevronRight = Arrow();
    public static readonly Picture ChevronUp = Glyph();
    public static readonly Picture ClockOutline = Glyph();
    public static readonly Picture Close = Glyph();
    public static readonly Picture Cog = Glyph();
    public static readonly Picture ContentCopy = Glyph();
    public static readonly Picture Crown = Glyph();
    public static readonly Picture DiceMultiple = Glyph();
    public static readonly Picture DotsHorizontal = Glyph();
    public static readonly Picture Email = Glyph();
    public static readonly Picture EmailOutline = Glyph();
    public static readonly Picture EmoticonHappyOutline = Glyph();
    public static readonly Picture Eye = Glyph();
    public static readonly Picture Flag = Glyph();
    public static readonly Picture Fullscreen = Glyph();
    public static readonly Picture Gesture = Glyph();
    public static readonly Picture Gift = Glyph();
    public static readonly Picture Handshake = Glyph();
    public static readonly Picture History = Glyph();
    public static readonly Picture Home = Glyph();
    public static readonly Picture InformationOutline = Glyph();
    public static readonly Picture InformationVariant = Glyph();
    public static readonly Picture Lock = Glyph();
    public static readonly Picture Logout = Arrow();
    public static readonly Picture Magnify = Glyph();
    public static readonly Picture Menu = Glyph();
    public static readonly Picture Minus = Glyph();
    public static readonly Picture Music = Glyph();
    public static readonly Picture Palette = Glyph();
    public static readonly Picture Pencil = Glyph();
    public static readonly Picture Play = Glyph();
    public static readonly Picture Plus = Glyph();
    public static readonly Picture PlusThick = Glyph();
    public static readonly Picture Refresh = Glyph();
    public static readonly Picture Send = Arrow();
    public static readonly Picture ShareVariant = Glyph();
    public static readonly Picture Star = Glyph();
    public static readonly Picture Storefront = Glyph();
    public static readonly Picture SwordCross = Glyph();
    public static readonly Picture TimerOutline = Glyph();
    public static readonly Picture TimerSand = Glyph();
    public static readonly Picture Translate = Glyph();
    public static readonly Picture UndoVariant = Glyph();
    public static readonly Picture ViewGrid = Glyph();
    public static readonly Picture VolumeHigh = Glyph();

    private static Picture Glyph([CallerMemberName] string name = "") => new(24, 24, canvas => canvas.Shape(OutlineOf(name), SKColors.White));

    private static Picture Arrow([CallerMemberName] string name = "") => Glyph(name) with { Mirrors = true };
}
