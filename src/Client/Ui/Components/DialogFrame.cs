using System.Numerics;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>The brass frame of a dialog, with its content in a column: usually a title, a text and a row of buttons.</summary>
public class DialogFrame : Column
{
    private const float Rise = 108;
    private static readonly Vector2 PictureSize = new(240, 196);
    private Node? cross;

    /// <summary>A picture that breaks the upper edge.</summary>
    public string? Picture
    {
        set
        {
            Padding = Padding with { Top = 104 };
            Children.Add(new Sprite(value!) { Top = -Rise, Size = PictureSize, IgnoreLayout = true });
        }
    }

    /// <summary>A burst of light behind the picture, for gains.</summary>
    public bool Shines { set => Children.Insert(0, new Sprite("burst/lit") { Size = new Vector2(480), Top = -Rise - 188, Alpha = .85f, IgnoreLayout = true }); }

    /// <summary>What the cross in the corner does; without it there is none.</summary>
    public Action? Closes
    {
        set
        {
            cross?.Destroy();
            Children.Add(cross = new Cross(value!) { Top = 14, End = 14, IgnoreLayout = true });
        }
    }

    protected override void Build()
    {
        Width = 560;
        Padding = (32, 40, 32, 32);
        Gap = 14;
        Align = Align.Stretch;
        // Not the surface of the column itself, or nothing could shine behind it.
        Children.Add(new Node { Inset = 0, IgnoreLayout = true, CatchesPointer = true, Surface = new BrassSurface(30) });
    }

    /// <summary>Leaves a dialog by its corner.</summary>
    internal sealed class Cross(Action closes) : Node, IClickable, IHoverable
    {
        private readonly Sprite glyph = new(Icons.Close) { Width = 28, Height = 28, Tint = Palette.Mist300 };

        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            closes();
        }

        public void OnHover(bool inside) => glyph.Tint = inside ? Palette.Ivory100 : Palette.Mist300;

        protected override void OnCreate()
        {
            base.OnCreate();
            Size = new Vector2(48);
            CatchesPointer = true;
            Children.Add(glyph);
        }
    }
}

/// <summary>The buttons at the foot of a dialog: what changes nothing at the start, the main one at the end and a little wider.</summary>
public class DialogButtons : Row
{
    protected override void Build()
    {
        Gap = 16;
        Padding = (0, 16, 0, 0);
        Justify = Align.Center;
    }
}
