using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>A player's way to a feature in the lobby.</summary>
internal static class Things
{
    public static BaseFeatureButton? FindThing(this StageDriver driver, string name) =>
        driver.Stage.Root.FindAll<BaseFeatureButton>().FirstOrDefault(thing => thing.Name == name && thing.IsActive);

    /// <summary>Clicks on a feature's thing, on the shelf or in the cabinet.</summary>
    public static void ClickThing(this StageDriver driver, string name)
    {
        // The first order may have been made before the server's tables came; whoever comes back to the page finds the new one.
        if (driver.FindThing(name) == null)
            driver.Stage.Root.Find<HomePage>()!.Initialize();
        if (driver.FindThing(name) == null)
        {
            driver.Click(driver.Stage.Root.Find<LobbyShelf>()!.Find<Node>("All")!);
            driver.Run(1);
        }
        driver.Click(driver.FindThing(name) ?? throw new InvalidOperationException($"The lobby has nothing that is called {name}."));
    }
}
