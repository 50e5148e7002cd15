/*
 * Works the debug menu as a tester does, by clicks and typed text, and checks what the client
 * holds afterwards. Tests that touch the player's record sign in through OnlineStage; where the
 * change must last, a further visit with the same folder compares the record again. Tests that
 * need no server build a StageDriver and set Launch.Current before they touch a tool. In a
 * signed-in test, Open must come first, as it clears the lobby and leads to one entry of the menu;
 * Write then fills fields by name and Message reads the floating answer.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Debugging;

/// <summary>What testers find behind the small tab over the first screen and the lobby.</summary>
public sealed class TesterToolTests : IDisposable
{
    /// <summary>
    /// Visits in a row use the same settings, so what differs between them comes from the tester's
    /// doing.
    /// </summary>
    private static readonly ServerSettings settings = new() { Seed = 1, Haste = 10, IsDevelopment = true, Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 } };

    /// <summary>
    /// xUnit makes a new instance of the class for each test, so no test meets another one's
    /// player, while the visits within one test share this folder and with it the guest who signs
    /// in.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// Three visits: the first gets a new player's gift out of the way, the second changes the
    /// record, the third reads it again. The whole tuple is compared between the last two, so a
    /// value changed only in the client's memory would show up as a difference after signing in
    /// anew.
    /// </summary>
    [Fact]
    public async Task TheRecordIsOnTheServerWhatItIsHere()
    {
        (long Gold, long Gems, int Xp, int Level, int SeasonPoints, int Trophies) changed = default;
        // A new player is handed his first gold before the eyes.
        await OnlineStage.PlayAsync(folder, settings, static _ => { });
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            Open(driver, "Custom update");
            var form = driver.Stage.Root.Find<CustomUpdateModal>()!;
            // Pressing the button on an untouched form must bring the message and leave the form
            // open, because the same form is filled in below.
            driver.Click(form.Find<Button>("Done")!);
            Assert.Equal("All Fields Are EMPTY", Message(driver));
            Write(form, "Gold", "123456");
            Write(form, "Level", "4");
            Write(form, "XP above the level", "7");
            Write(form, "Season pass tier", "3");
            Write(form, "VIP time, as 2d 3h 4m", "2d");
            Write(form, "Trophy progress at classic_250", "40");
            driver.Click(form.Find<Button>("Done")!);
            // The form closing is not enough to go by: pass and membership are waited for on their
            // own, so that the snapshot is taken only when they have changed, too.
            driver.LiveUntil(() => !ModalManager.I.IsModalOpenByName(ModalNames.CustomUpdateModal), "There is no answer.");
            driver.LiveUntil(static () => UserManager.I.userData!.Part<SeasonPassManager>().Tier == 3, "The pass does not change.");
            driver.LiveUntil(static () => VipManager.I!.IsVipActive, "Nobody becomes a member.");
            changed = Look();
            // Only gold, level and trophies are held against what was typed. Gems, XP and season
            // points are in the tuple for the comparison with the next visit.
            Assert.Equal((123456, 4, 40), (changed.Gold, changed.Level, changed.Trophies));
        });
        await OnlineStage.PlayAsync(folder, settings, _ => Assert.Equal(changed, Look()));

        static (long, long, int, int, int, int) Look()
        {
            var user = UserManager.I.userData!;
            return (user.gold, user.gems, user.xp, UserManager.I.GetCurrentLevel(), user.Part<SeasonPassManager>().Data!.seasonPoints, user.Part<TrophyRoadManager>().Data.Trophy);
        }
    }

    /// <summary>
    /// The old record may still be there while the change is under way, so three things must come
    /// together: a newly created user, another game code, and the home scene. While there is no
    /// record at all the pattern is false and the wait goes on.
    /// </summary>
    [Fact]
    public Task ATesterBeginsAsANewGuestInOneStep() => OnlineStage.PlayAsync(folder, settings, driver =>
    {
        var first = UserManager.I.userData!.gameCode;
        Open(driver, "Begin as a new guest");
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(static button => button.Text == "DELETE"));
        driver.LiveUntil(() => UserManager.I.userData is { newlyCreated: true } user && user.gameCode != first && driver.Stage.Scenes.ActiveName == SceneNames.Home, "Nobody is signed in.");
    });

    [Fact]
    public async Task ListsOfFriendsAreFilledWithPeopleWhoAreNotThere()
    {
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            Open(driver, "Options");
            var options = driver.Stage.Root.Find<DebugOptionsModal>()!;
            var before = FriendsManager.I.gameBuddies.Count;
            // One demand is no number and the other is a number beyond what is accepted; both must
            // give the same message and leave the list as long as it was.
            foreach (var demand in new[] { "many", "123456" })
            {
                Write(options, "Fake buddies to add", demand);
                Press("Add fake friends");
                Assert.Equal(("Wrong demand", before), (Message(driver), FriendsManager.I.gameBuddies.Count));
            }
            Write(options, "Fake buddies to add", "200");
            Press("Add fake friends");
            Press("Add fake recent games");
            Press("Add fake challenges");
            Press("Add fake buddy requests");
            // Friends are added to those already there, hence before + 200. Recent games and
            // challenges have exact counts, 10 and 5, while the requests on the next line are only
            // held to a range.
            Assert.Equal((before + 200, 10, 5), (FriendsManager.I.gameBuddies.Count, FriendsManager.I.recentGames.Count, FriendsManager.I.challenges.Count));
            Assert.InRange(FriendsManager.I.pendingBuddies.Count, 8, 10);

            // Calls the handler itself instead of clicking at a place on the stage, so the button
            // need not lie within sight.
            void Press(string name) => options.Find<Button>(name)!.OnClick(new PointerEvent());
        });
    }

    [Fact]
    public async Task ATesterNeitherPlaysForAQuestNorWaitsForTheNextOnes()
    {
        // Declared outside the visit, since the second visit compares its own look with it.
        var known = (0, 0, 0);
        await OnlineStage.PlayAsync(folder, settings, driver =>
        {
            var before = Look();
            Open(driver, "Options");
            var options = driver.Stage.Root.Find<DebugOptionsModal>()!;
            Press("Complete a quest");
            Press("Open the locked quests");
            driver.Live(6);
            Press("XP boost: a streak, or another time");
            driver.Live(1);
            var form = driver.Stage.Root.Find<XpBoostForm>()!;
            Write(form, "Wins in a row", "2");
            Write(form, "Event ends in minutes", "60");
            driver.Click(form.Find<Button>("Done")!);
            driver.LiveUntil(static () => UserManager.I.userData!.Part<XpBoostManager>().Data.eventWinStreak == 2, "There is no streak.");
            // The form takes minutes and the record holds seconds: 60 minutes are 3600. The lower
            // bound leaves 100 seconds for what passes until the answer is there.
            Assert.InRange(UserManager.I.userData!.Part<XpBoostManager>().Data.eventEndTime, 3500, 3601);
            known = Look();
            // One quest more is completed than before, none waits for its time any longer, and the
            // streak is the 2 typed above.
            Assert.Equal((before.Done + 1, 0, 2), known);

            void Press(string name) => options.Find<Button>(name)!.OnClick(new PointerEvent());
        });
        await OnlineStage.PlayAsync(folder, settings, _ => Assert.Equal(known, Look()));

        // The end of the event is left out on purpose of comparison: it is checked as a range
        // above, and an exact value could not be expected to match in a later visit.
        static (int Done, int Locked, int Streak) Look() => (Count(static quest => quest.questState == QuestState.Completed),
            Count(static quest => quest.timeToActivate > 0), UserManager.I.userData!.Part<XpBoostManager>().Data.eventWinStreak);

        static int Count(Func<QuestData, bool> fits) => DailyQuestManager.I.GetQuestData().Count(fits);
    }

    [Fact]
    public async Task ATesterGoesToAnotherServerAndBack()
    {
        // Started here and not by PlayAsync, because the second server has to be opened in the
        // same World as the first.
        await using var own = await World.StartAsync(settings);
        await using var other = World.Of(own).OpenAnother(settings);
        await OnlineStage.PlayAsync(own, folder.Path, driver =>
        {
            // Game code and number of visible features are kept from before the move. The code
            // proves on return that the same player is back, and the features must be the same on
            // either server.
            var (name, features) = (UserManager.I.userData!.gameCode, Features());
            // A name the other server cannot know: its absence there shows that another record was
            // loaded, and its return shows that the first server kept it.
            UserManager.I.ChangeName("Leyla");
            Choose(driver, chooser =>
            {
                Write(chooser, "Host", other.Address.Authority);
                driver.Click(chooser.Find<Button>("Add")!);
            });
            Assert.NotEqual("Leyla", UserManager.I.userData.name);
            Assert.Equal(features, Features());
            Choose(driver, chooser => driver.Click(chooser.Find<Button>("local")!));
            Assert.Equal(("Leyla", name), (UserManager.I.userData.name, UserManager.I.userData.gameCode));
            Assert.Equal(features, Features());
            Assert.Equal("", GamePrefs.GetString(Prefs.CurrentIP));
        });

        static int Features() => Enum.GetValues<FeatureType>().Count(FeatureManager.I.IsFeatureVisible);

        static void Choose(StageDriver driver, Action<CustomIPHandler> choose)
        {
            // The entry carries the present host in its text, so it is put together anew each
            // time; after a move the old text would find no button.
            Open(driver, $"Server: {NetworkManager.GetHost()}");
            var chooser = driver.Stage.Root.Find<CustomIPHandler>()!;
            choose(chooser);
            driver.Frame();
            driver.Click(chooser.Find<Button>("Restart")!);
            // Loading has to be seen first. Right after the click the home scene is still active
            // and the old record still set, so the second wait alone would be met at once and the
            // test would look at the server just left.
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "LoadingScene");
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene" && UserManager.I.userData != null, "Nobody signs in.");
            driver.Live(1);
        }
    }

    [Fact]
    public void TheFirstErrorIsShownAndTheNextOneAfterIt()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = new Launch { IsDevelopment = true };
        // Asking for the instance brings the screen into being before the first message is logged.
        _ = ErrorScreen.I;
        Client.Core.Debug.LogWarning("a warning");
        driver.Frame();
        Assert.Null(Shown());
        // Guard catches what the action throws and logs it as an error, so the test goes on and
        // the screen has something to show.
        driver.Stage.Log.Guard(null, "the first", static () => throw new InvalidOperationException("one"));
        Client.Core.Debug.LogError("two");
        driver.Frame();
        Assert.Contains("one", Shown(), StringComparison.Ordinal);
        Assert.StartsWith("```\nError:\n", driver.Stage.Input.Clipboard.Text, StringComparison.Ordinal);
        driver.Press(Key.Escape);
        driver.Frame();
        // "two" was logged while "one" was on the screen, and does not come up when that is
        // closed. Only an error logged after closing, such as "three" below, is shown next.
        Assert.Null(Shown());
        Client.Core.Debug.LogError("three");
        driver.Frame();
        Assert.Contains("three", Shown(), StringComparison.Ordinal);

        // The text of the error is the second active label. With fewer than two active labels the
        // result is null, which the assertions take as nothing being shown.
        string? Shown() => ErrorScreen.I.FindAll<Label>().Where(static label => label.IsActive).Select(static label => label.Text).ElementAtOrDefault(1);
    }

    /// <summary>A folder that is not there is as good as an empty one.</summary>
    [Fact]
    public void ClearingDownloadsLeavesTheRest()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = new Launch { DataFolder = folder.Path, IsDevelopment = true };
        LocalFile.Write("download/config/table", "1");
        LocalFile.Write("other", "2");
        // The files are written once, before the loop, so the second round clears a folder that
        // has already gone. Both rounds must leave "other" alone and report no problem.
        for (var i = 0; i < 2; i++)
        {
            ModalManager.I.OpenModal(nameof(DebugMenu));
            driver.Run(1);
            driver.Click(driver.Stage.Root.Find<DebugMenu>()!.Find<Button>("Clear downloads")!);
            Assert.Equal((null, "2"), (LocalFile.Read("download/config/table"), LocalFile.Read("other")));
        }
        Assert.Empty(driver.Problems);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OnlyDevelopersFindTheTools(bool isDevelopment)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = new Launch { IsDevelopment = isDevelopment };
        // The switch is stored as on in both rows. In the row without development it must still
        // read as off, which shows that the stored value alone does not decide.
        GamePrefs.SetBool(DebugPrefs.CustomPlay, true);
        driver.Stage.Scenes.Load("LoadingScene");
        driver.Run(1);
        Assert.Equal(isDevelopment, driver.Stage.Root.Find<DebugButton>()!.IsActive);
        Assert.Equal(isDevelopment, DebugSwitches.IsOn(DebugPrefs.CustomPlay));
    }

    /// <summary>
    /// Leads from the lobby to one entry of the debug menu. The entry must match the button's text
    /// exactly and occur once, or Single throws.
    /// </summary>
    private static void Open(StageDriver driver, string entry)
    {
        // What comes up in the lobby by itself would lie over it.
        GamePrefs.SetBool(DebugPrefs.DisableFtuesAndPopups, true);
        WaitlistManager.I.Reload();
        // The condition acts as well as asks: each try closes whatever has come up, clicks the tab
        // and looks whether the menu is open. A modal that gets in between costs only another try.
        driver.LiveUntil(() =>
        {
            ModalManager.I.CloseAllModals();
            driver.Click(driver.Stage.Root.Find<DebugButton>()!);
            return ModalManager.I.IsModalOpenByName(nameof(DebugMenu));
        });
        driver.Live(1);
        driver.Click(driver.Stage.Root.Find<DebugMenu>()!.FindAll<Button>().Single(button => button.Text == entry));
        driver.Live(1);
    }

    /// <summary>
    /// Looks the field up by its name. A form without such a field makes the test fail here with a
    /// null reference.
    /// </summary>
    private static void Write(Node form, string field, string text) => form.Find<TextField>(field)!.Text = text;

    /// <summary>
    /// Null if no message is up, so a comparison with an expected text fails instead of throwing.
    /// </summary>
    private static string? Message(StageDriver driver) => driver.Stage.Root.Find<FloatMessageModal>()?.Find<Label>()?.Text;
}
