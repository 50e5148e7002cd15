using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Lobby;

/// <summary>A lobby in which much is going on, in the gallery.</summary>
internal sealed class EventSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sample("lobby/busy", static () =>
        {
            Begin();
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
        catalog.Sample("lobby/events", static () =>
        {
            Begin();
            var page = new EventsLayer();
            page.Initialize();
            return new Node { Inset = 0, Surface = Ui.Art.NightRoom.Lobby, Children = { page } };
        });
        catalog.ModalSample("lobby/all", static modals =>
        {
            Begin();
            modals.OpenModal(nameof(CabinetModal));
        });
    }

    private static void Begin()
    {
        LobbySamples.SignIn();
        Add(FeatureType.LIVE_OPS_RACE, FeatureEventType.LiveOpsRace, "Lantern Cup", "trophy", new(FeatureEventStatus.Active, 8073));
        Add(FeatureType.XP_BOOST, FeatureEventType.XpBoost, "Double experience", "xp", new(FeatureEventStatus.Active, 170000));
        Add(FeatureType.ON_A_ROLL, FeatureEventType.OnARoll, "On a roll", "diceIcon2", new(FeatureEventStatus.Inactive, timeToStartInSeconds: 5400));
        Add(FeatureType.PUZZLES, FeatureEventType.Puzzles, "Puzzles", "chest/walnut", new(FeatureEventStatus.Active, 900));
    }

    private static void Add(FeatureType feature, FeatureEventType type, string title, string picture, FeatureEventStatusSpecificInfo status) =>
        FeatureManager.I.RegisterFeature(new FeatureInfo
        {
            FeatureType = feature,
            EventType = type,
            AssetsRef = new() { TitleLocaleTag = title, FeatureSprite = picture, EventsTabCard = () => new EventCard(type), LobbyWidget = () => new EventCard(type) },
            BaseButtonInfo = new(),
            GetFeatureEventStatusCustomProvider = () => status,
        });
}
