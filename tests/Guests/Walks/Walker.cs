/*
 * Plays a client at random against the server of a world and notes each step in the walk. The
 * constructor draws his character from the given chances and starts the program; after that the
 * caller repeats Step and ends with Dispose. Step takes one branch, an errand, a move at the table
 * or a click, then lets time pass and looks at the result. All time runs through the driver, whose
 * Lived event keeps the clock in lived, watches dialogs and lets a rash habit act. The order of
 * draws from chance decides the whole walk, so one draw more or less changes all that follow.
 */
using System.Globalization;
using Ruzizezare.Client.Debugging;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;

namespace Ruzizezare.Worlds.Walks;

/// <summary>Somebody with a pointer, keys and no plan. What was seldom clicked draws him most.</summary>
internal sealed partial class Walker : IDisposable
{
    /// <summary>
    /// Counted in steps. As 120 is a multiple of 40, step 120 does both, and the reckoning comes
    /// first.
    /// </summary>
    private const int StepsToHome = 120, StepsToReckoning = 40;

    private static readonly Catalog catalog = Catalog.From(typeof(Launch).Assembly);

    private readonly Walk walk;
    private readonly World world;
    private readonly ServerSettings settings;
    private readonly string folder;
    private readonly Random chance;
    private readonly WorldRoute route;
    private readonly double frame;
    private readonly double[] pace; // the pauses between two steps
    private readonly bool isTester, isPoor;
    private readonly Dictionary<string, int> clicks = [];
    private StageDriver driver = null!;
    private Life life = null!;
    private Rashness? rashness;
    private int steps;
    /// <summary>
    /// LookForLies measures its patience by it, so a lie does not grow old while he stands aside.
    /// </summary>
    private double lived; // without the time in which only his friend has done something
    /// <summary>
    /// Step holds isBusy for as long as it runs, and lived grows under that flag alone.
    /// </summary>
    private bool goesHome, isToPlayForYears, isBusy;

    public Walker(Walk walk, World world, ServerSettings settings, string folder, Random chance, Random hands)
    {
        (this.walk, this.world, this.settings, this.folder, this.chance, this.hands) = (walk, world, settings, folder, chance, hands);
        // None stands here three times in six, so about half of the walkers have no habit. It is
        // drawn from hands, while the other traits here come from chance.
        habit = Pick(hands, [Habit.None, Habit.None, Habit.None, Habit.DoubleClicks, Habit.GoesOnClicking, Habit.KeepsPressingEnter]);
        route = new WorldRoute(world);
        frame = 1d / Pick(chance, [60, 30, 20]);
        isTester = chance.Next(3) == 0;
        isPoor = chance.Next(4) == 0;
        // The type is named because nested lists give the compiler nothing to infer it from.
        pace = Pick<double[]>(chance, [[.02, .05, .1, .2], [.5, 1, 2, 4], [.05, .2, .5, 1, 3]]);
        // Two of the five choices are zero. That matters beyond speed: LookForLies takes
        // "something went wrong" for a lie when the slowness is zero. With 1.2, each message takes
        // a random time below 1.2 seconds.
        route.Slowness = TimeSpan.FromSeconds(Pick(chance, [0, 0, .1, .4, 1.2]));
        isToPlayForYears = chance.Next(2) == 0;
        favourite = Pick(chance, catalog.All<LobbyThing>().Select(static thing => thing.Key).ToArray());
        // Comes after the draws, since it reads the route, the habit and isTester, and takes the
        // driver's seed from chance.
        StartProgram();
        Stage.StepAside();
    }

    /// <summary>
    /// Asked of the driver each time, as StartProgram puts a new one in its place.
    /// </summary>
    private Stage Stage => driver.Stage;

    private bool IsHome => Stage.Scenes.ActiveName == SceneNames.Home && !IsCovered;

    /// <summary>
    /// The scene is asked first, so GameManager.I is not touched outside the game.
    /// </summary>
    private bool IsPlaying => Stage.Scenes.ActiveName == SceneNames.Game && GameManager.I.gameState == GameState.Active && !IsCovered;

    /// <summary>An advert lies over all until it is closed, and it follows the player to the table.</summary>
    private static bool IsCovered => ModalManager.I.IsScreenCovered || AdsManager.I.AdsOpen > 0;

    /// <summary>
    /// Each place in the list is equally likely, so a value written twice comes twice as often: [1,
    /// 1, 20] gives 20 once in three. An empty list throws.
    /// </summary>
    public static T Pick<T>(Random chance, IReadOnlyList<T> choices) => choices[chance.Next(choices.Count)];

