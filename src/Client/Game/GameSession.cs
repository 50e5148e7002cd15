using System.Collections;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// One game, or the games of one <see cref="IGameSeries"/>: made when the user goes for it, and destroyed when the user leaves or another one takes
/// its place. All that belongs to the game hangs on it, each part in a file of its own, so nothing of it can reach the next one.
/// </summary>
internal sealed class GameSession : Node
{
    private readonly Dictionary<Type, object> notes = [];
    private CommonModalParams? unconfirmed; // what the player was told last, until he has answered

    public GameSession(GameManager manager, GameConfiguration configuration, GameTable table)
    {
        (Manager, Configuration, Table) = (manager, configuration, table);
        Data = new GameData(configuration);
        Engine = new RuzizezareEngine(this);
        AI = configuration.againstAI ? new RuzizezareAI(this) : null;
        Device = new(this);
        Line = new(this);
        Attempts = new(this);
        Joining = new(this);
        CatchingUp = new(this);
        Leaving = new(this);
        Seats = new(this);
        Play = new(this);
        Stakes = new(this);
        Purse = new(this);
        Ending = new(this);
        Talk = new(this);
        Watching = new(this);
        Series = Kind.MakeSeries(this);
    }

    public GameManager Manager { get; }
    public GameConfiguration Configuration { get; }
    public GameTable Table { get; }

    /// <summary>Board and players. A picture from the server takes the place of the whole.</summary>
    public GameData Data { get; set; }

    public RuzizezareEngine Engine { get; }
    public RuzizezareAI? AI { get; }
    public IGameSeries? Series { get; }
    public GameKind Kind => GameKinds.Of(Configuration);

    /// <summary>What the manager remembers when the game is gone.</summary>
    public GameResult Result { get; } = new();

    public DeviceGame Device { get; }
    public ServerLine Line { get; }
    public Attempts Attempts { get; }
    public Joining Joining { get; }
    public CatchingUp CatchingUp { get; }
    public Leaving Leaving { get; }
    public Seats Seats { get; }
    public Play Play { get; }
    public Stakes Stakes { get; }
    public Purse Purse { get; }
    public Ending Ending { get; }
    public Talk Talk { get; }
    public Watching Watching { get; }

    /// <summary>The search for an opponent is shown.</summary>
    public bool ShowsSearch { get; set; }

    public IGameBoard Board => Table.Board!;
    public IMatchingScreen? Search => Manager.matchingScreen;

    public GameState State
    {
        get;
        set
        {
            var begins = value == GameState.Toss && field != GameState.Toss;
            field = value;
            ScreenState.Instance?.IsJoiningGame = value is GameState.Joining or GameState.Reconnecting;
            Stage.Machine.StaysAwake = value is not (GameState.InActive or GameState.Over) || IsAlive && Series is { MustStay: true, IsOver: false };
            if (value is GameState.Toss or GameState.Active)
                Leaving.OnBegun();
            if (begins)
                Manager.TellBegun();
        }
    }

    /// <summary>Both seats are taken, and the game runs.</summary>
    public bool IsPlaying => State is GameState.Active or GameState.Toss;

    public bool IsOver => State == GameState.Over || (Series?.IsOver ?? State == GameState.InActive);

    /// <summary>Its end is still to come, or waits for the board.</summary>
    public bool AwaitsResultOf(string room) =>
        Configuration is { isRemoteGame: true, isSpectator: false } && Data.roomId == room && (State is not (GameState.InActive or GameState.Over) || Line.IsQueued<GameEnd>());

    public void Begin()
    {
        ShowsSearch = Configuration.ShouldShowGameMatching();
        if (Configuration.isSpectator && !Kind.CanBeWatched)
            return;
        if (!Configuration.isSpectator && (!ShowsSearch || Series != null))
            EnterTable();
        // The screen with the search for an opponent enters the game when it is ready. A private game may find it open at the table already; in the lobby it
        // may only be on its way out.
        else if (Configuration.gameMode == GameMode.Private && ScreenState.I.IsMatching && Table.IsLaid && !Configuration.isSpectator)
            Joining.Begin();
        else
            Search?.StartSearching();
    }

