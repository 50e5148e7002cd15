using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Store
{
    /// <summary>A tester wants to see a sale now. Servers for players refuse.</summary>
    public class TestSale
    {
        [JsonPropertyName("SN")] public string? saleName;
    }

    public class TestSaleMessage : WireMessage<TestSale>;
}

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<TestSaleMessage>] public const string TestSale = "TSL";
    }
}
