using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The board of a game with everything that lies on it. The game manager and the rules engine tell it what to show; taps and drags become
/// their moves. The user plays on the near side, whatever the seat.
/// </summary>
public sealed partial class GameBoard : BaseComponent, IGameBoard
{
    private readonly BoardShadow shadow = new() { Active = false };
    private readonly BoardSkin skin = new();
    private readonly PointHandler[] allPointHandlers = [.. Enumerable.Range(1, BoardPlan.Points).Select(number => new PointHandler(number))];
    private readonly BarHandler userBarHandler = new(upper: false), oppoBarHandler = new(upper: true);
    private readonly BearingSlotHandler userBearingSlotHandler = new(upper: false), oppoBearingSlotHandler = new(upper: true);
    private readonly TokenHolder[] holders;

    private readonly List<TokenHandler>[] tokenHandlers = [[], []];

    /// <summary>The seat on the near side.</summary>
    private int pivotIndex;

    public GameBoard()
    {
        Size = new Vector2(BoardPlan.Width, BoardPlan.Height);
        KeepsDirection = IsMagnified = true;
        holders = [.. allPointHandlers, userBarHandler, oppoBarHandler, userBearingSlotHandler, oppoBearingSlotHandler];
        Children.Add(shadow);
        Children.Add(skin);
        Children.Add(doublingDice);
        Children.Add(holders);
        Children.Add(traces);
        Children.Add(ammo = new AmmoPieces(this) { Inset = 0 });
        Children.Add(TokenLayer);
        Children.Add(DiceLayer);
        Children.Add(marks);
        Children.Add(selectedTokenParent);
        foreach (var holder in holders)
        {
            holder.Board = this;
            marks.Children.Add(holder.Marks);
        }
        SeatUser();
    }

    /// <summary>People play fast, and on purpose.</summary>
    public override double? TimeToNotice => 0;

    /// <summary>The panels beside the board: that of the near side first.</summary>
    public List<PlayerHandler> playerHandlers { get; } = [];

    /// <summary>Redo, Done and Double.</summary>
    public ActionBar actions { get; init; } = new();

    public ProbabilityMeter probabilityMeter { get; init; } = new();

    /// <summary>Where all that is played for lies: between the players, or above them in a narrow window.</summary>
    public Node? Stake => isAtDesk ? StakeAtDesk : StakeAbove;

    internal Node? StakeAtDesk { get; init; }
    internal Node? StakeAbove { get; set; }

    /// <summary>Checkers at rest, in the order in which they cover each other.</summary>
    internal Node TokenLayer { get; } = new() { Inset = 0 };

    /// <summary>Dice lie here: on the wood, under everything that flies.</summary>
    internal Node DiceLayer { get; } = new() { Inset = 0 };

    /// <summary>Checkers in the air or in the hand.</summary>
    internal Node selectedTokenParent { get; } = new() { Inset = 0 };

    /// <summary>What is said about checkers and points lies above both.</summary>
    private readonly Node marks = new() { Inset = 0 };

    internal int ActiveIndex => Game?.activeIndex ?? -1;

    private static GameManager Manager => GameManager.I;
    private static GameData? Game => Manager.gameData;
    private static GameConfiguration? Config => Manager.gameConfiguration;
    private static bool IsRemoteGame => Config is { isRemoteGame: true };

    public PlayerHandler GetPlayerHandler(int playerIndex) => playerHandlers[playerIndex == pivotIndex ? 0 : 1];

    public TokenHandler? GetTokenHandler(int playerIndex, int tokenIndex) =>
        playerIndex is 0 or 1 ? tokenHandlers[playerIndex].ElementAtOrDefault(tokenIndex) : null;

    public PointHandler? GetPointHandler(int pointIndex) => Array.Find(allPointHandlers, point => point.index == pointIndex);

    public BarHandler GetBarHandler(int playerIndex) => playerIndex == pivotIndex ? userBarHandler : oppoBarHandler;

    public BearingSlotHandler GetBearingSlotHandler(int playerIndex) => playerIndex == pivotIndex ? userBearingSlotHandler : oppoBearingSlotHandler;

    protected override void OnCreate()
    {
        base.OnCreate();
        actions.redoButton.Clicked += OnClickOnRedo;
        actions.doneButton.Clicked += OnClickOnDone;
        actions.doublingButton.Clicked += OnClickDouble;
    }

    /// <summary>The holder of a place in the game; everything beyond the edge is the player's tray.</summary>
    private TokenHolder GetHolder(int playerIndex, int pointIndex) => GetPointHandler(pointIndex) as TokenHolder ?? GetBearingSlotHandler(playerIndex);

    /// <summary>A person at this board plays the seat: the user, or one of two who share the machine.</summary>
    private static bool IsPlayedHere(PlayerData player) => player.playerType == PlayerType.Self && Config is { isSpectator: false } && Manager.IsStillPlaying(Game);
}
