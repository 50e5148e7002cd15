using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Debugging;

/// <summary>Lets a tester choose the game server, and be another guest on it. Either begins with the next start.</summary>
public sealed partial class CustomIPHandler : DebugPage
{
    private const char separator = '#';   // between the hosts that testers have written
    private readonly OrderedDictionary<string, string> ipOptions = [];   // hosts by what is shown of them
    private TestServers servers = new();
    private string selectedIP = "";
    private int selectedPort, selectedAltPort;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        servers = TestServers.Read();
        (selectedIP, selectedPort, selectedAltPort) = (NetworkManager.GetHost(), NetworkManager.GetPort(), NetworkManager.GetAltPort());
        customDeviceId.Text = GamePrefs.GetString(Prefs.CustomDeviceId);
        UpdateIPOptions();
    }

    private static IEnumerable<string> GetCustomIPs() => GamePrefs.GetString(Prefs.CustomIPs).Split(separator, StringSplitOptions.RemoveEmptyEntries);

    /// <summary>The server that the program was started with can be chosen wherever it listens.</summary>
    private static IEnumerable<(string Name, int Value)> WithOwnPort(IEnumerable<int> ports)
    {
        if (NetworkManager.OwnServer is { IsLoopback: true, Port: var own })
            ports = ports.Prepend(own).Distinct();
        return ports.Select(static port => (port.ToString(CultureInfo.InvariantCulture), port));
    }

    private void UpdateIPOptions()
    {
        ipOptions.Clear();
        foreach (var (name, host) in servers.Hosts)
            ipOptions[name] = host;
        foreach (var host in GetCustomIPs())
            ipOptions[host] = host;
        UpdateUI();
    }

    /// <summary>A host with a port of its own, or one behind a name, needs no more than its text.</summary>
    private void SaveNewIP()
    {
        var host = input.Text.Trim();
        if (host == "")
            return;
        if (!Uri.TryCreate($"ws://{host}", UriKind.Absolute, out var address) || address.Authority != host || host.Contains(separator))
        {
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        input.Text = "";
        if (!ipOptions.Values.Contains(host))
        {
            GamePrefs.SetString(Prefs.CustomIPs, $"{GamePrefs.GetString(Prefs.CustomIPs)}{separator}{host}");
            GamePrefs.Flush();
        }
        selectedIP = host;
        UpdateIPOptions();
    }

    private void ClearPrefs()
    {
        GamePrefs.DeleteKey(Prefs.CustomIPs);
        GamePrefs.Flush();
        UpdateIPOptions();
    }

    /// <summary>The player signs in anew, on the chosen server.</summary>
    private void Restart()
    {
        if (selectedIP == "" || selectedPort < 1 || selectedAltPort < 1)
        {
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        Remember();
        GamePrefs.SetString(Prefs.CustomDeviceId, customDeviceId.Text.Trim());
        // A game that was cut short belongs to the server that it was played on.
        GamePrefs.SetString(Prefs.RoomId, "");
        GamePrefs.SetString(Prefs.TournamentId, "");
        GamePrefs.Flush();
        UserManager.I.Reload();
        if (GameHelper.IsActiveScene(SceneNames.Loading))
            Stage.Scenes.Load(SceneNames.Loading);
        else
            ApplicationManager.I.RestartApplication();
    }

    private void Remember()
    {
        if (NetworkManager.OwnServer is { } own && selectedIP == own.Host && selectedPort == own.Port)
        {
            // It may listen on another port the next time.
            foreach (var key in new[] { Prefs.CurrentIP, Prefs.CurrentPort, Prefs.CurrentAltPort })
                GamePrefs.DeleteKey(key);
            return;
        }
        GamePrefs.SetString(Prefs.CurrentIP, selectedIP);
        GamePrefs.SetInt(Prefs.CurrentPort, selectedPort);
        GamePrefs.SetInt(Prefs.CurrentAltPort, selectedAltPort);
    }
}
