using System.Diagnostics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>A whole client without a picture, with games at a multiple of their speed, on the thread that made it.</summary>
internal sealed class OnlinePlayer : IDisposable
{
    private const float GameSpeed = 10;

    private readonly StageDriver driver;
    private readonly Random chance;
    private readonly Action live;
    private readonly TimeSpan longestWait = TimeSpan.FromMinutes(1);
    private readonly IDisposable? life;
    private TimeSpan lived;
    private bool isLoaded;

    /// <param name="guests">Features that take part like the client's own.</param>
    public OnlinePlayer(Cable way, int seed, string? dataFolder = null, params IReadOnlyCollection<Type> guests)
        : this(way.World.Launch(way.Route) with { DataFolder = dataFolder }, seed, guests)
    {
        life = way.World.Join(driver);
        live = () => Live(1 / 60d);
    }

    /// <summary>Over a real network, and in real time, which passes more slowly on a machine that is busy.</summary>
    /// <param name="serverKey">By which the client knows the server.</param>
    public OnlinePlayer(Uri server, int seed, string? serverKey = null) : this(new Launch { Server = Task.FromResult(server), ServerKey = serverKey }, seed, [])
    {
        longestWait = PatientClock.LongestWait;
        var frame = Stopwatch.StartNew();
        live = () =>
        {
            Thread.Sleep(1);
            var seconds = Math.Min(frame.Elapsed.TotalSeconds, 1 / 60d);
            frame.Restart();
            Live(seconds);
        };
    }

    private OnlinePlayer(Launch launch, int seed, IReadOnlyCollection<Type> guests)
    {
        live = static () => { };
        chance = new Random(seed);
        driver = new StageDriver(MakeCatalog(() => new InstantBoard
        {
            Play = PlayWithSecondThoughts,
            WantsOtherDice = WantsOtherDice,
            WantsToDouble = game => chance.Next(6) == 0 && MayDouble(game),
            AcceptsDouble = _ => chance.Next(8) != 0,
        }, guests), seed);
        driver.Stage.TimeScale = GameSpeed;
        Launch.Current = launch;
        EventManager.I.StartListening(EventType.UserGet, _ => isLoaded = true);
    }

    public string Device => DeviceManager.GetDeviceId();

    public UserData User => UserManager.I.userData!;

    public Purse Purse => new(User.gold, User.gems);

    public IEnumerable<string> Errors => driver.Stage.Log.Entries.Where(entry => entry.Level == LogLevel.Error).Select(entry => $"{entry.Text}\n{entry.Error}");

    public void SignIn()
    {
        Network.Connect();
        LiveUntil(() => isLoaded);
    }

    public void SignInAgain()
    {
        isLoaded = false;
        UserManager.I.Reload();
        SignIn();
    }

    /// <summary>Plays one game to its end.</summary>
    /// <param name="look">Called after every frame of it.</param>
    public void PlayGame(RoomType roomType, Action<GameData> look)
    {
        BeginGame(roomType);
        LiveUntil(() =>
        {
            if (GameManager.I.gameState == GameState.Active)
                look(GameManager.I.gameData!);
            return GameManager.I.gameState == GameState.Over;
        });
    }

