/*
 * Fills the gallery with samples of the table's talk: a grid of the faces, a board on which both
 * players have just spoken, and one sample for each window. The window samples put lines into the
 * shared GameManager first, then press the button named in the call, so the window opens by the
 * same path as in a game.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Table;

internal sealed class ChatContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        Emoticons.AddTo(catalog);
        catalog.Sample("chat/emojis", static () => new Grid
        {
            Width = 500,
            Columns = 4,
            CellHeight = 120,
            Children = { from number in Emoticons.All select new Sprite(Emoticons.PictureOf(number)) { Size = new Vector2(96) } },
        });
        catalog.Sample("chat/talk", static () => new SampleTable(static (_, board) =>
        {
            board.NewMessage("Hello! I have not played for a long time, so be kind to me.", 0);
            board.NewEmoji(2, 1);
        }));
        AddWindow("window", "Chat");
        AddWindow("menu", "Emojis");

        void AddWindow(string name, string button) => catalog.Sample($"chat/{name}", () => new SampleTable((_, board) =>
        {
            var manager = GameManager.I;
            manager.ChatLines.Clear();
            // Newest first, the order in which ChatUI keeps and reads the lines.
            manager.ChatLines.AddRange([new("Well, then: good luck!", "You", 1, true), new("Hello! I have not played for a long time, so be kind to me.", "Marco", 0, false), new("Hello!", "You", 1, true)]);
            EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
            // OnClick runs the button's action, ChatOpen or EmojiOpen.
            board.Stage.Root.Find<IconButton>(button)!.OnClick(default!);
        }));
    }
}
