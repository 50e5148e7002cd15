using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Debugging;

/// <summary>Asks the server to change the tester's record. What it has changed is heard of, though the line breaks meanwhile.</summary>
public static class TesterWish
{
    public static void Send(CustomDataUpdate wish) =>
        new Request<CustomDataUpdate>(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage { Payload = wish }) { IsRepeated = true }.Send();
}
