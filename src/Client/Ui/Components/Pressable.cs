using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>What all buttons have in common: they follow pointer and keyboard, and a click sounds before it tells.</summary>
public abstract class Pressable : Node, IClickable, IPressable, IHoverable, IKeyTarget
{
    private Node? ring;

    protected bool IsPressed { get; private set; }
    protected bool IsHovered { get; private set; }
    protected bool IsFocused { get; private set; }

    /// <summary>What sounds when it is clicked; null for silence.</summary>
    public string? Sound { get; set; } = AudioClipNames.click;

    /// <summary>The waiting sign stands in place of the face until an answer comes.</summary>
    public virtual bool Waits { get; set; }

    /// <summary>A click does something now.</summary>
    public virtual bool InvitesClick => !Waits;

    public bool TakesText => false;

    /// <summary>Its own face has a ring while Enter would press it. All else gets one.</summary>
    protected virtual bool HasOwnRing => false;

    public event Action? Clicked;

    /// <summary>The pointer has come over it, or left.</summary>
    public event Action<bool>? Hovered;

    public void OnClick(PointerEvent pointer) => Press();

    public void OnPress(PointerEvent pointer)
    {
        IsPressed = true;
        Refresh();
    }

    public void OnRelease(PointerEvent pointer)
    {
        IsPressed = false;
        Refresh();
    }

    public void OnHover(bool inside)
    {
        IsHovered = inside;
        Refresh();
        Hovered?.Invoke(inside);
    }

    public void OnFocus(bool focused)
    {
        IsFocused = focused;
        Refresh();
        ring?.Destroy();
        ring = focused && !HasOwnRing ? new Node { Inset = -3, IgnoreLayout = true, Surface = new FocusRing() } : null;
        if (ring != null)
            Children.Add(ring);
    }

    public bool OnKey(Key key, KeyModifiers modifiers)
    {
        // What has come over it meanwhile is what the player sees, and means.
        if (key is not (Key.Enter or Key.Space) || !Stage.Input.IsWithinReach(this))
            return false;
        // Held down, it presses once.
        if (!Stage.Input.KeyRepeats)
            Press();
        return true;
    }

    /// <summary>Dresses the button for its present state.</summary>
    protected abstract void Refresh();

    /// <summary>Does what a click does.</summary>
    public void Press()
    {
        if (!InvitesClick)
            return;
        if (Sound != null)
            AudioManager.I.PlayEffect(Sound);
        Clicked?.Invoke();
    }

    private sealed record FocusRing : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box) => canvas.Edge(box, 16, 3, Palette.Brass200);
    }
}
