/*
 * Shows the end of a tournament over the bracket. It is built hidden and is used in three steps:
 * Initialize hides it again and writes the arena and the amounts, SetNames puts the finalists on
 * the first and second place, and ShowReward makes it visible with sound and motion. Names and
 * amounts are not touched by ShowReward, so they must be set before. The one way out is the
 * button, or its keys, which work after a short wait.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

/// <summary>The end of a tournament: who has won it, who was second, and what both take home.</summary>
internal sealed class TournamentResultScreen : Node
{
    /// <summary>
    /// LeavesAfter is counted in seconds from ShowReward and is longer than ArriveSeconds, so the
    /// cup and the title have arrived before the button works.
    /// </summary>
    private const float Margin = 24, Scenery = .4f, Board = .6f, Foot = .75f, LeavesAfter = 1.6f, ArriveSeconds = .5f;

    private static readonly TextStyle onWood = new() { Size = 18, LineHeight = 24, Weight = 600, Color = new(0xFFE6D2AA) };

    private readonly Locale arenaName = new() { Style = Styles.Label.OnPicture(), Align = Align.Center, Left = Margin, Right = Margin };
    private readonly Locale winnerText = new() { Style = Styles.Display with { Size = 80, LineHeight = 90 }, Align = Align.Center, Left = Margin, Right = Margin, MaxLines = 1, Shrinks = true };
    private readonly Label firstWinAmount = new() { Style = Styles.Title with { Size = 40, LineHeight = 50, Color = Palette.Brass300 } };
    private readonly Label secondWinAmount = new() { Style = Styles.Title with { Size = 32, LineHeight = 50 } };
    /// <summary>
    /// The first place is the larger one. Their x values, 180 and 424, are also the middles of the
    /// two prize columns.
    /// </summary>
    private readonly TournamentSeat first = new(180, 144, 82, 106, 170, showsLevel: true), second = new(424, 156, 66, 94, 150, showsLevel: true);
    private readonly TurningBurst burst = new() { Size = new Vector2(900), Left = -130 };
    private readonly ConfettiRain confetti = new() { Inset = 0 };
    private readonly Sprite cup = new("trophy") { Size = new Vector2(250, 286), Left = 195 };
    /// <summary>
    /// Leaves the whole game, not just this page. The hot key for Enter and Space is tied to this
    /// same button.
    /// </summary>
    private readonly Button clickLayer = new("BACK_TO_LOBBY", static () => GameManager.I.GameQuit()) { Name = "Continue", Kind = ButtonKind.Main, Format = ButtonSize.Large, Glows = true, Left = 32, Right = 32, Height = 76 };

    public TournamentResultScreen()
    {
        Inset = 0;
        // Hidden until ShowReward, as the bracket makes this node together with itself, long
        // before there is a result.
        Active = false;
        CatchesPointer = SpansWindow = true;
        Surface = NightRoom.Festive;
        Children.Add(
        [
            burst.At(-150, Scenery),
            arenaName.At(36, Scenery),
            cup.At(74, Scenery),
            winnerText.At(372, Scenery),
            new Node
            {
                Left = Margin,
                Size = new Vector2(592, 420),
                Children =
                {
                    new Sprite("modes/tournament/end") { Left = 0, Top = 0, Size = new Vector2(592, 430) },
                    first, second,
                    MakePrize("FIRST_PRIZE", firstWinAmount, 40, 60, 240), MakePrize("SECOND_PRIZE", secondWinAmount, 32, 314, 220),
                },
            }.At(500, Board),
            clickLayer.At(962, Foot),
            confetti,
            new HotKey(Key.Enter, Key.Space) { Buttons = { clickLayer } },
        ]);
    }

    /// <summary>
    /// Called whenever the bracket writes its terms, and so also clears away the result of the
    /// tournament before.
    /// </summary>
    public void Initialize(TournamentOption option)
    {
        Active = false;
        arenaName.SetLocaleText(option.arenaDisplayName ?? "");
        // The same reckoning as for the prizes over the bracket, so both pages show equal amounts:
        // winnings times stake, multiplied as doubles.
        firstWinAmount.Text = NumberFormatter.ToSimpleK((double)option.firstPlayerWinnings * option.betAmount);
        secondWinAmount.Text = NumberFormatter.ToSimpleK((double)option.secondPlayerWinnings * option.betAmount);
    }

    /// <summary>Without a winner the first place goes first.</summary>
    public void SetNames(IReadOnlyList<TournamentSeat> finalists, int[] ranks)
    {
        // Ranks stand in the order of the finalists, and 1 is the winner. [2, 1] gives 1, so the
        // second finalist goes first; [1, 2] gives 0, and so does a pair without any 1. Two ranks
        // are needed, which SetWinner checks before it calls.
        var winner = ranks[0] != 1 && ranks[1] == 1 ? 1 : 0;
        // With winner 1 the places get finalists 1 and 0. A finalist's seat without a player is
        // passed over, and the place keeps what it had.
        foreach (var (place, finalist) in new[] { (first, finalists[winner]), (second, finalists[1 - winner]) })
            if (finalist.Player is { } player)
                place.Seat(player, arrives: false);
        first.Crown();
    }

    public void ShowReward(bool lost)
    {
        Active = true;
        // The user has reached the final to see this, so losing it still earns him the title of
        // finalist.
        winnerText.SetLocaleText(lost ? "FINALIST" : "WINNER");
        AudioManager.I.PlayEffect(lost ? "game_lost" : "game_won");
        burst.Turn();
        confetti.Active = !lost;
        // The rain starts from its beginning for a winner; for a loser it was switched off above.
        if (!lost)
            confetti.Restart();
        // The starting size is set by hand before each motion, so that a second showing begins
        // small again and not at the full size left by the first.
        winnerText.Scale = new Vector2(.6f);
        winnerText.ScaleTo(1, ArriveSeconds).With(Eases.Spring);
        cup.Scale = Vector2.Zero;
        cup.ScaleTo(1, ArriveSeconds).With(Eases.OutBack);
        // The player should not leave with a click that was meant for the board.
        clickLayer.Interactable = false;
        // Opens the button again after 1.6 seconds. Without this the page could not be left by it.
        After(LeavesAfter, () => clickLayer.Interactable = true);
    }

    /// <summary>
    /// Left and width are chosen so that a column's middle lies at the x of its place: 60 + 240 / 2
    /// = 180 for the first and 314 + 220 / 2 = 424 for the second.
    /// </summary>
    private static Column MakePrize(string title, Label amount, float coin, float left, float width) => new()
    {
        Left = left,
        Width = width,
        Top = 302,
        Children =
        {
            new Row { Gap = 9, Children = { new Sprite("coin") { Size = new Vector2(coin) }, amount } },
            new Locale(title) { Style = onWood, MaxLines = 1, Shrinks = true },
        },
    };
}
