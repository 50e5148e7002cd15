using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>A lobby in which much is going on, in the gallery.</summary>
internal sealed class EventSamples : IContent
{
    private static readonly Extra[] extras =
    [
        new(FeatureType.LIVE_OPS_RACE, "race", "Air race", CabinetRow.Events, 10, FeatureEventType.LiveOpsRace, "Harbour", 30, 7, 15),
        new(FeatureType.ZeduRovodi, "rival", "Rival race", CabinetRow.Events, 20, FeatureEventType.ZeduRovodi, "Palace", 3.2, 18, 30),
        new(FeatureType.PUZZLES, "puzzles", "Puzzles", CabinetRow.Events, 30, FeatureEventType.Puzzles, "Garden", 98, 5, 9),
        new(FeatureType.CO_OP_EVENT, "tower", "For two", CabinetRow.Events, 40, FeatureEventType.CoOpEvent, "Observatory", 57, 340, 600, Waits: 1),
        new(FeatureType.ZedarovOdadir, "island", "Island", CabinetRow.Events, 50, FeatureEventType.ZedarovOdadir, "Harbour", 52, 12, 40),
        new(FeatureType.CARD_COLLECTION, "album", "Album", CabinetRow.Events, 60, FeatureEventType.CardCollection, "Palace", 430, 52, 81),
        new(FeatureType.RERO_ZURER, "dice", "Rero Zurer", CabinetRow.Chances, 10, FeatureEventType.ReroZurer, "Bazaar", 9.7, 34, 60),
        new(FeatureType.VadavariRero, "propeller", "Vadavari Rero", CabinetRow.Chances, 20, FeatureEventType.VadavariRero, "Observatory", 123, 12, 40),
        new(FeatureType.LUCKY_DICE, "lucky", "Lucky dice", CabinetRow.EveryDay, 40),
        new(FeatureType.DURUV_IZIZ, "pick", "Pick a card", CabinetRow.EveryDay, 50),
        new(FeatureType.LEAGUE, "league-3", "League", CabinetRow.Lasting, 20),
        new(FeatureType.LEADERBOARD, "leaderboard", "Leaders", CabinetRow.Lasting, 30),
        new(FeatureType.TOURNAMENT, "tournament", "Tournament", CabinetRow.Lasting, 40),
    ];

    /// <summary>On this stage; elsewhere nobody sees them.</summary>
    private static readonly StageLocal<HashSet<Extra>> shown = new(static () => []);

    public void AddTo(Catalog catalog)
    {
        foreach (var extra in extras)
            catalog.LobbyThing($"sample/{extra.Picture}", extra.MakeThing());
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
        foreach (var extra in extras)
            if (!FeatureManager.I.IsRegistered(extra.Feature))
            {
                shown.Value.Add(extra);
                FeatureManager.I.RegisterFeature(new FeatureInfo
                {
                    FeatureType = extra.Feature,
                    EventType = extra.Event,
                    AssetsRef = new() { TitleLocaleTag = extra.Title, FeatureSprite = "lobby/" + extra.Picture },
                    GetFeatureEventStatusCustomProvider = () => new(FeatureEventStatus.Active, (float)(extra.Hours * ClockTime.ONE_HOUR)),
                });
            }
    }

    private sealed record Extra(FeatureType Feature, string Picture, string Title, CabinetRow Row, int Place, FeatureEventType? Event = null, string Scene = "", double Hours = 0, int Done = 0, int Of = 0, int Waits = 0)
    {
        public LobbyThing MakeThing() => new(Row, Place)
        {
            Feature = Feature,
            IsThere = () => shown.Value.Contains(this),
            Waits = () => Waits,
            Card = Event == null ? null : new(Scene) { Sentence = "ON_A_ROLL_FTUE", Progress = () => new(Done, Of), Prize = static () => new() { type = GameRewardType.Gem, gem = 5 } },
        };
    }
}
