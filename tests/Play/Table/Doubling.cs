/*
 * Brings two simulated players to an open offer: Offer plays until one of them may double, presses
 * the cube for him and returns once the other's client shows the dialog.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Play.Table;

/// <summary>How one of two offers to double, and what the other sees of it.</summary>
internal static class Doubling
{
    public static (TablePlayer Offers, TablePlayer Answers) Offer(TwoAtTheTable table)
    {
        var offers = table.PlayUntil(CanDouble);
        var answers = table.OpponentOf(offers);
        Press(offers);
        answers.WaitFor(static () => !IsSettled(), "for the offer");
        return (offers, answers);
    }

    public static void Press(TablePlayer offers)
    {
        offers.Click<ToolButton>(static button => !button.LooksOff, "the cube");
        offers.ClickButton("DOUBLE");
    }

    public static bool CanDouble(TablePlayer player) => player.See<ActionBar, bool>(static actions => actions.doublingButton is { IsActive: true, LooksOff: false });

    /// <summary>
    /// Reads the client it runs in, so pass it to a player's Ask or WaitFor. It is also true before
    /// an offer arrives: wait for the dialog to open before waiting for it to close.
    /// </summary>
    public static bool IsSettled() => !ModalManager.I.IsModalOpenByName(ModalNames.DoublingOffer);
}
