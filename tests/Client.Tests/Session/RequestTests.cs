/*
 * Plays both sides of a request: the client asks, and a scripted server answers, errs, stays
 * silent or cuts the line. The first test follows requests that are told apart by their content
 * and end once, as done or failed. The second follows repeated requests, which are known by their
 * number and sent again after a lost connection. Both note the callbacks in ends, and the order of
 * the steps is part of what is tested.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Session;

public sealed class RequestTests : IDisposable
{
    /// <summary>
    /// The player begins with dice 1, which no request asks for, so a change is due to an answer.
    /// </summary>
    private readonly ScriptedServer server = new() { User = new UserPayload { diceID = "1" } };
    private readonly List<string> ends = [];

    public void Dispose() => server.Dispose();

    [Fact]
    public void WhoeverWaitsHearsOfOneEndAndALateAnswerStillCounts()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        var asker = driver.Add(new Node());

        Ask("2");
        Answer("2");
        Expect("2 done");
        Assert.Equal("2", UserManager.I.userData!.diceID);

        Ask("3");
        Answer("3", error: 1);
        Expect("3 failed");

        Ask("4");
        // No answer was sent. A single frame of 11 is longer than a request waits.
        driver.Frame(11);
        Expect("4 failed");
        // The answer changes the dice but must not add a second end; one would turn up in the next
        // Expect.
        Answer("4");
        driver.WaitFor(() => UserManager.I.userData.diceID == "4", "The late answer is lost.");

        Ask("5");
        // A cut line ends the open request at once, without the long wait.
        server.Cut();
        Expect("5 failed");
        Assert.False(Network.IsConnected);
        // Asked without a connection, it fails too, and the player is told in a dialog.
        Ask("6");
        Expect("6 failed");
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));

        driver.WaitFor(() => Network.IsConnected);
        Ask("7");
        Ask("8");
        // Answered in reverse order: IsMine has to give the answer to the second request and leave
        // the first waiting.
        Answer("8");
        Expect("8 done");
        // With its asker gone, request 7 calls nobody back. Its answer still changes the dice, and
        // the loader it had put over the screen has to go.
        asker.DestroyNow();
        Answer("7");
        driver.WaitFor(() => UserManager.I.userData.diceID == "7");
        driver.Linger();
        Assert.Empty(ends);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.LoaderModal));

        void Ask(string dice) => new Request<EquipDice>(UserPayloadURI.EquipDice, new EquipDiceMessage { Payload = new() { diceID = dice } })
        {
            IsMine = answer => answer.diceID == dice,
            IsGood = static answer => answer.error == 0,
            Done = _ => ends.Add($"{dice} done"),
            Failed = () => ends.Add($"{dice} failed"),
            CoversScreen = true,
        }.Send(asker);

        void Answer(string dice, int error = 0) =>
            server.Send(RouterHeader.User, UserPayloadURI.EquipDice, new EquipDiceMessage { Payload = new() { diceID = dice, error = error } });

        // Waits for an end and demands that it is the only one, then empties the list so that a
        // stray later end shows up at the next call.
        void Expect(string end)
        {
            driver.WaitFor(() => ends.Count > 0, $"Nobody hears \"{end}\".");
            Assert.Equal([end], ends);
            ends.Clear();
        }
    }

    /// <summary>Answers have an address of their own and say nothing of their questions but the number.</summary>
    [Fact]
    public void EveryLostQuestionIsAskedAgainUntilItsOwnAnswerComes()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        Ask("first");
        Ask("second");
        driver.WaitFor(() => Questions.Length == 2);
        var numbers = Questions;
        Assert.NotEqual(numbers[0], numbers[1]);
        // Both questions are alike but for their number. Answering the later one first shows that
        // the number decides and not the order.
        Answer(numbers[1]);
        driver.WaitFor(() => ends.Count > 0);
        Assert.Equal(["second"], ends);

        Reconnect();
        // Two questions and one repetition. The answered one is not sent again, and the lost one
        // keeps its old number.
        driver.WaitFor(() => Questions.Length == 3);
        Assert.Equal(numbers[0], Questions[2]);
        Answer(numbers[0]);
        driver.Linger();
        Reconnect();
        driver.Linger();
        // The first is answered now as well, so the second reconnection adds nothing.
        Assert.Equal(3, Questions.Length);

        // The question goes out under one address and its answer is awaited under another, so the
        // two can't be matched by address.
        void Ask(string name) => new Request<EquipDice>(UserPayloadURI.VipSeasonPassBoostClaim, new WireMessage())
        {
            AnswerURI = UserPayloadURI.EquipDice,
            IsRepeated = true,
            Done = _ => ends.Add(name),
        }.Send();

        void Answer(int number) => server.Send(RouterHeader.User, UserPayloadURI.EquipDice, new EquipDiceMessage { Sequence = number, Payload = new() { diceID = "2" } });

        void Reconnect()
        {
            server.Cut();
            // Waits for the loss first. Otherwise the next wait could be met by the old connection
            // before the cut is noticed.
            driver.WaitFor(() => !Network.IsConnected);
            driver.WaitFor(() => Network.IsConnected);
        }
    }

    /// <summary>
    /// Numbers of the questions as the server heard them, repetitions included. It is read anew at
    /// each use, so a kept copy does not grow.
    /// </summary>
    private int[] Questions => [.. server.HeardMessages.Where(static message => message.PayloadURI == UserPayloadURI.VipSeasonPassBoostClaim).Select(static message => message.Sequence)];
}
