using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Ui;

/// <summary>Something to be chosen from a long list.</summary>
/// <param name="Name">As it stands in the list.</param>
/// <param name="PictureName">Stands before the name.</param>
public sealed record Choice(string Code, string Name, string? PictureName = null);

/// <summary>One thing out of many, with the present one on top. Another one takes its place when the player has confirmed it.</summary>
public abstract class ChoiceModal : BaseModal
{
    private readonly DynamicScrollView scrollView = new() { Height = 560, FadeLength = 40 };
    private readonly Button confirmTick = new("OKAY") { Height = 68, MinWidth = 280 };
    private string present = "", marked = "";

    /// <summary>The key of the title.</summary>
    protected abstract string Heading { get; }

    protected abstract void Save(string code);

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale(Heading) { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
                scrollView,
                // The list must not jump when the button comes.
                new DialogButtons { MinHeight = 84, Children = { confirmTick } },
            },
        });
        confirmTick.Clicked += () =>
        {
            Save(marked);
            CloseModal();
        };
    }

    protected void Offer(Choice present, IEnumerable<Choice> others)
    {
        this.present = present.Code;
        scrollView.SetData([.. others.Prepend(present).Select(choice => new ChoiceData(this, choice))]);
        Mark(present.Code);
    }

    private void Mark(string code)
    {
        marked = code;
        confirmTick.Active = code != present;
        scrollView.Refresh();
    }

    private sealed class ChoiceData(ChoiceModal modal, Choice choice) : BaseScrollData<ChoiceItem>
    {
        public Choice Choice => choice;
        public bool IsMarked => modal.marked == choice.Code;

        public void Mark() => modal.Mark(choice.Code);
    }

    private sealed class ChoiceItem : AbstractBaseScrollItem<ChoiceData>, IClickable
    {
        private readonly Sprite picture = new() { Size = new Vector2(42, 28) };
        private readonly Label name = new() { Style = Styles.Label, Grow = 1, MaxLines = 1, Ellipsis = true };
        private readonly Sprite checkMark = new(Icons.CheckBold) { Width = 28, Height = 28, Tint = Palette.Brass300 };

        protected override void Build()
        {
            Height = 64;
            CatchesPointer = true;
            Children.Add(new Row { Inset = 0, Padding = (20, 0), Gap = 16, Children = { picture, name, checkMark } });
        }

        public override void SetInfo(ChoiceData data)
        {
            picture.PictureName = data.Choice.PictureName;
            picture.Active = data.Choice.PictureName != null;
            name.Text = data.Choice.Name;
            name.Color = data.IsMarked ? Palette.Brass300 : null;
            checkMark.Active = data.IsMarked;
        }

        public void OnClick(PointerEvent pointer) => Data.Mark();
    }
}
