/*
 * Sends shared links through a client on a test stage, from the writing of their payload to the
 * room or the notice they end in. The constructor signs in player 7 and shows the home scene;
 * tests then bring links in by FollowLink or OnDynamicLinkReceived. The outcome is read back from
 * shared state: RoomWished from GameManager, the referrer from UserManager and GamePrefs, Notice
 * from the stage. That state lasts from one step of a test to the next, so refusals are checked
 * before the link that succeeds.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Platform;

/// <summary>Links come from anybody.</summary>
public sealed class LinkTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public LinkTests()
    {
        PluginManager.I.Initialize();
        // Number and purse matter below: a link from sender 7 is the player's own, and 100 coins
        // do not cover a stake of 500.
        UserManager.I.userData = new UserData(new UserPayload { userId = "7", coins = 100, ageInSeconds = 60 });
        ConfigManager.I.UpdateConfig(new PrivateBetConfig { betOptions = [new() { betAmount = 0 }, new() { betAmount = 500 }] });
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.Frame();
    }

    public void Dispose() => driver.Dispose();

    private static string? RoomWished => GameManager.I.gameConfiguration?.roomId;

    /// <summary>
    /// Null while no FloatMessageModal is on the stage, which is how a test sees that a notice has
    /// gone or did not come.
    /// </summary>
    private string? Notice => driver.Stage.Root.Find<FloatMessageModal>()?.Find<Label>()?.Text;

    [Theory]
    [InlineData("""Tom & "Jerry" = 100 % \ #1 + ?PY=""")]
    [InlineData("محمد العربي 🎲")]
    public async Task ALinkKeepsAnyName(string name)
    {
        foreach (var kind in new[] { BranchType.GameInvite, BranchType.Referral })
        {
            var link = await DeepLinkManager.I.GetShortLinkByBranchType(kind, ShareLink.WritePayload(new() { name = name, roomId = "1234567" }));
            // The link stands in the middle of a chat message, so FindPayload must cope with an
            // ampersand and a question mark ahead of it and a line break behind it.
            var read = ShareLink.ReadPayload(ShareLink.FindPayload($"Come & play? {link} \nSee you!"))!;
            Assert.Equal((name, "1234567"), (read.name, read.roomId));
        }
    }

    /// <summary>
    /// In the first case the quotes carry backslashes and another parameter follows, and 7 is still
    /// read. The others are cut off, the bare word null, no JSON, or lack the parameter; they must
    /// give null and not throw.
    /// </summary>
    [Theory]
    [InlineData("https://links.example/?a=b&PY={\\\"RI\\\":\\\"7\\\"}&c=d", "7")]
    [InlineData("ruzizezare://invite?PY=%7B%22RI", null)]
    [InlineData("ruzizezare://invite?PY=null", null)]
    [InlineData("ruzizezare://invite?PY=\\x", null)]
    [InlineData("ruzizezare://purchase?payment_id=7", null)]
    public void LinksOfOthersAreReadWithCare(string link, string? room) => Assert.Equal(room, ShareLink.ReadPayload(ShareLink.FindPayload(link))?.roomId);

    [Fact]
    public void OnlyALiveInvitationOfSomebodyElseLeadsIntoARoom()
    {
        // An expiry equal to the present second is already too late.
        Open(Invitation() with { Expiry = ClockTime.UnixTimeNow });
        Assert.Equal("This link is too old", Notice);
        Open(Invitation() with { Sender = "7" });
        Assert.Equal("That did not work", Notice);
        Open(Invitation() with { Sender = "" });
        Assert.Null(RoomWished);

        Open(Invitation());
        Assert.Equal("1234567", RoomWished);
    }

    [Fact]
    public void AStakeIsSeenBeforeItIsPaidAndTooLittleGoldDoesNotUseTheLinkUp()
    {
        Open(Invitation() with { Stake = 500 });
        Answer("JOIN");
        Assert.Equal("You do not have enough gold", Notice);
        Assert.Null(RoomWished);

        // The purse was short of 500; with 600 more the same invitation can be paid. Opening it
        // again shows that the refusal has not spent it, and the room stays unset until JOIN is
        // clicked.
        UserManager.I.userData!.Take(new() { gold = 600 });
        Open(Invitation() with { Stake = 500 });
        Assert.Null(RoomWished);
        Answer("JOIN");
        Assert.Equal("1234567", RoomWished);

        void Answer(string button)
        {
            driver.Run(2);
            var toast = driver.Stage.Root.Find<GameToast>()!;
            Assert.Contains(toast.FindAll<Label>(), static label => label is { IsActive: true, Text: "500" });
            driver.Click(toast.FindAll<Button>().Single(found => found.Text == button));
        }
    }

    [Fact]
    public void AFriendIsRememberedUntilTheNextSignInUnlessHisNameCouldKeepThePlayerOut()
    {
        // 5000 digits, a line break and the player's own number are turned away one after the
        // other, so neither memory nor the saved preference may hold anything afterwards.
        Refer(new string('9', 5000));
        Refer("1\n2");
        Refer("7"); // himself
        Assert.Equal((null, ""), (UserManager.I.reffererId, GamePrefs.GetString(Prefs.BranchReferrer)));
        Refer("12");
        Assert.Equal(("12", "12"), (UserManager.I.reffererId, GamePrefs.GetString(Prefs.BranchReferrer)));

        static void Refer(string friend) => DeepLinkManager.I.OnDynamicLinkReceived("PY", ShareLink.WritePayload(new() { userID = friend, type = BranchType.Referral }));
    }

    [Fact]
    public void OnTheProgramsOwnServerALinkTellsWhatBothNeed()
    {
        Launch.Current = Launch.Current with { HasServerToItself = true };
        foreach (var sender in new[] { "12", "7" }) // both can be number 7, each on a server of his own
        {
            Open(Invitation() with { Sender = sender });
            Assert.StartsWith("You both need the same server", Notice);
            // Lets the notice run out, so that the next sender's cannot be mistaken for it.
            driver.Run(8);
            Assert.Null(Notice);
        }
        var user = UserManager.I.userData;
        UserManager.I.userData = null;
        DeepLinkManager.I.OnDynamicLinkReceived("PY", ShareLink.WritePayload(new() { userID = "12", type = BranchType.Referral }));
        Assert.Null(Notice); // whoever is still to sign in reads it in the lobby
        UserManager.I.userData = user;
        WaitlistManager.I.Resume();
        driver.Run(1);
        Assert.StartsWith("You both need the same server", Notice);
        Assert.Equal((null, null), (RoomWished, UserManager.I.reffererId));
    }

    /// <summary>
    /// Valid as it stands: from player 12, a minute to run, no stake. Tests change one value at a
    /// time by a with expression.
    /// </summary>
    private static Invite Invitation() => new("12", ClockTime.UnixTimeNow + 60, 0);

    private void Open(Invite invite)
    {
        // Takes the whole way of a real link, as text behind a prefix. The frame afterwards lets
        // the client act on it before the test looks.
        driver.Stage.Machine.FollowLink(ShareLink.Write("ruzizezare://invite?PY=", ShareLink.WritePayload(new()
        {
            type = BranchType.GameInvite,
            userID = invite.Sender,
            expiry = invite.Expiry,
            roomCost = invite.Stake,
            name = "Ben",
            roomId = "1234567",
            gameMode = GameMode.Private,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
        })));
        driver.Frame();
    }

    private sealed record Invite(string Sender, long Expiry, long Stake);
}
