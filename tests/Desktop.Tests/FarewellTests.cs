/*
 * Proves that a request sent while the stage is being torn down still reaches the local server and
 * is kept. `Visit` plays one whole run of the program on the same folder and returns the gold
 * found at its start, so whatever the last deed of one visit earns can only be seen in the next.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Platform;

namespace Ruzizezare.Desktop.Tests;

/// <summary>The program and the server that comes with it, with a real line between them.</summary>
public sealed class FarewellTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("player").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void WhatIsSaidWhileTheWindowClosesIsHeard()
    {
        var before = Visit(static () => AdRequests.Claim(new GetAdReward { rewardType = (int)AdRewardType.RewardBox }));
        // The second visit does nothing itself. It only reads the gold, which must have grown by
        // the reward claimed at the end of the first.
        Assert.True(Visit(static () => { }) > before);
    }

    /// <summary>Returns the gold that the player finds.</summary>
    private long Visit(Action lastDeed)
    {
        var launch = new Launch { DataFolder = folder };
        // The order of these two matters: they are disposed in reverse, so the stage closes while
        // the server still listens.
        using var server = new LocalServer(launch, periodSpeed: 1);
        using var stage = new Stage(Catalog.From(typeof(Launch).Assembly));
        Launch.Current = launch with { Server = server.Address };
        Network.Connect();
        // Nothing arrives unless the stage is stepped, so the wait does that itself, and gives up
        // after 60 seconds.
        Assert.True(SpinWait.SpinUntil(() =>
        {
            stage.Step(1 / 60d);
            return UserManager.I.userData != null;
        }, TimeSpan.FromSeconds(60)));
        stage.Root.Children.Add(new LastWord(lastDeed));
        return UserManager.I.userData!.gold;
    }

    /// <summary>
    /// Runs its deed when it is disabled, which happens here as the stage is disposed at the end of
    /// the visit.
    /// </summary>
    private sealed class LastWord(Action deed) : Node
    {
        protected override void OnDisable() => deed();
    }
}
