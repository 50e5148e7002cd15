namespace Ruzizezare.Client.Table;

// What the players say and give to each other shows at their panels.
public sealed partial class GameBoard
{
    public void NewMessage(string text, int index) => GetPlayerHandler(index).ShowMessage(text);

    public void NewEmoji(int emoji, int index) => GetPlayerHandler(index).ShowEmoji(emoji);
}
