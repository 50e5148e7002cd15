using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Presses whichever of some buttons shows, by a key that no node with the focus wanted. It never reaches what a click would not reach: a button
/// under a question, or one that is dim.
/// </summary>
/// <example><code>new HotKey(Key.Enter, Key.Space) { Buttons = { rollButton, doneButton } }</code></example>
public sealed class HotKey(params Key[] keys) : Node
{
    public KeyModifiers With { get; init; }

    /// <summary>The first that can be pressed is meant.</summary>
    public List<Pressable> Buttons { get; } = [];

    public bool Takes(Key key) => IsActive && With == KeyModifiers.None && keys.Contains(key);

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable() => Stage.Input.KeyPressed += OnKey;

    protected override void OnDisable() => Stage.Input.KeyPressed -= OnKey;

    private void OnKey(Key key, KeyModifiers held)
    {
        if (held == With && keys.Contains(key) && Stage.Input.Focus is not { TakesText: true })
            Press();
    }

    /// <summary>Does what the key does.</summary>
    public void Press()
    {
        if (Buttons.Find(button => button.InvitesClick && Stage.Input.IsWithinReach(button)) is { } shown)
            shown.Press();
    }
}
