/*
 * Checks which certificate the server shows, how it takes up a renewed one while running, and what
 * line it gives to friends who want to join. The tests sign their own small chains with Sign,
 * write them as PEM files into a folder of their own, and let ServerKey read them. Time is moved
 * by a clock that the test sets, so that days can pass at once. Without a certificate in the
 * settings, ServerKey makes and keeps a key in the data folder, which the last test looks at.
 */
using System.Net;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server.Hosting;

namespace Ruzizezare.Server.Tests.Hosting;

public sealed class ServerKeyTests : IDisposable
{
    /// <summary>
    /// Every certificate here is valid from a day ago until a day from now. The order matters, as
    /// static fields are set from left to right and the second needs the first.
    /// </summary>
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
        // The server's own certificate comes first, then the one that signed it, then the private
        // key. The root is left out, since clients have it already.
        File.WriteAllText(file, $"{own.ExportCertificatePem()}\n{between.ExportCertificatePem()}\n{own.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem()}\n");
        var served = new ServerKey(new ServerSettings { Address = IPAddress.Any, Certificate = file }).Current;
        Assert.Equal((own.Thumbprint, between.Thumbprint), (served.TargetCertificate.Thumbprint, Assert.Single(served.IntermediateCertificates).Thumbprint));
    }

    /// <summary>The programs that renew certificates write over the old one, and the server may know it by a link.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARenewedCertificateIsServedWithoutANewStart(bool isLinked)
    {
        var (file, link, clock, log) = (Path.Combine(folder, "renewed.pem"), Path.Combine(folder, "link.pem"), new Watch(), new List<string>());
        // The old time of the file makes the renewal below plainly newer.
        var first = Write(DateTime.UtcNow.AddDays(-60));
        if (isLinked && !OperatingSystem.IsWindows()) // where few may make one
            File.CreateSymbolicLink(link, file);
        // On Windows no link is made, so there both cases run with the file itself.
        var key = new ServerKey(new ServerSettings { Address = IPAddress.Any, Certificate = File.Exists(link) ? link : file, Clock = clock, Log = log.Add });
        Assert.Equal(first, key.Current.TargetCertificate.Thumbprint);
        // Some let the server read it only once it is there, which leaves its time as it was.
        var renewal = DateTime.UtcNow;
        // An empty file with a new time stands for a renewal that cannot be read yet. The server
        // has to go on with the first certificate and say so once.
        File.WriteAllText(file, "");
        File.SetLastWriteTimeUtc(file, renewal);
        clock.Minutes = 2;
        Assert.Equal(first, key.Current.TargetCertificate.Thumbprint);
        Assert.Contains("holds no certificate", Assert.Single(log), StringComparison.Ordinal);
        log.Clear();
        // The second certificate gets the very time that the empty file had. If ServerKey
        // remembered that time although reading had failed, it would never look again, and the
        // first would stay.
        var second = Write(renewal);
        clock.Minutes = 4;
        Assert.Equal(second, key.Current.TargetCertificate.Thumbprint);
        Assert.Empty(log);
        // The next time it was forgotten.
        foreach (var days in (int[])[3, 4])
        {
            // The certificate ends about a day from now, so it has run out after 3 days and after
            // 4. It is served all the same, and both looks together leave a single line in the
            // log.
            clock.Minutes = days * 24 * 60;
            Assert.Equal(second, key.Current.TargetCertificate.Thumbprint);
        }
        Assert.Contains("ran out", Assert.Single(log), StringComparison.Ordinal);

        // Each call makes a new key and a new certificate, so the thumbprints of two calls differ.
        string Write(DateTime time)
        {
            using var own = Sign("play.example", Sign("root", null));
            File.WriteAllText(file, $"{own.ExportCertificatePem()}\n{own.GetECDsaPrivateKey()!.ExportPkcs8PrivateKeyPem()}\n");
            File.SetLastWriteTimeUtc(file, time);
            return own.Thumbprint;
        }
    }

    /// <summary>
    /// The names are tried for one that a client can connect to. With "*.example" and
    /// "play.example" the second is taken, with the wildcard alone NAME stands for the part to fill
    /// in, and "A house" is no host name, so the address from the settings is used.
    /// </summary>
    [Theory]
    [InlineData("play.example", "wss://play.example:7724", "play.example")]
    [InlineData("", "wss://play.example:7724", "*.example", "play.example")]
    [InlineData("", "wss://203.0.113.5:7724", "203.0.113.5")]
    [InlineData("*.example", "wss://NAME.example:7724", "*.example")]
    [InlineData("play.example", "wss://play.example:7724")]
    [InlineData("A house", "wss://192.168.1.5:7724")]
    public void FriendsAreToldANameThatAServerCanHave(string subject, string line, params string[] names)
    {
        var others = new SubjectAlternativeNameBuilder();
        foreach (var name in names)
            if (IPAddress.TryParse(name, out var address))
                others.AddIpAddress(address);
            else
                others.AddDnsName(name);
        // Both certificates below are made for this one key, which is why Describe can write it
        // beside either of them.
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest(subject == "" ? "" : $"CN={subject}", key, HashAlgorithmName.SHA256);
        if (names.Length > 0)
            request.CertificateExtensions.Add(others.Build());
        using var root = Sign("root", null);
        using var signed = request.Create(root, from, until, [1]);
        Assert.Equal($"--server {line}", Describe(signed));
        // Nobody vouches for this one, so the line has to.
        using var own = request.CreateSelfSigned(from, until);
        // The same request signed by itself gives the same address, with the key's fingerprint
        // added after a hash sign.
        Assert.Equal($"--server {line}#{KeyFingerprint.Of(own)}", Describe(own));

        string Describe(X509Certificate2 certificate)
        {
            var file = Path.Combine(folder, "own.pem");
            File.WriteAllText(file, $"{certificate.ExportCertificatePem()}\n{key.ExportPkcs8PrivateKeyPem()}\n");
            var settings = new ServerSettings { Address = IPAddress.Parse("192.168.1.5"), Certificate = file };
            return FriendsLine.Describe(settings, new ServerKey(settings), 7724);
        }
    }

    [Fact]
    public void TheOwnKeyStaysAndADamagedOneIsTold()
    {
        var settings = new ServerSettings { Address = IPAddress.Any, DataFolder = folder };
        // Two objects made one after the other on the same folder agree, so the second has read
        // the key that the first saved.
        Assert.Equal(new ServerKey(settings).Fingerprint, new ServerKey(settings).Fingerprint);
        var file = Assert.Single(Directory.GetFiles(folder));
        // What is left of the file is no longer a whole key. The error must name the file, and an
        // empty file is refused too. A new key made silently in its place would have another
        // fingerprint than the one friends were given.
        File.WriteAllText(file, File.ReadAllText(file)[..300]);
        Assert.Contains(file, Assert.Throws<IOException>(() => new ServerKey(settings)).Message, StringComparison.Ordinal);
        File.WriteAllText(file, "");
        Assert.Throws<IOException>(() => new ServerKey(settings));
    }

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// Without an issuer the certificate signs itself. Every name but "play.example" may sign
    /// others, which CertificateRequest demands of an issuer. It also demands that the new
    /// certificate's time lies within the issuer's, so all share the same two dates.
    /// </summary>
    private static X509Certificate2 Sign(string name, X509Certificate2? issuer)
    {
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest($"CN={name}", key, HashAlgorithmName.SHA256);
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(certificateAuthority: name != "play.example", false, 0, true));
        if (issuer is null)
            return request.CreateSelfSigned(from, until);
        using var signed = request.Create(issuer, from, until, RandomNumberGenerator.GetBytes(8));
        // A certificate signed by another comes without its private key, so it is added here.
        // CreateSelfSigned above has done that already.
        return signed.CopyWithPrivateKey(key);
    }

    /// <summary>
    /// The timestamp moves only when the test sets Minutes. At one tick a second, 2 minutes are 120
    /// ticks. The date runs on with the real clock and is shifted by the same minutes.
    /// </summary>
    private sealed class Watch : TimeProvider
    {
        public int Minutes;

        public override long TimestampFrequency => 1;

        public override long GetTimestamp() => Minutes * 60;

        public override DateTimeOffset GetUtcNow() => DateTimeOffset.UtcNow.AddMinutes(Minutes);
    }
}
