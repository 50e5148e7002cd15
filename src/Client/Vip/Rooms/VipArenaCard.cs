/*
 * Draws one stake as a card with its gold, figures, doubling terms and a start button. The
 * constructor fixes the stake and whether the card is the chosen one, which lights its surface and
 * gives it the main button. The doubling line stays empty until UpdateDoublingInfo is called, and
 * the caller does so again when the terms change. Flip only moves the card and alters no text.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Vip;

/// <summary>A stake for which the player can open a table.</summary>
internal sealed class VipArenaCard : BaseComponent
{
    private const float FlipSeconds = .15f, PopSeconds = .3f;

    private readonly BetOption betOption;
    private readonly Label doublingText = new() { Style = Styles.Small with { Color = Palette.Mist200 }, MaxLines = 1, Shrinks = true };
    private readonly Button startBtn;

    /// <param name="heap">How much gold lies on the card.</param>
    public VipArenaCard(BetOption betOption, int heap, bool isChosen, Action start)
    {
        this.betOption = betOption;
        Size = new Vector2(288, 200);
        Surface = new PanelSurface(18) { Lit = isChosen };
        startBtn = new Button("VIP_START", () => Begin(start)) { Name = "Start", Kind = isChosen ? ButtonKind.Main : ButtonKind.Second, Left = 14, Right = 14, Bottom = 14, Height = 52 };
        var figures = new FigureRow { Room = 3, Top = 96, Left = 8, Right = 8, Height = 32 };
        figures.Show(ArenaFigures.Of(betOption, eventsLast: true));
        Children.Add(
        [
            new Sprite($"gold/{heap}") { Size = new Vector2(114, 81), Start = 8, Top = 8 },
            new Column
            {
                Start = 130,
                End = 12,
                Top = 20,
                Align = Align.Start,
                Children = { new Label(NumberFormatter.ToSimpleK(betOption.betAmount)) { Style = Styles.Heading with { Color = Palette.Brass300 } }, doublingText },
            },
            figures, startBtn,
        ]);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // The event reaches this card's button wherever it was raised, so a start on one card can
        // block the others too. Nothing in this class enables the button again.
        eventsToListen[EventType.DisableStart] = _ => startBtn.Interactable = false;
    }

    public void UpdateDoublingInfo(bool isEnabled)
    {
        // Passing 1 picks the wording for no doubling, because GetDoubling counts anything below 2
        // as none.
        doublingText.Text = RoomWords.GetDoubling(isEnabled ? betOption.HighestDoubling : 1);
        doublingText.Scale = new Vector2(.8f);
        doublingText.ScaleTo(1, PopSeconds).With(Eases.OutBack);
    }

    private static void Begin(Action start)
    {
        FirebaseManager.LogEvent("play_bet_screen");
        FirebaseManager.LogEvent("play_1on1_click");
        start();
    }

    /// <summary>Turns over, and comes back with the other game's terms.</summary>
    public void Flip()
    {
        // Only the second half of a turn is played: the card is squeezed to no width at once and
        // widens again in .15 s.
        Scale = new Vector2(0, 1);
        this.ScaleTo(Vector2.One, FlipSeconds).With(Eases.OutQuad);
    }
}
