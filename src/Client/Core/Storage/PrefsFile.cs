/*
 * Loads the settings once through LocalFile, LocalCipher and PrefsText, and saves them the
 * opposite way. Whoever alters Values must set IsChanged, or Save does nothing. A refused read
 * sets LocalFile.IsRefused, which also stops Save, so that empty settings never replace unread
 * ones.
 */
namespace Ruzizezare.Client.Core;

/// <summary>The settings of one client, in memory and on the disk.</summary>
internal sealed class PrefsFile
{
    private const string PlainName = "GamePrefs.txt", EncipheredName = "AdvancedGamePrefs.txt";

    public required Dictionary<string, object> Values { get; init; }
    public bool IsChanged { get; set; }

    public static PrefsFile Load() => new() { Values = PrefsText.Read(LocalFile.ReadOr("", ReadText)) };

    public void Save()
    {
        if (!IsChanged || LocalFile.IsRefused)
            return;
        try
        {
            LocalFile.Write(EncipheredName, LocalCipher.Encrypt(PrefsText.Write(Values)));
            // Reached only after a successful write; after a failed one the next Save tries again.
            IsChanged = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            FirebaseManager.LogException(error);
        }
    }

    private static string ReadText()
    {
        LocalFile.Tidy();
        // A plain file is from a time before there was an enciphered one.
        if (LocalFile.Read(EncipheredName) is not { } enciphered)
            return LocalFile.Read(PlainName) ?? "";
        if (LocalCipher.TryDecrypt(enciphered, out var text))
            return text;
        // Moved away first, since the next Save writes under this name.
        LocalFile.SetAside(EncipheredName);
        FirebaseManager.LogException(new InvalidDataException($"The settings cannot be deciphered; they are kept as {EncipheredName}.bad"));
        return "";
    }
}
