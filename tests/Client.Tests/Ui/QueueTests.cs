/*
 * Exercises the waiting list, the offer launcher and the toasts on a simulated stage whose time
 * moves only when a test runs the driver. Queued actions mostly just write a name into the shared
 * list, so the assertions compare what came up and in which order. The managers are reached
 * through their static I, and the constructor gives them a home scene, a home page flag and user
 * data first. Tests of the waiting list call Resume before they expect anything from it.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Tests.Ui;

public class QueueTests
{
    /// <summary>
    /// Field initialisers run before the constructor body, so the stage exists when the scene is
    /// shown. xUnit creates a new instance for each test, which gives each a fresh driver and an
    /// empty list.
    /// </summary>
    private readonly StageDriver driver = new(Catalog.From(typeof(ModalManager).Assembly));
    private readonly List<string> shown = [];

    public QueueTests()
    {
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        ScreenState.I.OnHomePage = true;
        UserManager.I.userData = new UserData();
    }

    private static WaitlistManager Waitlist => WaitlistManager.I;

    /// <summary>
    /// Without a requirement an empty one is set, so that only the rules for the type and the
    /// priority are left to hold the entry back.
    /// </summary>
    private void Queue(string name, Priority priority = Priority.NORMAL, WaitlistType type = WaitlistType.None, WaitListRequirement? requirement = null) =>
        Waitlist.AddNewWaitlist(new(type, () => shown.Add(name)) { priority = priority, requirement = requirement ?? new() });

    [Fact]
    public void PopupsWaitForAFreeScreenAndComeByPriority()
    {
        var free = new WaitListRequirement { sceneName = "HomeScene", checkNoModal = true };
        ModalManager.I.OpenLoaderModal("OKAY");
        // These are added in the order of the enum's values, while the loop further down expects
        // FORCED first, so the order must come from the priority.
        foreach (var priority in Enum.GetValues<Priority>())
            Waitlist.AddNewWaitlist(new(WaitlistType.AutoPopup, () => Open(priority.ToString())) { priority = priority, requirement = free });
        // Nothing may come here because the list has not been resumed, and nothing after Resume
        // because the loader is still open. The one check below covers both.
        driver.Run(1);
        Waitlist.Resume();
        driver.Run(1);
        Assert.Empty(shown);
        ModalManager.I.CloseLoaderModal();
        foreach (var expected in new[] { "FORCED", "HIGH", "NORMAL" })
        {
            // An opened popup blocks the next by checkNoModal, so each run brings exactly one
            // until it is closed.
            driver.Run(1);
            Assert.Equal(expected, shown[^1]);
            ModalManager.I.CloseCommonModal();
        }
        Assert.Equal(3, shown.Count);

        void Open(string name)
        {
            shown.Add(name);
            ModalManager.I.OpenCommonModal(new CommonModalParams { heading = name });
        }
    }

    [Fact]
    public void EachActionWaitsForItsOwnReasonsAndAFailingOneForNobody()
    {
        Waitlist.Resume();
        // The exception must end up among the driver's problems and must not keep the entries
        // behind it from running.
        Waitlist.AddNewWaitlist(new(WaitlistType.None, () => throw new InvalidOperationException("oops")));
        Queue("game", requirement: new() { sceneName = "GameScene" });
        Queue("later", requirement: new() { waitInSecs = 2 });
        // One open modal among the names is enough to wait: "Other" is not open, the loader is.
        Queue("after the loader", requirement: new() { checkModalNames = ["Other", ModalNames.LoaderModal] });
        // This entry has no requirement of its own. Its type alone holds it back while OnHomePage
        // is false.
        Queue("lobby only", type: WaitlistType.FeatureProgress);
        ModalManager.I.OpenLoaderModal("OKAY");
        ScreenState.I.OnHomePage = false;
        driver.Run(1);
        Assert.Empty(shown);
        Assert.Contains(driver.Problems, problem => problem.Contains("oops"));
        ScreenState.I.OnHomePage = true;
        driver.Run(.2);
        Assert.Equal(["lobby only"], shown);
        ModalManager.I.CloseLoaderModal();
        // By now 1 + .2 + 1.5 = 2.7 seconds have passed, more than the 2 that "later" asks for. At
        // the check before it was only 1.2, so "after the loader" comes first.
        driver.Run(1.5);
        Assert.Equal(["lobby only", "after the loader", "later"], shown);

        // A hold set by an animation that its scene takes along must not last for ever.
        Waitlist.tempPause = true;
        driver.Run(1);
        // The new scene meets the requirement of "game" and has to end the hold as well, or the
        // entry would stay in the list.
        driver.Stage.Scenes.Show(new Scene(), "GameScene");
        driver.Run(.2);
        Assert.Equal("game", shown[^1]);
    }

    /// <summary>The result of a game gives the last medals half a second to be counted.</summary>
    [Fact]
    public void AClickEndsTheWaitForWhatOnlyHasAMoment()
    {
        Waitlist.Resume();
        var medals = new Node();
        driver.Stage.Scenes.Active!.Children.Add(medals);
        Waitlist.HoldFor(medals);
        // Only a second of the five passes before the click, so it is the click and not the end of
        // its patience that lets this entry through. "toast" has no patience set and stays until
        // the node is released.
        Queue("result", requirement: new() { Patience = 5 });
        Queue("toast");
        driver.Run(1);
        Assert.Empty(shown);
        driver.Click(driver.Stage.Root);
        driver.Run(.2);
        Assert.Equal(["result"], shown);
        Waitlist.Release(medals);
        driver.Run(.2);
        Assert.Equal(["result", "toast"], shown);
    }

    [Fact]
    public void WhenTooManyWaitTheLessImportantGiveWay()
    {
        // These five fill the list. After "popup" and "reward" there are still five: one FTUE, one
        // AutoPopup, one Levelup and two Reward, so a reward has displaced a popup. "tutorial"
        // then takes the place of the older FTUE entry, while "none" gets in as a sixth.
        foreach (var type in new[] { WaitlistType.FTUE, WaitlistType.AutoPopup, WaitlistType.AutoPopup, WaitlistType.Levelup, WaitlistType.Reward })
            Queue(type.ToString(), type: type);
        Queue("popup", type: WaitlistType.AutoPopup);
        Queue("reward", type: WaitlistType.Reward);
        Assert.Equal((1, 1, 2), (Count(WaitlistType.FTUE), Count(WaitlistType.AutoPopup), Count(WaitlistType.Reward)));
        Queue("tutorial", type: WaitlistType.FTUE);
        Queue("none", type: WaitlistType.None);
        Waitlist.Resume();
        driver.Run(.2);
        Assert.Equal(["AutoPopup", "Levelup", "Reward", "reward", "tutorial", "none"], shown);

        static int Count(WaitlistType type) => Waitlist.GetCountByType(type);
    }

    [Fact]
    public void OffersKeepToTheirLimits()
    {
        var launcher = DialogLaunchManager.I;
        var makesSense = false;
        foreach (var name in new[] { "a", "b", "c", "d" })
            launcher.RegisterDialogLauncher(name, () => shown.Add(name));
        launcher.RegisterDialogLaunchCheck("a", () => makesSense);
        // In the first round "a" fails its check, "unknown" has no launcher and "c" has a limit of
        // 0, which leaves "b" and "d" for the two places. In the second "a" leads, "b" has used up
        // its limit of 1, and with "a" the session has reached its three.
        var priorities = new Dictionary<string, int> { ["d"] = 1, ["a"] = 9, ["unknown"] = 8, ["b"] = 5, ["c"] = 3 };
        var limits = new Dictionary<string, int> { ["b"] = 1, ["c"] = 0 };

        Evaluate();
        Assert.Equal(["b", "d"], shown);
        makesSense = true;
        Evaluate();
        Assert.Equal(["b", "d", "a"], shown);

        void Evaluate()
        {
            foreach (var name in launcher.GetDialogsToLaunch(priorities, limits, maxRun: 2))
                launcher.TryLaunch(new DialogLaunchContext(name, limits, MaxPerSession: 3));
        }
    }

    /// <summary>Only few come up before the player leaves, so the others come first when he is back.</summary>
    [Fact]
    public void OffersOfOneRankTakeTurnsFromOneVisitToTheNext()
    {
        // The visits share one data folder, which is how the turn passes from one to the next.
        // "first" outranks the others and takes one of the two places each time, so a, b and c
        // share the other.
        using var folder = new DataFolder();
        var offers = new Dictionary<string, int> { ["a"] = 1, ["b"] = 1, ["c"] = 1, ["first"] = 2 };
        for (var visit = 0; visit < 3; visit++)
            using (var next = folder.Start())
            {
                foreach (var name in offers.Keys)
                    DialogLaunchManager.I.RegisterDialogLauncher(name, () => shown.Add(name));
                foreach (var name in DialogLaunchManager.I.GetDialogsToLaunch(offers, new Dictionary<string, int>(), maxRun: 2))
                    DialogLaunchManager.I.TryLaunch(new(name, new Dictionary<string, int>(), MaxPerSession: 2));
                next.Run(1);
            }
        Assert.Equal(["first", "a", "first", "b", "first", "c"], shown);
    }

    /// <summary>
    /// Null when no toast is active; inactive ones left in the tree are passed over.
    /// </summary>
    private GameToast? Toast => driver.Stage.Root.FindAll<GameToast>().FirstOrDefault(toast => toast.IsActive);

    /// <summary>
    /// Skips translated labels and texts of a single character, which leaves the player's name. It
    /// is null only without a toast; a toast without such a label makes First throw.
    /// </summary>
    private string? ToastText => Toast?.FindAll<Label>().First(label => label is not Locale && label.Text.Length > 1).Text;

    /// <summary>
    /// The name serves as id and as player name, so adding a name twice makes a duplicate, and the
    /// text on screen tells which toast it is.
    /// </summary>
    private static void Add(string name, ToastType type = ToastType.GameInvite, float seconds = 0, Action? accepted = null) => ToastManager.I.AddNew(
        new GameToastParams { uniqueId = name, playerName = name, type = type, autoHideTime = seconds, greenBtnName = "JOIN", greenBtnAction = _ => accepted?.Invoke() });

    [Fact]
    public void ToastsComeOneByOneWhenTheMomentSuits()
    {
        ScreenState.I.IsJoiningGame = true;
        Add("Leyla", accepted: () => shown.Add("joined"));
        // The same id again must be dropped, or this one would come up instead of Marco after the
        // click.
        Add("Leyla");
        Add("Marco", seconds: 2);
        // Three seconds are longer than Marco's two, yet he still appears later: his time starts
        // when he is shown, not when he is added.
        driver.Run(3);
        Assert.Null(Toast);
        ScreenState.I.IsJoiningGame = false;
        driver.Run(1);
        Assert.Equal("Leyla", ToastText);
        driver.Click(Toast!.FindAll<Button>().Last());
        Assert.Equal(["joined"], shown);
        driver.Run(1);
        Assert.Equal("Marco", ToastText);
        driver.Run(2);
        Assert.Null(Toast);
    }

    /// <summary>Three friends who come online one after the other would hold it back until the player has gone to play.</summary>
    [Fact]
    public void ARewardDoesNotWaitForFriendsWhoComeOnline()
    {
        Waitlist.Resume();
        ModalManager.I.OpenLoaderModal("OKAY");
        // The loader holds the reward back beyond its half second. Once it closes, the reward must
        // come while the friend's toast is still up, which is why both are checked together.
        Waitlist.QueueInLobby(WaitlistType.Reward, () => shown.Add("reward"), waitInSecs: .5f);
        Add("Leyla", ToastType.Status, seconds: 3);
        driver.Run(2);
        ModalManager.I.CloseLoaderModal();
        driver.Run(1);
        Assert.Equal((1, "Leyla"), (shown.Count, ToastText));
    }

    [Fact]
    public void AToastThatMayNotShowHereLetsOthersPass()
    {
        driver.Stage.Scenes.Show(new Scene(), "GameScene");
        // Nadia is queued first but has a type that is not shown in this scene. She must neither
        // block Finn nor get lost, as the end of the test shows.
        Add("Nadia", ToastType.Status);
        Add("Finn", seconds: 3);
        driver.Run(2);
        Assert.Equal("Finn", ToastText);

        // Closed from outside, its timer must not close the next one.
        ModalManager.I.CloseModalByName(ModalNames.GameToast);
        Add("Otto", seconds: 10);
        // Long enough for Finn's three seconds to run out, but well short of Otto's ten.
        driver.Run(3);
        Assert.Equal("Otto", ToastText);
        // The event carries an id, and one that does not belong to the toast on screen must leave
        // it open.
        EventManager.I.TriggerEvent(EventType.CloseToast, "Finn");
        driver.Run(1);
        Assert.Equal("Otto", ToastText);
        EventManager.I.TriggerEvent(EventType.CloseToast, "Otto");
        driver.Run(1);
        Assert.Null(Toast);
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.Run(1);
        Assert.Equal("Nadia", ToastText);
    }
}
