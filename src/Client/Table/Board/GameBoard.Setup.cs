using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Preparing the board for a game.
public sealed partial class GameBoard
{
    /// <summary>How a checker is moved by taps.</summary>
    internal MoveType moveType { get; private set; }

    /// <summary>Another game lies on the board, or the same one as a server knows it: also its stake may be another.</summary>
    internal event Action? Prepared;

    /// <summary>Prepares the board for the game that now is, and puts every checker in its place.</summary>
    public void Initialize()
    {
        ClearTable();
        // A watcher has nothing to do there, and others may sit in its place.
        (actions.Alpha, actions.TakesInput) = Config is { isSpectator: true } ? (0, false) : (1, true);
        if (IsRemoteGame)
            UpdateBoardAsPerSelfIndex();
        ToggleDoubleButton(false);
        UpdateDoublingDice(hide: true);
        actions.undoHandler.Stop();
        UpdateUndoHandlerData();
        probabilityMeter.Active = false;
        CheckFreezeOnRepeat();
        if (Game?.GetPlayers().ToArray() is not [var first, var second])
            return;
        AddPlayer(first);
        AddPlayer(second);
        markCounter.Begin();
        meters?.Begin();
        ShowAmmo();
        Prepared?.Invoke();
    }

    /// <summary>Clears the table for another game, which opens as the first one did.</summary>
    public void ResetBoard()
    {
        boardPlacementShown = tokenPlacementShown = false;
        ClearTable();
    }

    /// <summary>Takes all checkers off the board, and has as many ready as the game needs.</summary>
    private void ClearTable()
    {
        ClearBoard();
        var count = Config?.GetTokenCount() ?? 0;
        foreach (var side in tokenHandlers)
            while (side.Count < count)
                side.Add(MakeToken());
        foreach (var holder in holders)
            holder.Initialize();
        foreach (var player in playerHandlers)
        {
            player.ResetProfileElements(isOnboardingGame: false);
            player.HideAllDices();
        }
        ToggleRedoButton(false);
        ForgetGame();
    }

    public void ClearBoard()
    {
        foreach (var side in tokenHandlers)
            foreach (var token in side)
                token.PutAway();
    }

    /// <summary>The board that lies on the table.</summary>
    internal string BoardId { get; private set; } = "";

    /// <summary>With what the names of its checkers begin.</summary>
    internal string TokenSkin { get; private set; } = "";

    /// <summary>Lays the board of this game on the table.</summary>
    public void LoadBoardAssets() => LayBoard(CurrentBoard.GetId());

    /// <summary>Lays any board on the table, under the checkers as they lie.</summary>
    internal void LayBoard(string board)
    {
        BoardId = board;
        skin.Wear(BoardSkin.Standard);
        skin.Wear(CurrentBoard.GetAssetPrefix(board));
        TokenSkin = CurrentBoard.Find(board).TokenAssetPrefix ?? "";
        foreach (var token in tokenHandlers.SelectMany(static side => side))
            token.Dress();
        foreach (var player in playerHandlers)
            player.WearColors();
    }

    public void SetProbabilityMeter(ProbabilityMeterData data) => probabilityMeter.Show(data);

    /// <summary>The user sits down. There is nothing to press yet.</summary>
    public void AddUser() => ToggleRedoDoneButtons(false, turnSwitch: false);

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.QuickMoveToggle] = OnQuickMoveToggle;
        eventsToListen[EventType.ConsumableUpdated] = _ => actions.doublingButton.LooksOff |= !CanDouble();
        ListenForMarks();
    }

    protected override void OnStart()
    {
        base.OnStart();
        OnQuickMoveToggle(null);
    }

    /// <summary>Brings the user's side near: the points are renumbered, so that the game's numbers lead to the right ones.</summary>
    private void UpdateBoardAsPerSelfIndex()
    {
        if (Game?.GetSelfIndex() is not (0 or 1) || Game.GetSelfIndex() == pivotIndex)
            return;
        pivotIndex = Game.GetSelfIndex();
        foreach (var point in allPointHandlers)
            point.ChangeSides();
        SeatUser();
    }

    private void SeatUser()
    {
        userBarHandler.PlayerIndex = userBearingSlotHandler.PlayerIndex = pivotIndex;
        oppoBarHandler.PlayerIndex = oppoBearingSlotHandler.PlayerIndex = 1 - pivotIndex;
    }

    private void AddPlayer(PlayerData player)
    {
        GetPlayerHandler(player.index).Initialize(player);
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
        // Before the first game they fly in.
        token.Active = tokenPlacementShown || Manager.gameState == GameState.Active;
        token.Initialize(tokenData, tokenData.state == TokenState.Bar ? GetBarHandler(player.index)
            : tokenData.state == TokenState.BearingOff ? GetBearingSlotHandler(player.index)
            : GetHolder(player.index, tokenData.pointIndex));
        ShowMarks(token, tokenData);
    }

    private TokenHandler MakeToken()
    {
        var token = new TokenHandler(this) { Active = false };
        TokenLayer.Children.Add(token);
        marks.Children.Add(token.Marks);
        return token;
    }

    private void OnQuickMoveToggle(EventData? data) =>
        moveType = GamePrefs.GetBool(Prefs.QuickMove, true) ? MoveType.Tap : MoveType.Highlight;
}
