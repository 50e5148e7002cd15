using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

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
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Clock = new Later { Hours = new(11, 59, 20) } });
        var cable = new Cable(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            player.LiveFor(35);
            var end = cable.World.Clock.Now + TimeSpan.FromSeconds(seconds);
            if (isHeard)
                cable.Route.DeafUntil = end;
            else
                cable.Route.MuteUntil = end;
            player.User.Part<DailyLogin>().Claim(static _ => { });
            player.LiveFor(50);
            player.CatchUp();
            var known = Know(player);
            player.SignInAgain();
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
            PayloadSender.Send(UserPayloadURI.CustomDataUpdate, new CustomUpdateMessage { Payload = new() { gold = -1, gems = -1, level = 20, xp = 0, vipData = new() { VipExpireTime = 20 } } });
            player.SignInAgain();
            Assert.True(VipManager.I!.IsVipActive);
            cable.Route.DeafUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(40);
            if (hasWatchedAdvert)
                AdRequests.ClaimDailyBonus();
            else
                player.User.Part<DailyLogin>().Claim(static _ => { });
            player.LiveFor(50);
            player.CatchUp();
            Assert.False(VipManager.I!.IsVipActive);
            var known = Know(player);
            player.SignInAgain();
            Assert.Equal((player.Purse, false, 1), known);
        }, TaskCreationOptions.LongRunning);
    }

    private static (Purse Purse, bool Waits, int Streak) Know(OnlinePlayer player) =>
        player.User.Part<DailyLogin>() is var login ? (player.Purse, login.Waits, login.Data.loginStreak) : default;
}
