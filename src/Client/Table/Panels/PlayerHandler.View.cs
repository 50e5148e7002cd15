using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

// The panel beside the board, and on the board the player's dice.
public sealed partial class PlayerHandler
{
    private readonly bool isNear;

    /// <summary>Lights up while the player is to move. Until a player sits there it is not seen.</summary>
    private readonly Node panel = new() { Alpha = 0, CatchesPointer = true };

    /// <summary>The picture of the player: what is earned flies there.</summary>
    public readonly Avatar dpContainer = new();
    public readonly Label playerName = new() { MaxLines = 1, Shrinks = true, Ellipsis = true, GivesWay = true };
    public readonly Label pipCountText = new() { MaxLines = 1 };
    private readonly Locale pipCaption = new("PIPS") { MaxLines = 1, Shrinks = true, GivesWay = true };
    private readonly Row nameRow;
    private readonly Sprite checker = new();
    private readonly Sprite coin = new("coin");
    private readonly Label playerCoins = new() { MaxLines = 1 };
    private readonly Row purse;
    private readonly Sprite countryFlag = new();

    /// <summary>Lies on the picture of the player who alone may double next.</summary>
    private readonly DoublingCube cube = new() { Active = false };

    /// <summary>The league that the player is in.</summary>
    private readonly Sprite medal = new();
    private readonly WinStreakBadge winStreak = new();
    private readonly PlayerBadges badges = new();

    public readonly Timer normalTurnTimer = new(), vipTurnTimer = new() { selfImage = { Color = Palette.Violet300 }, Active = false };
    public readonly PenaltyTimer penaltyTimer;
    private readonly Node clocks;

    /// <summary>The two dice lie on the player's half of the board.</summary>
    public readonly Dice[] dices;
    public readonly DiceAnimator diceAnimator;

    /// <summary>Flies over from the other player when the toss decides who begins.</summary>
    public readonly Sprite flyingDice = new() { Size = new Vector2(BoardPlan.DieSize), Active = false };

    private readonly DiceSparks sparks = new();

    /// <summary>Lights up under a double.</summary>
    private readonly Flash doubledDicesParticles = new() { Size = new Vector2(220) };

    /// <summary>Stands in the bar below the board, where the player's next step always is.</summary>
    public readonly Button rollButton = new("ROLL") { Format = ButtonSize.Large, Icon = Icons.DiceMultiple, Glows = true, Active = false, Sound = null };

    public PlayerHandler(bool isNear)
    {
        this.isNear = isNear;
        Name = isNear ? "0" : "1";
        Inset = 0;
        nameRow = new Row { Gap = 10, Children = { countryFlag, playerName, badges } };
        purse = new Row { Gap = 6, Active = false, Children = { coin, playerCoins } };
        gems = new GemRow(OfferGems) { Name = "Gems", Gap = 4, Active = false, Children = { gem, playerGems } };
        dpContainer.Children.Add(sparks);
        penaltyTimer = new PenaltyTimer { OpensUpwards = isNear };
        turnTimer = normalTurnTimer;
        dices = isNear
            ? [new Dice { RestAngle = -8, ThrownFrom = new Vector2(-20, 230) }, new Dice { RestAngle = 11, ThrownFrom = new Vector2(45, 250) }]
            : [new Dice { RestAngle = 9, ThrownFrom = new Vector2(-15, -250) }, new Dice { RestAngle = -7, ThrownFrom = new Vector2(50, -230) }];
        diceAnimator = new DiceAnimator(dices);
        rollButton.Clicked += () => RollButtonClicked(false);
        giftButton = new IconButton(Icons.Gift, OpenGiftsModal) { Name = "Gifts", Size = new Vector2(46), Active = false };
        clocks = new Node { Children = { normalTurnTimer, vipTurnTimer, penaltyTimer.selfImage } };
        panel.Children.Add(xpParticles);
        Children.Add(panel);
        TakePlace(null);
        Children.Add([winStreak.tip, boardTip]);
        ShowTurn(false);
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

    /// <param name="value">What the cube stands at; 0 if the player does not hold it.</param>
    public void ShowCube(int value)
    {
        cube.Active = value > 0;
        cube.Value = value;
    }

    /// <summary>Members of the VIP club sit behind violet lacquer.</summary>
    private void ShowTurn(bool toMove)
    {
        isToMove = toMove;
        panel.Surface = new PanelSurface(radius) { Lit = toMove, Rarity = isVip ? Rarity.Epic : Rarity.None };
    }
}
