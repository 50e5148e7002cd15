using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Store;

/// <summary>A sale that comes and goes, and can begin at once for a tester.</summary>
internal interface ITimedSale : IPart
{
    /// <summary>Begins what bears this name and tells the tester's client. False if nothing does.</summary>
    bool Begin(string name, Connection connection);
}

/// <summary>Testers need not wait for a sale to try it.</summary>
internal sealed class SaleTester(IEnumerable<ITimedSale> sales, ServerSettings settings) : IFeature
{
    public void AddTo(MessageHandlers handlers)
    {
        if (settings.IsDevelopment)
            handlers.On<TestSale>(RouterHeader.User, UserPayloadURI.TestSale, (connection, wish) => _ = sales.Any(sale => sale.Begin(wish.saleName ?? "", connection)));
    }
}
