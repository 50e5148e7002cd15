/*
 * Opens sample pages from the gallery and drags the window across the width at which two columns
 * become one. Visit builds a page in a new scene, Talk opens a conversation, and Type and Drag act
 * as the user does. Each lets the stage run on, so that a test sees the settled layout. The tests
 * look up their widgets once and go on using them, so these have to outlive the change of shape.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Tests.Ui;

/// <summary>Pages that have two columns in a wide window.</summary>
public sealed class BookTests : IDisposable
{
    /// <summary>
    /// The two sides of the limit: at 305 the columns stand side by side, at 304 there is one.
    /// </summary>
    private const float Wide = 305, JustTooNarrow = 304;

    private readonly StageDriver driver = new(Catalog.From(typeof(Sample).Assembly), side: Wide);

    public void Dispose() => driver.Dispose();

    /// <summary>
    /// Positions count from the middle of the window, so -1 puts the list on the left and 1 on the
    /// right, as Arabic has it.
    /// </summary>
    [Theory]
    [InlineData("en", -1)]
    [InlineData("ar", 1)]
    public void AConversationStandsBesideTheListAndKeepsItsWordsWhileTheWindowIsDragged(string language, int sideOfList)
    {
        LocaleManager.I.UpdateCurrLang(language);
        Visit("friends/talk");
        var challenge = driver.Stage.Root.Find<FriendsPage>()!.Find<Button>("Challenge")!;
        var message = driver.Stage.Root.Find<TextField>("Message")!;
        AssertBeside();
        Type("half a sen");

        Drag(JustTooNarrow);
        Assert.False(driver.Stage.Input.IsWithinReach(challenge));
        Assert.InRange(message.WorldPosition.X, -100, 100);
        // Nobody clicks the field again, so these letters arrive only if it has kept the focus
        // while the window changed.
        Type("tence");
        Drag(Wide);
        AssertBeside();
        Assert.Equal("half a sentence", message.Text);

        // Unsent words belong to the friend: P1 starts with an empty field, and P0's half sentence
        // is back once the talk returns to him.
        Talk("P1");
        Assert.Equal("", message.Text);
        Type("to another");
        ModalManager.I.OpenModal(ModalNames.FriendNotifModal);
        driver.Run(1);
        Assert.False(driver.Stage.Input.IsWithinReach(message));
        // Escape closes only the topmost modal, so the conversation is beside the list again. The
        // next Escape below closes the conversation too, and the list moves to the middle.
        driver.Press(Key.Escape);
        driver.Run(1);
        AssertBeside();
        Talk("P0");
        Assert.Equal("half a sentence", message.Text);

        driver.Press(Key.Escape);
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpen());
        Assert.Equal(0, driver.Stage.Root.Find<FriendsPage>()!.WorldPosition.X);

        void AssertBeside()
        {
            Assert.True(driver.Stage.Input.IsWithinReach(challenge) && driver.Stage.Input.IsWithinReach(message));
            Assert.Equal((sideOfList, -sideOfList), (Math.Sign(challenge.WorldPosition.X), Math.Sign(message.WorldPosition.X)));
        }
    }

    /// <summary>So a friend's line that is answered over any other page leaves that page alone.</summary>
    [Fact]
    public void WhatIsOpenedFromElsewhereHasTheWholeWindow()
    {
        Visit("friends/talk");
        ModalManager.I.CloseAllModals();
        ModalManager.I.OpenModal(ModalNames.SettingsPopup);
        Talk("P0");
        Assert.InRange(driver.Stage.Root.Find<TextField>("Message")!.WorldPosition.X, -100, 100);
        Assert.False(driver.Stage.Input.IsWithinReach(driver.Stage.Root.Find<FriendsPage>()!.Find<Button>("Challenge")!));
    }

    /// <summary>The list changes once more as the page beside it goes, and tells of the player's friends then.</summary>
    [Fact]
    public void AListGoesBeforeItsPlayerIsForgotten()
    {
        Visit("friends/chats");
        Talk("P0");
        // The conversation is still open at this point, so it is taken down with the scene after
        // the user's data has been loaded anew.
        UserManager.I.Reload();
        driver.Stage.Scenes.Show(new Scene(), "LoadingScene");
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void ALongPageShowsAllPartsSideBySideAndComesBackToItsPlace()
    {
        Visit("store/page");
        var store = driver.Stage.Root.Find<StoreItem>()!;
        var page = store.Find<ScrollArea>()!;
        var (gold, gems) = (store.FindAll<BuySection>().First(), store.FindAll<BuySection>().Last());
        Assert.Equal(gold.WorldPosition.Y, gems.WorldPosition.Y);
        Assert.Equal(Book.ToNext, gems.WorldPosition.X - gold.WorldPosition.X);

        Drag(JustTooNarrow);
        Assert.Equal(gold.WorldPosition.X, gems.WorldPosition.X);
        // Gems are the second part, so a single column has to scroll down to them.
        store.OpenShopByType(Protocol.Store.StoreType.Gem);
        driver.Run(1);
        var place = page.Offset;
        Assert.True(place > 0);
        Drag(Wide);
        // Side by side the parts need no scrolling, so the offset goes to 0. The old place must be
        // remembered for the way back, and the chosen tab with it.
        Assert.Equal(0, page.Offset);
        Drag(JustTooNarrow);
        Assert.Equal(place, page.Offset);
        Assert.Equal(1, store.Find<SlidingTabsHandler>()!.selectedTabIndex);
    }

    private void Visit(string sample)
    {
        // The catalog holds a sample as a delegate; the last pair of brackets calls it and builds
        // the page.
        driver.Stage.Scenes.Show(new Scene { Children = { driver.Stage.Catalog.Find<Sample>(sample)!() } }, "HomeScene");
        driver.Run(1);
    }

    private void Talk(string friend)
    {
        ModalManager.I.OpenModal(ModalNames.LobbyChatMessageModal, new LobbyChatModalData(FriendsManager.I.gameBuddies[friend]));
        driver.Run(1);
    }

    private void Type(string text)
    {
        // The text goes to whatever has the focus, not to a certain field.
        driver.Stage.Input.Text(text);
        driver.Frame();
    }

    private void Drag(float side)
    {
        driver.Stage.Resize(640, 1136, 1, side);
        driver.Run(1);
    }
}
