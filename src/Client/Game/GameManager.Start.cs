/*
 * Sets up a game, seats its players and starts play. Init resets the shared state, then either
 * leaves entry to the matching screen or calls SwitchToGameScene, which starts the offline setup
 * or joins a room, and loads the scene. SetUp closes the read queue; BoardLoaded opens it once
 * gameBoard is set, and starts GameLoop. A game on the device feeds itself: InitLoadOffline waits
 * for the board, seats two players and calls StartToss, and OfflineGameStart makes up the
 * GameStart record.
 */
using System.Collections;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// From the configuration to the first turn.
public sealed partial class GameManager
{
    private const string GameScene = "GameScene";
    private const float OfflineTurnTime = 40;

    /// <summary>
    /// Stays set after the load has completed, so it stands for a scene that is loading or already
    /// there, and a rematch loads nothing.
    /// </summary>
    private SceneLoad? gameSceneOp;

    public void Init(GameConfiguration config)
    {
        Debug.Log($"GameManagerInit: {config}");
        SetUp(config);
        config.matchMakingScreenCounter = 0;
        showMatching = config.ShouldShowGameMatching();
        if (config.isSpectator && !Kind.CanBeWatched)
            return;
        // A spectator goes this way whatever else holds, since && binds tighter than ||. A player
        // does so only if matching is shown, no challenge was accepted and the game has no series.
        if (config.isSpectator || showMatching && !challengeAccepted && series == null)
        {
            // The screen with the search for an opponent enters the game when it is ready. A private game may find it open already.
            if (config.gameMode == GameMode.Private && ScreenState.I.IsMatching && !config.isSpectator)
                JoinRoom();
            else
                matchingScreen?.StartSearching();
        }
        else
            SwitchToGameScene();
    }

    /// <summary>Enters the game scene. A rematch finds itself there already.</summary>
    public void SwitchToGameScene()
    {
        WaitlistManager.I.Resume();
        if (gameConfiguration is { isRemoteGame: false })
        {
            // An earlier routine may still be waiting for the board; left running, it would seat
            // the players a second time.
            StopRoutine(nameof(InitLoadOffline));
            StartRoutine(InitLoadOffline(), nameof(InitLoadOffline));
        }
        else if (gameConfiguration!.isSpectator)
            watching.Join();
        else
            JoinRoom();
        LoadGameSceneAsync();
    }

    private void SetUp(GameConfiguration config)
    {
        // Must come before MakeSeries, because Kind is worked out from gameConfiguration.
        gameConfiguration = config;
        series?.Hide();
        series = Kind.MakeSeries();
        gameEngine = new RuzizezareEngine(this);
        gameAI = config.againstAI ? new RuzizezareAI(this) : null;
        gameData = new GameData(config);
        msgQueue.Clear();
        SetReadQueue(false);
        LastRank = leagueRankChangeOnGameEnd = 0;
        lastEarning = 0;
        leagueChangeMidGame = false;
    }

    public void LoadGameSceneAsync()
    {
        if (gameSceneOp != null)
            return;
        AudioManager.I.StopMusic();
        var load = gameSceneOp = Stage.Scenes.Load(GameScene);
        load.Completed += scene =>
        {
            // The game may have been left before its scene was there.
            if (load == gameSceneOp)
                OnGameSceneLoaded(scene);
        };
    }

    private void OnGameSceneLoaded(Scene scene)
    {
        AudioManager.I.PlayGameSceneBGM();
        // The scene may play the role itself or contain an object that does. The banner may be
        // missing, the board may not.
        winlossIndicator = scene as IWinLossIndicator ?? scene.Find<IWinLossIndicator>();
        BoardLoaded(scene as IGameBoard ?? scene.Find<IGameBoard>() ?? throw new InvalidOperationException("The game scene has no board."));
    }

    public void BoardLoaded(IGameBoard board)
    {
        // Setting this ends the wait in InitLoadOffline.
        gameBoard = board;
        board.ResetBoard();
        board.LoadBoardAssets();
        if (!showMatching)
            board.ShowBoardPlacement(showAgain: false);
        SetReadQueue(true);
        board.AddUser();
        // On a second call the running loop is replaced, so that two loops do not run side by
        // side.
        StopRoutine(nameof(GameLoop));
        StartRoutine(GameLoop(), nameof(GameLoop));
    }

