/*
 * Turns the state of the roll after a game into one piece of end news, or none. Tell tests for a
 * roll that can be bought back first, then for nothing to report, and otherwise gives the count,
 * with a special form for the win that completes the roll. The action on a lost roll calls
 * Recover, which checks network and gems, sends the request and settles or frees the button by the
 * answer.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>What the end of a game says of the wins in a row: one more, the prize, or an end that gems can mend.</summary>
internal static class OnARollEndNews
{
    private const float RailWidth = 150;

    public static EndNews? Tell(OnARollManager roll, bool hasWon)
    {
        // Must come first: a lost roll may have winCount 0, and the plain news below would offer
        // no way to buy it back.
        if (roll.CanRecover())
            return new("roll")
            {
                State = NewsState.Lost,
                Weight = 50,
                Title = "ROLL_ENDED",
                Action = new EndAction("KEEP_ROLL", button => Recover(roll, button)) { Name = "Revive" }.With("gem", roll.GetRecoverCost()),
            };
        if (roll.Data is { winCount: 0, canRecover: false })
            return null;
        var wins = roll.GetOnARollWinCount();
        // Tests the raw winCount, not the capped one. With a maximum of 3, the third win is the
        // complete one; a fourth still reads 3/3 in Gain but stays plain news without the rail.
        var isComplete = hasWon && roll.Data.winCount == Streaks.MaxOnARollWins;
        return new("roll")
        {
            State = isComplete ? NewsState.New : NewsState.Plain,
            Weight = 50,
            Gain = string.Create(CultureInfo.InvariantCulture, $"{wins}/{Streaks.MaxOnARollWins}"),
            Title = isComplete ? LocaleManager.I.GetLocaleString("FREE_REROLLS", ("NMBR", roll.GetFreeRerollCount())) : "ON_A_ROLL",
            Body = isComplete ? new CompleteRail() : null,
        };
    }

    private static void Recover(OnARollManager roll, EndAction button)
    {
        // One reading of the price serves the gem check, the shortfall and the message. With a
        // price of 50 and 30 gems, the sale modal is asked for 20.
        var price = roll.GetRecoverCost();
        if (UserManager.I.userData is not { } user || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (!user.IsGemSufficient(price))
        {
            ModalManager.I.OpenLowGemSaleModal(price - user.gems, "on_a_roll_recover");
            return;
        }
        // Set before sending, and cleared only on failure; success goes through Settle instead.
        button.Waits = true;
        new Request<OnARollRecover>(UserPayloadURI.RecoverOnARoll, new OnARollRecoverMessage { Payload = new() { recoverCost = price } })
        {
            IsGood = static answer => answer.errorCode == 0,
            Done = _ => button.Settle(),
            Failed = () => button.Waits = false,
            IsRepeated = true,
        }.Send(button);
    }

    /// <summary>The last checker falls into its seat before the player's eyes.</summary>
    private sealed class CompleteRail : Node
    {
        protected override void OnStart()
        {
            // The rail is made and its fall begun when this node starts, not when the news is put
            // together, so the animation is not spent before then.
            var rail = new WinRail(RailWidth);
            Children.Add(rail);
            rail.ShowWinIncrement(Streaks.MaxOnARollWins - 1, Streaks.MaxOnARollWins);
        }
    }
}
