using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>What the pointer looks like over something that can be used.</summary>
public enum PointerShape { Arrow, Hand, Text }

/// <summary>Turns what the pointer and the keyboard do into calls on nodes. One pointer, as on a table where one hand moves.</summary>
public sealed class StageInput(Stage stage)
{
    /// <summary>A press that wanders less than this is still a click: hands shake.</summary>
    public const float DragThreshold = 8;

    private const double PauseInWriting = 1;

    private readonly PointerEvent pointer = new();
    private readonly RestingHand hand = new(stage);
    private Node? pressed, hovered;
    private IPressable? held;
    private IDraggable? dragger;
    private bool dragging, isMeant;
    private double wroteAt = double.NegativeInfinity;

    /// <summary>Switches all input off, taps and keys, for as long as something must not be disturbed.</summary>
    public bool Blocked
    {
        get;
        set
        {
            field = value;
            if (value)
                Cancel();
        }
    }

    public Vector2 PointerPlace => pointer.Place;
    public bool IsPressed { get; private set; }

    public IKeyTarget? Focus { get; private set; }
    public IClipboard Clipboard { get; set; } = new MemoryClipboard();

    public PointerShape Shape =>
        Blocked ? PointerShape.Arrow
        : Handler<IKeyTarget>(hovered) is { TakesText: true } ? PointerShape.Text
        : Handler<IClickable>(hovered) is { InvitesClick: true } ? PointerShape.Hand
        : PointerShape.Arrow;

    /// <summary>A press anywhere, with the node that it hit.</summary>
    public event Action<Node?>? PointerPressed;

    /// <summary>A node has answered a click.</summary>
    public event Action<Node>? Clicked;

    /// <summary>Escape, when nothing with the focus wanted it. The newest handler comes first; the first that returns true ends it.</summary>
    public List<Func<bool>> BackHandlers { get; } = [];

    /// <summary>Keys that no node with the focus wanted.</summary>
    public event Action<Key, KeyModifiers>? KeyPressed;

    /// <summary>The key that is told of was pressed some time ago, and is held.</summary>
    public bool KeyRepeats { get; private set; }

    public void PointerMoved(Vector2 place)
    {
        pointer.Step = place - pointer.Place;
        pointer.Place = place;
        if (Blocked)
            return;
        var under = pointer.Under = NodeAt(place, pointer.Dragged);
        hand.Move(place, FindSeen());
        Hover(under);
        if (!IsPressed)
            return;
        if (!dragging && Vector2.Distance(place, pointer.PressPlace) >= DragThreshold)
            BeginDrag();
        else if (dragging)
            Call(dragger, d => d.OnDrag(pointer));
    }

    public void PointerDown(Vector2 place)
    {
        pointer.Step = place - pointer.Place;
        pointer.Place = pointer.PressPlace = place;
        pointer.PressTime = stage.RealTime;
        if (Blocked || IsPressed)
            return;
        IsPressed = true;
        pressed = pointer.Under = NodeAt(place);
        hand.Move(place, FindSeen());
        isMeant = hand.Press();
        Hover(pressed);
        if (isMeant && Focus != null && Handler<IKeyTarget>(pressed) != Focus)
            SetFocus(null);
        PointerPressed?.Invoke(pressed);
        held = isMeant ? Handler<IPressable>(pressed) : null;
        Call(held, p => p.OnPress(pointer));
    }

    public void PointerUp(Vector2 place)
    {
        pointer.Step = place - pointer.Place;
        pointer.Place = place;
        if (!IsPressed)
            return;
        IsPressed = false;
        var start = pressed;
        pressed = null;
        LetGo();
        pointer.Under = NodeAt(place, pointer.Dragged);
        if (dragging)
        {
            EndDrag(drop: true);
            return;
        }
        var target = Handler<IClickable>(start);
        // It may have changed under the finger.
        if (!isMeant || target == null || target != Handler<IClickable>(pointer.Under) || !hand.Press())
            return;
        hand.EndClick();
        Call(target, c => c.OnClick(pointer));
        Clicked?.Invoke((Node)target);
        Look();
    }

    /// <summary>Something else may lie under the pointer now.</summary>
    internal void Look() => hand.Look(FindSeen());

    public void Wheel(Vector2 place, Vector2 notches)
    {
        pointer.Place = place;
        pointer.Wheel = notches;
        if (!Blocked)
            Call(Handler<IWheelable>(NodeAt(place)), w => w.OnWheel(pointer));
    }

    /// <summary>Somebody has just written, or goes on though his field has closed under his hands: spaces and Enter belong to his words.</summary>
    public bool IsWriting => stage.RealTime - wroteAt < PauseInWriting;

    /// <param name="repeats">The key is only held. That writes more letters, but presses nothing again.</param>
    public void KeyDown(Key key, KeyModifiers modifiers = KeyModifiers.None, bool repeats = false)
    {
        KeyRepeats = repeats;
        var (taken, hasField) = (false, Focus is { TakesText: true });
        Tell(target => taken = target.OnKey(key, modifiers));
        if (taken ? hasField : modifiers is KeyModifiers.None or KeyModifiers.Shift && key is Key.Unknown or >= Key.A and <= Key.Z)
            wroteAt = stage.RealTime;
        else if (key == Key.Escape)
            wroteAt = double.NegativeInfinity;
        if (Blocked || taken || repeats && key != Key.Tab)
            return;
        if (key == Key.Escape)
            Back();
        else if (key == Key.Tab)
            MoveFocus((modifiers & KeyModifiers.Shift) != 0 ? -1 : 1);
        else
            stage.Log.Guard(null, "a key", () => KeyPressed?.Invoke(key, modifiers));
    }

