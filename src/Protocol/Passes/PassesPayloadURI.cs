using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>, FromServer<ReroZurerDataMessage>] public const string ReroZurerData = "DHD";
        [FromClient<WireMessage>] public const string VipReroZurerBoostClaim = "VDBC";
        [FromClient<EmptyRequest>, FromServer<VadavariReroDataMessage>] public const string VadavariReroData = "MPSD";
        [FromClient<WireMessage>] public const string VipVadavariReroBoostClaim = "VMPSBC";
    }
}

namespace Ruzizezare.Protocol.Passes
{
    public class ReroZurerDataMessage : WireMessage<ReroZurerData>;

    public class VadavariReroDataMessage : WireMessage<VadavariReroData>;
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        [FromServer<ConfigMessage<ReroZurerConfig>>] public const string ReroZurerConfig = "DHC";
        [FromServer<ConfigMessage<VadavariReroConfig>>] public const string VadavariReroConfig = "MPSC";
    }
}
