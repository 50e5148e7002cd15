using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Ruzizezare.Engine;

/// <summary>
/// One running client: its tree of nodes, its time, input and drawing. A stage belongs to the thread that made it, and whatever a
/// feature would keep once for the whole process hangs on it instead (<see cref="StageLocal{T}"/>), so that two clients can live in one
/// process without knowing of each other.
/// </summary>
public sealed partial class Stage : IDisposable
{
    [ThreadStatic]
    private static Stage? current;

    private readonly StageContext context;
    private readonly SynchronizationContext? contextBefore;
    private readonly Stage? stageBefore;
    private readonly Dictionary<object, object> locals = [];

    public Stage(Catalog? catalog = null, int? seed = null)
    {
        Catalog = catalog ?? Catalog.Empty;
        Random = seed is { } fixedSeed ? new Random(fixedSeed) : new Random();
        Log = new StageLog();
        stageBefore = current;
        contextBefore = SynchronizationContext.Current;
        context = new StageContext(this);
        current = this;
        SynchronizationContext.SetSynchronizationContext(context);
        Root = new Node { Name = "Stage" };
        Tweens = new TweenPlayer(this);
        Images = new ImageCache(this);
        Backdrops = new BackdropStore(this);
        Scenes = new SceneManager(this);
        Input = new StageInput(this);
        Sound = new SoundPlayer(this);
        Resize(640, 1136, 1);
        Root.Attach(this);
    }

    /// <summary>The stage of this thread. Only code that runs on a stage's thread may ask.</summary>
    public static Stage Current => current ?? throw new InvalidOperationException("No stage runs on this thread.");

    public static bool TryGetCurrent([NotNullWhen(true)] out Stage? stage) => (stage = current) != null;

    /// <summary>What the features brought with them, by name: pictures, sounds, scenes, dialogs, texts.</summary>
    public Catalog Catalog { get; }

    /// <summary>The one source of chance; a test gives it a seed.</summary>
    public Random Random { get; }
    public StageLog Log { get; }
    public Node Root { get; }
    public TweenPlayer Tweens { get; }
    public ImageCache Images { get; }
    public BackdropStore Backdrops { get; }
    public SceneManager Scenes { get; }
    public StageInput Input { get; }
    public SoundPlayer Sound { get; }
    public Machine Machine { get; internal set; } = new();

    /// <summary>Does what would take a frame too long.</summary>
    public TaskScheduler Workers { get; set; } = TaskScheduler.Default;

    /// <summary>How amounts are written for the player. It is the current culture whenever the stage runs.</summary>
    public CultureInfo Culture
    {
        get;
        set => CultureInfo.CurrentCulture = field = value;
    } = CultureInfo.CurrentCulture;

    /// <summary>Set while the stage is torn down, when nothing new should come to life.</summary>
    public bool IsQuitting { get; private set; }

    /// <summary>The program's end was asked for; the window closes after this frame.</summary>
    public bool QuitRequested { get; private set; }

    public void Quit() => QuitRequested = true;

    /// <summary>Runs an action on the stage's thread at the start of the next frame. Any thread may call it.</summary>
    public void Post(Action action) => context.Post(static state => ((Action)state!)(), action);

    /// <summary>Works something out beside the stage, which goes on meanwhile. The work must need nothing of the stage.</summary>
    public Task<T> Beside<T>(Func<T> work) => Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.DenyChildAttach, Workers);

    /// <inheritdoc cref="Beside{T}(Func{T})"/>
    /// <param name="done">Takes what came of it at the start of a later frame.</param>
    internal void Beside<T>(Func<T> work, Action<Task<T>> done) =>
        Beside(work).ContinueWith(result => Post(() => done(result)), CancellationToken.None, TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);

    /// <summary>Gives the thread back, which then leads several clients: it is their stage only as long as it visits them.</summary>
    public void StepAside()
    {
        current = stageBefore;
        SynchronizationContext.SetSynchronizationContext(contextBefore);
    }

    /// <summary>Makes it the stage of this thread until the visit ends.</summary>
    public Visit Enter() => new(this);

    internal T Local<T>(StageLocal<T> key, Func<T> start)
    {
        if (!locals.TryGetValue(key, out var box))
            locals[key] = box = new StageLocal<T>.Box { Value = start() };
        return ((StageLocal<T>.Box)box).Value;
    }

    internal void SetLocal<T>(StageLocal<T> key, T value)
    {
        if (locals.TryGetValue(key, out var box))
            ((StageLocal<T>.Box)box).Value = value;
        else
            locals[key] = new StageLocal<T>.Box { Value = value };
    }

    public void Dispose()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Root.DestroyNow();
        Sound.StopAll();
        Images.Dispose();
        Backdrops.Dispose();
        if (current == this)
            StepAside();
    }

    public readonly ref struct Visit
    {
        private readonly Stage? stageBefore = current;
        private readonly SynchronizationContext? contextBefore = SynchronizationContext.Current;
        private readonly CultureInfo cultureBefore = CultureInfo.CurrentCulture;

        internal Visit(Stage stage)
        {
            current = stage;
            SynchronizationContext.SetSynchronizationContext(stage.context);
            CultureInfo.CurrentCulture = stage.Culture;
        }

        public void Dispose()
        {
            current = stageBefore;
            SynchronizationContext.SetSynchronizationContext(contextBefore);
            CultureInfo.CurrentCulture = cultureBefore;
        }
    }
}
