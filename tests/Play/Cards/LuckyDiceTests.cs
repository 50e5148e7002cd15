/*
 * Plays the lucky dice with a whole client against a server in the same process: rolling over a
 * line that breaks, sending to friends, and the page itself. Each test writes the dice or friends
 * into the server's books between two sign-ins, so that the client loads them. Requests report
 * their end through IsRolling and IsSending, and the tests live until these are false before they
 * compare.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Server;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Cards;

public class LuckyDiceTests
{
    /// <summary>Series after series over a line that breaks, with dice from the baker: client and server hold the same after each roll.</summary>
    [Fact]
    public async Task EveryRollIsPaidOnceAndTheBakerSendsOneBack()
    {
        const int Rolls = 40;
        await using var server = await World.StartAsync(new ServerSettings { Haste = 100 });
        var cable = new Cable(server);
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 5);
            player.SignIn();
            view.Change(player.Device, static (books, account) =>
            {
                books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
                // One entry for each roll, told apart by the number after the colon.
                books.Change<LuckyDiceRecord>(account, static dice => dice.Held = [.. Enumerable.Range(1, Rolls).Select(static number => $"AN1_B2:{number}")]);
            });
            player.SignInAgain();
            var before = player.Purse;
            // After roll i there must be Rolls - i - 1 dice left: 39 after the first, none after
            // the last. A roll booked twice when the line comes back would show in this count.
            for (var i = 0; i < Rolls; i++)
            {
                player.LiveUntil(static () => Network.IsConnected);
                LuckyDiceRequests.Roll(ModalManager.I, static _ => { }, static () => { });
                // At i = 0, 9, 18, 27 and 36, right after the roll has been sent and before its
                // answer is awaited.
                if (i % 9 == 0)
                    player.LoseLine(cable);
                player.LiveUntil(static () => !LuckyDiceRequests.IsRolling);
                Assert.Equal(view.GetPurse(player.Device), player.Purse);
                Assert.Equal(Rolls - i - 1, RezezErerManager.Own!.GetRezezErersCount());
            }
            // Equal purses alone would also be found if no roll had paid anything.
            Assert.True(player.Purse.Gold > before.Gold);

            // A stranger receives none, and so need not wait for the next one.
            LuckyDiceRequests.Send(["STRANGER", RezezErerManager.RezezErerBotGameCode], ModalManager.I, static _ => { }, static () => { });
            player.LiveUntil(static () => !LuckyDiceRequests.IsSending);
            // A time left above zero means that the sending was accepted and the next one has to
            // wait.
            Assert.Equal((true, false), (RezezErerManager.GetNextRezezErerTimeLeft(RezezErerManager.RezezErerBotGameCode) > 0, RezezErerManager.GetNextRezezErerTimeLeft("STRANGER") > 0));
            // The rolls have used up all dice, so the one that he holds now has come since.
            player.LiveUntil(static () => RezezErerManager.Own!.GetRezezErersCount() == 1);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>Friends who no longer play have no room for more, and they are the oldest ones.</summary>
    [Fact]
    public async Task WhatIsSentToAllReachesWhoeverHasRoom()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            var friends = new List<long>();
            // Each friend is disposed at the end of his round, so none of them is there when the
            // dice are sent. The accounts remain in the books.
            for (var seed = 1; seed <= 4; seed++)
            {
                using var friend = new OnlinePlayer(new Cable(server), seed);
                friend.SignIn();
                view.Change(friend.Device, (_, account) => friends.Add(account));
                // Emptying what the fourth holds makes room for a die. The other three keep what a
                // new account starts with.
                if (seed == 4)
                    view.Change(friend.Device, static (books, account) => books.Change<LuckyDiceRecord>(account, static dice => dice.Held = []));
            }
            using var player = new OnlinePlayer(new Cable(server), seed: 5);
            player.SignIn();
            // Friendship is written on both sides, one pair after the other, within a single
            // change of the books.
            view.Change(player.Device, (books, account) => friends.ForEach(friend => books.ChangeBoth(account, friend, static (relations, buddy) => relations.Buddies.Add(buddy))));
            player.SignInAgain();
            FriendsManager.I.FetchGameBuddiesAndFriendsInfo(getFbFriends: false, getGameBuddies: true);
            // The popup is opened after all four have arrived, or it would send to fewer.
            player.LiveUntil(static () => RezezErerManager.Friends.Length == 4);
            ModalManager.I.OpenModal(nameof(SendDicePopup));
            player.LiveFor(1);
            player.Click(player.Find<SendDicePopup>()!.Find<Button>("SendToAll")!);
            player.LiveUntil(static () => !LuckyDiceRequests.IsSending);
            // The friends in their order, then the baker. Only the fourth and the baker took a
            // die, so just these two have a time to wait. Whoever had no room can be sent one
            // again at once.
            Assert.Equal([false, false, false, true, true], RezezErerManager.Friends.Append(RezezErerManager.RezezErerBotGameCode).Select(static friend => RezezErerManager.GetNextRezezErerTimeLeft(friend) > 0));
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>On the page itself: it shows a new player whom he can send dice to, then he rolls, each series is celebrated, and at the end it can be left.</summary>
    [Fact]
    public async Task ThePageRollsUntilNothingIsLeft()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            // The server turns into a Cable by itself here, as this test leaves the line whole.
            using var player = new OnlinePlayer(server, seed: 6);
            player.SignIn();
            view.Change(player.Device, static (books, account) => books.Change<LuckyDiceRecord>(account, static dice => dice.Held = [.. Enumerable.Range(1, 7).Select(static number => $"AN1_B2:{number}")]));
            player.SignInAgain();
            var celebrated = 0;
            ModalManager.I.OpenModal(ModalNames.RezezErerModal);
            // The popup comes up without a click. It is closed first, as its next appearance is
            // the sign that the dice are used up.
            player.LiveUntil(static () => ModalManager.I.IsModalOpenByName(nameof(SendDicePopup)));
            player.Find<SendDicePopup>()!.CloseModal();
            // The condition does the playing: at each look it closes a celebration, or presses the
            // roll button if that invites a click and dice are left. It ends when the popup for
            // sending opens again.
            player.LiveUntil(() =>
            {
                // The celebration is closed when it is on top, not while another dialog lies over
                // it.
                if (player.Find<RewardsClaimModal>() is { IsActive: true } reward && ModalManager.I.IsTopModal(reward))
                {
                    reward.CloseModal();
                    celebrated++;
                }
                else if (player.Find<RezezErerModal>()!.FindAll<Button>().First(static button => button.Name == "Roll") is { InvitesClick: true } roll && RezezErerManager.Own!.GetRezezErersCount() > 0)
                    roll.Press();
                return ModalManager.I.IsModalOpenByName(nameof(SendDicePopup));
            });
            // Seven dice make two full series of three, each celebrated once, and one die over.
            // That one is the single face above zero in the next check.
            Assert.Equal((2, 0), (celebrated, RezezErerManager.Own!.GetRezezErersCount()));
            Assert.Equal(1, RezezErerManager.Own.rezezErersValues.Count(static face => face > 0));
            // The popup lies over the page, so it is closed first. Then the page must really go,
            // or the wait below does not end.
            player.Find<SendDicePopup>()!.CloseModal();
            player.Find<RezezErerModal>()!.CloseModal();
            player.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.RezezErerModal));
            Assert.Equal(view.GetPurse(player.Device), player.Purse);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }
}
