/*
 * Compares LocalCipher with the platform's DES in CBC mode over random texts, and checks that each
 * text can be read back. Expected makes the reference text with the same eight bytes as key and as
 * starting vector. A fixed sample covers BlockCipher without the platform's help.
 */
using System.Security.Cryptography;
using System.Text;

namespace Ruzizezare.Client.Tests.Core;

public sealed class LocalCipherTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>What players have stored was enciphered by the system's own DES, which not every system has any more.</summary>
    [Fact]
    public void ReadsAndWritesWhatTheSystemsCipherDid()
    {
        using var client = folder.Start();
        var key = Encoding.ASCII.GetBytes(Launch.Current.CipherText[..4] + DeviceManager.GetDeviceIdPrefix()[..4]);
        var random = new Random(7);
        // Characters of one to three UTF-8 bytes give many byte lengths, so the padding is tried
        // at different fills. The fixed seed repeats the same texts in every run.
        for (var length = 1; length < 300; length++)
        {
            var text = new string(random.GetItems("abcäß系 ;\n0123456789".AsSpan(), length));
            var enciphered = LocalCipher.Encrypt(text);
            Assert.True(LocalCipher.TryDecrypt(enciphered, out var read));
            Assert.Equal(text, read);
            if (Expected(text, key) is { } expected)
                Assert.Equal(expected, enciphered);
        }
        // Without its last four characters the Base64 text holds 6 bytes, less than one 8-byte
        // block, and must be refused without an exception.
        Assert.False(LocalCipher.TryDecrypt(LocalCipher.Encrypt("text")[..^4], out _));
    }

    /// <summary>A text that the system's cipher made from the key "ruzikept".</summary>
    [Fact]
    public void KnowsAnOldText() => Assert.Equal("Ff/ylYeetEjw7nwAxc5SvAwXLzOdY9VHb1gexlMhLwE=", Convert.ToBase64String(new BlockCipher("ruzikept"u8).Encrypt("The dice are round the cube."u8)));

    /// <summary>
    /// Gives null where the platform has no DES or rejects the key as weak; then only the round
    /// trip is checked.
    /// </summary>
    private static string? Expected(string text, byte[] key)
    {
        try
        {
            using var cipher = DES.Create();
            cipher.Key = key;
            return Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(text), key));
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
