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
    private X509Certificate2 certificate;
    private DateTime written;
    private long looked;

    /// <exception cref="IOException">There is no certificate in the file.</exception>
    public ServerKey(ServerSettings settings)
    {
        this.settings = settings;
        looked = settings.Clock.GetTimestamp();
        certificate = settings.Certificate is { } file ? Read(file) : ReadOrMakeOwn(settings.DataFolder);
    }

    /// <summary>Of a key of its own; null where the certificate speaks for itself.</summary>
    public string? Fingerprint => settings.Certificate is null ? KeyFingerprint.Of(certificate) : null;

    /// <summary>The name that the certificate is for.</summary>
    public string Host => certificate.GetNameInfo(X509NameType.DnsName, forIssuer: false);

    public X509Certificate2 Current
    {
        get
        {
            using (gate.Enter())
            {
                if (settings.Certificate is { } file && settings.Clock.GetElapsedTime(looked) > untilNextLook)
                {
                    looked = settings.Clock.GetTimestamp();
                    Renew(file);
                }
                return certificate;
            }
        }
    }

    private void Renew(string file)
    {
        try
        {
            if (File.GetLastWriteTimeUtc(file) != written)
                certificate = Read(file);
        }
        catch (IOException error)
        {
            // The new certificate may be half written. The old one serves on.
            settings.Log(error.Message);
        }
    }

    private X509Certificate2 Read(string file)
    {
        try
        {
            written = File.GetLastWriteTimeUtc(file);
            return X509Certificate2.GetCertContentType(file) == X509ContentType.Pkcs12
                ? X509CertificateLoader.LoadPkcs12FromFile(file, password: null)
                : Usable(X509Certificate2.CreateFromPemFile(file));
        }
        catch (Exception error) when (error is CryptographicException or IOException or UnauthorizedAccessException)
        {
            throw new IOException($"{file} holds no certificate with its key: {error.Message}", error);
        }
    }

    private static X509Certificate2 ReadOrMakeOwn(string? folder)
    {
        if (folder is null)
            return Usable(Make());
        var path = Path.Combine(folder, OwnFile);
        if (File.Exists(path))
            return Usable(X509Certificate2.CreateFromPemFile(path));
        using var made = Make();
        using var key = made.GetECDsaPrivateKey()!;
        File.WriteAllText(PrivateFile.Claim(path), $"{made.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n");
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
