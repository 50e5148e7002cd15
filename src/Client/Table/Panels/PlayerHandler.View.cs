using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// The panel beside the board, and on the board the player's dice.
public sealed partial class PlayerHandler
{
    private const float PanelHeight = 92, AvatarSize = 84;

    private readonly bool isNear;

    /// <summary>Lights up while the player is to move. Until somebody sits there it is not seen.</summary>
    private readonly Row panel = new() { Alpha = 0, Left = 16, Right = 16, Height = PanelHeight, Padding = (104, 0, 14, 0), Gap = 12, CatchesPointer = true };

    /// <summary>The picture of the player: what is earned flies there.</summary>
    public readonly Avatar dpContainer = new() { Size = new Vector2(AvatarSize), Top = -1, Start = 10, IgnoreLayout = true };
    public readonly Label playerName = new() { Style = Styles.Label with { Size = 22, LineHeight = 28 }, MaxLines = 1, Ellipsis = true };
    public readonly Label pipCountText = new() { Style = Styles.Small with { Weight = 800, Color = Palette.Ivory100 } };
    private readonly Row nameRow;
    private readonly Sprite checker = new() { Size = new Vector2(19) };
    private readonly Label playerCoins = new() { Style = Styles.Small with { Weight = 800, Color = Palette.Brass300 } };
    private readonly Row purse;
    private readonly Sprite countryFlag = new() { Width = 27, Height = 18 };

    /// <summary>Lies with the player who alone may double next.</summary>
    private readonly DoublingCube cube = new() { Size = new Vector2(40), Active = false };

    /// <summary>The league that the player is in.</summary>
    private readonly Sprite medal = new() { Width = 18, Height = 23 };
    private readonly WinStreakBadge winStreak = new();
    private readonly PlayerBadges badges = new();

    public readonly Timer normalTurnTimer = new(), vipTurnTimer = new() { selfImage = { Color = Palette.Violet300 }, Active = false };
    public readonly PenaltyTimer penaltyTimer;

    /// <summary>The two dice lie on the player's half of the board.</summary>
    public readonly Dice[] dices;
    public readonly DiceAnimator diceAnimator;

    /// <summary>Flies over from the other player when the toss decides who begins.</summary>
    public readonly Sprite flyingDice = new() { Size = new Vector2(BoardPlan.DieSize), Active = false };

    /// <summary>Lights up under a double.</summary>
    private readonly Flash doubledDicesParticles = new() { Size = new Vector2(220) };

    /// <summary>Stands in the bar below the board, where the player's next step always is.</summary>
    public readonly Button rollButton = new("ROLL") { Format = ButtonSize.Large, Icon = Icons.DiceMultiple, Glows = true, Active = false, Sound = null };

    public PlayerHandler(bool isNear)
    {
        this.isNear = isNear;
        Name = isNear ? "0" : "1";
        Inset = 0;
        nameRow = new Row { Gap = 10, Children = { countryFlag, playerName, badges, notice } };
        purse = new Row { Gap = 6, Active = false, Children = { new Sprite("coin") { Size = new Vector2(20) }, playerCoins } };
        gems = new Row { Gap = 4, Active = false, Children = { gem, playerGems } };
        penaltyTimer = new PenaltyTimer { OpensUpwards = isNear };
        turnTimer = normalTurnTimer;
        dices = isNear
            ? [new Dice { RestAngle = -8, ThrownFrom = new Vector2(-20, 230) }, new Dice { RestAngle = 11, ThrownFrom = new Vector2(45, 250) }]
            : [new Dice { RestAngle = 9, ThrownFrom = new Vector2(-15, -250) }, new Dice { RestAngle = -7, ThrownFrom = new Vector2(50, -230) }];
        diceAnimator = new DiceAnimator(dices);
        rollButton.Clicked += () => RollButtonClicked(false);
        giftButton = new IconButton(Icons.Gift, OpenGiftsModal) { Name = "Gifts", Size = new Vector2(46), Active = false };
        Children.Add(MakePanel().At(isNear ? 876 : 88, isNear ? .58f : .22f));
        Children.Add(winStreak.tip);
        Children.Add(xpParticles);
        ShowTurn(false);
    }

    private Row MakePanel()
    {
        panel.Children.Add(dpContainer);
        panel.Children.Add(new Column
        {
            Grow = 1,
            Align = Align.Start,
            Gap = 3,
            Children =
            {
                nameRow,
                new Row { Gap = 8, Children = { checker, new Locale("PIPS") { Style = Styles.Small }, pipCountText, purse, gems, medal, winStreak } },
            },
        });
        panel.Children.Add(cube);
        panel.Children.Add(giftButton);
        panel.Children.Add(penaltyTimer);
        panel.Children.Add(new Node { Size = new Vector2(64), Children = { normalTurnTimer, vipTurnTimer, penaltyTimer.selfImage } });
        panel.Children.Add(speechBubble);
        return panel;
    }

    /// <summary>Puts the player's dice on the board.</summary>
    private Node MakeDiceField()
    {
        var field = new Node { Inset = 0 };
        Lay(doubledDicesParticles, isNear ? 487 : 105, 333);
        Lay(dices[0], isNear ? 452 : 70, isNear ? 330 : 336);
        Lay(dices[1], isNear ? 522 : 140, isNear ? 336 : 330);
        Lay(flyingDice, 0, 0);
        return field;

        void Lay(Node thing, float x, float y)
        {
            thing.Left = x - thing.Width / 2;
            thing.Top = y - thing.Height / 2;
            field.Children.Add(thing);
        }
    }

    /// <summary>Dresses the panel in the player's colour: the same as that of the checkers.</summary>
    private void ShowColor(int playerIndex) => checker.PictureName = playerIndex == 0 ? "checker/ivory" : "checker/night";

    /// <param name="value">What the cube stands at; 0 if the player does not hold it.</param>
    public void ShowCube(int value)
    {
        cube.Active = value > 0;
        cube.Value = value;
    }

    /// <summary>Members of the VIP club sit behind violet lacquer.</summary>
    private void ShowTurn(bool toMove) => panel.Surface = new PanelSurface { Lit = toMove, Rarity = isVip ? Rarity.Epic : Rarity.None };
}
