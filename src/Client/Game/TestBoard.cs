using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>Opens the testers' board. What is set up there goes into the configuration.</summary>
public sealed class TestBoardSetupModalData(GameConfiguration gameConfiguration, Action callback, Action? closeCallback) : ModalData
{
    public GameConfiguration gameConfiguration { get; } = gameConfiguration;

    /// <summary>Goes on with the start of the game.</summary>
    public Action callback { get; } = callback;
    public Action? closeCallback { get; } = closeCallback;
}

public static class TestBoard
{
    /// <summary>Every game that the player chooses starts through here: testers may want to set up its board first.</summary>
    public static void SetUpBefore(GameConfiguration config, Action start)
    {
        if (DebugSwitches.IsOn(DebugPrefs.CustomPlay))
            ModalManager.I.OpenTestBoardSetupModal(config, start);
        else
            start();
    }

    public static void OpenTestBoardSetupModal(this ModalManager modals, GameConfiguration config, Action callback, Action? closeCallback = null) =>
        modals.OpenModal(ModalNames.TestBoardSetupModal, new TestBoardSetupModalData(config, callback, closeCallback));
}
