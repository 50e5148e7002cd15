namespace Ruzizezare.Client.Lobby;

public enum SettingsGroup
{
    Sound,
    Game,
    General,
}

/// <summary>A switch on the settings page. Its state is kept on the device.</summary>
/// <param name="Key">Where it is kept.</param>
/// <param name="Title">The key of a text, as the next.</param>
/// <param name="Message">Tells what the switch was turned to; STT stands for on or off.</param>
public sealed record SettingsSwitch(SettingsGroup Group, string Key, Picture Icon, string Title, string Message)
{
    /// <summary>A line below the title: the key of a text.</summary>
    public string Note { get; init; } = "";
    public bool IsOnAtFirst { get; init; } = true;

    /// <summary>Makes no sense before a player has signed in.</summary>
    public bool NeedsPlayer { get; init; }

    /// <summary>For what the server or the window knows: its present state. Then <see cref="Turned"/> only asks for the new one, and nothing is kept here.</summary>
    public Func<bool>? StateElsewhere { get; init; }

    /// <summary>Runs when the player has turned it, with the new state.</summary>
    public Action<bool>? Turned { get; init; }
}

/// <summary>A small button at the foot of the settings page.</summary>
/// <param name="Title">The key of a text.</param>
/// <param name="IsShown">Asked whenever the page opens.</param>
public sealed record SettingsLink(string Title, Action Open, Func<bool> IsShown)
{
    /// <summary>It is one short word, and stands beside the pages about the game.</summary>
    public bool IsAboutGame { get; init; }
}

public static class SettingsSwitches
{
    public static void SettingsLink(this Catalog catalog, string name, SettingsLink link) => catalog.Add(name, link);

    /// <summary>Adds a switch to the settings page. Each feature registers its own.</summary>
    public static void Setting(this Catalog catalog, SettingsSwitch setting) => catalog.Add(setting.Key, setting);
}
