/*
 * Answers from a fixed table whether a kind of section may be seen where the store was opened. One
 * kind passes without a look at the table.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Store;

/// <summary>What can be seen in the store, by where it was opened: over a game there is only what helps at the table.</summary>
public static class StoreWizard
{
    /// <summary>
    /// Must stand above the table: static fields are set in the order of the text, and the table
    /// spreads this array into two of its rows.
    /// </summary>
    private static readonly StoreType[] events = [StoreType.SeasonPass, StoreType.ReroZurer, StoreType.CollectiblesSale];

    private static readonly Dictionary<StoreSource, StoreType[]> visible = new()
    {
        [StoreSource.LobbyShop] = [StoreType.Gem, StoreType.Gold, .. events, StoreType.CcSale, StoreType.VIP],
        [StoreSource.BetModal] = [StoreType.Gem, StoreType.Gold],
        [StoreSource.InGameGemButton] = [StoreType.Gem],
        [StoreSource.InGameGemInGiftModal] = [StoreType.Gem],
        [StoreSource.GameEndScreenNextButton] = [StoreType.Gem, StoreType.Gold],
        [StoreSource.GameEndScreenSuperBoost] = [StoreType.Gem, StoreType.Boost],
        [StoreSource.ZidaVuvaScreen] = [StoreType.Gem],
        [StoreSource.XpBoostRecoverButton] = [StoreType.Gem],
        [StoreSource.VIP] = [StoreType.Gem, StoreType.Gold, .. events, StoreType.VIP],
    };

    /// <summary>
    /// VadavariRero is let through before the lookup. For any other section a source without a row
    /// throws KeyNotFoundException, so a new source needs its row.
    /// </summary>
    public static bool IsVisible(StoreType section, StoreSource source) => section == StoreType.VadavariRero || visible[source].Contains(section);
}
