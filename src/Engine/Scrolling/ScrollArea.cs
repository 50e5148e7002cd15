using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>
/// A window on something longer than itself, moved by dragging, by the wheel or by code. It scrolls downwards unless told to go across.
/// Buttons inside still click: only a press that wanders becomes a drag.
/// </summary>
public partial class ScrollArea : Node
{
    private Node? content;
    private float offset, length;
    private Tween? glide;

    public ScrollArea()
    {
        Clips = true;
        CatchesPointer = true;
    }

    /// <summary>What is scrolled. It is at least as large as the area.</summary>
    public Node? Content
    {
        get => content;
        set
        {
            if (content == value)
                return;
            content?.DestroyNow();
            content = value;
            if (value == null)
                return;
            value.IsScrolled = true;
            Children.Add(value);
            ShowOffset();
        }
    }

    /// <summary>Scrolls across, in the direction of reading, in place of downwards.</summary>
    public bool Horizontal { get; init; }

    /// <summary>How far the content has moved: 0 at its start, growing towards its end. Beyond the ends it springs back.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            if (offset == value)
                return;
            offset = value;
            movedIn = Stage.Frame;
            ShowOffset();
            Changed?.Invoke();
        }
    }

    /// <summary>The offset at which the content's end is reached; 0 while all of it can be seen.</summary>
    public float MaxOffset => Math.Max(0, ContentLength - ViewLength);

    /// <summary>1 at the start of the content, 0 at its end.</summary>
    public float NormalizedPosition
    {
        get => MaxOffset is var most and > 0 ? 1 - offset / most : 1;
        set => Offset = (1 - value) * MaxOffset;
    }

    /// <summary>The content has moved.</summary>
    public event Action? Changed;

    /// <summary>Glides to an offset, no further than the content reaches. A drag or another call ends it on the way.</summary>
    public Tween ScrollTo(float to, float seconds = .3f)
    {
        Stop();
        return glide = Tween.Value(() => Offset, Math.Clamp(to, 0, MaxOffset), seconds, value => Offset = value).For(this);
    }

    /// <summary>Glides just so far that the whole of something inside can be seen.</summary>
    public void BringIntoView(Node part, float seconds = .2f)
    {
        var (away, room) = Horizontal
            ? ((part.WorldPosition.X - WorldPosition.X) * (IsMirrored ? -1 : 1), (Width - part.Width) / 2)
            : (WorldPosition.Y - part.WorldPosition.Y, (Height - part.Height) / 2);
        if (Math.Abs(away) > room)
            ScrollTo(offset + away - Math.Sign(away) * room, seconds);
    }

    /// <summary>Ends every movement where it is.</summary>
    public void Stop()
    {
        glide?.Kill();
        glide = null;
        speed = 0;
        isMovedByHand = false;
    }

    private protected bool IsGliding => glide is { IsPlaying: true };

    private protected float ViewLength => Horizontal ? Width : Height;

    private float ContentLength
    {
        get
        {
            // Asking for the size brings the layout up to date.
            _ = ViewLength;
            return length;
        }
    }

    protected override Vector2 MeasureContent(float available) => content?.Measure(Horizontal ? float.PositiveInfinity : available) ?? Vector2.Zero;

    protected override void ArrangeChildren()
    {
        foreach (var child in Children)
            if (child != content)
                PlaceFree(child);
        if (content == null)
            return;
        if (Horizontal)
        {
            length = Math.Max(Width, LengthOf(content));
            Place(content, IsMirrored ? Width - length : 0, 0, length, Height);
        }
        else
        {
            length = Math.Max(Height, LengthOf(content));
            Place(content, 0, 0, Width, length);
        }
        ShowOffset();
    }

    private protected virtual float LengthOf(Node scrolled) => Horizontal ? scrolled.Measure(float.PositiveInfinity).X : scrolled.Measure(Width).Y;

    private void ShowOffset()
    {
        if (content != null)
            content.Shift = !Horizontal ? new Vector2(0, offset) : new Vector2(IsMirrored ? offset : -offset, 0);
    }
}
