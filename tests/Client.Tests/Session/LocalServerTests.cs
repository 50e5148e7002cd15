/*
 * Starts a real server and a client on one folder, several times in a row, and checks what
 * survives between the runs and what is sent again. Play is the path of every test: it starts the
 * server, enters the client, loads its tables, signs in, runs the given checks and ends both. The
 * folder carries the player and the fetched tables from one run to the next, so the order of the
 * Play calls matters. Questions to the server are counted from the client's log, which is emptied
 * at each start.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>The client on the server that comes with it.</summary>
public sealed class LocalServerTests : IDisposable
{
    /// <summary>
    /// Outlives the servers and clients of a test, which is what makes a second run a return.
    /// </summary>
    private readonly DataFolder folder = new();
    private readonly List<string> log = [];   // of the latest client

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task WhoeverComesBackIsTheSamePlayerWithTheSamePurse()
    {
        (string? id, string? gameCode, long gold, long gems) first = default, second = default;
        await Play(new ServerSettings(), _ => first = Look(isNew: true));
        await Play(new ServerSettings(), _ => second = Look(isNew: false));
        // Without this, two empty results would be equal and the comparison would pass.
        Assert.True(first.gold > 0 && !string.IsNullOrEmpty(first.gameCode));
        Assert.Equal(first, second);

        static (string?, string?, long, long) Look(bool isNew)
        {
            var user = UserManager.I.userData!;
            Assert.Equal(isNew, user.newlyCreated);
            return (user.id, user.gameCode, user.gold, user.gems);
        }
    }

    [Fact]
    public async Task ATableIsFetchedOnceForEachOfItsVersions()
    {
        // Five levels of 10 points each, so 10 points complete the first and give level 2. With
        // the tables the client starts with they give level 1, which tells the two apart.
        var raised = new ServerSettings { Tables = [new LevelConfig { version = 100, levels = [.. Enumerable.Repeat(new Level { max = 10 }, 5)] }] };
        await Play(new ServerSettings(), driver => AssertFetched(driver, times: 0, level: 1));
        // Before the sign-in the raised table is not there yet, so the level is still 1. Signing
        // in fetches it once.
        await Play(raised, driver => AssertFetched(driver, times: 1, level: 2), atStart: static () => Assert.Equal(1, LevelOfTen()));
        // The version is the same and the table lies in the folder now, so nothing is asked.
        await Play(raised, driver => AssertFetched(driver, times: 0, level: 2));

        // A copy that can't be read must not stop the client: it starts with level 1 again,
        // reports one problem and fetches the table anew. The run after that shows that the
        // damaged copy was replaced.
        File.WriteAllText(folder.File("download/config/level_config"), "damaged");
        await Play(raised, driver => AssertFetched(driver, times: 1, level: 2), atStart: static () => Assert.Equal(1, LevelOfTen()), problems: 1);
        await Play(raised, driver => AssertFetched(driver, times: 0, level: 2));

        void AssertFetched(StageDriver driver, int times, int level)
        {
            // Leaves time for a fetch too many to show up in the log before the lines are counted.
            driver.Linger();
            // One fetch leaves one line each for the question, the answer and the update, so the
            // three counts have to agree.
            Assert.Equal((times, times, times), (Count("Send: URI:GC"), Count("OnMessage:LC"), Count("cm_update_config enumType=LevelConfig")));
            Assert.Equal(level, LevelOfTen());
        }

        static int LevelOfTen() => ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(10);
    }

    [Fact]
    public async Task TheServerHearsOnceOfEachChangeOfTheLanguage()
    {
        // Takes each line that the server logs; one about the language messages would fail the
        // test at the end.
        var complaints = new List<string>();
        await Play(new ServerSettings { Log = complaints.Add }, driver =>
        {
            LocaleManager.I.UpdateCurrLang("AR");
            // Read without a step of the driver in between, so the texts have to change within the
            // call.
            Assert.Equal("نعم", LocaleManager.I.GetLocaleString("YES"));
            // The language is the same as before, so the count below stays at 1.
            LocaleManager.I.UpdateCurrLang("AR");
            Assert.Equal(1, Count("Send: URI:UL"));
            LocaleManager.I.UpdateCurrLang("EN");
            Assert.Equal(2, Count("Send: URI:UL"));
            // The server needs time to hear the messages and complain before it is ended.
            driver.Linger();
        });
        Assert.Empty(complaints);
    }

    [Fact]
    public async Task FeaturesFollowTheServerAndTheLevelThatThePlayerGains()
    {
        // The features under test. Others that open at level 2 are left out by Intersect.
        FeatureType[] own = [FeatureType.ON_A_ROLL, FeatureType.VIP, FeatureType.BngnSaleEvent];
        var settings = new ServerSettings { Tables = [new UnlockLevelConfig { version = 100, UnlockLevels = own.ToDictionary(static feature => (int)feature, static _ => 2) }] };
        // A new player does not wait for tables.
        await Play(new ServerSettings(), static _ => { });
        // VIP opens with the others but has no card, since Look registers no event for it.
        await Play(settings, _ => Look(own, [FeatureEventType.OnARoll, FeatureEventType.BngnSaleEvent]));
        // The server's switch outweighs the level: ON_A_ROLL is at level 2 in the table, yet
        // neither opens nor gets a card.
        await Play(settings with { Features = new Dictionary<int, bool> { [(int)FeatureType.ON_A_ROLL] = false } },
            _ => Look([FeatureType.VIP, FeatureType.BngnSaleEvent], [FeatureEventType.BngnSaleEvent]));

        // Checks the same player before and after the level: no card at first, then the expected
        // ones. The events have to be registered beforehand, or there would be nothing to show.
        void Look(FeatureType[] unlocked, FeatureEventType[] cards)
        {
            var features = FeatureManager.I;
            Register(FeatureType.ON_A_ROLL, FeatureEventType.OnARoll);
            Register(FeatureType.BngnSaleEvent, FeatureEventType.BngnSaleEvent);
            Assert.Equal("Reach level 2 to unlock BngnSaleEvent", features.GetUnlockMessageForFeature(FeatureType.BngnSaleEvent));
            Assert.Empty(Cards());
            // Exactly the first level's max is enough for level 2, as a level ends when its max is
            // reached.
            UserManager.I.UpdateXp(ConfigManager.I.GetConfig<LevelConfig>().levels![0].max);
            Assert.Equal(unlocked, features.GetFeaturesUnlockedAtLevel(UserManager.I.GetCurrentLevel()).Intersect(own));
            Assert.Equal(cards, Cards());

            // Others may announce themselves before they open.
            IEnumerable<FeatureEventType> Cards() =>
                features.GetCurrentlyEnabledEventsListForEventsCarousel().Select(static card => card.type).Where(static type => type is FeatureEventType.OnARoll or FeatureEventType.BngnSaleEvent);
        }

        // The status is Active throughout, so a missing card is due to the level or the server's
        // switch.
        static void Register(FeatureType feature, FeatureEventType type) => FeatureManager.I.RegisterFeature(new()
        {
            FeatureType = feature,
            EventType = type,
            GetFeatureEventStatusCustomProvider = static () => new(FeatureEventStatus.Active),
        });
    }

    /// <summary>Starts server and client on the same folder, signs in, and ends both.</summary>
    /// <param name="atStart">What is true before the sign-in.</param>
    private async Task Play(ServerSettings settings, Action<StageDriver> look, Action? atStart = null, int problems = 0)
    {
        await using var server = await World.StartAsync(settings with { DataFolder = folder.File("server") });
        await Task.Run(() =>
        {
            using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
            // Emptied before the new client's log is listened to, so Count sees lines of one run.
            log.Clear();
            driver.Stage.Log.Written += entry => log.Add(entry.Text);
            using var life = OnlineStage.Enter(server, driver, new() { DataFolder = folder.Path, IsDevelopment = true });
            // Loads the tables that the folder holds. atStart comes after it and before the
            // connection, so it sees what the client knows without the server.
            ConfigManager.I.Initialize();
            atStart?.Invoke();
            var isLoaded = false;
            // Listening begins before the connection, or the event could pass unheard and the wait
            // would not end.
            EventManager.I.StartListening(EventType.UserGet, _ => isLoaded = true);
            Network.Connect();
            driver.WaitFor(() => isLoaded);
            look(driver);
            // An exact number: an expected problem that does not come fails the test as well.
            Assert.Equal(problems, driver.Problems.Count());
        });
    }

    /// <summary>
    /// Counts lines, not occurrences: a line holding the text twice counts once.
    /// </summary>
    private int Count(string text) => log.Count(line => line.Contains(text, StringComparison.Ordinal));
}
