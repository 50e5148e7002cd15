using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Preparing the board for a game.
public sealed partial class GameBoard
{
    /// <summary>How a checker is moved by taps.</summary>
    internal MoveType moveType { get; private set; }

    /// <summary>Prepares the board for the game that now is, and puts every checker in its place.</summary>
    public void Initialize()
    {
        ResetBoard();
        if (Game.gameConfiguration is { isRemoteGame: true })
            UpdateBoardAsPerSelfIndex();
        pointHandlers.Clear();
        foreach (var point in allPointHandlers)
        {
            point.Initialize();
            pointHandlers.Add(point.index, point);
        }
        if (GameData?.GetPlayers().ToArray() is [var first, var second])
        {
            AddPlayer(first);
            AddPlayer(second);
        }
    }

    /// <summary>Takes all checkers off the board, and has as many ready as the game needs.</summary>
    public void ResetBoard()
    {
        ClearBoard();
        var count = Game.gameConfiguration?.GetTokenCount() ?? 0;
        foreach (var side in tokenHandlers)
            while (side.Count < count)
                side.Add(MakeToken());
        foreach (var holder in Holders)
            holder.Initialize();
    }

    public void ClearBoard()
    {
        foreach (var token in tokenHandlers.SelectMany(side => side))
            token.PutAway();
    }

    /// <summary>Seats the user on the near side: the points are renumbered, so that the game's numbers lead to the right ones.</summary>
    public void UpdateBoardAsPerSelfIndex()
    {
        if (GameData is not { } game || game.GetSelfIndex() == pivotIndex || game.GetSelfIndex() < 0)
            return;
        pivotIndex = game.GetSelfIndex();
        foreach (var point in allPointHandlers)
            point.ChangeSides();
        userBarHandler.PlayerIndex = userBearingSlotHandler.PlayerIndex = pivotIndex;
        oppoBarHandler.PlayerIndex = oppoBearingSlotHandler.PlayerIndex = 1 - pivotIndex;
    }

    public void AddPlayer(PlayerData player)
    {
        foreach (var tokenIndex in player.initialBarTokensOrder)
            InitializeTokenHandler(tokenIndex, player);
        foreach (var tokenIndex in player.initialBearingTokensOrder)
            InitializeTokenHandler(tokenIndex, player);
        foreach (var stack in player.initialPointTokensOrder.Values)
            foreach (var tokenIndex in stack)
                InitializeTokenHandler(tokenIndex, player);
    }

    private void InitializeTokenHandler(int tokenIndex, PlayerData player)
    {
        if (GetTokenHandler(player.index, tokenIndex) is not { } token || player.GetToken(tokenIndex) is not { } tokenData)
        {
            Debug.Log("Returing because empty token handler");
            return;
        }
        token.Active = true;
        token.Initialize(tokenData, tokenData.state switch
        {
            TokenState.BearingOff => GetBearingSlotHandler(player.index),
            TokenState.Bar => GetBarHandler(player.index),
            _ => pointHandlers[tokenData.pointIndex],
        });
    }

    private TokenHandler MakeToken()
    {
        var token = new TokenHandler(this) { Active = false };
        TokenLayer.Children.Add(token);
        marks.Children.Add(token.Marks);
        return token;
    }

    private void OnQuickMoveToggle(EventData? data = null) =>
        moveType = GamePrefs.GetBool(Prefs.QuickMove, true) ? MoveType.Tap : MoveType.Highlight;
}
