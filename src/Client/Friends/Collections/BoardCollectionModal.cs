/*
 * Shows one board by name and picture, with a single button whose effect depends on the player's
 * hold on that board. Initialize fills the nodes that Build arranges, and keeps the
 * BoardCollectible for OnUseBoardClick. IsOwned and IsActive are looked up in the user data at
 * each reading, so a click goes by what is true at that moment, not by what was true when the
 * modal opened.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>Shows a whole board. The player lays it on the table, or learns where it is to be had.</summary>
public sealed class BoardCollectionModal : BaseModal
{
    private readonly Locale boardName = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Sprite board = new() { Size = new Vector2(460, 484) };
    private readonly Button useBtn = new("USE_BOARD") { Height = 68, MinWidth = 300 };
    private BoardCollectible boardCollectionItemCard = new("", null);

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children = { boardName, new Row { Justify = Align.Center, Padding = (0, 8), Children = { board } }, new DialogButtons { Children = { useBtn } } },
        });
        useBtn.Clicked += OnUseBoardClick;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The data has to be a ModalData of BoardCollectible; null or another type throws here.
        boardCollectionItemCard = ((ModalData<BoardCollectible>)data!).value;
        boardName.SetLocaleText(boardCollectionItemCard.Name);
        board.PictureName = boardCollectionItemCard.Picture;
        useBtn.Interactable = !boardCollectionItemCard.IsActive;
        // It looks off and still answers with the reason why.
        useBtn.LooksOff = boardCollectionItemCard.IsOwned ? null : true;
    }

    private void OnUseBoardClick()
    {
        // An owned board is equipped, and one whose offer has an Open leads there. An offer
        // without Open only floats its Note, and no offer at all floats UNLOCK_ALBUM_TO_GET_THIS.
        if (boardCollectionItemCard.IsOwned)
        {
            // Only equipping sends something from here, so only this case asks about the network.
            // On an error the modal stays open for another try.
            if (ModalManager.I.CanShowNetworkError(checkRouter: true))
                return;
            CollectionRequests.EquipBoard(boardCollectionItemCard.Id);
            CloseModal();
        }
        else if (boardCollectionItemCard.Offer is { Open: { } open })
        {
            CloseModal();
            open();
        }
        else
            ModalManager.I.OpenFloatMessage(boardCollectionItemCard.Offer?.Note ?? "UNLOCK_ALBUM_TO_GET_THIS");
    }
}
