using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Ruzizezare.Client.Core;

/// <summary>Enciphers what lies on this device in its files' own format: readable here only, and under this identity.</summary>
public static class LocalCipher
{
    private static readonly UTF8Encoding strictText = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string Encrypt(string text) => text.Length == 0 ? "" : Convert.ToBase64String(CreateCipher().Encrypt(Encoding.UTF8.GetBytes(text)));

    /// <summary>False for a text of another device, and for a damaged one.</summary>
    public static bool TryDecrypt(string enciphered, [NotNullWhen(true)] out string? text)
    {
        text = null;
        try
        {
            text = enciphered.Length == 0 ? "" : strictText.GetString(CreateCipher().Decrypt(Convert.FromBase64String(enciphered)));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or DecoderFallbackException)
        {
        }
        return text != null;
    }

    private static BlockCipher CreateCipher()
    {
        return new BlockCipher(Encoding.ASCII.GetBytes(FourOf(Launch.Current.CipherText) + FourOf(DeviceManager.GetDeviceIdPrefix())));

        static string FourOf(string text) => text.PadRight(4)[..4];
    }
}
