using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>The lobby's page of dice and boards.</summary>
public sealed class CollectionsPage : TableItem
{
    private readonly CollectionShelf[] shelves = [new DiceShelf(), new BoardShelf()];
    private readonly Chip count = new() { End = 24, Top = 34 };
    private readonly SlidingTabsHandler tabsHandler;

    public CollectionsPage()
    {
        tabsHandler = new SlidingTabsHandler { Left = 24, Right = 24, Top = 92, Tabs = [new("DICE", shelves[0]), new("BOARDS", shelves[1])] };
        Children.Add(
        [
            new Locale("COLLECTION") { Style = Styles.Title, Start = 24, Top = 32 },
            count,
            tabsHandler,
            new Node { Left = 0, Right = 0, Top = 168, Bottom = 0, Children = { shelves } },
        ]);
        tabsHandler.TabSelected += _ => ShowCount();
        foreach (var shelf in shelves)
            shelf.Changed += ShowCount;
    }

    public override void Initialize()
    {
        FirebaseManager.LogEvent("collection_click");
        tabsHandler.ToggleTab(1, CollectionLists.GetBoards().Length > 0);
        tabsHandler.OnTabSelection(0, sound: false);
    }

    private void ShowCount()
    {
        if (tabsHandler.selectedTabIndex < 0)
            return;
        var (owned, all) = shelves[tabsHandler.selectedTabIndex].Count;
        count.Text = string.Create(CultureInfo.InvariantCulture, $"{owned} / {all}");
    }
}
