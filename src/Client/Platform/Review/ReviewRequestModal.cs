/*
 * Asks for a rating and records the answer. Agreeing stores RateDone, locks the buttons, hands the
 * player to the store through AppReviewManager, and calls Thank two seconds later. Closing the
 * dialog before that counts as a refusal, which CanRequestIAR weighs the next time. The Waits flag
 * of rateBtn tells the two ways of closing apart.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

/// <summary>Asks a player who is winning to rate the game. It closes by itself once the player has gone to do so.</summary>
public sealed class ReviewRequestModal : BaseModal
{
    private const double autoCloseTime = 2;

    private readonly FiveStars stars = new();
    private readonly Button rateBtn = new("RATE_GAME") { Name = "Rate", Height = 68, Grow = 1.25f };
    private readonly Button declineBtn = new("NOPE") { Name = "NotNow", Kind = ButtonKind.Second, Height = 68, Grow = 1 };

    protected override void Build()
    {
        rateBtn.Clicked += RequestInAppReview;
        declineBtn.Clicked += CloseModal;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Padding = (32, 104, 32, 32),
            Children =
            {
                stars,
                new Locale("RATE_QUES") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
                new Locale("RATE_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
                new DialogButtons { Children = { declineBtn, rateBtn } },
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Undoes the lock that an earlier request left on the buttons.
        Wait(false);
        stars.Light();
    }

    /// <summary>Escape, or a click beside it, says the same as "Not now".</summary>
    public override void CloseModal()
    {
        // While rateBtn waits the player has already agreed, so closing then is no refusal.
        if (!rateBtn.Waits)
            RememberRefusal();
        base.CloseModal();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // From here on, leaving the game no longer counts as going to the store.
        AppReviewManager.Instance?.ClickedOnRateBtn = false;
        // A dialog closed before the two seconds are over must not bring up the thanks afterwards.
        CancelCalls(nameof(Thank));
    }

    private void RequestInAppReview()
    {
        // Stored and flushed before the store opens, since the game may not come back from the
        // background.
        GamePrefs.SetBool(Prefs.RateDone, true);
        GamePrefs.Flush();
        Wait(true);
        AppReviewManager.I.RequestInAppReview();
        AfterReal(autoCloseTime, Thank, nameof(Thank));
    }

    private static void RememberRefusal()
    {
        // With a limit of 3, the third refusal makes the count 3, and CanRequestIAR, which wants
        // it below the limit, stops asking.
        GamePrefs.SetInt(Prefs.ReviewPopUpNotReallyClick, GamePrefs.GetInt(Prefs.ReviewPopUpNotReallyClick) + 1);
        GamePrefs.SetLong(Prefs.LastReviewPopupTime, ClockTime.UnixTimeNow);
        GamePrefs.Flush();
        AppReviewManager.SendReviewStatsToServer(classValue: 0, phylumValue: 0);
    }

    private void Thank()
    {
        // A player who has left the game meanwhile was counted when he did.
        if (!AppReviewManager.I.WasInBackgroundAfterClickForReview)
            AppReviewManager.SendReviewStatsToServer(classValue: 0, phylumValue: 1);
        ModalManager.I.OpenThanksForRatingModal();
        // Goes past the override above, which is there for the player's own closing.
        base.CloseModal();
    }

    private void Wait(bool waits)
    {
        rateBtn.Waits = waits;
        declineBtn.Interactable = !waits;
    }
}
