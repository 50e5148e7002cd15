using System.Numerics;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What a player has just said: a face in the place of his own, or words beside it. It lies at his panel, for nothing may hide the board.
/// The next thing takes the place of the last one at once.
/// </summary>
internal sealed class SpeechBubble : Node
{
    private const float PopSeconds = .3f, Stays = 2.5f, EmojiSize = 104, WordsHeight = 60, WordsGap = 18;

    private readonly Sprite emoji = new();
    private readonly SpokenWords message = new();
    private Sequence? scaleSeq;

    public SpeechBubble()
    {
        Inset = 0;
        IgnoreLayout = true;
        Active = false;
        Children.Add(emoji);
        Children.Add(message);
    }

    /// <summary>In the column beside the board the words stand under the other player's panel, or over the user's.</summary>
    public void TakePlace(DeskPlan? desk, bool isNear)
    {
        message.IsNight = desk != null && !isNear;
        if (desk == null)
        {
            (emoji.Start, emoji.Top, emoji.Size) = (0, -10, new Vector2(EmojiSize));
            (message.Start, message.Top, message.Bottom, message.Height, message.MaxWidth) = (102, 5, 5, float.NaN, 410);
            (message.Speaker, message.Style) = (Speaker.Before, Styles.Tip with { Size = 19, LineHeight = 23 });
            return;
        }
        (emoji.Start, emoji.Top, emoji.Size) = desk.IsTight ? (6, 8, new Vector2(EmojiSize)) : (8, 2, new Vector2(EmojiSize + 12));
        (message.Start, message.Height, message.MaxWidth) = (24, WordsHeight, desk.Column.Width - 2 * 24);
        (message.Top, message.Bottom) = isNear ? (-WordsGap - WordsHeight, float.NaN) : (float.NaN, -WordsGap - WordsHeight);
        (message.Speaker, message.Style) = (isNear ? Speaker.Below : Speaker.Above, Styles.Tip with { Size = 21, LineHeight = 25, Weight = 700 });
    }

    /// <summary>Something else lies where the words would stand, and only their tail would show.</summary>
    public bool AreWordsCovered { set => message.Alpha = value ? 0 : 1; }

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
