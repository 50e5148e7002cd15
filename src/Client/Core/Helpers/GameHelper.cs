using Ruzizezare.Engine;

namespace Ruzizezare.Client.Core;

public static class GameHelper
{
    public static bool IsActiveScene(string sceneName) => Stage.Current.Scenes.ActiveName == sceneName;

    /// <summary>Turns a kept switch over and keeps it so at once.</summary>
    public static bool ToggleState(string stateIdentifier, bool defaultState)
    {
        var state = !GamePrefs.GetBool(stateIdentifier, defaultState);
        GamePrefs.SetBool(stateIdentifier, state);
        GamePrefs.Flush();
        return state;
    }
}
