/*
 * Lets the player pick one entry from a scrollable list and saves it only when the button is
 * pressed. A subclass supplies the heading and Save, and calls Offer to fill the list. Two codes
 * carry the state: present is the choice in force, marked the one last tapped. A tap on a row goes
 * through its ChoiceData to Mark, which moves the tick and switches the button, and the button
 * hands marked to Save and closes the modal.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Something to be chosen from a long list.</summary>
/// <param name="Name">As it stands in the list.</param>
/// <param name="PictureName">Stands before the name.</param>
public sealed record Choice(string Code, string Name, string? PictureName = null);

/// <summary>One thing out of many, with the present one on top. Another one takes its place when the player has confirmed it.</summary>
public abstract class ChoiceModal : BaseModal
{
    private const float ListHeight = 560;

    private readonly DynamicScrollView scrollView = new() { Start = 0, End = 20, Top = 0, Bottom = 0, FadeLength = 40 };
    private readonly TextField search = new() { Name = "Search", Style = Styles.Label, Height = 56, Grow = 1 };
    private IReadOnlyList<Choice> choices = [];
    private readonly Button confirmTick = new("OKAY") { Height = 68, MinWidth = 280 };
    private string present = "", marked = "";

    /// <summary>The key of the title.</summary>
    protected abstract string Heading { get; }

    /// <summary>
    /// Receives the marked code when the button is pressed, while the modal is still open; closing
    /// follows once it returns.
    /// </summary>
    protected abstract void Save(string code);

    /// <summary>Long lists are searched by writing.</summary>
    protected virtual bool IsLong => false;

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale(Heading) { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
                new Row
                {
                    Height = 56,
                    Padding = (16, 0),
                    Gap = 10,
                    Surface = new WellSurface(16),
                    Active = IsLong,
                    Children = { new Sprite(Icons.Magnify) { Size = new Vector2(26), Tint = Palette.Mist300 }, search },
                },
                new Node { Height = ListHeight, Children = { scrollView, new ScrollBar(scrollView) } },
                new DialogButtons { Children = { confirmTick } },
            },
        });
        // Each change of the text rebuilds the rows from choices, while marked stays, so a marked
        // entry that is filtered out can still be confirmed.
        search.Changed += _ => ShowFound();
        confirmTick.Clicked += () =>
        {
            Save(marked);
            CloseModal();
        };
    }

    /// <summary>
    /// Starts a new round: both codes are set to the present choice, and the old search text is
    /// cleared so that it does not filter the new list. The choices have to be in place before
    /// ShowFound reads them. The present one is put in front of the others, so it should not be
    /// among them as well, or it would be listed twice.
    /// </summary>
    protected void Offer(Choice present, IEnumerable<Choice> others)
    {
        this.present = marked = present.Code;
        choices = [.. others.Prepend(present)];
        search.Placeholder = LocaleManager.I.GetLocaleString("SEARCH");
        search.Text = "";
        ShowFound();
        // Nothing differs from the present choice yet, so this switches the button off, whatever
        // state the last round left it in.
        Mark(present.Code);
    }

    public override void ShowDone()
    {
        base.ShowDone();
        // In a short list the search row is inactive, so there is nothing to write in.
        if (IsLong)
            search.Focus();
    }

    /// <summary>Names that begin with what was written come before those that only hold it. Accents and capitals do not matter.</summary>
    private void ShowFound()
    {
        var wanted = search.Text.Trim();
        // False sorts before true, hence the negation: for "an", "Angola" comes before "Japan".
        // The sort is stable, so within each of the two groups the order of choices is kept.
        scrollView.SetData(
            from choice in choices
            where StringHelper.IsFoundBy(choice.Name, wanted)
            orderby !StringHelper.IsBegunBy(choice.Name, wanted)
            select new ChoiceData(this, choice));
    }

    private void Mark(string code)
    {
        marked = code;
        // With "en" present, a tap on "de" enables the button, and a tap back on "en" disables it
        // again.
        confirmTick.Interactable = code != present;
        scrollView.Refresh();
    }

    private sealed class ChoiceData(ChoiceModal modal, Choice choice) : BaseScrollData<ChoiceItem>
    {
        public Choice Choice => choice;
        /// <summary>
        /// Worked out from the modal's marked code at every reading, so moving the mark needs a
        /// refresh of the rows but no new data objects.
        /// </summary>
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
            // Every property is set in both cases, with null or false too, so that nothing stays
            // from a choice the row showed before.
            picture.PictureName = data.Choice.PictureName;
            picture.Active = data.Choice.PictureName != null;
            name.Text = data.Choice.Name;
            name.Color = data.IsMarked ? Palette.Brass300 : null;
            checkMark.Active = data.IsMarked;
        }

        public void OnClick(PointerEvent pointer) => Data.Mark();
    }
}
