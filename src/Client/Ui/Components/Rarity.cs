/*
 * Gives each rarity three colours, for the top, the foot and the line of whatever is painted in
 * its rank.
 */
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

public enum Rarity { None, Common, Rare, Epic, Legend }

internal static class Rarities
{
    /// <summary>
    /// None, like a number outside the enum, falls to the last arm and gets the plain panel tones.
    /// </summary>
    public static (SKColor Top, SKColor Foot, SKColor Line) Tone(this Rarity rarity) => rarity switch
    {
        Rarity.Common => (new(0xFF2A3E76), new(0xFF182650), Palette.Night400),
        Rarity.Rare => (new(0xFF21578F), new(0xFF142F5A), new(0xFF3E8FC4)),
        Rarity.Epic => (new(0xFF56329A), new(0xFF2A1B5C), Palette.Violet400),
        Rarity.Legend => (new(0xFF70471F), new(0xFF35200F), new(0xFFD49A3A)),
        _ => (Tones.PanelTop, Tones.PanelFoot, Tones.Line.Faded(.15f)),
    };
}