    /// <summary>Does one thing, and looks what comes of it.</summary>
    public void Step()
    {
        using var visit = Stage.Enter();
        isBusy = true;
        steps++;
        walk.Trap?.Invoke(Stage);
        if (steps % StepsToReckoning == 0)
            Reckon();
        if (steps % StepsToHome == 0 && !goesHome)
            SetOutForHome();
        // The first branch that fits is the whole step, so their order is their rank. Two
        // conditions do something themselves: TurnToFriend may act, and interest falls by one
        // whenever the chain gets that far at the table. With an interest of 2 the third such step
        // sets out for home, and then it stands at -1.
        if (left != null && UserManager.I.userData != null && Network.IsConnected && !route.IsUnwell)
            AskForWhatIsGone();
        else if (isToPlayForYears && IsKnown)
        {
            // Cleared before the call, so that the next step does not begin it again.
            isToPlayForYears = false;
            PlayForYears();
        }
        else if (goesHome)
            GoOnHome();
        else if (TurnToFriend())
            interest = int.MaxValue;
        else if (chance.Next(12) == 0)
            MeetFate();
        else if (IsPlaying && interest-- == 0)
            SetOutForHome();
        else if (IsPlaying && chance.Next(10) != 0)
            PlayOn();
        else
            UseHands();
        Live(Pick(chance, pace));
        Watch();
        isBusy = false;
    }

    public void Dispose()
    {
        using var visit = Stage.Enter();
        CloseProgram();
    }

    /// <summary>
    /// The condition does not come true, so the whole time is lived.
    /// </summary>
    private void Live(double seconds) => LiveUntil(static () => false, seconds);

    /// <summary>Now and then the game takes hold of him, and he plays a good part of it at one go.</summary>
    private void PlayOn()
    {
        // With a friend he makes one move and returns to Step, where TurnToFriend is asked again.
        // Alone he makes twenty in a third of the cases, fewer if the game ends or gets covered.
        for (var more = friend != null ? 1 : Pick(chance, [1, 1, 20]); more > 0 && IsPlaying; more--)
        {
            if (chance.Next(5) == 0)
                Fumble();
            else if (TablePerson.NextStep(Stage.Scenes.Active!) is { } step)
                Click(step, "plays");
            else
                Note("looks on");
            Live(goesHome ? .3 : Pick(chance, pace));
            LookForLies();
        }
    }

    /// <summary>
    /// The culture is invariant, so notes read the same on every machine. Step 40 after twelve
    /// minutes begins with "  40 0.00:12:00", and with the game code before it if he has a friend.
    /// Differences from the books follow in brackets once the user's data is there.
    /// </summary>
    private void Note(string step) => walk.Note(string.Create(CultureInfo.InvariantCulture,
        $"{(friend != null ? GameCode + " " : "")}{steps,4} {world.Clock.Now:d\\.hh\\:mm\\:ss} {Stage.Scenes.ActiveName}{(TopDialog is { } dialog ? $"/{dialog.Name}" : "")}: {step}{(UserManager.I.userData != null ? string.Concat(CompareWithBooks().Select(static difference => $" [{difference}]")) : "")}"));

    /// <summary>
    /// The driver comes first, since all the rest hangs on its Stage. Launch.Current has to stand
    /// before the loading scene is loaded.
    /// </summary>
    private void StartProgram()
    {
        driver = new StageDriver(catalog, chance.Next());
        Stage.Log.Written += OnWritten;
        Stage.Scenes.Changed += (_, name) => walk.Sights.Add(Sights.Scene(name));
        Launch.Current = world.Launch(route) with
        {
            DataFolder = Path.Combine(folder, "client"),
            IsDevelopment = isTester,
            SocialNetwork = isTester ? new TestNetwork(Task.FromResult(world.Address)) : null,
            AppleAuth = isTester ? new TestApple(Task.FromResult(world.Address)) : null,
        };
        ResizeWindow();
        Stage.Scenes.Load(SceneNames.Loading);
        life = world.Join(driver);
        route.Said = HearDeed;
        rashness = habit == Habit.None ? null : new Rashness(Stage, route, byKeys: habit == Habit.KeepsPressingEnter, walk.Tell);
        // Time may also pass outside Step, so the handler enters the stage itself, and adds to
        // lived just what passes within a step.
        driver.Lived += seconds =>
        {
            using var visit = Stage.Enter();
            lived += isBusy ? seconds : 0;
            LookAtDialogs();
            ListenForWord();
            rashness?.Look();
        };
        hadChoiceAt = lived;
    }

    private void CloseProgram()
    {
        driver.Dispose();
        life.Dispose();
    }
}
