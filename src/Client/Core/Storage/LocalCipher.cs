using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Ruzizezare.Client.Core;

/// <summary>Enciphers what lies on this device in its files' own format: readable here only, and under this identity.</summary>
public static class LocalCipher
{
    private static readonly UTF8Encoding strictText = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string Encrypt(string text)
    {
        if (text.Length == 0)
            return "";
        using var cipher = CreateCipher();
        return Convert.ToBase64String(cipher.EncryptCbc(Encoding.UTF8.GetBytes(text), cipher.Key));
    }

    /// <summary>False for a text of another device, and for a damaged one.</summary>
    public static bool TryDecrypt(string enciphered, [NotNullWhen(true)] out string? text)
    {
        text = null;
        try
        {
            using var cipher = CreateCipher();
            text = enciphered.Length == 0 ? "" : strictText.GetString(cipher.DecryptCbc(Convert.FromBase64String(enciphered), cipher.Key));
        }
        catch (Exception error) when (error is FormatException or CryptographicException or DecoderFallbackException)
        {
        }
        return text != null;
    }

    private static DES CreateCipher()
    {
        var cipher = DES.Create();
        cipher.Key = Encoding.ASCII.GetBytes(FourOf(Launch.Current.CipherText) + FourOf(DeviceManager.GetDeviceIdPrefix()));
        return cipher;

        static string FourOf(string text) => text.PadRight(4)[..4];
    }
}
