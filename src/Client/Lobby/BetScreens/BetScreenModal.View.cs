/*
 * Draws the stake picker: a heap of coins between minus and plus, the prize and times below, and a
 * way to join a friend's room. The buttons change selectedBetIndex through SetBetValue, which
 * stores the cost in config and then calls ShowStake to redraw everything. The same path runs when
 * the player's gold changes, so the dimming of the amount keeps up.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

public sealed partial class BetScreenModal
{
    /// <summary>
    /// Opacity of an amount that is more than the player's gold.
    /// </summary>
    private const float TooDear = .59f;

    private readonly Sprite coins = new("gold/0") { Size = new Vector2(152, 108) };
    private readonly Label betAmount = new() { Name = "Stake", Style = Styles.Title with { Color = Palette.Brass300 } };
    private readonly Label maxDouble = new() { Style = Styles.Number };
    private readonly Label winAmount = new() { Style = Styles.Number with { Color = Palette.Brass300 }, MaxLines = 1, Shrinks = true };
    private IconButton minusBtn = null!, plusBtn = null!;
    private Node doubleInfo = null!, joinOption = null!;

    /// <summary>
    /// The buttons read selectedBetIndex when they are clicked, not when they are made. Plus has
    /// its own handler because it also logs the step.
    /// </summary>
    protected override IEnumerable<Node> MakeChoices() =>
    [
        new Row
        {
            Gap = 16,
            Padding = (0, 10, 0, 0),
            Children =
            {
                (minusBtn = new IconButton(Icons.Minus, () => SetBetValue(selectedBetIndex - 1)) { Name = "Minus" }),
                new Column
                {
                    Grow = 1,
                    Height = 196,
                    Justify = Align.Center,
                    Surface = new WellSurface(18),
                    Children =
                    {
                        coins,
                        new Row { Gap = 8, Children = { new Sprite("coin") { Size = new Vector2(34) }, betAmount } },
                        (doubleInfo = new Row { Top = 12, End = 14, Gap = 6, IgnoreLayout = true, Children = { new Sprite("cube") { Size = new Vector2(34) }, maxDouble } }),
                    },
                },
                (plusBtn = new IconButton(Icons.Plus, OnPlusBtnClicked) { Name = "Plus" }),
            },
        },
        MakeFacts(Fact("PRIZE", new Sprite("coin") { Size = new Vector2(26) }, winAmount)),
        joinOption = new Button("JOIN_ROOM", OnClickJoin) { Name = "JoinRoom", Kind = ButtonKind.Quiet },
    ];

    /// <summary>
    /// Needs the heading and joinOption, so it can run only after Build.
    /// </summary>
    private void ShowMode(bool isPrivate)
    {
        heading.SetLocaleText(isPrivate ? "WITH_A_FRIEND" : "1ON1");
        joinOption.Active = isPrivate;
    }

    private void ShowStake(BetOption stake)
    {
        var last = availableBets.Count - 1;
        // Among friends the first stake is none.
        var heap = config.gameMode == GameMode.Private ? selectedBetIndex - 1 : selectedBetIndex;
        // A stake of 0 shows checkers instead of gold. Otherwise the fourth stake, index 3, shows
        // gold/3 in a public game and gold/2 in a private one, as far as the largest heap allows.
        coins.PictureName = stake.betAmount == 0 ? "checkers" : $"gold/{Math.Clamp(heap, 0, GoldHeap.Largest)}";
        betAmount.Text = NumberFormatter.ToSimpleK(stake.betAmount);
        // Only a look: the stake can still be selected, and TakeChoice checks payment at the
        // start. A stake equal to the gold isn't dimmed, nor is any while there is no user data.
        betAmount.Alpha = stake.betAmount > UserManager.I.userData?.gold ? TooDear : 1;
        winAmount.Text = NumberFormatter.ToSimpleK(config.GetWinAmount(stake.betAmount, WinType.Normal));
        ShowTimes(stake.turnTime, stake.penaltyTime);
        maxDouble.Text = string.Create(CultureInfo.InvariantCulture, $"×{stake.HighestDoubling}");
        // A highest doubling of 1 means that the stake can't grow, so the cube is hidden.
        doubleInfo.Active = config.IsValidModeForDoubling() && stake.HighestDoubling > 1;
        // SetBetValue stores an index without checking it, so these two lines keep the buttons
        // inside the list. With a single stake both are off.
        Enable(minusBtn, selectedBetIndex > 0);
        Enable(plusBtn, selectedBetIndex < last);
    }

    /// <summary>
    /// Input and look change together, so a button that looks off takes no clicks.
    /// </summary>
    private static void Enable(IconButton button, bool isEnabled) => (button.TakesInput, button.LooksOff) = (isEnabled, !isEnabled);
}
