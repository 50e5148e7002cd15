/*
 * Checks what the client does with messages that a server sends unasked: invitations to a private
 * game and gifts of lucky dice. The server answers the sign-in with the user "me", and the tests
 * wait for userData before they rely on the client's state. They then send messages, run frames,
 * and compare the screen, the user's data or what the server heard in return.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Session;

public sealed class ServerNewsTests : IDisposable
{
    private readonly ScriptedServer server = new() { User = new UserPayload { userId = "me" } };

    public void Dispose() => server.Dispose();

    [Fact]
    public void AnInvitationShowsOnceAndCanBeRefused()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        ScreenState.I.OnHomePage = true;
        // The player's own invitation comes first and must be passed over. If it were shown, the
        // refusal below would name room 1 and not room 2.
        Invite(id: 1, from: "me");
        Invite(id: 2, from: "friend");
        driver.WaitFor(() => driver.Stage.Root.Find<GameToast>() is { IsActive: true });
        var toast = driver.Stage.Root.Find<GameToast>()!;
        driver.Run(1);
        Assert.Contains(toast.FindAll<Label>(), static label => label.Text.Contains("private", StringComparison.Ordinal));
        driver.Click(toast.FindAll<Button>().First(static button => button.Text == "CANCEL"));
        driver.WaitFor(() => server.Count(GamePayloadURI.RejectPrivateChallenge) == 1);
        Assert.Equal("room 2", server.Find<RejectChallengeMessage>().Payload!.rejectedRoomID);
        driver.Run(2);
        // The same id once more, after the refusal. It must not bring the toast back.
        Invite(id: 2, from: "friend");
        driver.Linger();
        driver.Run(2);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.GameToast));

        void Invite(long id, string from) => server.Send(RouterHeader.Invite, null,
            new InviteMessage { Payload = new() { id = id, userId = from, roomId = $"room {id}", gameMode = GameMode.Private, name = "Leyla" } });
    }

    [Fact]
    public void LuckyDiceArriveWhileThereIsRoom()
    {
        using var driver = server.StartClient();
        // Sent while there may be no user to give it to. It does not turn up in the final list.
        Send("before the sign-in");
        driver.WaitFor(() => UserManager.I.userData != null);
        // Room for two: of the four senders the empty one is dropped, "a:1" and "b:2" are kept,
        // and "c:3" finds no place.
        ConfigManager.I.UpdateConfig(new RezezErerConfig { startLevel = 99, minCap = 2 });
        foreach (var sender in new[] { "", "a:1", "b:2", "c:3" })
            Send(sender);
        driver.WaitFor(() => UserManager.I.userData!.Part<RezezErerManager>().GetRezezErersCount() == 2);
        // The count is 2 before "c:3" need have arrived, so the client gets time to take it
        // wrongly.
        driver.Linger();
        Assert.Equal(["a:1", "b:2"], UserManager.I.userData!.Part<RezezErerManager>().rezezErers);

        void Send(string sender)
        {
            driver.WaitFor(() => server.Connections == 1);
            server.Send(RouterHeader.SendRezezErer, null, new ReceiveRezezErerMessage { Payload = new() { sender = sender } });
        }
    }
}
