using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>A new line goes on where the last one broke.</summary>
public sealed class ResumedLineTests : IDisposable
{
    private readonly ScriptedServer server = new() { User = new UserPayload { diceID = "1" } };

    public void Dispose() => server.Dispose();

    /// <summary>In its order, before all else, and only what the server has not heard. One that knows nothing of this run hears nothing twice, and nobody
    /// what is long past.</summary>
    [Theory]
    [InlineData(1, 0, "a b c")]
    [InlineData(2, 0, "b c")]
    [InlineData(4, 0, "")]
    [InlineData(0, 0, "")]
    [InlineData(-1, 0, "")] // started anew, but its first answer was lost with the line
    [InlineData(1, 300, "c")]
    public void WhatWasLostIsSaidAgain(int heard, double secondsAway, string repeated)
    {
        using var driver = server.StartClient();
        driver.WaitFor(static () => UserManager.I.userData != null);
        driver.Linger();
        server.Send(RouterHeader.Heartbeat, "", new WireMessage { Count = int.MaxValue });
        server.WaitUntilHeard();
        var first = server.HeardMessages.Max(static message => message.Count);
        foreach (var name in "ab")
            Say(name);
        driver.Linger();
        server.TakesIn = false;
        server.Cut();
        driver.WaitFor(static () => !Network.IsConnected);
        driver.WaitFor(() => server.Connections == 2);
        driver.Stage.Pause();
        driver.Stage.Resume(secondsAway);
        Say('c');
        driver.Linger();
        var before = server.HeardMessages.Count;
        server.Send(RouterHeader.JoinAck, null, new WireMessage { Count = heard <= 0 ? -heard : first + heard - 1 });
        driver.WaitFor(static () => Network.IsConnected);
        driver.Linger();
        Assert.Equal(repeated, string.Join(' ', server.HeardMessages.Skip(before).TakeWhile(static message => message is EquipDiceMessage).Select(static message => ((EquipDiceMessage)message).Payload!.diceID)));

        static void Say(char name) => PayloadSender.Send(UserPayloadURI.EquipDice, new EquipDiceMessage { Payload = new() { diceID = name.ToString() } });
    }

    /// <summary>The lobby asks at once for what may have changed. Dice or cards of a claim that the server has booked already would count twice then.</summary>
    [Fact]
    public void WhatIsAskedAgainComesBeforeAnyQuestionOfTheLobby()
    {
        using var driver = server.StartClient();
        driver.WaitFor(static () => UserManager.I.userData != null);
        new Request<EquipDice>(UserPayloadURI.EquipDice, new EquipDiceMessage { Payload = new() { diceID = "claim" } }) { AnswerURI = UserPayloadURI.EquipDice, IsRepeated = true }.Send();
        driver.Linger();
        Network.RouterJoinAckHandler += static () => PayloadSender.Send(UserPayloadURI.EquipDice, new EquipDiceMessage { Payload = new() { diceID = "question" } });
        var before = server.HeardMessages.Count;
        server.Cut();
        driver.WaitFor(() => server.Connections == 2 && Network.IsConnected);
        driver.Linger();
        Assert.Equal(["claim", "question"], server.HeardMessages.Skip(before).OfType<EquipDiceMessage>().Select(static message => message.Payload!.diceID));
    }
}
