using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Ruzizezare.Server.Hosting;

namespace Ruzizezare.Server.Tests.Hosting;

public sealed class ServerKeyTests : IDisposable
{
    private static readonly DateTimeOffset from = DateTimeOffset.UtcNow.AddDays(-1), until = from.AddDays(2);

    private readonly string folder = Directory.CreateTempSubdirectory("key").FullName;

    /// <summary>Clients know the root, and believe the server only if it shows them the way there.</summary>
    [Fact]
    public void ACertificateComesWithThoseThatVouchForIt()
    {
        using var root = Sign("root", null);
        using var between = Sign("between", root);
        using var own = Sign("play.example", between);
        var file = Path.Combine(folder, "full.pem");
        File.WriteAllText(file, $"{own.ExportCertificatePem()}\n{between.ExportCertificatePem()}\n{own.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem()}\n");
        var served = new ServerKey(new ServerSettings { Address = IPAddress.Any, Certificate = file }).Current;
        Assert.Equal((own.Thumbprint, between.Thumbprint), (served.TargetCertificate.Thumbprint, Assert.Single(served.IntermediateCertificates).Thumbprint));
    }

    [Fact]
    public void TheOwnKeyStaysAndADamagedOneIsTold()
    {
        var settings = new ServerSettings { Address = IPAddress.Any, DataFolder = folder };
        Assert.Equal(new ServerKey(settings).Fingerprint, new ServerKey(settings).Fingerprint);
        var file = Assert.Single(Directory.GetFiles(folder));
        File.WriteAllText(file, File.ReadAllText(file)[..300]);
        Assert.Contains(file, Assert.Throws<IOException>(() => new ServerKey(settings)).Message, StringComparison.Ordinal);
        File.WriteAllText(file, "");
        Assert.Throws<IOException>(() => new ServerKey(settings));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    private static X509Certificate2 Sign(string name, X509Certificate2? issuer)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(certificateAuthority: name != "play.example", false, 0, true));
        if (issuer is null)
            return request.CreateSelfSigned(from, until);
        using var signed = request.Create(issuer, from, until, RandomNumberGenerator.GetBytes(8));
        return signed.CopyWithPrivateKey(key);
    }
}
