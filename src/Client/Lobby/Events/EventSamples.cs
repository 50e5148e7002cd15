/*
 * Adds samples of the lobby, its events page and its modals to the gallery. Each one calls Begin
 * when it is opened, before it builds or opens anything: that signs in a sample user, sets the
 * level and makes the listed events active. This goes into the shared managers, from which the
 * lobby's cards then read as usual.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>A lobby in which much is going on, in the gallery.</summary>
internal sealed class EventSamples : IContent
{
    /// <summary>
    /// An event that is missing here keeps its own providers, and with them its real state.
    /// </summary>
    private static readonly Dictionary<FeatureEventType, double> hoursLeft = new()
    {
        [FeatureEventType.LiveOpsRace] = 30,
        [FeatureEventType.ZeduRovodi] = 3.2,
        [FeatureEventType.Puzzles] = 98,
        [FeatureEventType.CoOpEvent] = 57,
        [FeatureEventType.ZedarovOdadir] = 52,
        [FeatureEventType.CardCollection] = 430,
        [FeatureEventType.ReroZurer] = 9.7,
        [FeatureEventType.VadavariRero] = 123,
    };

    public void AddTo(Catalog catalog)
    {
        foreach (var (name, level) in new[] { ("lobby/new", 1), ("lobby/eight", 8), ("lobby/full", 30) })
            catalog.Sample(name, () =>
            {
                Begin(level);
                return new HomeSceneMain();
            });
        catalog.Sample("lobby/introduction", static () =>
        {
            Begin();
            Stage.Current.Scenes.Load(SceneNames.Home);
            // The introduction needs a feature button from the tree, so it is raised only after
            // the scene has been loaded.
            PopupPriorityManager.I.After(1, static () => EventManager.I.TriggerEvent(EventType.TriggerFTUE,
                new EventDataFTUE(Stage.Current.Root.Find<BaseFeatureButton>()!, "HYPERGAMMON_FTUE")));
            // The scene went straight to the stage, so the gallery gets just an empty node.
            return new Node { Inset = 0 };
        });
        catalog.ModalSample("lobby/callout", static modals =>
        {
            Begin();
            modals.OpenModal(ModalNames.EventsCallOutPopup, new ModalData<FeatureEventType>(FeatureEventType.ReroZurer));
        });
        foreach (var (name, level) in new[] { ("lobby/events", 30), ("lobby/events-new", 1) })
            catalog.Sample(name, () =>
            {
                Begin(level);
                var lobby = new HomeSceneMain();
                // Put off rather than raised at once, because the lobby has only been built here
                // and is not yet handed to the gallery.
                lobby.After(0, static () => EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage));
                return lobby;
            });
        catalog.ModalSample("lobby/all", static modals =>
        {
            Begin();
            modals.OpenModal(nameof(CabinetModal));
        });
    }

    /// <summary>Everything runs, though no server has said so.</summary>
    private static void Begin(int level = 30)
    {
        LobbySamples.SignIn();
        // Twenty points past the level's minimum, so the level counts as reached.
        UserManager.I.userData!.xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(level) + 20;
        // The copy lets RegisterFeature replace entries without disturbing the loop.
        foreach (var info in FeatureManager.I.GetEvents().ToList())
            if (hoursLeft.TryGetValue(info.EventType!.Value, out var hours))
                FeatureManager.I.RegisterFeature(info with
                {
                    GetFeatureEventStatusCustomProvider = () => new(FeatureEventStatus.Active, (float)(hours * ClockTime.ONE_HOUR)),
                    GetCardStatusCustomProvider = null,
                });
    }
}
