/*
 * Checks when a feature is unlocked, visible, listed in the lobby and opened. The constructor
 * builds a small catalog with a league, a boost and a race, registers them and sets the level,
 * unlock and visibility tables. The tests then change the player's xp, the server's switches and
 * the two status fields, and ask FeatureManager again after each change. Results follow at once,
 * without a frame in between.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Core;

public sealed class FeatureTests : IDisposable
{
    private readonly StageDriver driver;
    private readonly FeatureManager features;
    /// <summary>
    /// The providers in the catalog read this field and lastWord at each call, so a test changes
    /// the event's state by assigning to them.
    /// </summary>
    private FeatureEventStatus boost = FeatureEventStatus.Inactive;
    private FeatureEventStatus? lastWord;
    private readonly List<string> opened = [];

    public FeatureTests()
    {
        var catalog = new Catalog();
        // Has neither an event type nor a shop card, so it can unlock but has nothing to show in
        // the shop.
        catalog.Feature(FeatureType.LEAGUE, () => new() { FeatureType = FeatureType.LEAGUE });
        catalog.Feature(FeatureType.XP_BOOST, () => new()
        {
            FeatureType = FeatureType.XP_BOOST,
            EventType = FeatureEventType.XpBoost,
            AssetsRef = new() { TitleLocaleTag = "OKAY", ShopCard = () => new Node() },
            GetFeatureEventStatusCustomProvider = () => new(boost, timeToEndInSeconds: 90),
            GetCardStatusCustomProvider = () => lastWord,
            OpenEvent = info => opened.Add(info ? "info" : "boost"),
        });
        // Gives no status of its own; OpensInAnyStatus lets it open all the same.
        catalog.Feature(FeatureType.LIVE_OPS_RACE, () => new()
        {
            FeatureType = FeatureType.LIVE_OPS_RACE,
            EventType = FeatureEventType.LiveOpsRace,
            OpenEvent = _ => opened.Add("race"),
            OpensInAnyStatus = true,
        });
        // The driver must exist before FeatureManager.I is read, and the features come from its
        // catalog when they are registered.
        driver = new StageDriver(catalog);
        features = FeatureManager.I;
        FeaturesHelper.RegisterAllStaticFeatures();
        // Ten levels of 100 xp each: 150 xp is level 2 and 200 xp is exactly level 3, where boost
        // and league unlock.
        ConfigManager.I.UpdateConfig(new LevelConfig { levels = [.. Enumerable.Repeat(new Level { max = 100 }, 10)] });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 3, [(int)FeatureType.LEAGUE] = 3 } });
        ConfigManager.I.UpdateConfig(new VisibilityConfig { FeatureVisibility = new() { [(int)FeatureType.VIP] = true } });
    }

    public void Dispose() => driver.Dispose();

    [Fact]
    public void FeaturesFollowTheServerAndThePlayersLevel()
    {
        // No user data is set yet, and the level does not lock the feature then.
        Assert.True(features.IsFeatureUnlocked(FeatureType.XP_BOOST));
        var user = UserManager.I.userData = new UserData { xp = 150 };
        Assert.False(features.IsFeatureUnlocked(FeatureType.XP_BOOST));
        Assert.False(features.IsFeatureVisible(FeatureType.XP_BOOST));
        Assert.Equal("Reach level 3 to unlock Okay", features.GetUnlockMessageForFeature(FeatureType.XP_BOOST));
        Assert.Equal([FeatureType.LEAGUE, FeatureType.XP_BOOST], features.GetFeaturesUnlockedAtLevel(3));

        user.xp = 200;
        Assert.True(features.IsFeatureUnlocked(FeatureType.XP_BOOST));
        Assert.True(features.CanShowShopCardFor(FeatureType.XP_BOOST));
        Assert.False(features.CanShowShopCardFor(FeatureType.LEAGUE));

        // The server's switch beats the level and also takes the boost out of the list for level
        // 3. The league has no entry and stays on.
        features.SetFeaturesSwitch(new() { [(int)FeatureType.XP_BOOST] = false });
        Assert.False(features.IsFeatureUnlocked(FeatureType.XP_BOOST));
        Assert.False(features.CanShowShopCardFor(FeatureType.XP_BOOST));
        Assert.Equal([FeatureType.LEAGUE], features.GetFeaturesUnlockedAtLevel(3));
        // Null lifts all switches, so the level alone decides again.
        features.SetFeaturesSwitch(null);
        Assert.True(features.IsFeatureUnlocked(FeatureType.XP_BOOST));

        // Without a level in the table a feature never opens, but it may show.
        Assert.False(features.IsFeatureUnlocked(FeatureType.VIP));
        Assert.True(features.IsFeatureVisible(FeatureType.VIP));
    }

    [Fact]
    public void TheLobbyShowsAndOpensEventsThatRun()
    {
        // At level 1 the event is Locked, whatever its provider says; from level 3 on the
        // provider's status comes through.
        var user = UserManager.I.userData = new UserData { xp = 0 };
        Assert.Equal(FeatureEventStatus.Locked, Status());
        user.xp = 200;
        Assert.Equal(FeatureEventStatus.Inactive, Status());
        Assert.Empty(Cards());
        Open();
        // Only the race opens: the boost is inactive, and no feature is registered for Puzzles,
        // which is passed over without an error.
        Assert.Equal(["race"], opened);

        boost = FeatureEventStatus.Active;
        Assert.Equal([FeatureEventType.XpBoost], Cards());
        Open();
        // The list is not cleared, so the first "race" is from the earlier call. "boost" also
        // shows that OpenEvent was given false.
        Assert.Equal(["race", "boost", "race"], opened);
        // The card's own status outranks the event's for the list in the lobby, while the event
        // itself stays Active.
        lastWord = FeatureEventStatus.Inactive;
        Assert.Empty(Cards());
        Assert.Equal(FeatureEventStatus.Active, Status());

        lastWord = FeatureEventStatus.Active;
        // Switched off by the server, the event is Disabled, yet its card stays because the card's
        // own status still says Active.
        features.SetFeaturesSwitch(new() { [(int)FeatureType.XP_BOOST] = false });
        Assert.Equal(FeatureEventStatus.Disabled, Status());
        Assert.Equal([FeatureEventType.XpBoost], Cards());

        FeaturesHelper.UnregisterAllStaticFeatures();
        // An unregistered event has no status data at all, so Status() may be called only before
        // this point.
        Assert.Null(features.GetFeatureEventStatusData(FeatureEventType.XpBoost));
        Assert.Empty(Cards());

        FeatureEventStatus Status() => features.GetFeatureEventStatusData(FeatureEventType.XpBoost)!.featureStatus.status;
        IEnumerable<FeatureEventType> Cards() => features.GetCurrentlyEnabledEventsListForEventsCarousel().Select(card => card.type);
        void Open()
        {
            foreach (var type in new[] { FeatureEventType.XpBoost, FeatureEventType.LiveOpsRace, FeatureEventType.Puzzles })
                features.OpenEventsModal(type);
        }
    }
}
