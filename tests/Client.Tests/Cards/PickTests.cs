/*
 * Plays the page on which the player turns one of several cards. Both tests run an online session,
 * open DuruvIzizModal and wait until a card can be clicked. One then compares three things over
 * time: the purse before, the purse in the user data, and the one that the page shows.
 */
using Ruzizezare.Client.Cards;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Cards;

public sealed class PickTests : IDisposable
{
    private static readonly ServerSettings settings = new()
    {
        Tables = [new UnlockLevelConfig { version = 2, UnlockLevels = new() { [(int)FeatureType.DURUV_IZIZ] = 1 } }],
    };

    private readonly DataFolder folder = new();

    /// <summary>
    /// Reads the user data at each call and returns plain numbers, so a copy kept in a variable
    /// stays as it was.
    /// </summary>
    private static (long, long) Purse => (UserManager.I.userData!.gold, UserManager.I.userData.gems);

    public void Dispose() => folder.Dispose();

    /// <summary>What a card brings is the player's with the server's answer, which comes before the card has turned.</summary>
    [Fact]
    public Task ThePageTellsNothingBeforeTheCardsDo() => OnlineStage.PlayAsync(folder, settings, driver =>
    {
        var before = Purse;
        ModalManager.I.OpenModal(ModalNames.DuruvIzizModal);
        var page = driver.Stage.Root.Find<DuruvIzizModal>()!;
        driver.LiveUntil(() => Find("Card1") is not null, "The cards don't come.");
        Find("Card1")!.Press();
        driver.LiveUntil(() => Find("Take") is not null, "The card does not turn.");
        // At this moment the two must differ: the user data already holds the prize, while the
        // page still shows the old amounts until "Take" is pressed.
        Assert.NotEqual(before, Purse);
        Assert.Equal(Write(before), Read());
        Find("Take")!.Press();
        driver.LiveUntil(() => Read() == Write(Purse), "What was won does not arrive.");

        Pressable? Find(string name) => FindOn(page, name);

        // Takes the first label with text from each purse on the page. They must stand in the
        // order of Write, gold before gems.
        string Read() => string.Join(' ', page.FindAll<ConsumableButton>().Select(static purse => purse.FindAll<Label>().First(static label => label.Text.Length > 0).Text));
    });

    /// <summary>The way to the shop leads from here to a question that only its buttons close.</summary>
    [Fact]
    public Task NoCardLiesOverADialog() => OnlineStage.PlayAsync(folder, settings, driver =>
    {
        ModalManager.I.OpenModal(ModalNames.DuruvIzizModal);
        var page = driver.Stage.Root.Find<DuruvIzizModal>()!;
        driver.LiveUntil(() => FindOn(page, "Card2") is not null, "The cards don't come.");
        // Found while it can still be clicked, so that the refusal below is due to the dialog
        // alone.
        var card = FindOn(page, "Card2")!;
        ModalManager.I.OpenGameQuit();
        Assert.False(driver.TryClick(card));
    });

    /// <summary>
    /// Null until the button is active and invites a click, so a wait on it lasts until a card has
    /// come or turned.
    /// </summary>
    private static Pressable? FindOn(DuruvIzizModal page, string name) =>
        page.FindAll<Pressable>().FirstOrDefault(button => button.Name == name && button is { IsActive: true, InvitesClick: true });

    private static string Write((long Gold, long Gems) purse) => $"{NumberFormatter.ToSimpleK(purse.Gold)} {NumberFormatter.ToSimpleK(purse.Gems)}";
}
