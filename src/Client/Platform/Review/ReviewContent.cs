/*
 * Adds the request for a rating to the catalog: the star's picture, the two dialogs, a lobby
 * check, a link in the settings, and entries for testing. The lobby check asks AppReviewManager
 * whether the player may be asked, and if so queues ReviewRequestModal, which later opens
 * ThankForRatingModal.
 */
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Platform;

internal sealed class ReviewContent : IContent
{
    private const int WithEvents = 95;

    public void AddTo(Catalog catalog)
    {
        // FiveStars draws its sprites from this picture and finds it by this name.
        catalog.Picture("platform/star", 100, 100, static canvas => FlatChecker.DrawTop(canvas, 50, 48, 44, CheckerColors.Night), bleed: 10);
        catalog.Modal<ReviewRequestModal>(ModalNames.AppReviewModal);
        catalog.Modal<ThankForRatingModal>(ModalNames.ThanksForRatingModal);
        catalog.LobbyCheck("rating", WithEvents, static () =>
        {
            if (AppReviewManager.CanRequestIAR())
                WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, static () => ModalManager.I.OpenRatingReqModal());
        }, reachesAll: false);
        // Both lambdas look up appReview when they run, so a review set later on AppReviewManager
        // counts here too.
        catalog.SettingsLink("rating", new("RATE_US", static () => AppReviewManager.I.Rate(), static () => AppReviewManager.I.appReview.IsThere) { IsAboutGame = true });
        // Opens the dialog without asking CanRequestIAR, so neither earlier refusals nor RateDone
        // hold it back.
        catalog.DebugOption("Ask for a rating", static () => ModalManager.I.OpenRatingReqModal());
        catalog.ModalSample("rating/request", static modals => modals.OpenRatingReqModal());
        catalog.ModalSample("rating/thanks", static modals => modals.OpenThanksForRatingModal());
    }
}

public static class ReviewOpeners
{
    public static void OpenRatingReqModal(this ModalManager modals) => modals.OpenModal(ModalNames.AppReviewModal);

    public static void OpenThanksForRatingModal(this ModalManager modals) => modals.OpenModal(ModalNames.ThanksForRatingModal);
}