    public void Text(string text) => Tell(target => target.OnText(text));

    public void Composing(string text, int caret) => Tell(target => target.OnComposing(text, caret));

    public void SetFocus(IKeyTarget? target)
    {
        if (Focus == target)
            return;
        var before = Focus;
        Focus = target;
        Call(before, f => f.OnFocus(false));
        Call(target, f => f.OnFocus(true));
    }

    /// <summary>Hands the keyboard's doings to what has the focus. A node that has left the screen loses it.</summary>
    private void Tell(Action<IKeyTarget> what)
    {
        if (Focus is Node { IsActive: false })
            SetFocus(null);
        if (!Blocked)
            Call(Focus, what);
    }

    /// <summary>Gives the focus to the next node that takes keys, in the order of the tree. What lies hidden or under a dialog is passed over.</summary>
    private void MoveFocus(int way)
    {
        var targets = stage.Root.FindAll<IKeyTarget>().Where(target => target is Node node && IsWithinReach(node)).ToList();
        if (targets.Count == 0)
            return;
        var place = Focus == null ? -1 : targets.IndexOf(Focus);
        SetFocus(targets[place < 0 ? (way > 0 ? 0 : targets.Count - 1) : (place + way + targets.Count) % targets.Count]);
    }

    /// <summary>Whether a click on the node would reach it: it is not hidden, and nothing lies over it.</summary>
    public bool IsWithinReach(Node node) => !Blocked && node.IsActive && Handler<IKeyTarget>(NodeAt(node.ToStage(node.Size / 2))) == node as IKeyTarget;

    /// <summary>Whether the player sees the node, and nothing over it. It may still take no click.</summary>
    public bool IsSeen(Node node) => node.IsActive && Handler<IKeyTarget>(Find(node.ToStage(node.Size / 2), null, seen: true)) == node as IKeyTarget;

    /// <summary>Ends a press or drag without a click, as when its node vanishes or the window loses the pointer.</summary>
    public void Cancel()
    {
        if (!IsPressed)
            return;
        IsPressed = false;
        pressed = null;
        LetGo();
        if (dragging)
            EndDrag(drop: false);
    }

    /// <summary>The topmost node that takes taps at this place of the view.</summary>
    public Node? NodeAt(Vector2 place, Node? except = null) => Find(place, except, seen: false);

    private Node? Find(Vector2 place, Node? except, bool seen)
    {
        stage.EnsureLayout();
        var layers = stage.Layers();
        for (var i = layers.Count - 1; i >= 0; i--)
            if (layers[i].HitAsLayer(place, except, seen) is { } hit)
                return hit;
        return null;
    }

    private void Back()
    {
        for (var i = BackHandlers.Count - 1; i >= 0; i--)
            if (BackHandlers[i]())
                return;
    }

    private void BeginDrag()
    {
        dragger = Handler<IDraggable>(pressed);
        if (dragger == null)
            return;
        dragging = true;
        pointer.Dragged = dragger as Node;
        // A button in a list that begins to scroll is no longer meant.
        if (held is Node inner && pointer.Dragged is { } outer && inner != outer && inner.IsInside(outer))
            LetGo();
        Call(dragger, d => d.OnBeginDrag(pointer));
        if (dragging)
            Call(dragger, d => d.OnDrag(pointer));
    }

    private void LetGo()
    {
        var released = held;
        held = null;
        Call(released, p => p.OnRelease(pointer));
    }

    private void EndDrag(bool drop)
    {
        dragging = false;
        var ended = dragger;
        dragger = null;
        pointer.IsLetGo = drop;
        if (drop && Handler<IDropTarget>(pointer.Under) is { } target)
            Call(target, t => t.OnDrop(pointer));
        Call(ended, d => d.OnEndDrag(pointer));
        pointer.Dragged = null;
    }

    private void Hover(Node? under)
    {
        if (hovered == under)
            return;
        var before = Handler<IHoverable>(hovered);
        var now = Handler<IHoverable>(under);
        hovered = under;
        if (before == now)
            return;
        Call(before, h => h.OnHover(false));
        Call(now, h => h.OnHover(true));
    }

    /// <summary>What the player sees under his hand: all of a button is one thing.</summary>
    private Node? FindSeen() => Find(pointer.Place, pointer.Dragged, seen: true) is var hit && Handler<IClickable>(hit) is Node thing ? thing : hit;

    /// <summary>The node itself or the nearest parent that answers to this kind of event.</summary>
    private static T? Handler<T>(Node? node) where T : class
    {
        for (; node is { IsAlive: true }; node = node.Parent)
            if (node is T handler && node.Enabled)
                return handler;
        return null;
    }

    private void Call<T>(T? target, Action<T> action) where T : class
    {
        if (target is null or Node { IsAlive: false })
            return;
        try
        {
            action(target);
        }
        catch (Exception error)
        {
            stage.Log.Error(target as Node, "an input event", error);
        }
    }
}
