/*
 * Lets a tester send a streak and event times to the server. Send refuses negative numbers and
 * turns empty rows into -1. The page closes right after sending, whatever the answer will be.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Progress;

/// <summary>For testers: a streak without a game, and an event that ends or begins soon. What is left empty stays.</summary>
public sealed class XpBoostForm : DebugPage
{
    private readonly EntryRow streak = new("Wins in a row"), end = new("Event ends in minutes"), start = new("Event starts in minutes");

    protected override void Build() => MakePage("XP boost", CloseModal, MakeAction("Done", Send)).Children.Add([streak, end, start]);

    private void Send()
    {
        EntryRow[] rows = [streak, end, start];
        // Negative input must stop here, since -1 is what Read gives for an empty row; 0 passes as
        // a real value.
        if (rows.Any(static row => row.Number < 0))
        {
            ModalManager.I.OpenFloatMessage("Wrong Input");
            return;
        }
        PayloadSender.Send(UserPayloadURI.CustomXpBoostUpdate, new CustomXpBoostUpdateMessage { Payload = new() { streakToSet = Read(streak), endAfterMinutes = Read(end), startAfterMinutes = Read(start) } });
        CloseModal();
    }

    private static int Read(EntryRow row) => row.Text == "" ? -1 : row.Number;
}
