using System.Globalization;
using System.Text.Json;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Core;

/// <summary>
/// The device's settings and marks, under the names in <see cref="Prefs"/>. Writing is cheap and stays in memory; <see cref="Flush"/> after a
/// group of writes that must outlive the program.
/// </summary>
public static class GamePrefs
{
    private static readonly StageLocal<PrefsFile> file = new(PrefsFile.Load);

    private static Dictionary<string, object> Values => file.Value.Values;

    public static bool HasKey(string key) => Values.ContainsKey(key);

    /// <summary>Reads any kind of value as text; the other readers take only what was written as their own kind.</summary>
    public static string GetString(string key, string defaultValue = "") =>
        Values.TryGetValue(key, out var value) ? Convert.ToString(value, CultureInfo.InvariantCulture)! : defaultValue;

    public static void SetString(string key, string value) => Set(key, value);

    public static int GetInt(string key, int defaultValue = 0) => Get(key, defaultValue);

    public static void SetInt(string key, int value) => Set(key, value);

    public static long GetLong(string key, long defaultValue = 0) => Get(key, defaultValue);

    public static void SetLong(string key, long value) => Set(key, value);

    public static float GetFloat(string key, float defaultValue = 0) => Get(key, defaultValue);

    public static void SetFloat(string key, float value) => Set(key, value);

    public static bool GetBool(string key, bool defaultValue = false) => Get(key, defaultValue);

    public static void SetBool(string key, bool value) => Set(key, value);

    public static DateTime GetDateTime(string key, DateTime defaultValue = default) =>
        DateTime.TryParse(GetString(key), CultureInfo.InvariantCulture, DateTimeStyles.RoundtripKind, out var date) ? date : defaultValue;

    public static void SetDateTime(string key, DateTime value) => Set(key, value.ToString("O", CultureInfo.InvariantCulture));

    public static Dictionary<string, string> GetDictionary(string key) => PrefsText.ReadMap(GetString(key));

    public static void SetDictionary(string key, IReadOnlyDictionary<string, string> value) => Set(key, PrefsText.WriteMap(value));

    /// <summary>Keeps a record at once, without a further flush.</summary>
    public static void SetObjectAsString<T>(string key, T value)
    {
        SetString(key, KeptJson.Write(value));
        Flush();
    }

    /// <summary>The kept record. Where there is none, the default one is kept and returned.</summary>
    public static T GetStringAsObject<T>(string key, T defaultObj)
    {
        var text = GetString(key);
        if (text.Length == 0)
        {
            SetObjectAsString(key, defaultObj);
            return defaultObj;
        }
        try
        {
            return KeptJson.Read<T>(text) ?? defaultObj;
        }
        catch (JsonException error)
        {
            FirebaseManager.LogException(new JsonException($"{error.Message} GamePrefs.GetStringAsObject(): {key}", error));
            return defaultObj;
        }
    }

    public static void DeleteKey(string key)
    {
        Values.Remove(key);
        file.Value.IsChanged = true;
    }

    /// <summary>Forgets the player. What belongs to the machine stays: language and sound, muted and reported players, the servers chosen for tests.</summary>
    public static void DeleteAll()
    {
        foreach (var key in Values.Keys.Where(static key => !Prefs.BelongsToMachine(key)).ToArray())
            Values.Remove(key);
        file.Value.IsChanged = true;
    }

    /// <summary>Each server finds another player, with a folder of his own. His language and sound come along from where he has played before, unless
    /// he has been here, too.</summary>
    /// <param name="folders">With what he has elsewhere. The first one that holds something counts.</param>
    public static void BringAlong(IEnumerable<string> folders)
    {
        if (HasKey(Prefs.CurrLang))
            return;
        var habits = folders.Select(ReadHabits).FirstOrDefault(static found => found.Length > 0) ?? [];
        foreach (var (key, value) in habits)
            Set(key, value);
        Flush();
    }

    public static void Flush() => file.Value.Save();

    private static KeyValuePair<string, object>[] ReadHabits(string folder)
    {
        var launch = Launch.Current with { DataFolder = folder };
        using var elsewhere = new Stage(); // where the files have another key
        Launch.Current = launch;
        return [.. Values.Where(static entry => entry.Key is Prefs.CurrLang or Prefs.Sound or Prefs.Music)];
    }

    private static T Get<T>(string key, T defaultValue) => Values.TryGetValue(key, out var value) ? (T)value : defaultValue;

    private static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out var before) && before.Equals(value))
            return;
        Values[key] = value;
        file.Value.IsChanged = true;
    }
}
