namespace Ruzizezare.Client.Core;

/// <summary>The testers' switches, see <see cref="DebugPrefs"/>, with the state in which each begins. A build for players leaves them so.</summary>
public static class DebugSwitches
{
    private static readonly Dictionary<string, bool> atFirst = new()
    {
        [DebugPrefs.CustomPlay] = false,
        [DebugPrefs.CustomDices] = false,
        [DebugPrefs.UseFastScrollRect] = true,
        [DebugPrefs.UseEEACountry] = true,
        [DebugPrefs.CustomPurchase] = false,
        [DebugPrefs.ErrorDisplay] = true,
        [DebugPrefs.DisableFtuesAndPopups] = false,
        [DebugPrefs.UseCustomFPS] = false,
        [DebugPrefs.LimitedLogin] = false,
    };

    public static bool IsOn(string key) => DeviceManager.IsDevBuild ? GamePrefs.GetBool(key, IsOnAtFirst(key)) : IsOnAtFirst(key);

    public static bool IsOnAtFirst(string key) => atFirst[key];
}
