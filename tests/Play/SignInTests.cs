using Ruzizezare.Client.Session;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play;

public sealed class SignInTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("play").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task AGuestIsTheSamePlayerWhenEverythingWasStartedAgain()
    {
        var first = await StartAndSignIn();
        Assert.NotEqual("", first.Id);
        Assert.True(first.Purse.Gold > 0);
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
            player.SignIn();
            server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(player.Device)!.Id, static profile => profile.Xp = 1_000_000));
            player.SignInAgain();
            for (var moment = 0; moment < 40; moment++)
            {
                server.Accounts.Change(books => LeaveRewards(books, books.FindByDevice(player.Device)!.Id));
                cable.Route.Slowness = TimeSpan.FromSeconds(.5);
                if (signsIn)
                {
                    UserManager.I.Reload();
                    Network.Connect();
                }
                else
                    cable.Cut();
                player.LiveFor(moment * .05);
                cable.Cut();
                cable.Route.Slowness = default;
                player.LiveUntil(static () => UserManager.I.userData != null);
                player.CatchUp();
                Assert.Equal((moment, ""), (moment, string.Join('\n', Belongings.Compare(player.User, server))));
                Assert.True(player.User.Part<VipBoostsManager>().GetBoostByBoostID(VipBoostsManager.SeasonPass) != null, $"At moment {moment} the player is not told what the club offers.");
            }
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);

        void LeaveRewards(Books books, long account)
        {
            server.Get<SeasonPass>().Change(books, account, static pass => pass.Left = [new() { type = GameRewardType.Gold, quantity = 500 }]);
            foreach (var pass in new AmmoPass[] { server.Get<ReroZurer>(), server.Get<VadavariRero>() })
                pass.Change(books, account, static record => record.Left = [new() { tierID = 1, freeRewards = [new() { type = GameRewardType.Gold, gold = 70 }], royalRewards = [] }]);
        }
    }

    /// <summary>The server names the pictures of its guests and bots, and clients draw them.</summary>
    [Fact]
    public void ClientsKnowEveryFaceOfTheServer()
    {
        using var player = new OnlinePlayer(new Uri("ws://localhost"), seed: 1);
        Assert.All(Portraits.All, static face => Assert.NotNull(Pictures.Find(Addresses.GetAvatarAddress(face))));
    }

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
