namespace Ruzizezare.Engine;

/// <summary>A whole screen that replaces the one before it. Its class name, or the name it was added under, is what it is loaded by.</summary>
public class Scene : Node
{
    /// <summary>Its parts find their places only when they live, so it starts before it is seen. Where nothing has to find a place, the start can wait for the picture.</summary>
    public virtual bool StartsUnseen => true;

    protected override void Build() => Inset = 0;
}

/// <summary>Makes a scene when it is loaded.</summary>
public delegate Scene SceneSource();

/// <summary>A scene on its way in.</summary>
public sealed class SceneLoad
{
    internal SceneLoad(string name) => Name = name;

    public string Name { get; }
    public bool IsDone { get; internal set; }

    /// <summary>The new scene is in place, its nodes created and enabled.</summary>
    public event Action<Scene>? Completed;

    internal void Complete(Scene scene)
    {
        IsDone = true;
        Completed?.Invoke(scene);
    }
}

/// <summary>One scene at a time, by name. Nodes that are to outlive scenes stand under <see cref="Lasting"/>.</summary>
public sealed class SceneManager
{
    private readonly Stage stage;
    private readonly Queue<SceneLoad> loads = new();
    private readonly Node place;
    private bool isUrgent;

    internal SceneManager(Stage stage)
    {
        this.stage = stage;
        // Whatever a scene lifts out of itself, dialogs still lie over it.
        stage.Root.Children.Add(place = new Node { Name = "Scenes", Inset = 0, Layer = -1 });
        stage.Root.Children.Add(Lasting = new Node { Name = "Lasting", Inset = 0 });
    }

    public Scene? Active { get; private set; }
    public string? ActiveName { get; private set; }

    /// <summary>What survives a change of scene: managers, dialogs, toasts.</summary>
    public Node Lasting { get; }

    /// <summary>Runs after the change, with the names of the old and the new scene.</summary>
    public event Action<string?, string>? Changed;

    /// <summary>Replaces the scene at the end of this frame. Several asked for in one frame run in their order; the last one stays.</summary>
    public SceneLoad Load(string name)
    {
        var load = new SceneLoad(name);
        loads.Enqueue(load);
        return load;
    }

    /// <summary>Replaces the scene before the next frame, so that nothing in the old one lives on.</summary>
    public SceneLoad LoadFirst(string name)
    {
        isUrgent = true;
        return Load(name);
    }

    /// <summary>Shows a scene at once, without a known name, as galleries and tests do.</summary>
    public void Show(Scene scene, string name) => TakeStage(scene, name);

    internal void StepFirst()
    {
        if (isUrgent)
            Step();
    }

    internal void Step()
    {
        isUrgent = false;
        while (loads.TryDequeue(out var load))
        {
            if (stage.Catalog.Find<SceneSource>(load.Name) is not { } source)
            {
                stage.Log.Once(LogLevel.Error, $"No scene is called \"{load.Name}\".");
                continue;
            }
            var scene = source();
            TakeStage(scene, load.Name);
            try
            {
                load.Complete(scene);
            }
            catch (Exception error)
            {
                stage.Log.Error(scene, "the end of its loading", error);
            }
        }
    }

    private void TakeStage(Scene scene, string name)
    {
        var before = ActiveName;
        Active?.DestroyNow();
        Active = scene;
        ActiveName = name;
        scene.Name ??= name;
        place.Children.Add(scene);
        Changed?.Invoke(before, name);
    }
}
