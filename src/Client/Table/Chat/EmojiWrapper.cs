using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>Little faces and ready-made lines, to be said with one tap.</summary>
internal sealed class EmojiWrapper : Column
{
    private const int FacesInRow = 6, LinesInRow = 2;

    /// <summary>What it takes over the board, and what all needs at its usual size.</summary>
    private const float Usual = 440, Roomy = 410;

    /// <summary>The most wanted first: there may be room for a few only. The keys travel, so both players have to know them. Former versions say
    /// some of these in keys of their own, which begin with QUICK_CHAT; their texts stay.</summary>
    private static readonly string[] fastChats =
    [
        "HELLO", "ALL_THE_BEST", "GG", "THANKS", "NICE_MOVE", "OOPS", "UNLUCKY", "PLAY_FAST", "WELL_PLAYED",
        "UR_DAY", "YEAH", "DONT_HIT", "EAT_YOU", "GOING_GAMMON", "UR_GOOD", "MY_DAY", "HEHEHE", "HI",
    ];

    private readonly Grid faces, lines;

    public EmojiWrapper(Action<int> emojiSelected, Action<string> fastChatSelected)
    {
        Align = Align.Stretch;
        Pivot = new Vector2(.8f, 1);
        Surface = new PanelSurface();
        CatchesPointer = true;
        Active = false;
        Children.Add(faces = new Grid { Columns = FacesInRow, Children = { from number in Emoticons.All select new EmojiButton(number, emojiSelected) } });
        Children.Add(lines = new Grid { Columns = LinesInRow, Children = { from tag in fastChats select new Button(tag, () => fastChatSelected(tag)) { Kind = ButtonKind.Second, Format = ButtonSize.Small } } });
        Fit(Usual);
    }

    /// <summary>Its height is given. Otherwise it is as high as it likes.</summary>
    public bool IsBetweenPlayers
    {
        get;
        set
        {
            field = value;
            Fit(value ? Height : Usual);
        }
    }

    /// <summary>There is less room as soon as meters or news stand there, too.</summary>
    protected override void OnResize()
    {
        base.OnResize();
        if (IsBetweenPlayers)
            Fit(Height);
    }

    /// <summary>As many lines as there is room for.</summary>
    private void Fit(float height)
    {
        var isRoomy = height >= Roomy;
        (Padding, Gap) = isRoomy ? (16, 16) : (10, 10);
        (faces.Gap, faces.CellHeight) = isRoomy ? (6, 60) : (4, 50);
        (lines.Gap, lines.CellHeight) = isRoomy ? (8, 44) : (6, 40);
        var room = height - 2 * Padding.Top - faces.Measure(Width).Y - Gap + lines.Gap;
        var shown = LinesInRow * (int)(room / (lines.CellHeight + lines.Gap));
        foreach (var line in lines.Children)
            line.Active = shown-- > 0;
    }

    private sealed class EmojiButton : Node, IClickable, IHoverable
    {
        private readonly Action clicked;
        private readonly Sprite picture;

        public EmojiButton(int number, Action<int> selected)
        {
            clicked = () => selected(number);
            Name = Emoticons.PictureOf(number);
            CatchesPointer = true;
            Children.Add(picture = new Sprite(Name));
        }

        protected override void OnResize()
        {
            base.OnResize();
            picture.Size = new Vector2(Height - 8);
        }

        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            clicked();
        }

        public void OnHover(bool inside) => Scale = new Vector2(inside ? 1.12f : 1);
    }
}
