using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>Little faces and ready-made lines, to be said with one tap.</summary>
internal sealed class EmojiWrapper : Column
{
    private const int Columns = 6;

    /// <summary>The keys travel, so both players have to know them.</summary>
    private static readonly string[] fastChats =
        ["QUICK_CHAT_HELLO", "QUICK_CHAT_GOOD_LUCK", "QUICK_CHAT_NICE_MOVE", "QUICK_CHAT_LUCKY", "QUICK_CHAT_OOPS", "QUICK_CHAT_THANKS", "QUICK_CHAT_HURRY", "QUICK_CHAT_GOOD_GAME"];

    public EmojiWrapper(Action<int> emojiSelected, Action<string> fastChatSelected)
    {
        Padding = 20;
        Gap = 20;
        Align = Align.Stretch;
        Pivot = new Vector2(.8f, 1);
        Surface = new PanelSurface();
        CatchesPointer = true;
        Active = false;
        Children.Add(new Grid
        {
            Columns = Columns,
            Gap = 8,
            CellHeight = 64,
            Children = { from number in Emoticons.All select new EmojiButton(number, emojiSelected) },
        });
        Children.Add(new Grid
        {
            Columns = 2,
            Gap = 10,
            Children = { from tag in fastChats select new Button(tag, () => fastChatSelected(tag)) { Kind = ButtonKind.Second, Format = ButtonSize.Small } },
        });
    }

    private sealed class EmojiButton : Node, IClickable, IHoverable
    {
        private readonly Action clicked;

        public EmojiButton(int number, Action<int> selected)
        {
            clicked = () => selected(number);
            Name = Emoticons.PictureOf(number);
            CatchesPointer = true;
            Children.Add(new Sprite(Name) { Size = new Vector2(56) });
        }

        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            clicked();
        }

        public void OnHover(bool inside) => Scale = new Vector2(inside ? 1.12f : 1);
    }
}
