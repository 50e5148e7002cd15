using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>What makes the player's experience grow faster now: the tone of its bar in the header, and the factor beside it.</summary>
public sealed record HeaderBoost(BarTone Tone, string Factor);

internal sealed record HeaderBoostSource(Func<HeaderBoost?> Find);

public static class HeaderBoosts
{
    /// <param name="find">Null while there is no boost. It is asked again whenever boosts change.</param>
    public static void HeaderBoost(this Catalog catalog, string feature, Func<HeaderBoost?> find) => catalog.Add(feature, new HeaderBoostSource(find));

    internal static HeaderBoost? Find(Stage stage) => stage.Catalog.All<HeaderBoostSource>().Select(static entry => entry.Value.Find()).FirstOrDefault(static boost => boost != null);
}
