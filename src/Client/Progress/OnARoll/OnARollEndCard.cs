/*
 * Draws the end-of-game card for the player's roll and sells a lost roll back for gems. For
 * decides whether there is a card at all; the constructor then sets the rail to the count before
 * this game, and StreakCard calls Begin once the card has faded in, so the change plays in view. A
 * lost roll empties the rail and may put a price on the button. A click on that button reaches
 * Revive, which sends the request and refills the rail on success.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>One more win in the rail, or an empty rail that can be filled again for gems.</summary>
internal sealed class OnARollEndCard : StreakCard
{
    private readonly OnARoll roll;
    private readonly bool hasWon;
    private readonly WinRail rail = new(156);
    private readonly Locale winInfo = new() { Style = Styles.Small, MaxLines = 1, Shrinks = true, MaxWidth = 170 };

    /// <summary>
    /// Private, so For is the way in and its checks have passed before a card exists.
    /// </summary>
    private OnARollEndCard(OnARoll roll, bool hasWon)
    {
        (this.roll, this.hasWon) = (roll, hasWon);
        // Starts one step behind the data so Begin has something to animate. With a maximum of 3,
        // a win that makes winCount 2 starts the rail at 1, a lost roll starts it full, and
        // winCount 5 is capped at 3.
        rail.Show(Math.Min(hasWon ? roll.Data.winCount - 1 : HasLostRoll ? Streaks.MaxOnARollWins : roll.Data.winCount, Streaks.MaxOnARollWins));
        ShowState();
        Fill(new Column { Gap = 2, Children = { rail, winInfo } });
    }

    private bool HasLostRoll => roll.Data.canRecover;

    /// <summary>Null if the game does not count, or there is nothing to tell.</summary>
    public static Node? For(GameOutcome game) =>
        game.Result.wasOnARollLiveAtStart && UserManager.I.userData?.Part<OnARoll>() is { } roll && roll.IsOnARollEventActive() && (roll.Data.winCount > 0 || roll.Data.canRecover)
            ? new OnARollEndCard(roll, game.HasWon)
            : null;

    protected override void Begin()
    {
        // A lost roll is tested before a win, since canRecover decides what the rail starts with
        // on a loss. The last branch skips counts above the maximum: the rail is already full and
        // has no seat left to fill.
        if (HasLostRoll)
        {
            rail.ShowProgressLoseAnimation();
            winInfo.SetLocaleText(roll.CanRecover() ? "KEEP_ROLL" : "ROLL_ENDED");
            if (roll.CanRecover())
                Offer(roll.GetRecoverCost());
        }
        else if (hasWon && roll.Data.winCount <= Streaks.MaxOnARollWins)
            rail.ShowWinIncrement(roll.Data.winCount - 1, roll.Data.winCount);
    }

    protected override void Revive()
    {
        // Read once, so the sum checked against the purse, the shortfall and the cost in the
        // message agree.
        var price = roll.GetRecoverCost();
        if (UserManager.I.userData is not { } user || ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (!user.IsGemSufficient(price))
        {
            ModalManager.I.OpenLowGemSaleModal(price - user.gems, "on_a_roll_recover");
            return;
        }
        // The button waits until the answer. A failure frees it for another try, while success
        // takes the offer away.
        SetAsked(true);
        new Request<OnARollRecover>(UserPayloadURI.RecoverOnARoll, new OnARollRecoverMessage { Payload = new() { recoverCost = price } })
        {
            IsGood = static answer => answer.errorCode == 0,
            Done = _ =>
            {
                EndOffer();
                rail.ShowWinIncrement(0, Streaks.MaxOnARollWins);
                ShowState();
            },
            Failed = () => SetAsked(false),
            IsRepeated = true,
        }.Send(this);
    }

    private void ShowState() => OnARollTexts.ShowState(winInfo, roll.GetOnARollState(), roll.GetOnARollWinCount());
}
