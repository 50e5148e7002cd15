/*
 * Drives a client against a scripted server to check that announcements outlive scene changes and
 * how they may be closed. The test signs in, shows the home scene and sends announcements through
 * a local helper, which waits until the message is heard and runs the stage so that later checks
 * see the result. A second local helper finds the modal and gives null when it is not active.
 */
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Platform;

public sealed class AnnouncementTests : IDisposable
{
    private readonly ScriptedServer server = new() { User = new UserPayload() };

    public void Dispose() => server.Dispose();

    [Fact]
    public void AWordOfTheServerWaitsUntilItIsReadAndAWarningCannotBePutAway()
    {
        using var driver = server.StartClient();
        driver.WaitFor(static () => UserManager.I.userData != null);
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        WaitlistManager.I.Resume();
        Announce("Tea", canClose: true);
        Announce("Second", canClose: true);

        // Something leads the player away before he has read it.
        driver.Stage.Scenes.Show(new Scene(), "GameScene");
        driver.Run(1);
        Assert.Null(Find());
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.Run(1);
        // The titles are expected in the order they were sent, and each click must make room for
        // the next one.
        foreach (var title in new[] { "Tea", "Second" })
        {
            Assert.Contains(Find()!.FindAll<Label>(), label => label.Text == title);
            var button = Find()!.Find<Button>()!;
            Assert.InRange(StageDriver.MiddleOf(button).Y, 0, driver.Stage.Root.Height); // however long the word is
            driver.Click(button);
            driver.Run(1);
        }
        // Coming home again shows that what was read does not come back.
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.Run(1);
        Assert.Null(Find());

        Announce("Storm", canClose: false);
        driver.Press(Key.Escape);
        driver.Run(1);
        // Had Escape closed the modal, Find would give null and this line would fail.
        Assert.DoesNotContain(Find()!.FindAll<Button>(), static button => button.IsActive);

        AnnouncementModal? Find() => driver.Stage.Root.Find<AnnouncementModal>() is { IsActive: true } modal ? modal : null;

        void Announce(string title, bool canClose)
        {
            // The 150 lines make the text long enough to test that the button stays on the stage.
            var words = string.Join('\n', Enumerable.Repeat("All is well.", 150));
            server.Send(RouterHeader.Announcement, null, new AnnouncementDataMessage { Payload = new() { Title = title, Message = words, ButtonText = "Fine", CanClose = canClose } });
            server.WaitUntilHeard();
            driver.Run(1);
        }
    }
}
