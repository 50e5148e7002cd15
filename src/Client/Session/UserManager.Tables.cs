using System.Collections;
using System.Globalization;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Session;

// The tables that the server has newer ones of. The client waits for them before it goes on to the lobby.
public sealed partial class UserManager
{
    private const double MostSecondsForTables = 30;

    private Dictionary<int, int> serversVersions = []; // by kind
    private Dictionary<string, (int Kind, int Version)> awaitedTables = [];
    private Routine? tableWait;

    /// <param name="versions">The server's versions by kind of table.</param>
    /// <param name="mandatory">Kinds that a new version of the program cannot use the old tables of.</param>
    private void UpdateConfigs(Dictionary<int, int> versions, List<int>? mandatory)
    {
        var isNewApp = GamePrefs.GetString(Prefs.UpdatedAppVersion) != DeviceManager.GetAppVersion();
        if (isNewApp)
            GamePrefs.DeleteKey(Prefs.UnreadableTables);
        (serversVersions, awaitedTables) = (versions, []);
        foreach (var unknown in ConfigMap.All.Where(table => !versions.ContainsKey(table.Type)))
            ConfigManager.I.ReturnToShipped(unknown);
        foreach (var (kind, version) in versions)
        {
            var key = ConfigMap.Find(kind)?.Name ?? Print(kind);
            if (isNewApp && mandatory?.Contains(kind) == true && GamePrefs.HasKey(key))
                GamePrefs.SetInt(key, 0);
            if (HasTable(key, version) || IsUnreadable(key, version))
                continue;
            FeatureLogger.Log(FeatureLogger.Feature.ConfigMgmt, $"sending get config message for: {key}, for online version {version}");
            // A table that the device has never had comes when it comes.
            if (GamePrefs.HasKey(key))
                awaitedTables[key] = (kind, version);
            PayloadSender.RequestConfig(kind);
        }
        GamePrefs.SetString(Prefs.UpdatedAppVersion, DeviceManager.GetAppVersion());
        GamePrefs.Flush();
        tableWait?.Stop();
        tableWait = StartRoutine(UpdateConfigRoutine());
    }

    /// <summary>The store notes the version of every table that arrives.</summary>
    private static bool HasTable(string key, int version) => GamePrefs.HasKey(key) && GamePrefs.GetInt(key) == version;

    private IEnumerator UpdateConfigRoutine()
    {
        var waited = 0d;
        do
        {
            yield return null;
            waited += Stage.RealDelta;
            foreach (var key in awaitedTables.Keys.Where(key => HasTable(key, awaitedTables[key].Version)).ToArray())
                awaitedTables.Remove(key);
        }
        while (awaitedTables.Count > 0 && waited < MostSecondsForTables);
        if (awaitedTables.Count > 0 && Network.IsConnected)
            FirebaseManager.LogException(new TimeoutException($"The server does not send {string.Join(", ", awaitedTables.Keys)}; the old tables have to do."));
        awaitedTables = [];
        EventManager.I.TriggerEvent(EventType.UserGet);
    }

    /// <summary>A newer server has sent what this program cannot read. If it was a table, the old one has to do until there is another one.</summary>
    internal void GiveUpTable(string payloadURI)
    {
        if (ConfigMap.Find(payloadURI) is not { } table || !serversVersions.TryGetValue(table.Type, out var version))
            return;
        awaitedTables.Remove(table.Name);
        GamePrefs.SetDictionary(Prefs.UnreadableTables, new Dictionary<string, string>(GamePrefs.GetDictionary(Prefs.UnreadableTables)) { [table.Name] = Print(version) });
        GamePrefs.Flush();
    }

    private static string Print(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static bool IsUnreadable(string key, int version) => GamePrefs.GetDictionary(Prefs.UnreadableTables).GetValueOrDefault(key) == Print(version);

    /// <summary>The line is back. The server may have begun with other tables meanwhile, or some may never have come.</summary>
    private void AskForTablesAgain()
    {
        foreach (var (kind, _) in awaitedTables.Values)
            PayloadSender.RequestConfig(kind);
        if (awaitedTables.Count == 0)
            PayloadSender.Send(ConfigURI.TableVersions, new TableVersionsMessage { Payload = serversVersions.ToDictionary(static table => table.Key, GetOwnVersion) });
    }

    private static int GetOwnVersion(KeyValuePair<int, int> servers) => ConfigMap.Find(servers.Key) is { } table && !IsUnreadable(table.Name, servers.Value) ? GamePrefs.GetInt(table.Name) : servers.Value;
}
