using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Platform;

/// <summary>The proofs that testers' accounts give out. Each bears its own, so no list of them is kept.</summary>
/// <param name="service">A proof for one is none for another.</param>
internal sealed class TestTokens(string service, ServerSettings settings)
{
    private const int KeyLength = 32;

    public static readonly TimeSpan Lifetime = TimeSpan.FromDays(60);

    private readonly Lazy<byte[]> key = new(() => ReadKey(settings));

    public string Make(string id)
    {
        var claim = string.Create(CultureInfo.InvariantCulture, $"{id}.{(settings.Clock.GetUtcNow() + Lifetime).ToUnixTimeSeconds()}");
        return $"{claim}.{Sign(claim)}";
    }

    /// <summary>Whose it is; null for one that is forged or too old.</summary>
    public string? Read(string token) =>
        token.Split('.') is [var id, var end, var signature]
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign($"{id}.{end}")))
        && long.Parse(end, CultureInfo.InvariantCulture) > settings.Clock.GetUtcNow().ToUnixTimeSeconds() ? id : null;

    private string Sign(string claim) => Convert.ToHexStringLower(HMACSHA256.HashData(key.Value, Encoding.UTF8.GetBytes(service + claim)));

    /// <summary>Members stay signed in when the server starts again.</summary>
    private static byte[] ReadKey(ServerSettings settings)
    {
        var made = new byte[KeyLength];
        settings.Secrets.NextBytes(made);
        if (settings.DataFolder is not { } folder)
            return made;
        var path = PrivateFile.Claim(Path.Combine(folder, "test-network.key"));
        if (File.ReadAllBytes(path) is { Length: KeyLength } kept)
            return kept;
        File.WriteAllBytes(path, made);
        return made;
    }
}
