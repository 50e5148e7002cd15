using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Table;

/// <summary>What a player has just said, beside his picture. The next thing takes the place of the last one at once.</summary>
internal sealed class SpeechBubble : Tip
{
    private const float PopSeconds = .3f, Stays = 2.5f, EmojiSize = 84;
    private const int LongestMessage = 4;

    private readonly Sprite emoji = new() { Size = new Vector2(EmojiSize) };
    private readonly Label message = new() { Style = Text with { Size = 20, LineHeight = 26 }, MaxLines = LongestMessage, Ellipsis = true };
    private readonly Node speaker;
    private Sequence? scaleSeq;

    public SpeechBubble(Node speaker)
    {
        this.speaker = speaker;
        Layer = 5;
        Active = false;
        CatchesPointer = false;
        Children.Add(emoji);
        Children.Add(message);
    }

    public void ShowEmoji(int number)
    {
        var picture = Emoticons.PictureOf(number);
        // A newer client may know more of them.
        if (Stage.Catalog.Find<Picture>(picture) == null)
            return;
        emoji.PictureName = picture;
        Show(emoji);
    }

    public void ShowMessage(string text)
    {
        message.Text = text;
        Show(message);
        EventManager.I.TriggerEvent(EventType.NewMessage);
    }

    private void Show(Node content)
    {
        scaleSeq?.Kill();
        emoji.Active = content == emoji;
        message.Active = content == message;
        Active = true;
        PointAt(speaker);
        Scale = Vector2.Zero;
        scaleSeq = new Sequence().Append(this.ScaleTo(1, PopSeconds).With(Eases.OutBack)).Wait(Stays)
            .Append(this.ScaleTo(0, PopSeconds).With(Eases.InBack)).Call(() => Active = false);
        scaleSeq.For(this);
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
    }
}