    /// <summary>Goes on with a game that was left unfinished.</summary>
    public void Resume(bool showsSearch, GameState state)
    {
        (ShowsSearch, State) = (showsSearch, state);
        Line.Resume();
        Table.Load(this);
        // He may stand at the table already, on his way into another game.
        if (Table.Board != null)
            Line.Read(true);
    }

    public void EnterTable()
    {
        WaitlistManager.I.Resume();
        if (!Configuration.isRemoteGame)
            Device.Begin();
        else if (Configuration.isSpectator)
            Watching.Join();
        else
            Joining.Begin();
        Table.Load(this);
        // A user who comes from a search at this table has seen no board there yet.
        if (!ShowsSearch)
            Table.Board?.ShowBoardPlacement(showAgain: false);
    }

    public void OnBoardLoaded(IGameBoard board)
    {
        Table.Board = board;
        board.ResetBoard();
        board.LoadBoardAssets();
        if (!ShowsSearch)
            board.ShowBoardPlacement(showAgain: false);
        Line.Read(true);
        board.AddUser();
        Line.Open();
    }

    /// <summary>What a feature remembers of this game alone.</summary>
    public T Note<T>() where T : class, new()
    {
        if (!notes.TryGetValue(typeof(T), out var note))
            notes[typeof(T)] = note = new T();
        return (T)note;
    }

    /// <summary>Runs an action later, unless the game is over by then.</summary>
    public void Later(double seconds, Action action)
    {
        var game = Data;
        After(seconds, () =>
        {
            if (IsStillPlaying(game))
                action();
        });
    }

    public bool IsStillPlaying(GameData? game) => IsAlive && game == Data && !Leaving.IsSent && State is not (GameState.InActive or GameState.Over);

    /// <summary>Shows something at the table once nothing else is in its way. By then the player may have gone on to another game.</summary>
    /// <param name="patience">So many seconds it waits for what is counted at the table.</param>
    public void ShowWhenFree(WaitlistType type, bool checkNoAd, Action show, double patience = double.PositiveInfinity)
    {
        var game = Data;
        WaitlistManager.I.AddNewWaitlist(new(type, () =>
        {
            if (IsAlive && game == Data)
                show();
        })
        {
            requirement = new() { sceneName = SceneNames.Game, checkNoModal = true, checkNoAd = checkNoAd, Patience = patience },
        });
    }

    /// <summary>Tells the player something that has to be confirmed.</summary>
    public void Tell(string heading, string message, Action then)
    {
        var question = new CommonModalParams { heading = heading, message = message, stubborn = true, greenBtnName = "OKAY" };
        question.greenBtnAction = _ =>
        {
            unconfirmed = null;
            ModalManager.I.CloseCommonModal();
            then();
        };
        question.Over = () =>
        {
            if (unconfirmed == question && IsAlive)
                StartRoutine(GoOnUnconfirmed(question, then));
        };
        unconfirmed = question;
        ModalManager.I.OpenCommonModal(question);
    }

    /// <summary>The dialog has given way to another one, such as that of a broken line, and nothing else leads on from here.</summary>
    private IEnumerator GoOnUnconfirmed(CommonModalParams question, Action then)
    {
        yield return Wait.Until(static () => Network.IsConnected);
        if (unconfirmed == question && State == GameState.InActive)
            then();
    }

    /// <summary>Does nothing when this game has been left already: the user may be in the next one.</summary>
    public void MoveToLobby()
    {
        if (IsAlive)
            Manager.MoveToLobby();
    }

    protected override void OnCreate()
    {
        if (Table.Board != null)
            Line.Open();
    }

    /// <summary>The machine and the toasts no longer wait for this game.</summary>
    protected override void OnDestroy()
    {
        State = GameState.InActive;
        Leaving.IsForChallenge = false;
    }
}

/// <summary>What is known of the last game when it is gone.</summary>
internal sealed class GameResult
{
    public GameEnd? End { get; set; }
    public int Rank { get; set; }
}
