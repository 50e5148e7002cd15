using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>Little faces and ready-made lines, to be said with one tap.</summary>
internal sealed class EmojiWrapper : Column
{
    private const int Columns = 6;

    /// <summary>What all needs at its usual size, and with the lines in two columns.</summary>
    private const float Roomy = 410, Close = 318;

    /// <summary>The keys travel, so both players have to know them.</summary>
    private static readonly string[] fastChats =
        ["QUICK_CHAT_HELLO", "QUICK_CHAT_GOOD_LUCK", "QUICK_CHAT_NICE_MOVE", "QUICK_CHAT_LUCKY", "QUICK_CHAT_OOPS", "QUICK_CHAT_THANKS", "QUICK_CHAT_HURRY", "QUICK_CHAT_GOOD_GAME"];

    private readonly Grid faces, lines;

    public EmojiWrapper(Action<int> emojiSelected, Action<string> fastChatSelected)
    {
        Align = Align.Stretch;
        Pivot = new Vector2(.8f, 1);
        Surface = new PanelSurface();
        CatchesPointer = true;
        Active = false;
        Children.Add(faces = new Grid { Columns = Columns, Children = { from number in Emoticons.All select new EmojiButton(number, emojiSelected) } });
        Children.Add(lines = new Grid { Children = { from tag in fastChats select new Button(tag, () => fastChatSelected(tag)) { Kind = ButtonKind.Second, Format = ButtonSize.Small } } });
        Fit(Roomy);
    }

    /// <summary>Its height is given. Otherwise it is as high as it likes.</summary>
    public bool IsBetweenPlayers
    {
        get;
        set
        {
            field = value;
            Fit(value ? Height : Roomy);
        }
    }

    /// <summary>There is less room as soon as meters or news stand there, too.</summary>
    protected override void OnResize()
    {
        base.OnResize();
        if (IsBetweenPlayers)
            Fit(Height);
    }

    private void Fit(float height)
    {
        var isRoomy = height >= Roomy;
        (Padding, Gap) = isRoomy ? (20, 20) : (10, 10);
        (faces.Gap, faces.CellHeight) = isRoomy ? (8, 64) : (4, 50);
        (lines.Gap, lines.CellHeight, lines.Columns) = isRoomy ? (10, 0, 2) : (6, 40, height >= Close ? 2 : 3);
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
