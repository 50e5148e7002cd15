using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Something to own, choose or buy: its picture, its name, a word about it. Its rarity tints the card.</summary>
public class ItemCard : Node, IClickable
{
    private readonly Showcase room = new() { Grow = 1 };
    private readonly Locale name = new() { Style = Styles.Label, Align = Align.Center, Shrinks = true, Balances = true };
    private readonly Locale note = new() { Style = Styles.Small, Align = Align.Center, Shrinks = true, Balances = true, Active = false };
    private readonly Column content;
    private Node? picture, corner, ribbon, action;

    public ItemCard()
    {
        Children.Add(content = new Column { Inset = 0, Padding = (12, 14), Gap = 2, Align = Align.Stretch, Children = { room, name, note } });
        CatchesPointer = true;
        Refresh();
    }

    /// <summary>The key of a text. One that is no key, such as a name, is shown as it stands.</summary>
    public string Title { get => name.Text; set => name.SetLocaleText(value); }

    public string Note
    {
        get => note.Text;
        set
        {
            note.SetLocaleText(value);
            note.Active = value.Length > 0;
        }
    }

    /// <summary>The player whose it is, in place of the note.</summary>
    public string Owner
    {
        set
        {
            note.SetPlayerName(value);
            note.Active = value.Length > 0;
        }
    }

    public Rarity Rarity { get; set => Change(ref field, value); }
    public bool Chosen { get; set => Change(ref field, value); }
    public bool Locked { get; set => Change(ref field, value); }

    public Node Picture
    {
        set
        {
            picture?.Destroy();
            room.Children.Add(picture = value);
            Refresh();
        }
    }

    /// <summary>Half over the card's upper edge.</summary>
    public Ribbon Ribbon
    {
        set
        {
            ribbon?.Destroy();
            value.Top = -16;
            Children.Add(ribbon = value);
        }
    }

    /// <summary>A price, or what else can be done with it, at the card's foot.</summary>
    public Node? Action
    {
        set
        {
            action?.Destroy();
            action = value;
            if (value != null)
                content.Children.Add(value);
        }
    }

    public event Action? Clicked;

    public void OnClick(PointerEvent pointer) => Clicked?.Invoke();

    public bool InvitesClick => Clicked != null;

    private void Refresh()
    {
        Surface = new PanelSurface(18) { Rarity = Rarity, Chosen = Chosen };
        if (picture != null)
            picture.Alpha = Locked ? .65f : 1;
        corner?.Destroy();
        corner = null;
        if (Chosen)
            corner = new CornerSign(Icons.Check, new SKColor(0xFF3A1D08), Palette.Brass300);
        else if (Locked)
            corner = new CornerSign(Icons.Lock, Palette.Ivory100, SKColors.Transparent);
        if (corner != null)
            Children.Add(corner);
    }

    private void Change<T>(ref T field, T value)
    {
        field = value;
        Refresh();
    }

    /// <summary>What a long name leaves to the picture. It gives way, for a name must be read.</summary>
    private sealed class Showcase : Node
    {
        // So far it may rise towards the card's edge.
        private const float Above = 12;

        protected override void ArrangeChildren()
        {
            var room = Height + Above;
            foreach (var picture in Children)
            {
                var size = picture.Measure(Width);
                var scale = Math.Min(1, room / size.Y);
                Place(picture, (Width - size.X) / 2, Math.Min((Height - size.Y) / 2, Height - (size.Y + size.Y * scale) / 2), size.X, size.Y);
                picture.Scale = new Vector2(scale);
            }
        }
    }

    /// <summary>A glyph in the card's upper end corner.</summary>
    private sealed class CornerSign : Node
    {
        private readonly SKColor disc;

        public CornerSign(Picture glyph, SKColor color, SKColor disc)
        {
            this.disc = disc;
            Top = End = 8;
            Width = Height = 28;
            Children.Add(new Sprite(glyph) { Width = 20, Height = 20, Tint = color });
        }

        protected override void Draw(SKCanvas canvas) => canvas.Disc(Width / 2, Height / 2, Width / 2, disc);
    }
}
