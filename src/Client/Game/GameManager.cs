using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// Runs one game at a time: from its configuration, through the game scene, to the end screen and back to the lobby. A screen that wants a
/// game says <c>GameManager.I.Init(new GameConfiguration { … })</c>.
/// </summary>
public sealed partial class GameManager : Singleton<GameManager>
{
    public GameConfiguration? gameConfiguration;
    public GameConfiguration? lastGameConfiguration;   // of the last game that was played
    public GameData? gameData;
    public RuzizezareEngine? gameEngine;
    public RuzizezareAI? gameAI;   // only against the computer
    public IGameBoard? gameBoard;   // while the game scene is there
    public IGameEndScreen? gameEndScreen;

    public GameState gameState
    {
        get;
        private set
        {
            field = value;
            ScreenState.I.IsJoiningGame = value is GameState.Joining or GameState.Reconnecting;
        }
    }

    public bool showMatching;   // the search for an opponent is shown for this game

    /// <summary>Runs an action of the present game later. By then the game may be over or another one may run: nothing happens then.</summary>
    internal void Later(double seconds, Action action)
    {
        var game = gameData;
        After(seconds, () =>
        {
            if (IsStillPlaying(game))
                action();
        });
    }

    internal bool IsStillPlaying(GameData? game) => game == gameData && gameState is not (GameState.InActive or GameState.Over);

    /// <summary>Gets ready for another game without going back to the lobby.</summary>
    public void Reload()
    {
        Forget();
        gameQuitCallback = null;
        challengeAccepted = false;
    }

    /// <summary>Nothing of a game that was left may reach the next one.</summary>
    private void Forget()
    {
        gameState = GameState.InActive;
        SetReadQueue(false);
        msgQueue.Clear();
        StopRoutine(nameof(GameLoop));
        StopRoutine(nameof(InitLoadOffline));
        StopRoutine(nameof(SendRoomJoin));
        StopRoutine(nameof(SendRoomCheck));
        ChatLines.Clear();
        gameConfiguration = null;
        gameData = null;
        gameEngine = null;
        gameAI = null;
        gameBoard = null;
        gameEndScreen = null;
        gameSceneOp = null;
        showMatching = false;
        gameStatsUpdated = false;
        serverSeq = clientSeq = 0;
    }
}
