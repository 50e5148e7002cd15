using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Session;

internal static class Answers
{
    /// <summary>Tells when the server has taken all that was sent so far: it takes one message after the other, and answers this one last.</summary>
    public static Func<bool> AwaitAll()
    {
        var haveCome = false;
        new Request<RezezErerData>(UserPayloadURI.RezezErerData, new WireMessage()) { Done = _ => haveCome = true, IsRepeated = true }.Send();
        return () => haveCome;
    }
}
