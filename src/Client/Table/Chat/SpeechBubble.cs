using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What a player has just said: a face in the place of his own, or words beside it. It lies over his panel, for nothing may hide the board.
/// The next thing takes the place of the last one at once.
/// </summary>
internal sealed class SpeechBubble : Node
{
    private const float PopSeconds = .3f, Stays = 2.5f, EmojiSize = 104;

    private readonly Sprite emoji = new() { Size = new Vector2(EmojiSize), Start = 0, Top = -10 };
    private readonly SpokenWords message = new() { Start = 102, Top = 5, Bottom = 5, MaxWidth = 410 };
    private Sequence? scaleSeq;

    public SpeechBubble()
    {
        Inset = 0;
        IgnoreLayout = true;
        Active = false;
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
        content.Scale = Vector2.Zero;
        scaleSeq = new Sequence().Append(content.ScaleTo(1, PopSeconds).With(Eases.OutBack)).Wait(Stays)
            .Append(content.ScaleTo(0, PopSeconds).With(Eases.InBack)).Call(() => Active = false);
        scaleSeq.For(this);
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
    }
}
