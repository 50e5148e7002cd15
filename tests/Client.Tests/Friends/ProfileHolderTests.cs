/*
 * Checks how the picture of a player and his profile sheet follow news about him. News takes two
 * steps: AddProfile stores the profile, then the event ProfileFetched names the game code. The
 * event does not carry the profile itself, so the storing must come first.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Tests.Friends;

public sealed class ProfileHolderTests
{
    [Fact]
    public void NewsOfAPlayerChangeHisFaceAloneAndATapAsksWhoHeIs()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        var (ada, empty) = (driver.Add(new ProfileHolder(80)), driver.Add(new ProfileHolder(80)));
        ada.Initialise(new() { name = "Ada", gameCode = "ADA", avatarID = "faces/yuki" });
        // A holder without a game code must neither take over Ada's news nor answer a tap.
        empty.Initialise(new());
        ProfileManager.I.AddProfile(new Profile { name = "Ada", gameCode = "ADA", avatarId = "faces/kofi" });
        EventManager.I.TriggerEvent(EventType.ProfileFetched, new ProfileFetchedEventData(null, "ADA", ProfileError.None));
        // Ada's face goes from yuki to kofi, while the empty holder still has none.
        Assert.Equal(("faces/kofi", null), (ada.Find<Avatar>()!.Face, empty.Find<Avatar>()!.Face));

        driver.Click(empty);
        Assert.False(ModalManager.I.IsModalOpen());
        empty.Destroy();
        driver.Run(1);
        driver.Click(ada);
        // There is no server to ask, and the player learns of it.
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
    }

    [Fact]
    public void FeaturesTellOfThePlayerOnHisSheetAndWhereHeIsRankedNobodyIsBlocked()
    {
        var catalog = Catalog.From(typeof(Launch).Assembly);
        // A row that throws must not keep the sheet from opening or the row after it from
        // appearing. Both are registered before the stage is built from this catalogue.
        catalog.ProfileRow("broken", order: 1, static _ => throw new InvalidOperationException());
        // Returning null means no row for this player, here for one in league 0.
        catalog.ProfileRow("another", order: 2, static player => player.currentLeague == 0 ? null : new Node { Name = $"League {player.currentLeague}", Height = 96 });
        using var driver = new StageDriver(catalog);
        foreach (var canBlock in new[] { true, false })
        {
            ModalManager.I.OpenProfileSheet(new AwaitedProfile(new() { friendGameCode = "ADA" }, canBlock));
            // The league is tied to canBlock so that each round tests two things: with true the
            // button is active and the league row missing, with false it is the other way round.
            ProfileManager.I.AddProfile(new Profile { name = "Ada", gameCode = "ADA", currentLeague = canBlock ? 0 : 3 });
            EventManager.I.TriggerEvent(EventType.ProfileFetched, new ProfileFetchedEventData(null, "ADA", ProfileError.None));
            var sheet = driver.Stage.Root.Find<ProfileBottomSheet>()!;
            Assert.Equal((canBlock, canBlock), (sheet.Find<Button>("Block")!.Active, sheet.Find<Node>("League 3") == null));
            ModalManager.I.CloseAllModals();
            // Gives the closed sheet time to go before the next round looks for its own.
            driver.Run(1);
        }
    }
}
