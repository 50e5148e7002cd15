using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Tests.Store;

public sealed class EndlessSaleTests
{
    [Fact]
    public void TheEndlessSaleEndsAfterItsLastTier()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var sale = new UserData().Part<EndlessSale>();
        ConfigManager.I.UpdateConfig(new EverLastSaleConfig { Tiers = [new(), new(), new(), new(), new()] });
        Assert.Equal((6, false), (sale.GetAvailableEverLastTierCount(), sale.IsEverlastSaleComplete()));
        sale.SetEverLastSaleData(new() { ActiveTierID = 6, ProgressBarData = new() { TotalProgress = 5 } });
        sale.UpdateProgressBarDataWithDelta(new() { CurrentProgress = 2 });
        Assert.Equal((0, true, 2), (sale.GetAvailableEverLastTierCount(), sale.IsEverlastSaleComplete(), sale.GetEndlessSaleCurrentProgress()));
    }
}
