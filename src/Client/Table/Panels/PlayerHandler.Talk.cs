namespace Ruzizezare.Client.Table;

// What the player says.
public sealed partial class PlayerHandler
{
    private readonly SpeechBubble speechBubble;

    public void ShowMessage(string text) => speechBubble.ShowMessage(text);

    public void ShowEmoji(int number) => speechBubble.ShowEmoji(number);
}
