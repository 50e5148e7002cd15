using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Lobby;

/// <summary>A new player on the server that comes with the program, by the pointer alone.</summary>
[Collection(RealTime.Name)]
public sealed class FirstVisitTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task ANewGuestLosesHisFirstGameAndFindsThePurseAsHeLeftIt()
    {
        string before = "", after = "";
        await Visit(driver =>
        {
            driver.WaitFor(() => Purse(driver) != null, frame: .02);
            before = Purse(driver)!;
            driver.Run(1);
            driver.Click(driver.Stage.Root.FindAll<ArenaCard>().First().Find<Button>("Start")!);
            driver.WaitFor(() => GameManager.I.gameState == GameState.Active, frame: .02);
            driver.Press(Key.Escape);
            driver.Run(1);
            driver.Click(ButtonWith(driver, "QUIT"));
            driver.WaitFor(() => GameManager.I.gameState == GameState.Over, frame: .02);
            GameManager.I.MoveToLobby();
            driver.WaitFor(() => Purse(driver) != null, frame: .02);
            after = Purse(driver)!;
        });
        Assert.NotEqual(before, after);
        await Visit(driver =>
        {
            driver.WaitFor(() => Purse(driver) != null, frame: .02);
            Assert.Equal(after, Purse(driver));
        });
    }

    /// <summary>The gold as the lobby shows it; null while there is no lobby.</summary>
    private static string? Purse(StageDriver driver) =>
        driver.Stage.Scenes.Active?.Find<ConsumableButton>("Gold") is { IsActive: true } gold ? gold.Find<Counter>()!.Text : null;

    private static Button ButtonWith(StageDriver driver, string text) =>
        driver.Stage.Root.FindAll<Button>().First(button => button is { IsActive: true, Interactable: true } && button.Text == text);

    /// <summary>Starts server and program on the same folder, and ends both.</summary>
    private async Task Visit(Action<StageDriver> play)
    {
        await using var server = await GameServer.StartAsync(new ServerSettings { DataFolder = folder.File("server") });
        await Task.Run(() =>
        {
            using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
            Launch.Current = new Launch { DataFolder = folder.Path, Server = Task.FromResult(server.Address) };
            driver.Stage.Scenes.Load("LoadingScene");
            play(driver);
            Assert.Empty(driver.Problems);
        });
    }
}
