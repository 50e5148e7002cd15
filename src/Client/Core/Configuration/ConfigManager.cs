using System.Text;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The tables that the server tunes the game with. Ask for one whenever it is needed and keep no reference: a newer one may arrive at any
/// time. It comes from memory, else from what the server last sent to this device, else from what came with the program.
/// </summary>
public sealed class ConfigManager : Singleton<ConfigManager>, IConfigSource
{
    private readonly Dictionary<int, Config> cachedConfigs = [];

    /// <summary>
    /// Notes for each kind that the server knows the version of the table in use, under the kind's name: whatever is out of date is asked for
    /// at login. A table that cannot be read has no note, so it is asked for too.
    /// </summary>
    public void Initialize()
    {
        foreach (var info in ConfigMap.All.Where(static info => info.Type > 0))
        {
            if (Find(info) is { } table)
                GamePrefs.SetInt(info.Name, table.Version);
            else
                GamePrefs.DeleteKey(info.Name);
        }
        GamePrefs.Flush();
    }

    /// <summary>The table of this class; an empty one if there is none that can be read.</summary>
    public T GetConfig<T>() where T : Config, new()
    {
        var info = ConfigMap.Of<T>();
        FirebaseManager.LogEvent("cm_get_config", ("enumType", info.Name));
        return (T)(Find(info) ?? (cachedConfigs[info.Type] = new T()));
    }

    /// <summary>The table as it came with the program, whatever the server has sent since; an empty one if there is none that can be read.</summary>
    public static T GetShippedConfig<T>() where T : Config, new() => (T)(TryReadShipped(ConfigMap.Of<T>()) ?? new T());

    /// <summary>Puts a table from the server in the place of the one before it, here and on the device.</summary>
    public void UpdateConfig(Config config)
    {
        var info = ConfigMap.Of(config);
        FirebaseManager.LogEvent("cm_update_config", ("enumType", info.Name));
        config.Initialize();
        cachedConfigs[info.Type] = config;
        GamePrefs.SetInt(info.Name, config.Version);
        GamePrefs.Flush();
        FeatureLogger.Log(FeatureLogger.Feature.ConfigMgmt, $"{info.Name}. Setting in prefs with version : {config.Version}");
        try
        {
            LocalFile.Write(DownloadedFile(info), LocalCipher.Encrypt(Encoding.UTF8.GetString(WireCodec.Write(config))));
            FeatureLogger.Log(FeatureLogger.Feature.ConfigMgmt, $"Config updated to file. of type {info.Name}");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            FirebaseManager.LogException(new IOException($"{info.Name} cannot be kept on this device.", error));
        }
    }

    /// <summary>The server has no such table. What one before it has sent gives way to what came with the program.</summary>
    public void ReturnToShipped(ConfigInfo info)
    {
        if (!System.IO.Path.Exists(LocalFile.PathOf(DownloadedFile(info))) || TryReadShipped(info) is not { } shipped)
            return;
        cachedConfigs[info.Type] = shipped;
        GamePrefs.SetInt(info.Name, shipped.Version);
    }

    private Config? Find(ConfigInfo info)
    {
        if (cachedConfigs.TryGetValue(info.Type, out var known))
            return known;
        // A feature that waits for the server has no table to begin with.
        var (sent, shipped) = (TryRead(info, "file", DownloadedFile(info), ReadDownloaded), TryReadShipped(info));
        // Under the shipped table's number a server can have sent anything, and no other server would ever be asked for a better one.
        var table = sent == null || shipped != null && sent.IsSameAs(shipped) ? shipped : sent;
        if (table != null)
            cachedConfigs[info.Type] = table;
        return table;
    }

    private static string DownloadedFile(ConfigInfo info) => $"download/config/{info.FileName}";

    private static Config? ReadDownloaded(string file, Type type)
    {
        if (LocalFile.Read(file) is not { } enciphered)
            return null;
        if (!LocalCipher.TryDecrypt(enciphered, out var json))
            throw new InvalidDataException("It cannot be deciphered.");
        var table = (Config)WireCodec.Read(Encoding.UTF8.GetBytes(json), type);
        table.Initialize();
        return table;
    }

    private static Config? TryReadShipped(ConfigInfo info) =>
        TryRead(info, "resources", System.IO.Path.Combine(Launch.Current.TablesFolder, info.FileName + ".json"), ShippedTables.Read);

    private static Config? TryRead(ConfigInfo info, string source, string path, Func<string, Type, Config?> read)
    {
        try
        {
            return read(path, info.Class);
        }
        catch (Exception error)
        {
            FirebaseManager.LogException(new InvalidDataException($"Error in reading from {source} for {info.Name} at paht: {path} with err : {error.Message}", error));
            return null;
        }
    }
}
