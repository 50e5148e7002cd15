namespace Ruzizezare.Client.Ui;

public static class GameHelper
{
    public static bool IsActiveScene(string sceneName) => Stage.Current.Scenes.ActiveName == sceneName;

    /// <summary>The lobby's own balances can be seen: its home page shows, with no more than one modal over it. A passing message does not count.</summary>
    public static bool IsHudVisible() =>
        ScreenState.I.OnHomePage && ModalManager.I.OpenCount - (ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage) ? 1 : 0) < 2;

    /// <summary>Turns a kept switch over and keeps it so at once.</summary>
    public static bool ToggleState(string stateIdentifier, bool defaultState)
    {
        var state = !GamePrefs.GetBool(stateIdentifier, defaultState);
        GamePrefs.SetBool(stateIdentifier, state);
        GamePrefs.Flush();
        return state;
    }
}
