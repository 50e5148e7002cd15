namespace Ruzizezare.Client.Ui;

/// <summary>
/// Holds what a page shows. Where the window is wide enough it lies open and has two columns: what a narrow page shows one after the other, or
/// after a click, stands side by side there. The same nodes only get other places.
/// </summary>
public sealed class Book : Node
{
    /// <summary>From the beginning of a column to that of the next. Each is as wide as a narrow page, and they share the margin between them.</summary>
    public const float ToNext = 616;

    private const float LeastWindow = 1250;

    /// <summary>Whether the window is wide enough for two columns.</summary>
    public static bool HasRoom => ViewFit.Width + 2 * Stage.Current.Side >= LeastWindow;

    /// <summary>Off while there is nothing for a second column.</summary>
    public bool HasTwo
    {
        get;
        set
        {
            field = value;
            Fit();
        }
    } = true;

    public bool IsOpen { get; private set; }

    /// <summary>It has just been opened or closed.</summary>
    public event Action? Turned;

    /// <summary>Puts something into one of the columns. In a closed book it has all the room.</summary>
    public void Place(Node part, int column)
    {
        part.Start = IsOpen ? column * ToNext : 0;
        part.End = IsOpen ? (1 - column) * ToNext : 0;
    }

    protected override void Build() => Inset = 0;

    protected override void OnEnable()
    {
        base.OnEnable();
        Fit();
    }

    /// <summary>The window may be dragged at any moment.</summary>
    protected override void Update() => Fit();

    private void Fit()
    {
        if (IsOpen == (HasTwo && HasRoom))
            return;
        IsOpen = !IsOpen;
        Left = Right = IsOpen ? -ToNext / 2 : 0;
        Turned?.Invoke();
    }
}
