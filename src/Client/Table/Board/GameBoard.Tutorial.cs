namespace Ruzizezare.Client.Table;

// The scripted first game. Only what the lesson speaks of can be moved; a player who tries something else is shown the way again.
public sealed partial class GameBoard
{
    /// <summary>Null in every other game.</summary>
    public ILesson? Lesson { private get; set; }

    /// <summary>Board and checkers have come in.</summary>
    public bool IsLaidOut => tokenPlacementShown && !isPlacing && !isBoardComing;

    /// <summary>Shows another position of the same game: every checker flies there from where it lies.</summary>
    public void Rearrange()
    {
        var before = Array.ConvertAll(tokenHandlers, static side => side.ConvertAll(static token => token.Spot));
        Initialize();
        isPlacing = true;
        foreach (var holder in holders)
            AnimateSamePointTokens(holder, token => before[token.PlayerIndex][token.TokenIndex]);
    }

    /// <summary>The hand takes one of the user's checkers to a point, or to the tray.</summary>
    public void ShowWay(int tokenIndex, int pointIndex) => ShowWay(GetTokenHandler(pivotIndex, tokenIndex)!, GetHolder(pivotIndex, pointIndex));
}
