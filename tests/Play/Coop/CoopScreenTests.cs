/*
 * Lets two clients on one server go through the whole event for two, from the invitation to the
 * lamp and the end of the event. Both run side by side, and what is theirs, such as Stage.Current
 * and the managers, is read inside Ask or WaitFor of the player concerned. Ann invites first and
 * Ben agrees, which creates the tower. Prepare then brings it close to completion, and both spin
 * until each client sees it finished. At the end the screens and purses are compared with each
 * other and with the server's books.
 */
using Ruzizezare.Client.Coop;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Coop;

public class CoopScreenTests
{
    /// <summary>
    /// The count that the fullest tower on the screen must reach once it is complete.
    /// </summary>
    private const int AllCheckers = 15;

    /// <summary>Both turn their wheels at the same time, so that the points of one arrive at any moment of the other's spin.</summary>
    [Fact]
    public async Task TwoPlayersInviteEachOtherAndBuildUntilBothSeeTheLamp()
    {
        // The event opens at level 1 here, so fresh accounts need no experience for it.
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 2,
            HasBots = false,
            IsDevelopment = true,
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.CO_OP_EVENT] = 1 } }],
        });
        using var ann = new TablePlayer(server, seed: 1);
        using var ben = new TablePlayer(server, seed: 2);
        TablePlayer[] both = [ann, ben];
        // The lambda runs for both sides, each time with the other one's account, so that the
        // friendship is mutual.
        server.Accounts.Change(books => books.ChangeBoth(books.FindByDevice(ann.Device)!.Id, books.FindByDevice(ben.Device)!.Id, static (relations, other) => relations.Buddies.Add(other)));
        foreach (var player in both)
            player.Ask(static () =>
            {
                FeaturesHelper.RegisterAllStaticFeatures();
                FriendsManager.I.FetchGameBuddiesAndFriendsInfo(getFbFriends: false, getGameBuddies: true);
                return Stage.Current.Scenes.Load("HomeScene");
            });
        // The order of the array matters: Ann's invitation must exist before Ben can find an Agree
        // button.
        foreach (var player in both)
        {
            player.WaitFor(static () => CoOpEventManager.Friends.Any() && CoOpEventManager.Own is { IsEventActive: true }, "to see the event and a friend");
            player.Ask(static () =>
            {
                ModalManager.I.OpenModal(ModalNames.CoOpEventPageModal);
                return true;
            });
            Press(player, "Find", static () => ModalManager.I.IsModalOpenByName(ModalNames.CoOpEventInviteFriendsModal));
            if (player == ann)
                Press(player, "AskToBuild", static () => CoOpEventManager.Own!.Data.CoOpEventInviteeInfo is { Count: > 0 });
            else
                Press(player, "Agree", static () => CoOpEventManager.Own!.Objectives.Any());
        }
        // Ben has the tower since he agreed, but Ann has to hear of it from the server first.
        foreach (var player in both)
            player.WaitFor(static () => CoOpEventManager.Own!.Objectives.Any(), "for the tower");

        // Only now, because Prepare writes to the first tower of each record and would fail
        // without one.
        Prepare(server, both);
        foreach (var player in both)
        {
            // The ammo is already in the books, but the client must have received it before
            // anything can be spent.
            player.WaitFor(static () => CoOpEventManager.Own!.Data.Ammo >= 100, "for ammo");
            Press(player, "Tower 1", static () => Stage.Current.Root.Find<SharedBar>()!.IsActive);
        }
        // Ann's wait does the work for both: whenever its condition is checked, each player is
        // given one try at spinning or claiming. A try that finds no suitable button does no harm,
        // as the next check repeats it.
        ann.WaitFor(() =>
        {
            foreach (var player in both)
                player.TryClick<Button>(static button => button is { InvitesClick: true } and ({ Name: "Spin" } or { Text: "CLAIM" }));
            // Asked of each client separately, since one may see the last points later than the
            // other.
            return Array.TrueForAll(both, static player => player.Ask(static () => IsFinished));
        }, "for the tower to be built");

        foreach (var player in both)
        {
            player.WaitFor(static () => Stage.Current.Root.FindAll<Button>().Any(static button => button is { Name: "Others", IsActive: true }), "for the lamp");
            // The lamp can show while a reward is still open, and the purses below would then
            // differ.
            player.WaitFor(static () => !CoOpEventManager.IsObjectiveHavingPendingReward(CoOpEventManager.Own!.Objectives.First()), "for the rewards");
            Assert.True(player.Ask(static () => Stage.Current.Root.Find<SharedBar>()!.Points == CoOpEventManager.Stages.PointsToComplete
                && Stage.Current.Root.FindAll<CoopTower>().Max(static tower => tower.Count) == AllCheckers));
            // Nothing is changed here. The call only reads the account from the books.
            var purse = server.Accounts.Change(books => books.FindByDevice(player.Device)!);
            Assert.Equal((purse.Gold, purse.Gems), (player.Purse.Gold, player.Purse.Gems));
        }
        ann.Ask(static () =>
        {
            PayloadSender.Send(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage { Payload = new() { coOpCustomUpdateData = new() { EndEvent = true } } });
            return true;
        });
        // The page has to close by itself once the client learns that the event is over.
        ann.WaitFor(static () => !ModalManager.I.IsModalOpenByName(ModalNames.CoOpEventPageModal), "for the end of the event");
        Assert.Empty(ann.Problems.Concat(ben.Problems));
    }

    /// <summary>
    /// Speaks of the client in whose Ask it is read, and throws as long as that client has no
    /// tower.
    /// </summary>
    private static bool IsFinished => CoOpEventManager.IsObjectiveComplete(CoOpEventManager.Own!.Objectives.First());

    /// <summary>Until it has worked: what still slides in may be missed.</summary>
    private static void Press(TablePlayer player, string name, Func<bool> isDone) =>
        player.ClickUntil<Pressable>(button => button.Name == name && button.InvitesClick, isDone, $"for what comes after {name}");

    /// <summary>They have built for a while, and have enough to finish it.</summary>
    private static void Prepare(GameServer server, TablePlayer[] players)
    {
        server.Accounts.Change(books =>
        {
            // Both records describe the same tower from opposite sides, so one player's own points
            // are the other's partner points. Equal shares of 290 keep them in agreement, at 580
            // together.
            foreach (var player in players)
                server.Get<CoopEvent>().Change(books.FindByDevice(player.Device)!.Id, books, static record => (record.Ammo, record.Towers[0].Own, record.Towers[0].Partners) = (100, 290, 290));
        });
        foreach (var player in players)
            player.Ask(static () =>
            {
                // The books were changed directly, so the client asks for its data anew. The wait
                // for ammo after Prepare relies on this.
                CoOpEventManager.AskForData();
                return true;
            });
    }
}
