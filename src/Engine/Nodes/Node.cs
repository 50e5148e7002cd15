namespace Ruzizezare.Engine;

/// <summary>
/// The one kind of thing on a stage: screens, widgets, managers and small behaviours are all nodes. A class is its own template: making a
/// copy of it is <c>new</c>. <see cref="Build"/> runs inside the constructor, so the parts of a new node are there to be set at once.
/// </summary>
public partial class Node
{
    private readonly Hooks hooks;
    private bool active = true, enabled = true;
    private bool created, started, awake;
    private Stage? stage;

    public Node()
    {
        hooks = HookTable.Of(GetType());
        Children = new NodeList(this);
        Build();
    }

    /// <summary>Assembles the node's own children. Field initialisers have run by now, the constructor's own body has not.</summary>
    protected virtual void Build()
    {
    }

    public string? Name { get; set; }
    public string? Tag { get; set; }
    public Node? Parent { get; private set; }
    public NodeList Children { get; }

    /// <summary>False once the node was destroyed. Late callbacks test it before they touch anything.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>Whether the node itself is switched on; its parents may still hide it.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            Parent?.InvalidateLayout();
            InvalidateView();
            RefreshLife();
        }
    }

    /// <summary>Switched on, like all its parents, and on a stage.</summary>
    public bool IsActive { get; private set; }

    /// <summary>Switches the node's own behaviour, not what it shows nor its children.</summary>
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value)
                return;
            enabled = value;
            RefreshLife();
        }
    }

    public bool IsOnStage => stage != null;

    /// <summary>The stage that the node is on, or the thread's while it is on none yet.</summary>
    public Stage Stage => stage ?? Stage.Current;

    /// <summary>The names from the root down to this node, for messages.</summary>
    public string Path => Parent == null ? Name ?? GetType().Name : $"{Parent.Path}/{Name ?? GetType().Name}";

    /// <summary>Once, when the node is first active on a stage.</summary>
    protected virtual void OnCreate()
    {
    }

    /// <summary>Each time the node becomes active and enabled.</summary>
    protected virtual void OnEnable()
    {
    }

    /// <summary>Once, before the node's first frame.</summary>
    protected virtual void OnStart()
    {
    }

    protected virtual void Update()
    {
    }

    protected virtual void LateUpdate()
    {
    }

    /// <summary>The program was minimised or put to sleep (true), or came back (false).</summary>
    protected virtual void OnPause(bool paused)
    {
    }

    protected virtual void OnDisable()
    {
    }

    protected virtual void OnDestroy()
    {
    }

    /// <summary>Removes the node with all its children at the end of this frame.</summary>
    public void Destroy()
    {
        if (!IsAlive)
            return;
        if (stage == null)
            DestroyNow();
        else
            stage.RemoveSoon(this);
    }

    public void DestroyNow()
    {
        if (!IsAlive)
            return;
        if (IsActive)
            SetLife(false);
        DestroyTree();
        Parent?.Children.Drop(this);
        Parent = null;
    }

    /// <summary>Moves the node under another parent, as its last child. It keeps its place on the screen if asked to.</summary>
    public void MoveTo(Node parent, bool keepWorldPlace = false)
    {
        var place = keepWorldPlace ? WorldPosition : default;
        parent.Children.Add(this);
        if (keepWorldPlace)
            WorldPosition = place;
    }

    /// <summary>The place among the siblings, which is also the order of drawing. Too large means last.</summary>
    public int SiblingIndex
    {
        get => Parent?.Children.IndexOf(this) ?? 0;
        set => Parent?.Children.Move(this, value);
    }

    /// <summary>The first node of this kind below this one, hidden ones included.</summary>
    public T? Find<T>(string? name = null) where T : class
    {
        foreach (var child in Children)
        {
            if (child is T match && (name == null || child.Name == name))
                return match;
            if (child.Find<T>(name) is { } deeper)
                return deeper;
        }
        return null;
    }

    /// <summary>Every node of this kind below this one, hidden ones included, in the order of the tree.</summary>
    public IEnumerable<T> FindAll<T>() where T : class
    {
        var found = new List<T>();
        FindAll(found);
        return found;
    }

    private void FindAll<T>(List<T> found) where T : class
    {
        for (var i = 0; i < Children.Count; i++)
        {
            if (Children[i] is T match)
                found.Add(match);
            Children[i].FindAll(found);
        }
    }

    /// <summary>Whether it hangs on another node, however deep, or is that node itself.</summary>
    public bool IsInside(Node outer)
    {
        for (var node = this; node != null; node = node.Parent)
            if (node == outer)
                return true;
        return false;
    }

    /// <summary>The nearest parent of this kind.</summary>
    public T? FindParent<T>() where T : class
    {
        for (var node = Parent; node != null; node = node.Parent)
            if (node is T match)
                return match;
        return null;
    }

    internal void Attach(Stage to)
    {
        SetStage(to);
        RefreshLife();
    }

    internal void Adopted(Node parent)
    {
        if (!IsAlive)
            throw new InvalidOperationException($"{Name ?? GetType().Name} was destroyed and cannot be added again.");
        Parent = parent;
        if (parent.stage != stage)
            SetStage(parent.stage);
        RefreshLife();
    }

    internal void Released()
    {
        Parent = null;
        RefreshLife();
    }

    private void SetStage(Stage? to)
    {
        stage = to;
        layoutDirty = true;
        DropDrawing();
        foreach (var child in Children)
            child.SetStage(to);
    }

    private void RefreshLife() => SetLife(active && stage != null && (Parent == null ? stage.Root == this : Parent.IsActive));

    private void SetLife(bool now)
    {
        // Hooks may switch, add or remove anything, this node included, so each step looks at the present state again.
        var changed = IsActive != now;
        IsActive = now;
        if (changed && layer != null)
            stage?.LayersChanged();
        if (now && !created)
        {
            created = true;
            Guard(OnCreate, "creating");
        }
        var shouldWake = IsActive && enabled && IsAlive;
        if (shouldWake != awake)
            SetAwake(shouldWake);
        if (!changed)
            return;
        if (!now)
            stage?.Routines.StopAll(this);
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            child.RefreshLifeUnder(IsActive);
            // A child that left in its own hook has moved its siblings up; who is right already stays as he is.
            if (i < Children.Count && Children[i] != child)
                i = -1;
        }
    }

    private void RefreshLifeUnder(bool parentActive)
    {
        var now = active && parentActive && stage != null;
        if (now != IsActive)
            SetLife(now);
    }

    private void SetAwake(bool now)
    {
        awake = now;
        if (now)
        {
            stage!.Enlist(this, hooks);
            if (!started)
                stage.StartSoon(this);
            Guard(OnEnable, "enabling");
        }
        else
        {
            stage?.Dismiss(this, hooks);
            Guard(OnDisable, "disabling");
        }
    }

    private void DestroyTree()
    {
        for (var i = Children.Count - 1; i >= 0; i--)
            Children[i].DestroyTree();
        IsAlive = false;
        if (created)
            Guard(OnDestroy, "destroying");
        stage?.Calls.CancelAll(this);
        stage?.Routines.StopAll(this);
        DropDrawing();
    }

    internal void RunStart()
    {
        if (started || !awake)
            return;
        started = true;
        stage!.Started(this);
        Guard(OnStart, "starting");
    }

    internal void RunUpdate()
    {
        RunStart();
        try
        {
            Update();
        }
        catch (Exception error)
        {
            stage?.Log.Error(this, "the update", error);
        }
    }

    internal void RunLateUpdate()
    {
        RunStart();
        try
        {
            LateUpdate();
        }
        catch (Exception error)
        {
            stage?.Log.Error(this, "the late update", error);
        }
    }

    internal void RunPause(bool paused)
    {
        try
        {
            OnPause(paused);
        }
        catch (Exception error)
        {
            stage?.Log.Error(this, paused ? "pausing" : "resuming", error);
        }
    }

    private void Guard(Action hook, string what) => Stage.Log.Guard(this, what, hook);
}
