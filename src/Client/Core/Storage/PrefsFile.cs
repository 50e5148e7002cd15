using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

/// <summary>The settings of one data folder, in memory and on the disk.</summary>
internal sealed class PrefsFile
{
    private const string PlainName = "GamePrefs.txt", EncipheredName = "AdvancedGamePrefs.txt";

    private readonly string? path;

    private PrefsFile(string? path, Dictionary<string, object> values)
    {
        this.path = path;
        Values = values;
    }

    public Dictionary<string, object> Values { get; }
    public bool IsChanged { get; set; }

    /// <summary>A plain file is taken over once, from a time before there was an enciphered one.</summary>
    public static PrefsFile Load()
    {
        if (StartOptions.Current.DataFolder is not { } folder)
            return new PrefsFile(null, []);
        var path = Path.Combine(folder, EncipheredName);
        var plain = Path.Combine(folder, PlainName);
        var text = File.Exists(path) ? ReadEnciphered(path) : File.Exists(plain) ? File.ReadAllText(plain) : "";
        return new PrefsFile(path, PrefsText.Read(text));
    }

    public void Save()
    {
        if (!IsChanged || path == null)
            return;
        try
        {
            SafeFile.Write(path, LocalCipher.Encrypt(PrefsText.Write(Values)));
            IsChanged = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            FirebaseManager.LogException(error);
        }
    }

    private static string ReadEnciphered(string path)
    {
        if (LocalCipher.TryDecrypt(File.ReadAllText(path), out var text))
            return text;
        // The next save would write over what somebody may still be able to rescue.
        File.Move(path, path + ".bad", overwrite: true);
        FirebaseManager.LogException(new InvalidDataException($"The settings cannot be deciphered; they are kept as {path}.bad"));
        return "";
    }
}
