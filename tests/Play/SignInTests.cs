/*
 * Checks that a player who signs in, comes back or wakes up has the same belongings as the server
 * holds for him. The tests slow the line, cut it or restart the program at awkward moments, then
 * compare through Belongings, the purse or the books. Most sign in first, and SignInToEverything
 * also lifts the player to a level at which the features are open. The players run on a thread of
 * their own while the server's clock and line are steered from the same steps.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Coop;
using Ruzizezare.Server.Modes.Puzzles;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play;

public sealed class SignInTests : IDisposable
{
    /// <summary>
    /// xUnit creates an instance of the class for each test, so each has a folder of its own, and
    /// Dispose removes it with what server and client have written.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task AGuestIsTheSamePlayerWhenEverythingWasStartedAgain()
    {
        var first = await StartAndSignIn();
        // An empty name tag and an empty purse would also be equal twice, so both are ruled out
        // before the comparison.
        Assert.NotEqual("", first.Id);
        Assert.True(first.Purse.Gold > 0);
        // Server and client of the first start are disposed by now. What is the same must have
        // come from their folders.
        Assert.Equal(first, await StartAndSignIn());
    }

    /// <summary>What was left of past seasons and events is paid unasked, right behind the player's record or when the client comes back to the server. The
    /// line breaks at every moment around it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public async Task WhatIsPaidUnaskedIsNeverLost(bool signsIn)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            SignInToEverything(player, server);
            // The second cut comes 0 to 1.95 seconds after the start, in steps of .05. With a
            // slowness of half a second this falls before, between and after the messages.
            for (var moment = 0; moment < 40; moment++)
            {
                // Rewards are left anew in each round, since those of the round before should have
                // been paid.
                server.Accounts.Change(books => LeaveRewards(books, books.FindByDevice(player.Device)!.Id));
                cable.Route.Slowness = TimeSpan.FromSeconds(.5);
                if (signsIn)
                {
                    // Drops the client's record and asks for it again. In the other case the line
                    // is cut and the client comes back with the record it has.
                    UserManager.I.Reload();
                    Network.Connect();
                }
                else
                    cable.Cut();
                player.LiveFor(moment * .05);
                cable.Cut();
                // Back to full speed, so that the client can recover and be compared.
                cable.Route.Slowness = default;
                player.LiveUntil(static () => UserManager.I.userData != null);
                player.CatchUp();
                // The moment stands on both sides so that a failure names it. The other half lists
                // the differences, and none may be there.
                Assert.Equal((moment, ""), (moment, string.Join('\n', Belongings.Compare(player.User, server))));
                Assert.True(player.User.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.SeasonPass) != null, $"At moment {moment} the player is not told what the club offers.");
            }
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);

        // Leaves something in five places within one change of the books: 500 + 30 + 2 × 70 = 670
        // gold and 5 gems. Left is replaced, not added to, so a round does not pile up on the one
        // before.
        void LeaveRewards(Books books, long account)
        {
            server.Get<SeasonPass>().Change(books, account, static pass => pass.Left = [new() { type = GameRewardType.Gold, quantity = 500 }]);
            server.Get<CoopEvent>().Change(account, books, static record => record.Left = [new() { type = GameRewardType.Gold, gold = 30 }]);
            books.Change<PuzzlesRecord>(account, static record => record.Left = [new() { type = GameRewardType.Gem, gem = 5 }]);
            foreach (var pass in new AmmoPass[] { server.Get<ReroZurer>(), server.Get<VadavariRero>() })
                pass.Change(books, account, static record => record.Left = [new() { tierID = 1, freeRewards = [new() { type = GameRewardType.Gold, gold = 70 }], royalRewards = [] }]);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhatWasOnItsWayWhenTheMachineFellAsleepIsAskedForAnew(bool isRecord)
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var (cable, view) = (new Cable(server), new ServerView(server));
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            // The server hears the client's language with the question for the record.
            view.Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.LanguageCode = ""));
            cable.Route.Slowness = TimeSpan.FromSeconds(1);
            UserManager.I.Reload();
            Network.Connect();
            if (isRecord)
            {
                // The language is filled in again once the server has heard the question. The
                // answer is still on its way, which the missing record confirms.
                player.LiveUntil(() => view.Change(player.Device, static (books, account) => books.Read<Profile>(account).LanguageCode) != "");
                Assert.Null(UserManager.I.userData);
            }
            else
            {
                // Here the record has arrived, and it is the questions sent after it whose answers
                // are to be caught by the sleep.
                player.LiveUntil(static () => UserManager.I.userData != null);
                // The questions are on their way already. The answers take longer.
                cable.Route.Slowness = TimeSpan.FromSeconds(3);
                player.LiveFor(1);
                // A time of 0 shows that the answer about the cards has not come yet.
                Assert.Equal(0, CardCollectionManager.Own!.TimeLeft);
            }
            // A day passes for the server's world, and the client is paused and resumed with the
            // same 86,400 seconds.
            cable.World.Sleep(TimeSpan.FromDays(1));
            cable.Route.Slowness = TimeSpan.FromSeconds(1);
            Stage.Current.Pause();
            Stage.Current.Resume(TimeSpan.FromDays(1).TotalSeconds);
            player.LiveUntil(static () => UserManager.I.userData != null);
            // Day 2 can only come from a record made after the sleep. One from before it would
            // still say 1.
            if (isRecord)
                Assert.Equal(2, player.User.Part<Client.Progress.DailyLogin>().Data.days);
            // Room for new questions and answers at one second of slowness.
            player.LiveFor(8);
            // Ten seconds of tolerance cover the journey and the time lived since. An answer from
            // before the sleep would be off by about a day.
            Assert.Equal(view.Change(player.Device, (books, account) => server.Get<CardAlbums>().GetPeriod(account, books).SecondsLeft), CardCollectionManager.Own!.TimeLeft, tolerance: 10);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>Members get more. The server books what they have become, though the player is shown what he was.</summary>
    [Fact]
    public async Task ThePurseIsTrueThoughAMembershipBeginsWhileADaysRewardIsTaken()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            SignInToEverything(player, server);
            // Keeps both answers away long enough for the two requests to leave one after the
            // other.
            cable.Route.Slowness = TimeSpan.FromSeconds(1);
            // Sent before the claim, so that the server has made him a member when it books the
            // day's reward.
            new Request<VipFreeTrialClaimAck>(UserPayloadURI.VipFreeTrialClaim, new VipFreeTrialClaimMessage { Payload = new() { PackID = VipManager.I!.GetFreeVipPassPack()!.FreePackID } }).Send();
            player.User.Part<Client.Progress.DailyLogin>().Claim(static _ => { });
            // The client has claimed without knowing of the membership, so what it expected is
            // less than what the server books.
            Assert.False(VipManager.I.IsVipActive);
            player.CatchUp();
            Assert.True(VipManager.I.IsVipActive);
            // The difference must have been made up by the answers, without a new sign-in.
            Assert.Empty(Belongings.Compare(player.User, server));
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The program ends just as the player has gone for a game, and begins anew. It knows nothing of the search.</summary>
    [Fact]
    public async Task TheStakeOfAForgottenSearchComesBackToThePurseOnTheScreen()
    {
        // Without bots nobody joins him, so the search goes on until he leaves it.
        await using var server = await World.StartAsync(new ServerSettings { HasBots = false });
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1);
            player.SignIn();
            var gold = player.User.gold;
            GameManager.I.Init(new GameConfiguration
            {
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                roomCost = 100,
                isRemoteGame = true,
                showMatchingScreen = false,
            });
            // The stake is taken by the time the search is under way.
            player.LiveUntil(static () => GameManager.I.gameState == GameState.Matching);
            GameManager.I.MoveToLobby(loadScene: false);
            player.SignInAgain();
            // Right after the sign-in the 100 are still missing. Nothing below asks for them, so
            // they have to come back by the server's own doing and reach the purse that is shown.
            Assert.Equal(gold - 100, player.User.gold);
            player.LiveUntil(() => player.User.gold == gold);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>The program that this player has knows no page itself.</summary>
    [Fact]
    public async Task WhoIsTooOldForAServerIsLedToItsHostsPage()
    {
        const string Page = "https://game.example/";
        // No client of this test is as new as 99.0.0, so the server turns it away and names the
        // page.
        var table = new AppConfig { version = 1, addresses = new() { game = Page }, clients = new() { oldest = "99.0.0" } };
        await using var server = await World.StartAsync(new ServerSettings { Tables = [table] });
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1);
            // Connects without SignIn, since a dialog is awaited here and not a record.
            Network.Connect();
            player.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
            player.LiveFor(1);
            // Exactly one button of that text must be there. Clicking it has to open the address
            // from the server's table.
            player.Click(Assert.Single(player.Find<CommonModal>()!.FindAll<Button>(), static button => button.Text == "UPDATE"));
            Assert.Equal(Page, Stage.Current.Machine.LastPage?.AbsoluteUri);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>No feature is closed to a player of such a level.</summary>
    private static void SignInToEverything(OnlinePlayer player, GameServer server)
    {
        player.SignIn();
        // Changes the level in the books, so a second sign-in is needed for the client to see it.
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(player.Device)!.Id, static profile => profile.Xp = 1_000_000));
        player.SignInAgain();
    }

    /// <summary>The server names the pictures of its guests and bots, and clients draw them.</summary>
    [Fact]
    public void ClientsKnowEveryFaceOfTheServer()
    {
        // No server runs here. The address is needed to create the player, whose client can then
        // look up pictures without a connection.
        using var player = new OnlinePlayer(new Uri("ws://localhost"), seed: 1);
        Assert.All(Portraits.All, static face => Assert.NotNull(Pictures.Find(Addresses.GetAvatarAddress(face))));
    }

    /// <summary>
    /// One whole run of the program: server and client keep their data in two folders below the
    /// test's own, which outlive them. The player is disposed before the server, and the values
    /// returned are read while he is still signed in.
    /// </summary>
    private async Task<(string Id, string Name, Purse Purse)> StartAndSignIn()
    {
        await using var server = await World.StartAsync(new ServerSettings { DataFolder = Path.Combine(folder, "server") });
        return await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(server, seed: 1, dataFolder: Path.Combine(folder, "client"));
            player.SignIn();
            return (player.User.id!, player.User.name!, player.Purse);
        }, TaskCreationOptions.LongRunning);
    }
}
