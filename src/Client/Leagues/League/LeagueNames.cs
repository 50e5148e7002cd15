using System.Globalization;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>What the leagues are called, and the pictures of their flags.</summary>
internal static class LeagueNames
{
    /// <summary>The key of the tier's name.</summary>
    public static string Of(LeagueTierType tier) => LeagueManager.Table.leagueTiers?.ElementAtOrDefault((int)tier - 1)?.type ?? "";

    public static (string, string) AsValue(LeagueTierType tier) => ("XYZ", LocaleManager.I.GetLocaleString(Of(tier)));

    /// <param name="isFar">Dimmed, behind the others.</param>
    public static string FlagOf(LeagueTierType tier, bool isFar = false) => string.Create(CultureInfo.InvariantCulture, $"progress/flag/{(int)tier}{(isFar ? "-far" : "")}");
}
