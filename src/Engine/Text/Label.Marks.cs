using System.Numerics;

namespace Ruzizezare.Engine;

/// <summary>Marks inside a text: colours, weights, links to click and pictures among the words.</summary>
public partial class Label
{
    private readonly List<Node> parts = [];
    private MarkedText marked = MarkedText.Plain("");

    /// <summary>
    /// Reads &lt;color=#RRGGBB&gt;, &lt;b&gt;, &lt;i&gt;, &lt;link=id&gt; and &lt;sprite=name&gt; as marks. Off, as it must be for names and
    /// chat, every character is shown as it stands.
    /// </summary>
    public bool Markup
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            ReadText();
        }
    }

    /// <summary>The text without its marks; a picture counts as one character.</summary>
    public string ShownText => marked.Text;

    /// <summary>A link was clicked; gets its id.</summary>
    public event Action<string>? LinkClicked;

    protected override void ArrangeChildren()
    {
        foreach (var child in Children)
            if (child is InlinePicture picture)
                Arrange(picture);
            else
                PlaceFree(child);
    }

    private void ReadText()
    {
        var clean = Script.Clean(text);
        marked = Markup ? Engine.Markup.Read(clean) : MarkedText.Plain(clean);
        foreach (var part in parts)
            part.DestroyNow();
        parts.Clear();
        foreach (var span in marked.Spans)
        {
            if (span.Picture != null)
                parts.Add(new InlinePicture(span));
            if (span.Link != null)
                parts.Add(new LinkArea(this, span));
        }
        foreach (var part in parts)
            Children.Add(part);
        Reshape();
    }

    private void Arrange(InlinePicture picture)
    {
        var layout = Placed();
        var boxes = layout.BoxesOf(picture.Span.Start, 1);
        var height = SpanStyle.PictureHeight(layout.Style);
        if (boxes.Count == 0)
            Place(picture, 0, 0, 0, 0);
        else
            Place(picture, boxes[0].Left, boxes[0].MidY - height / 2, boxes[0].Width, height);
    }

    private sealed class InlinePicture : Sprite
    {
        public InlinePicture(TextSpan span) : base(span.Picture!) => Span = span;

        public TextSpan Span { get; }
    }

    /// <summary>Lies over the whole label but only feels its own words.</summary>
    private sealed class LinkArea : Node, IClickable
    {
        private const float Reach = 8;
        private readonly Label label;
        private readonly TextSpan span;

        public LinkArea(Label label, TextSpan span)
        {
            this.label = label;
            this.span = span;
            Inset = 0;
            CatchesPointer = true;
        }

        public void OnClick(PointerEvent pointer) => label.LinkClicked?.Invoke(span.Link!);

        protected internal override bool Contains(Vector2 local)
        {
            foreach (var box in label.BoxesOf(span.Start, span.Length))
                if (local.X >= box.Left && local.X <= box.Right && local.Y >= box.Top - Reach && local.Y <= box.Bottom + Reach)
                    return true;
            return false;
        }
    }
}
