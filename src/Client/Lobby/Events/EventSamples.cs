using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>A lobby in which much is going on, in the gallery.</summary>
internal sealed class EventSamples : IContent
{
    private const double Hour = ClockTime.ONE_HOUR;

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
            Stage.Current.Scenes.Load("HomeScene");
            PopupPriorityManager.I.After(1, static () => EventManager.I.TriggerEvent(EventType.TriggerFTUE,
                new EventDataFTUE(Stage.Current.Root.Find<BaseFeatureButton>()!, "HYPERGAMMON_FTUE")));
            return new Node { Inset = 0 };
        });
        catalog.ModalSample("lobby/callout", static modals =>
        {
            Begin();
            modals.OpenModal(ModalNames.EventsCallOutPopup, new ModalData<FeatureEventType>(FeatureEventType.XpBoost));
        });
        foreach (var (name, level) in new[] { ("lobby/events", 30), ("lobby/events-new", 1) })
            catalog.Sample(name, () =>
            {
                Begin(level);
                var lobby = new HomeSceneMain();
                lobby.After(0, static () => EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.EventsPage));
                return lobby;
            });
        catalog.ModalSample("lobby/all", static modals =>
        {
            Begin();
            modals.OpenModal(nameof(CabinetModal));
        });
    }

    /// <summary>Everything runs, also what belongs to features that are not there yet.</summary>
    private static void Begin(int level = 30)
    {
        LobbySamples.SignIn();
        UserManager.I.userData!.xp = (int)ConfigManager.I.GetConfig<LevelConfig>().GetMinXpForLevel(level) + 20;
        Event(FeatureType.LIVE_OPS_RACE, FeatureEventType.LiveOpsRace, "race", "Air race", 10, "Harbour", 30 * Hour, new(7, 15));
        Event(FeatureType.CO_OP_EVENT, FeatureEventType.CoOpEvent, "tower", "Lighthouse for two", 40, "Observatory", 57 * Hour, new(340, 600), waits: 1);
        Event(FeatureType.ZeduRovodi, FeatureEventType.ZeduRovodi, "rival", "Rival race", 20, "Palace", 3.2 * Hour, new(18, 30));
        Event(FeatureType.PUZZLES, FeatureEventType.Puzzles, "puzzles", "Puzzles", 30, "Garden", 98 * Hour, new(5, 9));
        Event(FeatureType.ZedarovOdadir, FeatureEventType.ZedarovOdadir, "island", "Fortune Island", 50, "Harbour", 52 * Hour, new(12, 40));
        Event(FeatureType.CARD_COLLECTION, FeatureEventType.CardCollection, "album", "Album", 60, "Palace", 430 * Hour, new(52, 81));
        Event(FeatureType.RERO_ZURER, FeatureEventType.ReroZurer, "dice", "Rero Zurer", 10, "Bazaar", 9.7 * Hour, new(34, 60), row: CabinetRow.Chances);
        Event(FeatureType.VadavariRero, FeatureEventType.VadavariRero, "propeller", "Vadavari Rero", 20, "Observatory", 123 * Hour, new(12, 40), row: CabinetRow.Chances);
        Thing(FeatureType.LUCKY_DICE, "lucky", "Lucky dice", CabinetRow.EveryDay, 40);
        Thing(FeatureType.DURUV_IZIZ, "pick", "Pick a card", CabinetRow.EveryDay, 50);
        Thing(FeatureType.LEAGUE, "league-3", "League", CabinetRow.Lasting, 20);
        Thing(FeatureType.LEADERBOARD, "leaderboard", "Leaders", CabinetRow.Lasting, 30);
        Thing(FeatureType.TOURNAMENT, "tournament", "Tournament", CabinetRow.Lasting, 40);
    }

    private static void Event(FeatureType feature, FeatureEventType type, string picture, string title, int place, string scene, double left, EventProgress progress, int waits = 0, CabinetRow row = CabinetRow.Events)
    {
        if (FeatureManager.I.IsRegistered(feature))
            return;
        Register(feature, picture, title, type, left);
        Add(picture, new(row, place)
        {
            Feature = feature,
            Waits = () => waits,
            Card = new(scene) { Sentence = "ON_A_ROLL_FTUE", Progress = () => progress, Prize = static () => new() { type = GameRewardType.Gem, gem = 5 } },
        });
    }

    private static void Thing(FeatureType feature, string picture, string title, CabinetRow row, int place)
    {
        if (FeatureManager.I.IsRegistered(feature))
            return;
        Register(feature, picture, title, null, 0);
        Add(picture, new(row, place) { Feature = feature });
    }

    /// <summary>Several pages may be shown with one catalog.</summary>
    private static void Add(string name, LobbyThing thing)
    {
        if (Stage.Current.Catalog.Find<LobbyThing>(name) == null)
            Stage.Current.Catalog.LobbyThing(name, thing);
    }

    private static void Register(FeatureType feature, string picture, string title, FeatureEventType? type, double left) => FeatureManager.I.RegisterFeature(new FeatureInfo
    {
        FeatureType = feature,
        EventType = type,
        AssetsRef = new() { TitleLocaleTag = title, FeatureSprite = "lobby/" + picture },
        BaseButtonInfo = new(),
        GetFeatureEventStatusCustomProvider = () => new(FeatureEventStatus.Active, (float)left),
    });
}
