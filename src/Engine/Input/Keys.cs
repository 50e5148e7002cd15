using SkiaSharp;

namespace Ruzizezare.Engine;

public enum Key
{
    Unknown, Escape, Enter, Space, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, PageUp, PageDown,
    A, C, V, X, Y, Z, F11,
}

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
}

/// <summary>Takes keys and typed text while it has the focus.</summary>
public interface IKeyTarget
{
    /// <summary>True if the key meant something here; otherwise it goes on to others.</summary>
    bool OnKey(Key key, KeyModifiers modifiers);

    void OnText(string text)
    {
    }

    /// <summary>Text that an input method is still putting together.</summary>
    void OnComposing(string text, int caret)
    {
    }

    void OnFocus(bool focused);

    /// <summary>Wants the system to send typed text, and to show an input method beside the caret.</summary>
    bool TakesText => false;

    /// <summary>Where the caret stands in the view, for the input method.</summary>
    SKRect Caret => default;
}

/// <summary>The system's clipboard; in memory until a window brings the real one.</summary>
public interface IClipboard
{
    string Text { get; set; }
}

internal sealed class MemoryClipboard : IClipboard
{
    public string Text { get; set; } = "";
}
