using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Presses whichever of some buttons shows, by a key that no node with the focus wanted. It never reaches what a click would not reach: a button
/// under a question, or one that is dim. Nor does it press what has just come, unless people are quick there on purpose.
/// </summary>
/// <example><code>new HotKey(Key.Enter, Key.Space) { Buttons = { rollButton, doneButton } }</code></example>
public sealed class HotKey(params Key[] keys) : Node
{
    private RestingHand? hand;

    public KeyModifiers With { get; init; }

    /// <summary>The first that can be pressed is meant.</summary>
    public List<Pressable> Buttons { get; } = [];

    public bool Takes(Key key) => IsActive && With == KeyModifiers.None && keys.Contains(key);

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable()
    {
        hand = new RestingHand(Stage);
        Stage.Input.KeyPressed += OnKey;
    }

    protected override void OnDisable() => Stage.Input.KeyPressed -= OnKey;

    protected override void Update() => hand!.Look(FindNext());

    private void OnKey(Key key, KeyModifiers held)
    {
        if (held == With && keys.Contains(key) && Stage.Input is { Focus: not { TakesText: true }, IsWriting: false })
            Press();
    }

    /// <summary>Does what the key does.</summary>
    public void Press()
    {
        var next = FindNext();
        hand!.Look(next);
        if (next != null && CanPress(next) && hand.Press())
            next.Press();
    }

    /// <summary>A button that only waits for a moment stays the same one.</summary>
    private Pressable? FindNext()
    {
        Pressable? seen = null;
        foreach (var button in Buttons)
        {
            if (CanPress(button))
                return button;
            if (seen == null && Stage.Input.IsSeen(button))
                seen = button;
        }
        return seen;
    }

    private bool CanPress(Pressable button) => button.InvitesClick && Stage.Input.IsWithinReach(button);
}
