/*
 * Lets the player fill three places with dice he owns. Initialize copies the stored choice into
 * the showcase array, and Choose changes only that copy; Confirm sends it off, while closing the
 * modal in another way drops it. The array always has three entries, with an empty text for a free
 * place. The cards' marks, the preview and the count are all read from it.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>The player chooses which of his dice others see on his profile. Only the button at the foot makes it so.</summary>
public sealed class DiceShowcaseModal : BaseModal
{
    private const float OneRow = 218, TwoRows = 404;

    private readonly DiceShowcaseContainer diceShowcaseContainer = new();
    private readonly Locale selectedText = new() { Style = Styles.Label, Align = Align.Center };
    private readonly Locale noDiceText = new("NO_DICE_TO_SHOW") { Style = Styles.Body, Align = Align.Center };
    private readonly DynamicScrollView diceScrollView = new() { Gap = 14, Padding = (4, 14), FadeLength = 18 };
    private readonly Button confirmBtn = new("OKAY") { Name = "Confirm", Height = 68, MinWidth = 280 };
    private string[] showcase = [];

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Width = 616,
            Padding = (12, 40, 12, 32),
            Children =
            {
                new Locale("DICE_SHOWCASE") { Style = Styles.Title, Align = Align.Center },
                diceShowcaseContainer, selectedText, diceScrollView, noDiceText,
                new DialogButtons { Children = { confirmBtn } },
            },
        });
        confirmBtn.Clicked += Confirm;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // What the player no longer has leaves its place free.
        var owned = CollectionLists.GetDice().SelectMany(static section => section.Items).Where(static dice => dice.IsOwned).ToArray();
        var stored = UserManager.I.userData!.GetShowcaseDice();
        // Each id keeps its place, and short stored lists are filled up. If A, B and C are stored
        // and B is no longer owned, this gives A, an empty text and C.
        showcase = [.. Enumerable.Range(0, DiceShowcaseContainer.Places).Select(place => stored.ElementAtOrDefault(place) is { } id && owned.Any(dice => dice.Id == id) ? id : "")];
        // Chosen dice come first, the others keep their order. This is sorted only on opening, so
        // cards do not jump about while the player chooses. The marks ask the showcase field each
        // time, so a refresh is enough to renew them.
        diceScrollView.SetData(owned.OrderByDescending(dice => showcase.Contains(dice.Id)).Chunk(CollectionRowData.Columns)
            .Select(row => new CollectionRowData(row, Choose) { isMarked = dice => showcase.Contains(dice.Id) }));
        diceScrollView.Active = owned.Length > 0;
        // Up to three dice fit in one row; with more, two rows show and the rest is scrolled to.
        diceScrollView.Height = owned.Length > CollectionRowData.Columns ? TwoRows : OneRow;
        noDiceText.Active = owned.Length == 0;
        ShowChoice();
    }

    private void Choose(Collectible dice)
    {
        // A click on chosen dice takes them out, leaving the others where they are. New ones go to
        // the first free place, and with none free nothing changes but a message appears.
        var place = Array.IndexOf(showcase, dice.Id);
        var free = Array.IndexOf(showcase, "");
        if (place >= 0)
            showcase[place] = "";
        else if (free >= 0)
            showcase[free] = dice.Id;
        else
            ModalManager.I.OpenFloatMessage("SHOWCASE_FULL");
        // The array has changed beneath the list, so its cards must ask for their marks again.
        diceScrollView.Refresh();
        ShowChoice();
        FirebaseManager.LogEvent("diceshowcaseedit_click");
    }

    private void ShowChoice()
    {
        // Only a preview here: choosing is done on the cards, so it takes no clicks.
        diceShowcaseContainer.Show(showcase, isOwn: false);
        selectedText.Text = string.Create(CultureInfo.InvariantCulture, $"{showcase.Count(static id => id != "")} / {showcase.Length}");
        // Compares place by place, so the same dice in another order count as a change, and so
        // does a place that Initialize cleared.
        confirmBtn.Interactable = !showcase.SequenceEqual(UserManager.I.userData!.GetShowcaseDice());
    }

    private void Confirm()
    {
        // On a network error the modal stays open and the choice is kept for another try.
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        CollectionRequests.UpdateShowcaseDice(showcase);
        FirebaseManager.LogEvent("diceconfirm_click");
        CloseModal();
    }
}
