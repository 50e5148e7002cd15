using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Engine;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The board of a game with everything that lies on it. The game manager and the rules engine tell it what to show; taps and drags become
/// their moves. The user plays on the near side, whatever the seat.
/// </summary>
public sealed partial class GameBoard : BaseComponent
{
    private readonly PointHandler[] allPointHandlers = [.. Enumerable.Range(1, BoardPlan.Points).Select(number => new PointHandler(number))];
    private readonly BarHandler userBarHandler = new(upper: false, playerIndex: 0), oppoBarHandler = new(upper: true, playerIndex: 1);
    private readonly BearingSlotHandler userBearingSlotHandler = new(upper: false, playerIndex: 0), oppoBearingSlotHandler = new(upper: true, playerIndex: 1);
    private readonly List<TokenHandler>[] tokenHandlers = [[], []];
    private readonly Dictionary<int, PointHandler> pointHandlers = new(BoardPlan.Points);
    private readonly Node marks = NewLayer();

    /// <summary>The seat on the near side.</summary>
    private int pivotIndex;

    /// <summary>Checkers at rest, in the order in which they cover each other.</summary>
    internal Node TokenLayer { get; } = NewLayer();

    /// <summary>Checkers in the air or in the hand.</summary>
    internal Node selectedTokenParent { get; } = NewLayer();

    /// <summary>Dice lie here: on the wood, under everything that flies.</summary>
    public Node DiceLayer { get; } = NewLayer();

    internal IPlayedGame Game { get; set; } = null!;

    private GameData? GameData => Game.gameData;

    internal int ActiveIndex => GameData?.activeIndex ?? -1;

    private IEnumerable<TokenHolder> Holders => [.. allPointHandlers, userBarHandler, oppoBarHandler, userBearingSlotHandler, oppoBearingSlotHandler];

    protected override void Build()
    {
        Size = new Vector2(BoardPlan.Width, BoardPlan.Height);
        KeepsDirection = true;
        Children.Add(new Sprite("board"));
        foreach (var holder in Holders)
        {
            holder.Board = this;
            Children.Add(holder);
        }
        Children.Add(TokenLayer);
        Children.Add(DiceLayer);
        Children.Add(marks);
        foreach (var point in allPointHandlers)
            marks.Children.Add(point.Marker);
        Children.Add(selectedTokenParent);
    }

    public TokenHandler? GetTokenHandler(int playerIndex, int tokenIndex) =>
        playerIndex is 0 or 1 ? tokenHandlers[playerIndex].ElementAtOrDefault(tokenIndex) : null;

    public PointHandler? GetPointHandler(int pointIndex) => pointHandlers.GetValueOrDefault(pointIndex);

    public BarHandler GetBarHandler(int playerIndex) => playerIndex == pivotIndex ? userBarHandler : oppoBarHandler;

    public BearingSlotHandler GetBearingSlotHandler(int playerIndex) => playerIndex == pivotIndex ? userBearingSlotHandler : oppoBearingSlotHandler;

    private static Node NewLayer() => new() { Inset = 0 };
}
