using Ruzizezare.Client.Session;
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
    public IWinLossIndicator? winlossIndicator;

    /// <summary>Of the present game.</summary>
    public GameKind Kind => GameKinds.Of(gameConfiguration);

    /// <summary>What the present game is part of; mostly it stands for itself.</summary>
    public IGameSeries? series { get; private set; }

    public IGameEndScreen? gameEndScreen => KindScreens<IGameEndScreen>.Find(Stage.Scenes.Active, Kind);
    public IMatchingScreen? matchingScreen => KindScreens<IMatchingScreen>.Find(Stage.Scenes.Active, Kind);

    public Watching watching => field ??= new(this);

    public GameState gameState
    {
        get;
        internal set
        {
            field = value;
            ScreenState.I.IsJoiningGame = value is GameState.Joining or GameState.Reconnecting;
            Stage.Machine.StaysAwake = value is not (GameState.InActive or GameState.Over);
        }
    }

    public bool showMatching;   // the search for an opponent is shown for this game
    public bool loadZidaVuvaModal;   // the lobby opens the city of bots again
    public int leagueRankChangeOnGameEnd;   // the league rank that was announced during the game; 0 when none was
    public bool leagueChangeMidGame;   // a league period has ended during the game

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

    protected override void OnCreate()
    {
        base.OnCreate();
        Sending += Network.SendMessageToRouter;
        UserManager.I.Reloading += () =>
        {
            Reload();
            lastGameConfiguration = null;
        };
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BuddyResponse] = data => OnBuddyResponse((EventDataBuddyResponse)data!);
    }

    /// <summary>The points hold other items of features than before. The features that lay them there show them.</summary>
    public event Action? AmmoChanged;

    public bool HasAmmo(AmmoType type) => gameData?.IsAmmoEnabledForGame(type) == true;

    /// <summary>An event of a feature has ended. If the present game counts for it, the player is told, and its items leave the board.</summary>
    public void EndEvent(string notice, Func<GameConfiguration, bool> counts, AmmoType ammo = AmmoType.None)
    {
        if (gameBoard == null || gameConfiguration is not { } config || !counts(config))
            return;
        ModalManager.I.OpenFloatMessage(notice, 1.5f);
        if (ammo == AmmoType.None)
            return;
        gameData!.RemoveAmmo(ammo);
        AmmoChanged?.Invoke();
    }

    /// <summary>Gets ready for another game without going back to the lobby.</summary>
    public void Reload()
    {
        Forget();
        gameQuitCallback = null;
        challengeAccepted = false;
        LastRank = 0;
        lastEarning = 0;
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
        questionCallback = null;
        isLeaving = false;
        ChatLines.Clear();
        gameConfiguration = null;
        gameData = null;
        gameEngine = null;
        gameAI = null;
        gameBoard = null;
        winlossIndicator = null;
        gameSceneOp = null;
        series = null;
        bookedRoom = null;
        showMatching = currencyUpdatedOnStart = leagueChangeMidGame = false;
        serverSeq = clientSeq = leagueRankChangeOnGameEnd = 0;
        rejectedBuddies.Clear();
        watching.Set(null);
    }
}
