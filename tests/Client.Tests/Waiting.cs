using System.Diagnostics;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests;

internal static class Waiting
{
    // Of the world's time; nobody waits that long for something that comes.
    private const double Patience = 600;

    // Real sockets and files know nothing of the stage, whose time passes no faster than theirs, and hardly at all where a test counts seconds.
    private const double RealFrame = .001, LongestRealWait = 240;

    /// <summary>Lives frames until the condition holds.</summary>
    /// <param name="frame">Their length where the machine's time counts.</param>
    public static void WaitFor(this StageDriver driver, Func<bool> condition, string what = "", double frame = RealFrame)
    {
        if (Launch.Current.Route is WorldRoute)
        {
            if (!driver.RunUntil(condition, Patience))
                Fail(driver, what);
            return;
        }
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            driver.Frame(frame);
            if (watch.Elapsed.TotalSeconds > LongestRealWait)
                Fail(driver, what);
        }
    }

    /// <summary>Gives what should not happen the time to happen.</summary>
    public static void Linger(this StageDriver driver)
    {
        for (var i = 0; i < 50; i++)
        {
            if (Launch.Current.Route is not WorldRoute)
                Thread.Sleep(1);
            driver.Frame(RealFrame);
        }
    }

    private static void Fail(StageDriver driver, string what) => Assert.Fail($"It takes too long. {what} {Describe(driver.Stage)} {string.Join('\n', driver.Problems)}");

    /// <summary>What a player would see.</summary>
    private static string Describe(Stage stage) =>
        $"{stage.Scenes.ActiveName} shows: {string.Join(" | ", stage.Root.FindAll<Label>().Where(static label => label is { IsActive: true, Text: not (null or "") }).Select(static label => label.Text))}.";
}
