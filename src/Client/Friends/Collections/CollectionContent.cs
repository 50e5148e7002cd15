/*
 * Registers the collection's lobby page, its modals and its handlers for server answers with the
 * catalog, and adds samples that show the screens with made-up data. Each sample calls SignIn
 * before it opens anything, because the collectibles read the user data of UserManager and would
 * have none otherwise.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Dice and boards: the lobby's page, its modals, and what the server answers.</summary>
internal sealed class CollectionContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.LobbyPage(new(PageType.CollectionsPage, Icons.Cards, "COLLECTION", static () => new CollectionsPage()));
        catalog.Modal<DiceCollectionModal>(ModalNames.DiceCollectionModal);
        catalog.Modal<BoardCollectionModal>(ModalNames.BoardCollectionModal);
        catalog.Modal<DiceShowcaseModal>(ModalNames.DiceShowcaseModal);
        CollectionRequests.TakeAnswers(catalog);

        catalog.Sample("collection/dice", static () => Page(0));
        catalog.Sample("collection/boards", static () => Page(1));
        catalog.ModalSample("collection/showcase", static modals =>
        {
            SignIn();
            modals.OpenModal(ModalNames.DiceShowcaseModal);
        });
        Sample("owned", "2");
        Sample("sold", "4");
        Sample("half", "7");
        // Jade is also the activeBoardId that SignIn sets, so this sample shows the board that is
        // already in use.
        catalog.ModalSample("collection/board", static modals =>
        {
            SignIn();
            modals.OpenBoardFaceModal(new BoardCollectible("Jade", null));
        });

        // The three names follow from SignIn: dice 2 is whole but not equipped, 4 is missing from
        // diceData and so has the value 0, and 7 has only what two calls of AddFace gave it.
        void Sample(string name, string dice) => catalog.ModalSample($"collection/{name}", modals =>
        {
            SignIn();
            modals.OpenDiceFaceModal(dice, ["2", "4", "7"]);
        });
    }

    private static void SignIn()
    {
        var whole = DiceData.ReturnCompleteDiceValue();
        // Replaces whatever user was there, so each sample starts from the same state. The empty
        // string in showcaseDice stands between two dice, for a showcase with a gap.
        UserManager.I.userData = new UserData(new UserPayload
        {
            diceID = "1",
            diceData = new() { ["1"] = whole, ["2"] = whole, ["3"] = whole, ["7"] = DiceData.AddFace(DiceData.AddFace(0, 2, 1), 5, 1) },
            boards = new() { ["Night"] = new(), ["Jade"] = new(), ["vip"] = new() },
            activeBoardId = "Jade",
            showcaseDice = ["2", "", "3"],
        });
    }

    private static Node Page(int tab)
    {
        SignIn();
        var page = new CollectionsPage { Inset = 0 };
        // The page is made here by hand, so it is initialized by hand too, before a tab is chosen:
        // 0 for the dice sample, 1 for the boards.
        page.Initialize();
        page.Find<SlidingTabsHandler>()!.OnTabSelection(tab, sound: false);
        return new Node { Inset = 0, Surface = NightRoom.Plain, Children = { page } };
    }
}
