/*
 * Checks how friends are ranked, drawn, clicked and proposed, without a server. Each test builds a
 * StageDriver first, then puts its data into the managers or hangs a sample from the catalog, and
 * lets frames pass before it looks. The driver comes first because the managers' state that a test
 * sets up belongs to the running stage.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class BuddyTests
{
    [Fact]
    public void FriendsWithTheSameScoreShareARank()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Sorted these are 9 9 8 7 7 6 5 4. Equal scores take one rank, so five ranks hold seven
        // friends and only the 4 falls out.
        int[] scores = [4, 9, 7, 8, 9, 7, 5, 6];
        var record = new UserPayload { synergy = scores.Select((score, place) => (score, place)).ToDictionary(pair => $"friend {pair.place}", pair => pair.score) };
        Assert.Equal([9, 9, 8, 7, 7, 6, 5], new UserData(record).Part<Buddies>().GetTopRankSynergyList().Values);
    }

    [Fact]
    public void MembersAreToldOnceThatTheyHaveRoomForMoreBuddies()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        UserManager.I.userData = new UserData(new UserPayload { buddyLimit = 100 });
        var page = driver.Add(new FriendsPage());
        // Joins the texts that begin with VIP, so an empty result means that the hint is not
        // there. It has to be gone when the same page is set up a second time.
        string Read() => string.Join(' ', driver.Stage.Root.FindAll<Label>().Select(static label => label.Text).Where(static text => text.StartsWith("VIP", StringComparison.Ordinal)));

        page.Initialize();
        driver.Frame();
        Assert.Equal("VIP · Room for 100 buddies", Read());
        driver.Run(5);
        page.Initialize();
        driver.Frame();
        Assert.Equal("", Read());
    }

    /// <summary>The steps below them do, too.</summary>
    [Theory]
    [InlineData("en", 1)]
    [InlineData("ar", -1)]
    public void GlassesFillInTheOrderOfReading(string language, int direction)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        LocaleManager.I.UpdateCurrLang(language);
        driver.Add(driver.Stage.Catalog.Find<Sample>("friends/tea")!());
        driver.Run(2);
        // 1 means that picture 0 lies to the right of picture 4, and -1 to the left. In both
        // languages picture 0 thus comes later in the direction of reading.
        Assert.Equal(direction, MathF.Sign(Find("vip/tea/0").WorldPosition.X - Find("vip/tea/4").WorldPosition.X));

        Sprite Find(string glass) => driver.Stage.Root.FindAll<Sprite>().First(sprite => sprite.PictureName == glass);
    }

    /// <summary>With many friends there is always one who comes, goes, or begins a game.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AFriendCanBeClickedWhileAnotherOneComes(bool isButtonDown)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        driver.Add(driver.Stage.Catalog.Find<Sample>("friends/buddies")!());
        driver.Run(1);
        var clicked = new List<string?>();
        driver.Stage.Input.Clicked += node => clicked.Add(node.Name);
        // The place is taken before the update and used after it, as a hand would stay where it is
        // while the list changes beneath.
        var place = StageDriver.MiddleOf(driver.Stage.Root.FindAll<IconButton>().First(static button => button is { IsActive: true, Name: "Chat" }));
        driver.Stage.Input.PointerMoved(place);
        if (isButtonDown)
            driver.Stage.Input.PointerDown(place);
        // The update comes while the pointer rests on the button or already holds it down. Either
        // way the press and release that follow must count as one click on the chat button.
        EventManager.I.TriggerEvent(EventType.StatusCountUpdate);
        driver.Run(.1);
        driver.Stage.Input.PointerDown(place);
        driver.Stage.Input.PointerUp(place);
        Assert.Equal(["Chat"], clicked);
    }

    /// <summary>Whoever needs friends is shown whom he has played with, and asks each once.</summary>
    [Fact]
    public void LastOpponentsAreProposedUntilAllWereAsked()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var user = UserManager.I.userData = new UserData(new UserPayload { buddyLimit = 50 });
        FriendsManager.I.AddGameBuddy(new() { gameCode = "buddy" });
        // A buddy, a repeated opponent and an empty game code are mixed in. None of them may take
        // one of the two places, so "first" and "second" are proposed.
        foreach (var gameCode in new[] { "first", "buddy", "second", "first", "", "third" })
            FriendsManager.I.recentGames.Add(new() { gameCode = gameCode, name = gameCode });
        var list = driver.Add(new RecentlyPlayed { NumberOfItems = 2, Nobody = new Node() });
        driver.Frame(0);
        Assert.Equal(("first second", 2, false), Look());

        Ask("first");
        // Whoever was asked stays in the list but loses his button. Once both have been asked, the
        // list empties and Nobody appears; "third" does not move up.
        Assert.Equal(("first second", 1, false), Look());
        Ask("second");
        Assert.Equal(("", 0, true), Look());

        (string Names, int Buttons, bool IsNobodyLeft) Look() =>
            (string.Join(' ', list.FindAll<Label>().Select(static label => label.Text).Where(static text => text is "first" or "second" or "third")), list.FindAll<Button>().Count(), list.Nobody!.Active);

        // The request is recorded before the event goes out, so that a listener already finds it
        // in the record.
        void Ask(string gameCode)
        {
            user.Part<Buddies>().buddyRequestIds.Add(gameCode);
            EventManager.I.TriggerEvent(EventType.DisableBuddyButton, gameCode);
            driver.Frame(0);
        }
    }
}