    /// <summary>Seats the players of a game on the device and throws the dice for the first move.</summary>
    private IEnumerator InitLoadOffline()
    {
        yield return Wait.Until(() => gameBoard != null);
        var config = gameConfiguration!;
        gameBoard!.Initialize();
        for (int seat = 0; seat < 2; seat++)
        {
            // Names may be missing or too few, which gives null. A custom setup is stricter: both
            // token arrays need an entry for seats 0 and 1.
            var player = new PlayerInfo
            {
                index = seat,
                id = seat == 0 ? "0" : "1",
                name = config.playerNames?.ElementAtOrDefault(seat),
                playerType = seat == 1 && config.againstAI ? PlayerType.Bot : PlayerType.Self,
            };
            if (config.customBoardSetup)
                BoardData.PlaceTokens(player, config.initialTokenPoints![seat], config.initialTokenStates![seat]);
            else
                BoardData.PlaceTokens(player, config.roomType);
            // Without a series or a matching screen, the second call brings Players to 2 and runs
            // OnMatchFound, so the board shows both before the toss.
            AddPlayer(player);
        }
        StartToss(new Toss { isFirstToss = true, dices = [Stage.Random.RollDie(), Stage.Random.RollDie()] });
    }

    public void AddPlayer(PlayerInfo player)
    {
        if (series != null)
        {
            // The series takes the player over completely; gameData and the matching screen are
            // not touched here.
            series.AddPlayer(player);
            return;
        }
        gameData!.AddPlayer(player);
        // Comes before the screens are updated, so that they already show the known name and face.
        RecogniseOpponent();
        if (showMatching)
            matchingScreen?.UpdatePlayers();
        else if (Players == 2)
            OnMatchFound();
    }

    /// <summary>Somebody whom the user was led to keeps the name and face that he was shown with, whatever the server calls him.</summary>
    private void RecogniseOpponent()
    {
        if (Kind.GetOpponent(gameConfiguration!) is { } known && gameData!.GetOpponentPlayer() is { } opponent)
            (opponent.name, opponent.avatarID, opponent.countryCode) = (known.name, known.avatarID, known.countryCode);
    }

    /// <summary>Both players are known: the board shows them.</summary>
    public void OnMatchFound(bool withSound = true)
    {
        if (withSound)
            gameBoard!.AfterEntry(static () => AudioManager.I.PlayEffect(AudioClipNames.match));
        gameBoard!.Initialize();
        gameBoard.LoadBoardAssets();
        if (!showMatching)
            gameBoard.ShowTokenPlacement();
        // The end screen and the banner may still be showing the game before this one.
        gameEndScreen?.Hide();
        winlossIndicator?.Active = false;
        gameBoard.ShowPlayerHandlers(true);
        BeforeToss.Show(gameData!, () => SetReadQueue(true));
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        foreach (var modal in new[] { ModalNames.CommonModal, ModalNames.LoaderModal, ModalNames.JoinRoomModal, ModalNames.AllFriendsModal })
            ModalManager.I.CloseModalByName(modal);
    }

    /// <summary>The toss of a game on the device is decided.</summary>
    public void OfflineGameStart(int activeIndex)
    {
        // Works once per toss: GameStart moves the state on to Active, so a second call does
        // nothing. OnTossDone does the same, so this call has to come before it.
        if (gameState != GameState.Toss)
            return;
        gameData!.isFirstRoll = true;
        GameStart(new GameStart
        {
            activeIndex = activeIndex,
            gameState = GameState.Active,
            dices = gameData.GetNextRolls(activeIndex, Stage.Random),
            playerCount = 2,
            turnTime = OfflineTurnTime,
        });
    }

    public void GameStart(GameStart start)
    {
        gameConfiguration!.playerCount = start.playerCount;
        // A missing player is only logged; the start goes on with the state that the record names.
        if (!gameData!.StartGame(start))
            Debug.LogError($"PlayerData is null for activeIndex:{start.activeIndex}");
        gameState = start.gameState;
        gameEngine!.Initialize();
        gameBoard!.StartGame(gameData.activeIndex);
        // Else the toss has taken it.
        if (!Kind.BeginsWithToss)
            TakeEntryFee();
    }
}
