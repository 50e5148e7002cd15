using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Progress;

/// <summary>The places in which the seasons play.</summary>
internal static class SeasonScenes
{
    private static readonly TableInPlace harbour = new("harbour", 0xFF081B3D);

    private static readonly Dictionary<string, TableInPlace> byTheme = new()
    {
        ["NIGHT_OF_STARS"] = new("observatory", 0xFF0D0830),
        ["HARBOUR_LIGHTS"] = harbour,
        ["GARDEN_IN_BLOOM"] = new("garden", 0xFF06222E),
        ["COLOURS_OF_THE_BAZAAR"] = new("bazaar", 0xFF2E0C1C),
        ["WINTER_AT_THE_PALACE"] = new("palace", 0xFF3A1038),
    };

    /// <summary>A theme that this program does not know yet plays at the harbour.</summary>
    public static TableInPlace Of(string? theme) => byTheme.GetValueOrDefault(theme ?? "", harbour);
}
