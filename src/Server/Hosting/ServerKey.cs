using System.Net.Security;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Hosting;

/// <summary>What the server enciphers with beyond this machine: the certificate that its keeper names, read again when it was renewed, or a key of its
/// own, which clients know by its fingerprint.</summary>
internal sealed class ServerKey
{
    private const string Name = "ruzizezare", OwnFile = "server-key.pem";

    private static readonly TimeSpan untilNextLook = TimeSpan.FromMinutes(1);

    private readonly ServerSettings settings;
    private readonly Gate gate = new(GateOrder.Last);
    private SslStreamCertificateContext certificates;
    private SslStreamCertificateContext? overdue; // of which its keeper has read
    private DateTime written;
    private long looked;

    /// <exception cref="IOException">There is no certificate in the file.</exception>
    public ServerKey(ServerSettings settings)
    {
        this.settings = settings;
        looked = settings.Clock.GetTimestamp();
        certificates = settings.Certificate is { } file ? Read(file) : Serve(ReadOrMakeOwn(settings.DataFolder), []);
        TellIfOverdue();
    }

    /// <summary>By which clients know a key that nobody else vouches for; null where an authority does.</summary>
    public string? Fingerprint => certificates.TargetCertificate is var own && own.SubjectName.RawData.AsSpan().SequenceEqual(own.IssuerName.RawData) ? KeyFingerprint.Of(own) : null;

    /// <summary>By which clients know the server that keeps its accounts in this folder; null if it has no key of its own.</summary>
    public static string? FindFingerprint(string folder)
    {
        try
        {
            using var own = X509CertificateLoader.LoadCertificateFromFile(Path.Combine(folder, OwnFile));
            return KeyFingerprint.Of(own);
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>The first name or address that the certificate is for. If all machines of a domain may show it, NAME stands for this one's. Null for a
    /// certificate that names none, and for a key of the server's own.</summary>
    public string? Host
    {
        get
        {
            if (settings.Certificate is null)
                return null;
            var certificate = certificates.TargetCertificate;
            var names = certificate.Extensions.OfType<X509SubjectAlternativeNameExtension>()
                .SelectMany(static names => names.EnumerateDnsNames().Concat(names.EnumerateIPAddresses().Select(static address => address.ToString())))
                .DefaultIfEmpty(certificate.GetNameInfo(X509NameType.SimpleName, forIssuer: false)) // as in old certificates
                .ToArray();
            return names.Concat(names.Select(static name => name.StartsWith("*.", StringComparison.Ordinal) ? $"NAME{name[1..]}" : name))
                .FirstOrDefault(static name => Uri.CheckHostName(name) != UriHostNameType.Unknown);
        }
    }

    /// <summary>With the certificates that vouch for it, for not every client knows them.</summary>
    public SslStreamCertificateContext Current
    {
        get
        {
            using (gate.Enter())
            {
                if (settings.Certificate is { } file && settings.Clock.GetElapsedTime(looked) > untilNextLook)
                {
                    looked = settings.Clock.GetTimestamp();
                    Renew(file);
                    TellIfOverdue();
                }
                return certificates;
            }
        }
    }

    private void Renew(string file)
    {
        try
        {
            if (FindTime(file) != written)
                certificates = Read(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The new certificate may be half written, or only its keeper can read it yet. The old one serves on.
            written = default;
            settings.Log(error.Message);
        }
    }

    /// <summary>Nobody else can tell its keeper why all players stay away. One that they know by its fingerprint never runs out for them.</summary>
    private void TellIfOverdue()
    {
        var end = new DateTimeOffset(certificates.TargetCertificate.NotAfter);
        if (overdue == certificates || Fingerprint is not null || end > settings.Clock.GetUtcNow())
            return;
        overdue = certificates;
        settings.Log($"{settings.Certificate}: This certificate ran out at {end.UtcDateTime:u}. Nobody can come in until you have renewed it.");
    }

    private SslStreamCertificateContext Read(string file)
    {
        try
        {
            written = FindTime(file);
            File.OpenRead(file).Dispose(); // says plainly why it cannot be read
            if (X509Certificate2.GetCertContentType(file) == X509ContentType.Pkcs12)
                return Serve(X509CertificateLoader.LoadPkcs12FromFile(file, password: null), X509CertificateLoader.LoadPkcs12CollectionFromFile(file, password: null));
            var all = new X509Certificate2Collection();
            all.ImportFromPemFile(file);
            return Serve(Usable(X509Certificate2.CreateFromPemFile(file)), all);
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            throw new IOException($"{file} holds no certificate with its key: {error.Message}", error);
        }
    }

    /// <summary>A link keeps its own time when the file that it leads to is renewed.</summary>
    private static DateTime FindTime(string file) => File.ResolveLinkTarget(file, returnFinalTarget: true)?.LastWriteTimeUtc ?? File.GetLastWriteTimeUtc(file);

    private static SslStreamCertificateContext Serve(X509Certificate2 own, X509Certificate2Collection all) =>
        SslStreamCertificateContext.Create(own, [.. all.Where(other => other.Thumbprint != own.Thumbprint)], offline: true);

    /// <exception cref="IOException">The file is damaged.</exception>
    private static X509Certificate2 ReadOrMakeOwn(string? folder)
    {
        if (folder is null)
            return Usable(Make());
        var path = Path.Combine(folder, OwnFile);
        if (File.Exists(path))
            try
            {
                return Usable(X509Certificate2.CreateFromPemFile(path));
            }
            catch (CryptographicException error)
            {
                throw new IOException($"The server's key is damaged. Delete {path}, and the server makes a new one; friends then need the new line that it prints.", error);
            }
        using var made = Make();
        using var key = made.GetECDsaPrivateKey()!;
        var unfinished = PrivateFile.Claim(path + ".new"); // a server that is killed here leaves no half key
        File.WriteAllText(unfinished, $"{made.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n");
        File.Move(unfinished, path, overwrite: true);
        return Usable(made);
    }

    private static X509Certificate2 Make()
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={Name}", key, HashAlgorithmName.SHA256);
        // Clients know the key and ask for nothing else.
        return request.CreateSelfSigned(DateTimeOffset.UtcNow.AddDays(-1), DateTimeOffset.UtcNow.AddYears(100));
    }

    /// <summary>Windows serves no connection with a key that only lies in memory.</summary>
    private static X509Certificate2 Usable(X509Certificate2 made) => X509CertificateLoader.LoadPkcs12(made.Export(X509ContentType.Pkcs12), password: null);
}
