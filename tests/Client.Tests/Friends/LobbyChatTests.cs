/*
 * Checks how the lines between friends are kept on disk, counted and shown in conversations and
 * banners. Each call of SignIn is one run of the program with a stage of its own, while the folder
 * lives as long as the test; a second call therefore reads what the first has written. The test's
 * steps are passed in as a callback and work on the LobbyChats of the player just signed in. BEN
 * is the only friend, and TextsOf reads his conversation, newest line first.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class LobbyChatTests : IDisposable
{
    /// <summary>
    /// In seconds, the unit in which a line's age is given; 168 hours are a week.
    /// </summary>
    private const int Hour = 3600;

    private readonly DataFolder folder = new();

    [Fact]
    public void LinesOutliveTheProgramForAWeekAndBelongToOnePlayer()
    {
        SignIn("ANN", chats =>
        {
            // Exactly a week old, so at the limit: the line is shown during this visit and is gone
            // at the next, while the one an hour younger stays.
            chats.AddLobbychat(Line("old", 168 * Hour), self: false);
            chats.AddLobbychat(Line("new", 167 * Hour), self: false);
            chats.AddLobbychat(new LobbyChatMessage { gameCode = "BEN", message = "mine" }, self: true);
            chats.AddLobbychat(Line("from a stranger", 0, "EVE"), self: false);
            Assert.Equal(["mine", "new", "old"], TextsOf(chats));
        });
        SignIn("ANN", chats =>
        {
            Assert.Equal(["mine", "new"], TextsOf(chats));
            // The count is 3 although only two lines are left, so it cannot be derived from the
            // lines that were kept.
            Assert.Equal(3, chats.GetLobbyMessageCount("BEN"));
        });
        SignIn("BOB", chats => Assert.Empty(TextsOf(chats)));
        // BOB's visit used the same folder. ANN's lines must be unharmed by it.
        SignIn("ANN", chats => Assert.Equal(["mine", "new"], TextsOf(chats)));
    }

    /// <summary>With what was written meanwhile the server repeats what came on the last visit.</summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 2)]
    public void WhatWasReadIsNotNewAgainAfterMoreThanAWeek(bool wasRead, int unread)
    {
        SignIn("ANN", chats =>
        {
            // At 200 hours the line is past the week and its text need not survive until the next
            // visit, but the knowledge that it was read must.
            chats.AddLobbychat(Line("See you!", 200 * Hour), self: false);
            if (wasRead)
                chats.LobbyMessageRead("BEN");
        });
        SignIn("ANN", chats =>
        {
            chats.AddAndSortLobbyChats([Line("See you!", 200 * Hour), Line("Where are you?", Hour)]);
            Assert.Equal(["Where are you?", "See you!"], TextsOf(chats));
            // If "See you!" was read, only the new line counts; if not, both do. Treating the
            // repeated line as new would give 2 in either case.
            Assert.Equal(unread, chats.GetLobbyMessageCount("BEN"));
        });
    }

    /// <summary>A friend who writes without end must not keep the disk busy.</summary>
    [Fact]
    public void ALineIsAddedToTheFileWithoutWritingItAnew()
    {
        SignIn("ANN", chats =>
        {
            // The age falls as i grows, so "1" is the oldest at 999 seconds and "50" the newest at
            // 950.
            chats.AddAndSortLobbyChats([.. Enumerable.Range(1, 50).Select(static i => Line($"{i}", secondsAgo: 1000 - i))]);
            // Single also demands that the player has exactly one such file.
            var file = Directory.GetFiles(folder.Path, "lobby_chat_ANN", SearchOption.AllDirectories).Single();
            var before = File.ReadAllText(file);
            chats.AddLobbychat(Line("one more", 0), self: false);
            // The old content must be the unchanged beginning of the new one, which holds only if
            // the line was appended.
            Assert.StartsWith(before, File.ReadAllText(file));
            // Imitates a record that was cut off in the middle of writing. The line added next
            // must not be lost by running into it, and the lines before it must still be read.
            File.AppendAllText(file, "cut o");
            chats.AddLobbychat(Line("the last", 0), self: false);
        });
        SignIn("ANN", static chats => Assert.Equal(["the last", "one more", "50"], TextsOf(chats).Take(3)));
    }

    [Fact]
    public void WhatTheServerRepeatsIsKnownAndOnlyTheLastHundredAreKept() => SignIn("ANN", static chats =>
    {
        var missed = Enumerable.Range(1, 130).Select(static i => Line($"{i}", secondsAgo: 1000 - i)).ToList();
        // The same line as the last of the missed ones: 1000 - 130 = 870 seconds. It arrives alone
        // first and then again with the list, and may appear only once.
        chats.AddLobbychat(Line("130", secondsAgo: 870), self: false);
        chats.AddAndSortLobbyChats(missed);
        chats.AddAndSortLobbyChats([.. missed.TakeLast(50)]);
        // Of 1 to 130 the newest hundred remain, 31 to 130, turned round because the newest comes
        // first. Neither the early "130" nor the fifty repeated lines push others out.
        Assert.Equal(Enumerable.Range(31, 100).Reverse().Select(static i => $"{i}"), TextsOf(chats));
        Assert.Equal(100, chats.GetLobbyMessageCount("BEN"));

        chats.ClearConversation(FriendsManager.I.gameBuddies["BEN"]);
        Assert.Empty(TextsOf(chats));
        Assert.Equal(0, chats.GetTotalMessageCount());
    });

    /// <summary>Texts of the game come by their keys, and another program may say anything in their place.</summary>
    [Fact]
    public void NoLineOfAFriendFillsTheScreen() => SignIn("ANN", static chats =>
    {
        // The type's name serves as timestamp, so the two lines differ in it and are not taken for
        // one.
        foreach (var type in new[] { LobbyChatType.Typed, LobbyChatType.TextOfTheGame })
            chats.AddLobbychat(new() { gameCode = "BEN", message = "a\nb", msgType = type, timestamp = $"{type}" }, self: false);
        ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(FriendsManager.I.gameBuddies["BEN"]));
        // The line break becomes a space, in typed text as well as in a text of the game, so each
        // of the two lines stays on one row.
        Assert.Equal(2, Stage.Current.Root.Find<LobbyChatMessageModal>()!.FindAll<Label>().Count(static label => label is { IsActive: true, Text: "a b" }));
    });

    [Fact]
    public void ABannerGoesWhenItsLineIsReadInTheConversation() => SignIn("ANN", static chats =>
    {
        var line = Line("Tea?", 0);
        chats.AddLobbychat(line, self: false);
        // Banner and conversation get the same line, so opening the conversation is what reads it
        // and closes the banner.
        ModalManager.I.OpenModal(ModalNames.LobbyChatSlider, new EventLobbyChatSliderData(line));
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LobbyChatSlider));
        ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(FriendsManager.I.gameBuddies["BEN"]));
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.LobbyChatSlider));
    });

    /// <summary>In a wide window it stands beside the list in which it is cleared.</summary>
    [Fact]
    public void AConversationThatIsClearedWhileItIsOpenIsEmpty() => SignIn("ANN", static chats =>
    {
        var ben = FriendsManager.I.gameBuddies["BEN"];
        chats.AddLobbychat(Line("Tea?", 0), self: false);
        ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(ben));
        // Shows that the line was visible before, without which the check after the clearing would
        // prove nothing. The stage is not run in between, so the open modal has to follow at once.
        Assert.True(IsRead());
        chats.ClearConversation(ben);
        Assert.False(IsRead());

        static bool IsRead() => Stage.Current.Root.Find<LobbyChatMessageModal>()!.FindAll<Label>().Any(static label => label is { IsActive: true, Text: "Tea?" });
    });

    public void Dispose() => folder.Dispose();

    private static string[] TextsOf(LobbyChats chats) => [.. chats.GetChatMessages("BEN").Select(static line => line.message!)];

    /// <summary>
    /// The text doubles as timestamp, so the same text used twice stands for one line that the
    /// server repeats. Lines meant to be different need different texts.
    /// </summary>
    private static LobbyChatMessage Line(string text, int secondsAgo, string writer = "BEN") => new() { gameCode = writer, message = text, timestamp = text, timeDifference = secondsAgo };

    /// <summary>
    /// The order matters: the stage comes first, then the folder, then the player, and
    /// LobbyChats.Current is read only when all are set. Problems gathered by the driver are
    /// checked last, so a visit also fails on an error that its own checks did not notice.
    /// </summary>
    private void SignIn(string gameCode, Action<LobbyChats> use)
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = new Launch { DataFolder = folder.Path };
        UserManager.I.userData = new UserData(new UserPayload { userId = gameCode, gameCode = gameCode });
        FriendsManager.I.OnFriends(new FriendsAndBuddiesGet { gameBuddiesInfo = [new() { gameCode = "BEN", name = "Ben" }] });
        use(LobbyChats.Current!);
        Assert.Empty(driver.Problems);
    }
}
