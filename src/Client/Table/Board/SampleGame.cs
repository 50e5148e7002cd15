/*
 * Sets up a position and lets it be played on a board, with GameData judging the moves. Clicks and
 * moves reach it through IPlayedGame; the data changes first, then the board gets the move to
 * show, with Offer as its callback. The constructor itself offers nothing: Offer is what activates
 * the movable checkers.
 */
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>Plays on a board without clocks, dice or opponents.</summary>
public sealed class SampleGame : IPlayedGame
{
    private readonly GameBoard board;

    public SampleGame(GameBoard board, int mover, int[] own, int[] opponent, int[] dice, int self = 0)
    {
        this.board = board;
        gameConfiguration = new GameConfiguration { isRemoteGame = self != 0, roomType = RoomType.Classic };
        gameData = new GameData(gameConfiguration);
        for (var seat = 0; seat < 2; seat++)
        {
            // The first list belongs to the mover, whichever seat the user has. A mover other than
            // 0 or 1 would give both seats the opponent's list.
            var places = seat == mover ? own : [.. opponent.Select(Place.ForOpponent)];
            var player = new PlayerInfo { index = seat, id = $"{seat}", coins = 100, playerType = seat == self ? PlayerType.Self : PlayerType.Remote };
            // An empty list means the Classic placement, not a side that has borne off everything.
            // Otherwise the list fills up to 15: with 13 places, checkers 13 and 14 count as borne
            // off.
            if (places.Length == 0)
                BoardData.PlaceTokens(player, RoomType.Classic);
            else
                BoardData.PlaceTokens(player,
                    [.. places.Select(place => Place.ToPoint(seat, place))],
                    [.. Enumerable.Range(0, 15).Select(i => (int)(i >= places.Length ? TokenState.BearingOff : places[i] == Place.Bar ? TokenState.Bar : TokenState.OnBoard))]);
            gameData.AddPlayer(player);
        }
        gameData.InitPointsData();
        gameData.activeIndex = mover;
        gameData.selfIndex = self;
        // Dice are taken just as listed; a double is not expanded here.
        gameData.GetPlayer(mover)!.rolledDices.AddRange(dice);
        board.Game = this;
        // Comes last, when players, points, seats and dice are all in place.
        board.Initialize();
    }

    public GameConfiguration gameConfiguration { get; }
    public GameData gameData { get; }
    public GameState gameState => GameState.Active;

    /// <summary>
    /// With no move left the list is cleared, so no checker from the previous step stays active.
    /// </summary>
    public void Offer()
    {
        var player = gameData.GetActivePlayer()!;
        var movable = gameData.GetActiveTokensWithSteps(player.rolledDices, player.index);
        if (movable.Count > 0)
            board.ActivateTokens(player.index, movable);
        else
            board.currentActivatedTokens = null;
    }

    public void TokenClicked(int playerIndex, int tokenIndex, bool showHighlights)
    {
        var player = gameData.GetPlayer(playerIndex)!;
        if (showHighlights)
            board.HighlightPoints(gameData.GetValidTargetPointIndices(playerIndex, player.GetToken(tokenIndex)!, player.rolledDices), playerIndex);
    }

    /// <summary>
    /// A move that the rules refuse yields null: the board is left alone and the caller gets false.
    /// </summary>
    public bool MoveToken(int playerIndex, int tokenIndex, List<int> steps, int start)
    {
        if (gameData.MoveToken(playerIndex, tokenIndex, steps, start) is not { } move)
            return false;
        board.MoveToken(move, Offer);
        return true;
    }

    public bool ReverseMove()
    {
        if (gameData.ReverseMove() is not { } move)
            return false;
        board.ReverseMove(move, Offer);
        return true;
    }

    public void MoveReversed()
    {
    }

    /// <summary>
    /// The turn may pass only when the active player has no move left.
    /// </summary>
    public bool CanSwitchTurn() => !gameData.HasMoves(gameData.activeIndex);

    public void OnTurnEnd()
    {
    }

    public void Reconnect()
    {
    }
}
