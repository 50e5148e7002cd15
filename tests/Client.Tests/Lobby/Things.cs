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
        // A lobby shows before the server has told all that goes on there.
        driver.WaitFor(() => BringsUp(driver, name), $"The lobby has nothing that is called {name}.");
        driver.Click(driver.FindThing(name)!);
    }

    /// <summary>Whoever comes back to the page, or opens the cabinet once more, finds what is new.</summary>
    private static bool BringsUp(StageDriver driver, string name)
    {
        if (driver.FindThing(name) != null)
            return true;
        driver.Stage.Root.Find<HomePage>()!.Initialize();
        if (driver.FindThing(name) != null)
            return true;
        if (driver.Stage.Root.Find<LobbyShelf>()!.Find<Node>("All") is not { IsActive: true } cabinet)
            return false;
        driver.Click(cabinet);
        driver.Run(1);
        if (driver.FindThing(name) != null)
            return true;
        ModalManager.I.CloseTopModal();
        driver.Run(1);
        return false;
    }
}
