/*
 * Runs ResourceDownloader against a PictureServer that notes what it was asked and can fail on
 * demand. The constructor routes the client to that server and listens for the completion event,
 * so `told` collects each outcome in order while tests wait on its count. Comparing `told` with
 * `server.Asked` separates what was reported from what was really fetched.
 */
namespace Ruzizezare.Client.Tests.Core;

public sealed class PictureDownloadTests : IDisposable
{
    private readonly PictureServer server = new();
    private readonly StageDriver driver = new();
    private readonly List<(string Url, bool Success)> told = [];

    public PictureDownloadTests()
    {
        Launch.Current = server.Launch;
        EventManager.I.StartListening(EventType.OnImageDownloadComplete, data =>
            told.Add((((ImageDownloadData)data!).ResourceUri.Replace(PictureServer.Address, "", StringComparison.Ordinal), ((ImageDownloadData)data).Success)));
    }

    public void Dispose() => driver.Dispose();

    private void Ask(string name, ResourcePriority priority = ResourcePriority.Normal) =>
        ResourceDownloader.I.AddSpriteToDownloadQueue(PictureServer.Address + name, priority);

    [Fact]
    public void WhatIsWantedMostComesFirst()
    {
        Ask("low", ResourcePriority.Low);
        Ask("normal");
        Ask("ours", ResourcePriority.OurProfileImage);
        Ask("normal2");
        Ask("normal");
        // Five requests give four answers, since "normal" is queued only once. Equal priorities
        // keep the order in which they were asked.
        driver.WaitFor(() => told.Count == 4);
        Assert.Equal(["ours", "normal", "normal2", "low"], server.Asked);
    }

    [Fact]
    public void APictureComesAfterFailuresAndAPause()
    {
        server.Failures = 2;
        Ask("face");
        // Pausing right after the first failure puts the break between two attempts; the retries
        // must go on afterwards. Each failed attempt is reported as well as the final success.
        driver.WaitFor(() => told.Count == 1);
        driver.Stage.Pause();
        driver.Stage.Resume(100);
        driver.WaitFor(() => told.Count == 3);
        Assert.Equal([("face", false), ("face", false), ("face", true)], told);
        Assert.Equal(7, ResourceDownloader.I.GetExistingResource(PictureServer.Address + "face")!.Width);
    }

    [Theory]
    [InlineData("text")]
    [InlineData("crooked")] // it ended the whole program
    [InlineData("face")]
    public void AFailedOrReleasedPictureCanBeAskedForAgain(string name)
    {
        // Four attempts are made before a picture is given up. Four failures use them up, so
        // "face" succeeds when asked again, while the other two arrive but never decode.
        server.Failures = name == "face" ? 4 : 0;
        Ask(name);
        driver.WaitFor(() => told.Count == 4);
        // One more frame would show a fifth attempt if the downloader did not stop by itself.
        driver.Frame();
        Assert.Equal(4, server.Asked.Count);
        Ask(name);
        driver.WaitFor(() => told.Count == 5);
        Assert.Equal((name, name == "face"), told[4]);
        ResourceDownloader.I.CleanupUrl(PictureServer.Address + name);
        Assert.Null(ResourceDownloader.I.GetExistingResource(PictureServer.Address + name));
    }

    [Fact]
    public void ManyPicturesAllArriveAndTheLastOnesAreKept()
    {
        // This listener throws at each completion, and the queue must go on all the same.
        EventManager.I.StartListening(EventType.OnImageDownloadComplete, _ => throw new InvalidOperationException("broken"));
        for (var i = 0; i < 12; i++)
            Ask($"{i}");
        driver.WaitFor(() => told.Count == 12);
        Assert.All(told, item => Assert.True(item.Success));
        Assert.Equal(10, Enumerable.Range(0, 12).Count(i => ResourceDownloader.I.GetExistingResource($"{PictureServer.Address}{i}") != null));
        // A picture still held is reported at once, without a frame passing and without another
        // question to the server.
        Ask("11");
        Assert.Equal((13, 12), (told.Count, server.Asked.Count));
    }

    [Theory]
    [InlineData("no address")]
    [InlineData("file:///etc/passwd")]
    public void OnlyTheWebIsAsked(string url)
    {
        Launch.Current = new Launch(); // over the network, but nothing gets that far
        ResourceDownloader.I.AddSpriteToDownloadQueue(url, ResourcePriority.High);
        // A refused address is still answered through the event, so whoever waits for it hears of
        // the failure.
        driver.WaitFor(() => told.Count > 0);
        Assert.False(told[^1].Success);
        Assert.Null(ResourceDownloader.I.GetExistingResource(url));
    }
}
