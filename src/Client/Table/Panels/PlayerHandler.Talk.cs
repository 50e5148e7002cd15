using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// What the player says and gives.
public sealed partial class PlayerHandler
{
    private const float BoardTipStays = 3;

    private readonly SpeechBubble speechBubble = new();
    private readonly IconButton giftButton;

    /// <summary>Leads to the other player's board, beside his face.</summary>
    private readonly IconButton boardButton = new(Icons.Palette, static () => ModalManager.I.OpenModal(ModalNames.BoardChoiceModal)) { Name = "Boards", Size = new Vector2(46), Active = false };

    /// <summary>What features offer for the opponent. A narrow window has no room for it; there his profile has the same.</summary>
    private readonly Row marks = new() { Gap = 12, Active = false };

    private readonly Tip boardTip = new() { Active = false, Layer = 5, Children = { new Locale("SWITCH_BOARD_HERE") { Style = Styles.Tip } } };

    /// <summary>Shows where the opponent's board can be seen, if he has brought one of his own.</summary>
    public void PointAtBoards()
    {
        if (!boardButton.Active || Game?.GetPlayer(m_index)?.customBoardSkinID is not { Length: > 0 })
            return;
        AnimationManager.I.ToggleTooltip(boardTip, BoardTipStays);
        boardTip.PointAt(boardButton, under: true);
    }

    public void ShowMessage(string text) => speechBubble.ShowMessage(text);

    internal bool AreWordsCovered { set => speechBubble.AreWordsCovered = value; }

    public void ShowEmoji(int number) => speechBubble.ShowEmoji(number);

    /// <summary>The user gives from his own panel. An opponent who has become a buddy need not be asked any more.</summary>
    private void ShowButtons()
    {
        var isAmongPeople = Config is { isSpectator: false } && Manager.Kind.IsAgainstPeople;
        giftButton.Active = IsSelfPlayer && isAmongPeople;
        boardButton.Active = !isNear && BoardChoice.Find().Length > 0;
        marks.Children.Clear();
        if (!isNear && isAmongPeople && Game?.GetPlayer(m_index) is { } player)
            marks.Children.Add([.. TableFeatures.MakeOpponentMarks(Stage, player)]);
        marks.Active = marks.Children.Count > 0;
        ArrangeFoot();
    }

    private void OpenGiftsModal()
    {
        // Whoever has left the game sits at the table no more, and what he gave would reach nobody.
        if (Manager.gameState == GameState.Over || UserManager.I.userData is not { } user || Game?.GetOpponentPlayer() is not { } opponent || GameBoard.TellIfCutOff())
            return;
        if (user.blockedUsers.Contains(opponent.gameCode ?? ""))
            ModalManager.I.OpenFloatMessage("PLAYER_IS_BLOCKED");
        else
            ModalManager.I.OpenModal(ModalNames.GiftModal, new ModalData<int>(opponent.index));
    }
}
