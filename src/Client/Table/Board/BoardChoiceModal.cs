/*
 * Shows a card for each board that BoardChoice.Find returns, and lays the chosen one on the table.
 * Initialize builds the cards anew each time, and a click on one runs Choose with the boards found
 * then. Choose closes the modal, changes the board locally and sends the router a message about
 * the switch.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Table;

/// <summary>Shows the boards of both players. The one that is chosen is laid under the game, for this player alone.</summary>
public sealed class BoardChoiceModal : BaseModal
{
    private readonly Row cards = new() { Gap = 16, Justify = Align.Center, Align = Align.Stretch };

    /// <summary>
    /// Read anew on each use; null while no game board exists.
    /// </summary>
    private static GameBoard? Board => (GameBoard?)Game.GameManager.I.gameBoard;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        cards.Children.Clear();
        // Either two boards or none. With none the dialog still opens, but without cards.
        var boards = BoardChoice.Find();
        foreach (var board in boards)
            cards.Children.Add(new BoardCard(board, () => Choose(board, boards)) { Chosen = Board?.BoardId == board.Id });
    }

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Closes = CloseModal,
        Children =
        {
            new Locale("CHOOSE_BOARD") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
            new Locale("CHOOSE_BOARD_MSG") { Style = Styles.Body, Align = Align.Center, Balances = true },
            cards,
        },
    });

    private void Choose(PlayersBoard chosen, PlayersBoard[] boards)
    {
        CloseModal();
        // Picking the board that already lies there only closes the modal: nothing is laid and no
        // message goes out.
        if (Board is not { } table || table.BoardId == chosen.Id)
            return;
        table.LayBoard(chosen.Id);
        // The board switched from is taken to be the other of the two. If the cards show Jade and
        // Ivory and the player picks Ivory, the message says from Jade to Ivory.
        Network.SendMessageToRouter(new BoardSkinSwitchLogStatRequestMsg
        {
            RouterHeader = RouterHeader.Game,
            PayloadURI = GamePayloadURI.BoardSwitchLogStat,
            Payload = new() { BoardSkinSwitchedFrom = boards.First(other => other != chosen).Id, BoardSkinSwitchedTo = chosen.Id },
        });
    }

    private sealed class BoardCard : ItemCard
    {
        public BoardCard(PlayersBoard board, Action clicked)
        {
            Name = board.Id;
            Size = new Vector2(236, 292);
            Picture = new Sprite(Addresses.GetBoardSkinIconAddress(CurrentBoard.GetAssetPrefix(board.Id))) { Size = new Vector2(200, 210) };
            // A board without a display name is titled with the text PLAIN_BOARD.
            Title = CurrentBoard.Find(board.Id).DisplayName ?? "PLAIN_BOARD";
            Owner = board.Player.name ?? "";
            Clicked += () =>
            {
                AudioManager.I.PlayClickEffect();
                clicked();
            };
        }
    }
}
