using System.Diagnostics;

namespace Ruzizezare.Client.Tests;

internal static class RealTimeDriving
{
    // Nobody waits that long unless something is broken, not even on a slow machine that has other things to do.
    private const double Patience = 240;

    // Beyond that a frame would leap over what a player sees.
    private const double LongestFrame = .004;

    /// <summary>Lives frames until the condition holds: sockets do not know the stage's time, which passes no faster than theirs here.</summary>
    public static void WaitFor(this StageDriver driver, Func<bool> condition, string what = "", double frame = .001)
    {
        var last = 0d;
        for (var watch = Stopwatch.StartNew(); !condition(); Thread.Sleep(1))
        {
            // Where frames take long, as many would make a game of minutes out of one of seconds.
            var now = watch.Elapsed.TotalSeconds;
            driver.Frame(Math.Max(frame, Math.Min(now - last, LongestFrame)));
            last = now;
            if (now > Patience)
                Assert.Fail($"It takes too long. {what} {Describe(driver.Stage)} {string.Join('\n', driver.Problems)}");
        }
    }

    /// <summary>Gives what should not happen the time to happen.</summary>
    public static void Linger(this StageDriver driver)
    {
        for (var i = 0; i < 50; i++, Thread.Sleep(1))
            driver.Frame(.001);
    }

    /// <summary>What a player would see.</summary>
    private static string Describe(Stage stage) =>
        $"{stage.Scenes.ActiveName} shows: {string.Join(" | ", stage.Root.FindAll<Label>().Where(static label => label is { IsActive: true, Text: not (null or "") }).Select(static label => label.Text))}.";
}
