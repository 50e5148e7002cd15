namespace Ruzizezare.Client.Tests;

internal static class Waiting
{
    /// <summary>Nobody waits so many seconds for something that comes.</summary>
    private const double Patience = 600;

    /// <summary>Lives frames until the condition holds.</summary>
    public static void WaitFor(this StageDriver driver, Func<bool> condition, string what = "")
    {
        if (!driver.RunUntil(condition, Patience))
            Assert.Fail($"It takes too long. {what} {Describe(driver.Stage)} {string.Join('\n', driver.Problems)}");
    }

    /// <summary>Gives what should not happen the time to happen.</summary>
    public static void Linger(this StageDriver driver)
    {
        for (var i = 0; i < 50; i++)
            driver.Frame(.001);
    }

    /// <summary>What a player would see.</summary>
    private static string Describe(Stage stage) =>
        $"{stage.Scenes.ActiveName} shows: {string.Join(" | ", stage.Root.FindAll<Label>().Where(static label => label is { IsActive: true, Text: not (null or "") }).Select(static label => label.Text))}.";
}
