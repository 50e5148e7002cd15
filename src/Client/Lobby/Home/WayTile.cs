/*
 * Builds a card from a picture and a title, with a padlock line that stays hidden until
 * OpensAtLevel gets a level. The constructor puts the contents together once. Later, Chosen and
 * the pointer's state change only surface and scale, through Refresh, while OpensAtLevel changes
 * the contents themselves.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>A way into a game, below the arenas: its picture leans out over the upper edge.</summary>
public sealed class WayTile : Pressable
{
    public const float TileHeight = 124;

    private const float Above = 14, PictureRoom = 76, PressedScale = .97f;

    private static readonly TextStyle words = new() { Size = 18, LineHeight = 22, Weight = 700, Cut = FontCut.SemiCondensed, Color = Palette.Ivory100 };

    private readonly Node room = new() { Left = 0, Right = 0, Top = -Above, Height = PictureRoom };
    private readonly Locale title = new() { Style = words, Align = Align.Center, MaxLines = 2, Shrinks = true, Balances = true };
    private readonly Locale level = new() { Style = words with { Size = 15, LineHeight = 18, Color = Palette.Mist300 } };
    private readonly Row padlock;

    public WayTile(string name, string title, Node picture, Action? clicked = null)
    {
        Name = name;
        this.title.SetLocaleText(title);
        room.Children.Add(picture);
        padlock = new Row { Gap = 4, Active = false, Children = { new Sprite(Icons.Lock) { Size = new Vector2(15), Tint = Palette.Mist300 }, level } };
        // The picture ends 76 - 14 = 62 below the card's upper edge, and the words begin at 64.
        // With 8 kept free at the bottom they have 124 - 64 - 8 = 52, enough for two title lines
        // of 22.
        Children.Add([room, new Column { Left = 6, Right = 6, Top = PictureRoom - Above + 2, Bottom = 8, Justify = Align.Center, Children = { this.title, padlock } }]);
        Clicked += clicked;
        Refresh();
    }

    public bool Chosen
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Set while it is locked. It still answers, with the same.</summary>
    public int? OpensAtLevel
    {
        set
        {
            padlock.Active = value != null;
            // The padlock's line takes the place of the second title line: 22 + 18 and the card
            // still holds both.
            title.MaxLines = value == null ? 2 : 1;
            level.SetLocaleText("LEVEL_NUM", ("NMBR", value ?? 0));
            // Reaches only the sprites that are in the picture's room by now; the padlock stands
            // outside it and keeps its tint.
            foreach (var picture in room.FindAll<Sprite>())
                picture.Dim = value != null;
        }
    }

    protected override void Build()
    {
        Grow = 1;
        Height = TileHeight;
        CatchesPointer = true;
    }

    protected override void Refresh()
    {
        // Focus lights even a chosen card, hovering only one that is not chosen.
        Surface = new PanelSurface { Chosen = Chosen, Lit = IsFocused || IsHovered && !Chosen };
        Scale = new Vector2(IsPressed ? PressedScale : 1);
    }
}
