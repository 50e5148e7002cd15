/*
 * Leads a tap on the start button through the checks of level, network and purse, and then into a
 * game. The first one that fails ends the way, and an all-in stake asks the player once more
 * before StartGameFromConfig runs.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

// From a tap to the search for an opponent. Whatever speaks against the game says so and ends the way.
public sealed partial class ArenaCard
{
    private void OnClickStart()
    {
        // These cases end without a word: no stake yet, a lock that is still opening, or no user
        // data.
        if (betOption is not { } stake || isTutorialRunning || UserManager.I.userData == null)
            return;
        EventManager.I.TriggerEvent(EventType.HideFTUE);
        if (!IsAllowed(stake))
        {
            ModalManager.I.OpenFloatMessage(LocaleManager.I.GetLocaleString("STAKE_FROM_LEVEL",
                ("LVL", stake.unlockLevel), ("AMNT", NumberFormatter.ToSimpleK(stake.betAmount))));
            return;
        }
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        var config = view.ConfigFor(stake);
        if (!view.CanPay(stake))
            ModalManager.I.OpenLowGoldModal(config, "lobby");
        else if (stake.isAllInBet)
            BeforeGame.AskToGoAllIn(() => StartGameFromConfig(config));
        else
            StartGameFromConfig(config);
    }

    private static void StartGameFromConfig(GameConfiguration config)
    {
        // An all-in game costs all the gold the player has at this moment, so the cost is set
        // before the configuration is handed on.
        if (config.isAllInBet)
            config.roomCost = UserManager.I.userData!.gold;
        // The game is set up only once both steps have called back. DisableStart then switches off
        // the start button on the cards that listen.
        BeforeGame.Start(config, () => TestBoard.SetUpBefore(config, () =>
        {
            GameManager.I.Init(config);
            EventManager.I.TriggerEvent(EventType.DisableStart);
            FirebaseManager.LogEvent("play_bet_screen");
            FirebaseManager.LogEvent("play_1on1_click");
        }));
    }
}