    /// <summary>Finds an opponent, and the game begins.</summary>
    public void BeginGame(RoomType roomType)
    {
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = roomType,
            matchType = MatchType.MatchMaking,
            roomCost = 100,
            isRemoteGame = true,
            showMatchingScreen = false,
        });
        WaitForGame();
    }

    /// <summary>Waits at a table for one friend.</summary>
    /// <returns>The room in which the game began.</returns>
    public string Challenge(string friend)
    {
        GameManager.I.Init(new GameConfiguration
        {
            gameMode = GameMode.Private,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            challengedGameCode = friend,
            isRemoteGame = true,
            showMatchingScreen = false,
        });
        return WaitForGame();
    }

    /// <inheritdoc cref="Challenge"/>
    public string AcceptChallenge()
    {
        LiveUntil(() =>
        {
            // The toast is still on its way in when it first shows.
            if (driver.Stage.Root.Find<GameToast>() is { IsActive: true } toast)
                driver.Click(toast.FindAll<Button>().First(static button => button.Text == "JOIN"));
            return GameManager.I.gameConfiguration != null;
        });
        return WaitForGame();
    }

    /// <summary>Goes back to the lobby, with what a new level has brought.</summary>
    public void LeaveTable()
    {
        LiveUntil(() =>
        {
            if (ModalManager.I.IsModalOpenByName(ModalNames.LevelupModal))
                driver.Stage.Root.Find<LevelupModal>()!.CloseModal();
            else if (WaitlistManager.I.GetCountByType(WaitlistType.Levelup) > 0)
                UserManager.I.CelebrateNow();
            else
                return true;
            return false;
        });
        GameManager.I.MoveToLobby();
    }

    /// <summary>His line breaks, and he has noticed: what he asks next can wait until it is back, and is not refused for a line that broke unseen.</summary>
    public void LoseLine(Cable cable)
    {
        cable.Cut();
        LiveUntil(static () => !Network.IsConnected);
    }

    /// <summary>Until he knows all that was asked for so far.</summary>
    public void CatchUp()
    {
        LiveUntil(static () => Network.IsConnected);
        LiveUntil(Answers.AwaitAll());
    }

    public Node Screen => driver.Stage.Root;

    public void Click(Node node) => driver.Click(node);

    public void Press(Key key) => driver.Press(key);

    public void LiveFor(double seconds)
    {
        var end = lived + TimeSpan.FromSeconds(seconds);
        LiveUntil(() => lived >= end);
    }

    public void LiveUntil(Func<bool> condition)
    {
        var start = lived;
        while (!condition())
        {
            Assert.True(lived - start < longestWait, Describe());
            live();
        }
    }

    /// <summary>The first of its kind on the screen.</summary>
    public T? Find<T>() where T : Node => driver.Stage.Root.Find<T>();

    public void Dispose()
    {
        life?.Dispose();
        driver.Dispose();
    }

    private void Live(double seconds)
    {
        driver.Frame(seconds);
        lived += TimeSpan.FromSeconds(seconds);
    }

    private string WaitForGame()
    {
        LiveUntil(static () => GameManager.I.gameState == GameState.Active);
        return GameManager.I.gameData!.roomId!;
    }

    private static Catalog MakeCatalog(Func<InstantBoard> makeBoard, IReadOnlyCollection<Type> guests)
    {
        var catalog = new Catalog();
        // The table on screen takes its time for every move.
        foreach (var type in typeof(Launch).Assembly.GetTypes().Where(static type =>
            type.IsClass && type.IsAssignableTo(typeof(IContent)) && !type.Namespace!.StartsWith("Ruzizezare.Client.Table", StringComparison.Ordinal)).Concat(guests))
            ((IContent)Activator.CreateInstance(type)!).AddTo(catalog);
        catalog.Add<SceneSource>("GameScene", () => makeBoard());
        if (catalog.Find<SceneSource>("HomeScene") == null)
            catalog.Add<SceneSource>("HomeScene", static () => new Scene());
        catalog.Modal<SilentModal>(ModalNames.DoublingOffer);
        return catalog;
    }

    private MoveInfo? PlayWithSecondThoughts(RuzizezareEngine engine, BotTurn turn) =>
        chance.Next(4) == 0 && engine.TakeBack() ? null : turn.ChooseByScore();

    private bool WantsOtherDice(GameData game) => chance.Next(4) == 0 && User.IsGemSufficient(game.nextUndoCost);

    private static bool MayDouble(GameData game) => game.nextDoubleBet > game.betPool
        && (game.curDoubleUser < 0 || game.curDoubleUser == game.selfIndex)
        && game.gameConfig.IsNextDoublingAllowed(game.curDoubleValue);

    private string Describe()
    {
        var game = GameManager.I;
        return $"Stuck in {game.gameState}, connection {Network.IsConnected}, turn of {game.gameData?.activeIndex}, own seat {game.gameData?.selfIndex}, "
            + $"double {game.gameData?.isDoubleActive}, dice {string.Join(' ', game.gameData?.GetActivePlayer()?.rolledDices ?? [])}, "
            + $"state {game.gameData?.GetActivePlayer()?.playerState}, reads {game.ReadQueue}\n"
            + string.Join('\n', driver.Stage.Log.Entries.TakeLast(20).Select(entry => entry.Text));
    }

    private sealed class SilentModal : BaseModal
    {
        protected override void Build() => Children.Add(container = new Node());
    }
}
