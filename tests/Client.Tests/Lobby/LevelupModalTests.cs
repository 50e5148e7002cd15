/*
 * Checks what the level-up window promises, in which order it shows levels, and what it reports.
 * The tests share a scripted server with one prepared user. They start a client on it, wait until
 * the user data has arrived, and then open the window, two of them after replacing the level
 * table. The result is read from the nodes on the stage and from the messages that the server has
 * received.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Lobby;

public sealed class LevelupModalTests : IDisposable
{
    /// <summary>
    /// Entry 0 stands for level 1, so the ticket for 250 belongs to level 2. The 25 xp of the user
    /// below pass two steps of 10 and end in level 3, with 5 left over.
    /// </summary>
    private static readonly LevelConfig levels = new() { levels = [new() { max = 10 }, new() { max = 10, coins = 7, betTicket = 250 }, new() { max = 10, coins = 3, gems = 2 }] };

    private readonly ScriptedServer server = new()
    {
        User = new UserPayload { coins = 50, xp = 25, experimentData = new() { [Experiment.BetTicket] = 1 } },
    };

    public void Dispose() => server.Dispose();

    [Fact]
    public void ALevelNamesTheShortGameThatItOpens()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        ModalManager.I.OpenModal(ModalNames.LevelupModal, new LevelupModalData(FeatureManager.I.GetFeatureUnlockLevel(FeatureType.Hypergammon), showNext: false));
        driver.Run(2);
        Assert.Contains(driver.Stage.Root.Find<LevelupModal>()!.FindAll<FeatureBox>(), static box => box.Find<Label>()!.Text == "Hypergammon");
    }

    /// <summary>The host may have no games for the ticket that a level brings.</summary>
    [Theory]
    [InlineData(250, "Gold, BetTicket")]
    [InlineData(300, "Gold, Gold")]
    public void ATicketIsOnlyPromisedWhereATableTakesIt(int stake, string promise)
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        ConfigManager.I.UpdateConfig(levels);
        // With a table for 250 the ticket of level 2 is shown as one. With a table for 300 alone
        // nothing takes it, and a second portion of gold stands in its place.
        ConfigManager.I.UpdateConfig(new ClassicBetConfig { betOptions = [new() { betAmount = stake }] });
        ModalManager.I.OpenModal(ModalNames.LevelupModal, new LevelupModalData(2, showNext: false));
        driver.Run(2);
        Assert.Equal(promise, string.Join(", ", driver.Stage.Root.Find<LevelupModal>()!.FindAll<RewardItem>().Select(static item => item.rewardInfo.type)));
    }

    [Fact]
    public void SkippedLevelsComeOneAfterTheOtherAndEachPaysOnce()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        ConfigManager.I.UpdateConfig(levels);
        ModalManager.I.OpenModal(ModalNames.LevelupModal, new LevelupModalData(2, showNext: true));
        driver.Run(2);

        // Because of showNext, level 2 gives way to level 3, which the key then closes. 25 xp
        // reach no further level, so no window may be left.
        Continue();
        driver.Press(Key.Enter);
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal));
        driver.WaitFor(() => server.Count(UserPayloadURI.LevelledUp) == 2);
        Assert.Equal(3, server.Find<LevelledUpMessage>().Payload!.level);

        void Continue()
        {
            driver.Click(driver.Stage.Root.Find<LevelupModal>()!.FindAll<Button>().Single());
            driver.Run(1);
        }
    }
}
