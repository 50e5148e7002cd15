using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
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
    private readonly Words message = new();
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

    /// <summary>An ivory plate with a tail towards the speaker.</summary>
    private sealed class Words : Row
    {
        private const float Tail = 12;

        private readonly Label label = new() { Style = Tip.Text with { Size = 19, LineHeight = 23 }, MaxLines = 3, Ellipsis = true };

        public string Text { set => label.Text = value; }

        protected override float Bleed => Tail;

        protected override void Build()
        {
            Start = 102;
            Top = 5;
            Bottom = 5;
            MaxWidth = 410;
            Padding = (18, 4);
            Surface = new TipSurface();
            Children.Add(label);
        }

        protected override void OnResize() => Pivot = new Vector2(IsMirrored ? 1 : 0, .5f);

        protected override void Draw(SKCanvas canvas)
        {
            var (foot, tip) = IsMirrored ? (Width - 1, Width + Tail) : (1f, -Tail);
            using var outline = new SKPathBuilder();
            outline.MoveTo(foot, Height / 2 - Tail);
            outline.LineTo(tip, Height / 2);
            outline.LineTo(foot, Height / 2 + Tail);
            outline.Close();
            using var path = outline.Detach();
            canvas.Shape(path, Palette.Ivory100);
        }
    }
}
