using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>A small panel at the album's foot, with a thing that stands over its edge.</summary>
internal sealed class AlbumThing : Pressable
{
    private static readonly TextStyle word = new() { Size = 17, LineHeight = 19, Weight = 700, Cut = FontCut.SemiCondensed, Color = Ui.Art.Palette.Ivory100 };

    private readonly Sprite thing;
    private readonly Badge badge = new() { Count = 0 };

    public AlbumThing(string text, string picture, float tilt, Action open)
    {
        CatchesPointer = true;
        Size = new Vector2(100, 92);
        Surface = new PanelSurface(18);
        Clicked += open;
        Children.Add([
            thing = new Sprite(picture) { Top = -24, Size = new Vector2(52, 70), Rotation = -tilt },
            new Locale(text) { Style = word, Left = 5, Right = 5, Top = 49, Height = 40, Align = Align.Center, MaxLines = 2, Shrinks = true },
            badge,
        ]);
    }

    public int Count { set => badge.Count = value; }

    protected override void Refresh() => thing.Shift = new Vector2(0, IsPressed ? -3 : IsHovered ? 4 : 0);
}
