/*
 * Announces the running album and offers a way into it. Build lays out the frame and looks up the
 * picture; Initialize then fills in the name and starts the countdown, or closes the popup at once
 * if no player is signed in or no time is left.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>A new album has begun.</summary>
public sealed class CardCollectionNewAlbumPopup : BaseModal
{
    private readonly Locale albumName = new() { Style = Styles.Title, Align = Align.Center, Balances = true };
    private readonly CountDownTimer eventTimer = new() { Style = Styles.Small, Align = Align.Center, timerParameters = new() { phrase = "ENDS_IN", autoFormat = false, unitCounts = 1 } };

    protected override void Build()
    {
        var view = new Button("VIEW_ALBUM", ViewAlbum) { Name = "View", Height = 68, MinWidth = 280 };
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Picture = CardCollectionManager.Table.GetCurEventPicture(CardCollectionManager.Own?.EventId) ?? "",
            Closes = CloseModal,
            Children = { albumName, new Locale("NEW_ALBUM_TEXT") { Style = Styles.Body, Align = Align.Center, Balances = true }, eventTimer, new DialogButtons { Children = { view } } },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (CardCollectionManager.Own is not { IsLive: true } cards)
        {
            CloseModal();
            return;
        }
        albumName.SetLocaleText(CardCollectionManager.Table.GetCurEventName(cards.EventId));
        // The popup closes when the countdown ends, since an album without time left no longer
        // counts as live.
        eventTimer.TimeUp = CloseModal;
        eventTimer.StartTimer(cards.TimeLeft);
    }

    /// <summary>
    /// This popup goes first and the album opens after it, so the two are not stacked.
    /// </summary>
    private void ViewAlbum()
    {
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.CardCollectionAlbumModal);
    }
}
