/*
 * Registers the testers' tools in the catalog: the debug button, the startup step, the modals with
 * the names that open them, a message handler, menu options and samples. AddTo registers them in
 * each build, and the check for a development build sits inside the startup step. The lambdas run
 * later, when the catalog's users call them, so nothing is opened during registration.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Debugging;

/// <summary>The testers' tools. They are there in every build, but only one for development has the way to them.</summary>
internal sealed class DebugContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ScreenExtra("debug", static () => new DebugButton());
        catalog.AtStart("debug", static () =>
        {
            if (!DeviceManager.IsDevBuild)
                return;
            // Reading the singleton is what matters here, not its value: it brings the error
            // screen into being, so that it can listen to the log.
            _ = ErrorScreen.I;
            DeviceManager.CheckAndSetCustomFPS();
        });
        // The name given here must be the one passed to OpenModal, so the samples below repeat the
        // same constants.
        catalog.Modal<DebugMenu>(nameof(DebugMenu));
        catalog.Modal<DebugOptionsModal>(ModalNames.DebugOptionsModal);
        catalog.Modal<CustomIPHandler>(ModalNames.CustomIPHandler);
        catalog.Modal<CustomUpdateModal>(ModalNames.CustomUpdateModal);
        catalog.Modal<TestNotificationModal>(nameof(TestNotificationModal));
        catalog.Modal<TestNetworkModal>(nameof(TestNetworkModal));
        catalog.Modal<TestBoardSetupModal>(ModalNames.TestBoardSetupModal);
        catalog.Modal<TestDiceNumsModal>(ModalNames.TestDiceNumsModal);
        catalog.UserMessage<CustomDataUpdate>(UserPayloadURI.CustomDataUpdate, RecordChange.Apply);
        // A foreach variable is new in each round, so each option keeps its own mode.
        foreach (var mode in new[] { GameMode.Public, GameMode.Private })
            catalog.DebugOption($"Bet screen: {mode}", () =>
            {
                // The testers' pages would lie over the game.
                ModalManager.I.CloseAllModals();
                ModalManager.I.OpenBetScreenModal(mode);
            });

        catalog.ModalSample("debug/menu", static modals => modals.OpenModal(nameof(DebugMenu)));
        catalog.ModalSample("debug/options", static modals => modals.OpenModal(ModalNames.DebugOptionsModal));
        catalog.ModalSample("debug/server", static modals => modals.OpenModal(ModalNames.CustomIPHandler));
        catalog.ModalSample("debug/record", static modals => modals.OpenModal(ModalNames.CustomUpdateModal));
        catalog.ModalSample("debug/notices", static modals => modals.OpenModal(nameof(TestNotificationModal)));
        // This page can't be opened by name alone, because its Initialize casts the data and reads
        // the configuration from it. The sample passes a Classic game and a callback that does
        // nothing.
        catalog.ModalSample("debug/board", static modals => modals.OpenTestBoardSetupModal(new GameConfiguration { roomType = RoomType.Classic }, static () => { }));
        catalog.ModalSample("debug/dice", static modals => modals.OpenModal(ModalNames.TestDiceNumsModal));
    }
}
