using System.Net.Security;
using System.Security.Authentication;
using System.Security.Cryptography.X509Certificates;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Core;

/// <summary>
/// Decides whether the game server is the one that was meant: by the key that the player was given with its address, and by no other, or by what the
/// system trusts. Everything that the game asks its server goes through here.
/// </summary>
public sealed class ServerTrust
{
    private static readonly StageLocal<ServerTrust> OfStage = new(static () => new ServerTrust(Launch.Current.ServerKey));

    private readonly string? key;

    public ServerTrust(string? key)
    {
        this.key = key;
        Web = new HttpClient(Launch.Current.Route.MakeWeb(this)) { Timeout = TimeSpan.FromSeconds(20) };
    }

    public static ServerTrust Current => OfStage.Value;

    /// <summary>For the pages of the game server.</summary>
    public HttpClient Web { get; }

    /// <summary>Why the server was refused last: the key of a text, in which HOST stands for it. Null while nothing speaks against it.</summary>
    public string? Doubt { get; private set; }

    /// <summary>Any thread may ask.</summary>
    public bool Accepts(object sender, X509Certificate? certificate, X509Chain? chain, SslPolicyErrors errors)
    {
        Doubt = key != null ? certificate is X509Certificate2 shown && KeyFingerprint.Of(shown) == key ? null : "SERVER_KEY_CHANGED"
            : errors == SslPolicyErrors.None ? null
            : errors == SslPolicyErrors.RemoteCertificateNameMismatch ? "SERVER_NAME_WRONG"
            : errors == SslPolicyErrors.RemoteCertificateChainErrors && chain?.ChainStatus.All(static fault => fault.Status == X509ChainStatusFlags.NotTimeValid) == true ? "SERVER_OVERDUE"
            : "SERVER_UNKNOWN";
        return Doubt == null;
    }

    /// <summary>Takes note of a connection that failed: a server that doesn't encipher gets no further than its first word.</summary>
    public void Learn(Exception failure)
    {
        for (var cause = failure; cause != null && Doubt == null; cause = cause.InnerException)
            if (cause is AuthenticationException)
                Doubt = "SERVER_PLAIN";
    }
}
