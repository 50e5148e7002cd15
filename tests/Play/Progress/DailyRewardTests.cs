/*
 * Checks that daily rewards and quests come out the same at the client and the server when answers
 * are late, the line breaks or the day changes. Most tests put a Cable between the two and hold up
 * one direction or cut it, then compare what the client shows with what a new sign-in or the
 * server's books say. ServerView changes the books without the client's knowledge, so the client
 * has to learn of it by itself or by signing in again. Steps with an OnlinePlayer run on one
 * thread of their own, from its creation to its disposal.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Progress;
using Ruzizezare.Worlds;
using DailyLogin = Ruzizezare.Client.Progress.DailyLogin;

namespace Ruzizezare.Play.Progress;

public class DailyRewardTests
{
    /// <summary>The click or its confirmation is lost with the line, and the next day has begun when the line is back. Or it only comes late.</summary>
    [Theory]
    [InlineData(25, true)]
    [InlineData(25, false)]
    [InlineData(12, true)]
    public async Task WhatIsTakenShortlyBeforeMidnightBelongsToThatDay(int seconds, bool isHeard)
    {
        // About 40 seconds of the day are left. After 35 of them the claim is made, some five
        // seconds before midnight, and a delay of 12 or 25 seconds reaches into the next day.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Clock = new Later { Hours = new(11, 59, 20) } });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            player.LiveFor(35);
            var end = cable.World.Clock.Now + TimeSpan.FromSeconds(seconds);
            // Deaf, the client misses the answer though the server has booked the claim. Mute, its
            // click does not get through in time.
            if (isHeard)
                cable.Route.DeafUntil = end;
            else
                cable.Route.MuteUntil = end;
            player.User.Part<DailyLogin>().Claim(static _ => { });
            // Long enough for the longest delay, 25 seconds, to pass and for the client to recover
            // from it.
            player.LiveFor(50);
            player.CatchUp();
            // What the client believes by itself has to be noted before the new sign-in replaces
            // it with the server's record.
            var known = Know(player);
            player.SignInAgain();
            // The purse is the one after the new sign-in. The next reward waits already, and a
            // streak of 2 shows that the claim counted for the day before.
            Assert.Equal((player.Purse, true, 2), known);
            Assert.Equal(known, Know(player));
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>His membership ends while the answer is on its way.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatWasBookedForAMemberShowsSo(bool hasWatchedAdvert)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            // The membership lasts 20 seconds and the answer is held up for 40, so it has run out
            // when the answer comes.
            PayloadSender.Send(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage { Payload = new() { gold = -1, gems = -1, level = 20, xp = 0, vipData = new() { VipExpireTime = 20 } } });
            // Brings the changed record to the client, which must see itself as a member before it
            // claims.
            player.SignInAgain();
            Assert.True(VipManager.I!.IsVipActive);
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(40);
            // The reward can be taken with the bonus for an advert or without it, by two different
            // requests.
            if (hasWatchedAdvert)
                AdRequests.ClaimDailyBonus(Today.Data.day);
            else
                player.User.Part<DailyLogin>().Claim(static _ => { });
            player.LiveFor(50);
            player.CatchUp();
            Assert.False(VipManager.I!.IsVipActive);
            var known = Know(player);
            player.SignInAgain();
            // The client's purse from before the sign-in must equal the server's. A member's
            // reward counted at the ordinary rate would differ here. It is still the first day:
            // nothing waits, and the streak is 1.
            Assert.Equal((player.Purse, false, 1), known);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The third day brings a gift as well. The player has closed the box when the answer comes, and perhaps the calendar.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, true)]
    public async Task WhatIsTakenIsHandedOutWhereverThePlayerHasGone(bool hasWatchedAdvert, bool hasLeftCalendar)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        // Takes the rewards of days 1 and 2. Each time ExpireDailyLogin brings on the next day
        // without moving the clock, so the loop ends on day 3.
        for (var day = 1; day < 3; day++)
        {
            player.WaitFor(static () => Today.Waits, "for the day");
            player.Do(static () => Today.Claim(static _ => { }));
            // The claim must be settled before the day is made to expire, or the next round could
            // find the old reward still waiting.
            player.WaitFor(static () => !Today.Waits, "for its reward");
            player.Do(static () => PayloadSender.Send(UserPayloadURI.ExpireDailyLogin));
        }
        player.WaitFor(static () => Today.Waits, "for the day of the gift");
        player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.Live(1);
        player.Do(static () => ModalManager.I.OpenModal(ModalNames.DailyLoginBonusModal));
        player.Click<Button>(static button => button is { Name: "Open", InvitesClick: true }, "to open the box");
        player.Live(1);
        if (hasWatchedAdvert)
        {
            player.Click<Button>(static button => button is { Name: "Double", InvitesClick: true }, "to double it");
            player.WaitFor(static () => AdsManager.I.AdsOpen > 0, "for the advert");
            // One second more than the advert lasts, so that it can be closed.
            player.Live(HouseAds.Seconds + 1);
        }
        // Three seconds in which the answer cannot arrive, so the windows below are closed before
        // it does.
        cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(3);
        // With an advert the reward is taken by closing it, without one by the button in the box.
        player.Click<Button>(button => button.Name == (hasWatchedAdvert ? "CloseAd" : "Collect") && button.InvitesClick, "to take it");
        player.Do(() => ModalManager.I.CloseModalByName(nameof(DailyCollectModal)));
        if (hasLeftCalendar)
            player.Do(static () => ModalManager.I.CloseModalByName(ModalNames.DailyLoginBonusModal));
        player.WaitFor(static () => ModalManager.I.IsModalOpenByName(nameof(GiftUnlockScreen)), "for the gift");
        // The calendar has taken in the answer too and puts the player off until the next day.
        Assert.Equal("COME_BACK_TOMORROW", player.See<DailyLoginRewardModal, string>(static calendar => calendar.Find<Button>("Open")!.Text));
        player.WaitFor(static () => !ModalManager.I.IsModalOpenByName(ModalNames.DailyLoginBonusModal), "to be back in the lobby");
        // Looks once a second, so that a message of failure that comes late or goes away again is
        // noticed as well.
        for (var second = 0; second < 10; second++)
        {
            player.Live(1);
            Assert.False(player.Reads("Something went wrong"));
        }
    }

    /// <summary>None of yesterday's is left whose time could run out.</summary>
    [Fact]
    public async Task WhoeverHasDoneAllHisQuestsHearsOfTheNextOnesAtMidnight()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Clock = new Later { Hours = new(11, 59, 20) } });
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1);
            player.SignIn();
            // Empties the list in the books. The client hears of it by the sign-in that follows.
            view.Change(player.Device, static (books, account) => books.Change<QuestRecord>(account, static record => record.Quests.Clear()));
            player.SignInAgain();
            // Without this the test would prove little: quests left over from the first sign-in
            // would satisfy the last check as well.
            Assert.Empty(DailyQuestManager.I.GetQuestData());
            // The 60 seconds go past midnight, which is at most 40 away. No quest is left at the
            // client to prompt a question by running out.
            player.LiveFor(60);
            Assert.NotEmpty(DailyQuestManager.I.GetQuestData());
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>His line has broken in the middle of a turn, and the server has ended it for him.</summary>
    [Fact]
    public async Task WhatHasCountedForAQuestMeanwhileShowsWhenTheLineIsBack()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var (cable, view) = (new Cable(server), new ServerView(server));
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            SignInWithQuest(player, view);
            // The line stays broken until this is taken back. A cut alone would let the client
            // return before the deed is counted.
            cable.IsBroken = true;
            cable.Cut();
            // The client has to have noticed the break, or the later wait for a connection could
            // be over at once.
            player.LiveUntil(static () => !Network.IsConnected);
            // Stands for the turn that the server has ended: three hits are counted in the books,
            // and the client is told nothing of them by this test.
            view.Change(player.Device, (books, account) => server.Get<Server.Progress.DailyQuests>().Count(QuestType.KillToken, 3, account, books));
            cable.IsBroken = false;
            player.LiveUntil(static () => Network.IsConnected);
            player.CatchUp();
            Assert.Equal(3, DailyQuestManager.I.GetQuestData().Single().currentProgress);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>His line is slow, and the list of before is still on its way.</summary>
    [Fact]
    public async Task WhatThePlayerHasJustDoneForAQuestStaysDone()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var (cable, view) = (new Cable(server), new ServerView(server));
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            SignInWithQuest(player, view);
            // Holds back the answer to the question on the next line for two seconds.
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(2);
            UserManager.I.userData!.Part<Client.Progress.DailyQuests>().OnReconnected();
            // After this second the server has answered with the old list, progress 0, which is
            // still held up. Counting the deed earlier would put it into that list and leave
            // nothing to test.
            player.LiveFor(1);
            view.Change(player.Device, (books, account) => server.Get<Server.Progress.DailyQuests>().Count(QuestType.KillToken, 3, account, books));
            // The client counts the same three hits for itself, as it does in a game.
            UserManager.I.userData!.TellDeed(QuestType.KillToken, 3);
            // The old list arrives in this time. It must not set the progress back from 3 to 0.
            player.LiveFor(5);
            Assert.Equal(3, DailyQuestManager.I.GetQuestData().Single().currentProgress);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// Gives the player a single active quest, so that Single() holds in the tests. Its goal of 8
    /// is above the 3 they count, so it is not completed on the way. The second sign-in brings it
    /// to the client.
    /// </summary>
    private static void SignInWithQuest(OnlinePlayer player, ServerView view)
    {
        player.SignIn();
        view.Change(player.Device, static (books, account) => books.Change<QuestRecord>(account, static record =>
            record.Quests = [new() { questID = "hit_8", questType = QuestType.KillToken, questState = QuestState.Active, maxProgress = 8 }]));
        player.SignInAgain();
    }

    private static DailyLogin Today => UserManager.I.userData!.Part<DailyLogin>();

    /// <summary>
    /// The var pattern matches whatever it is given and serves to name the part, so the default
    /// branch is not reached.
    /// </summary>
    private static (Purse Purse, bool Waits, int Streak) Know(OnlinePlayer player) =>
        player.User.Part<DailyLogin>() is var login ? (player.Purse, login.Waits, login.Data.loginStreak) : default;
}
