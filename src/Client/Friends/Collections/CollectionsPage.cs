/*
 * Puts the two shelves on one page, as tabs of a book that can also lie open and show them side by
 * side. The book's turning sets the heights of the pictures and where the counts appear: in a chip
 * for the chosen tab, or in each tab's heading when open. The shelves report through Changed
 * whenever their counts may be different. Initialize selects the first tab.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>The lobby's page of dice and boards.</summary>
public sealed class CollectionsPage : TableItem
{
    private static readonly string[] names = ["DICE", "BOARDS"];

    /// <summary>
    /// Same order as the names: a tab's index picks its name, its shelf and its count.
    /// </summary>
    private readonly CollectionShelf[] shelves = [new DiceShelf(), new BoardShelf()];
    private readonly Chip count = new() { End = 24, Top = 34 };
    private readonly Book book = new();
    private readonly SlidingTabsHandler tabsHandler;

    public CollectionsPage()
    {
        tabsHandler = new SlidingTabsHandler { Left = 24, Right = 24, Top = 92, Book = book, Tabs = [.. names.Zip(shelves, static (name, shelf) => new Tab(name, shelf))] };
        Children.Add(book);
        book.Children.Add(
        [
            new Locale("COLLECTION") { Style = Styles.Title, Start = 24, Top = 32 },
            count,
            tabsHandler,
            new Node { Left = 0, Right = 0, Top = 168, Bottom = 0, Children = { shelves } },
        ]);
        tabsHandler.TabSelected += _ => ShowCount();
        foreach (var shelf in shelves)
            shelf.Changed += ShowCount;
        book.Turned += OnTurn;
    }

    public override void Initialize()
    {
        FirebaseManager.LogEvent("collection_click");
        // Without a section of boards their tab is switched off.
        tabsHandler.ToggleTab(1, CollectionLists.GetBoards().Length > 0);
        tabsHandler.OnTabSelection(0, sound: false);
    }

    /// <summary>Pictures at the head of two columns are equally high.</summary>
    private void OnTurn()
    {
        // Open, both take the larger usual height, 412 of 236 and 412; closed, each goes back to
        // its own.
        foreach (var shelf in shelves)
            shelf.HeroHeight = book.IsOpen ? shelves.Max(static other => other.UsualHeight) : shelf.UsualHeight;
        count.Active = !book.IsOpen;
        ShowCount();
    }

    /// <summary>Side by side each heading bears its own.</summary>
    private void ShowCount()
    {
        // A shelf can report before a tab is chosen, and a negative index has no count.
        if (tabsHandler.selectedTabIndex < 0)
            return;
        count.Text = CountOf(tabsHandler.selectedTabIndex);
        // Runs for the closed book too, so that the counts vanish from the headings when it
        // closes.
        for (var i = 0; i < names.Length; i++)
            tabsHandler.Rename(i, book.IsOpen ? $"{LocaleManager.I.GetLocaleString(names[i])} · {CountOf(i)}" : names[i]);
    }

    private string CountOf(int tab) => string.Create(CultureInfo.InvariantCulture, $"{shelves[tab].Count.Owned} / {shelves[tab].Count.All}");
}
