/*
 * Checks that a purchase clicked again after the line fell silent is paid for once, at the price
 * the player had read. The table of offers supplies the theory's cases, and ClickAgain plays one
 * case through against a fresh server: it prepares the account, opens the dialog, silences the
 * line, clicks, comes back and clicks again. The client part runs synchronously on a single
 * long-running task, with no await between its steps. At the end the purse on screen, the server's
 * purse and the island's ammo are compared with what one purchase should leave.
 */
using System.Globalization;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Client.Vip;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>The line goes silent just when the player takes something, and he clicks again.</summary>
public class SilenceTests
{
    private const int Silence = 12;

    /// <summary>
    /// The text is the name by which the button is looked up, and the action opens the dialog anew
    /// each time it runs. For "tier" the next tier is therefore computed at every opening, not
    /// once.
    /// </summary>
    private static readonly Dictionary<string, (string Button, Action Open)> offers = new()
    {
        ["free hammers"] = ("Take", static () => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirFreeAmmoModal)),
        ["hammers"] = ("Buy", static () => ModalManager.I.OpenModal(ModalNames.ZedarovOdadirPaidAmmoModal)),
        ["members' hammers"] = ($"Take {VipBoostsManager.ZedarovOdadir}", GoFromFreeHammersToClub),
        ["dice"] = ("Buy", static () => ModalManager.I.OpenModal(ModalNames.TumblerDicePurchaseModal)),
        ["propellers"] = ("Buy", static () => ModalManager.I.OpenModal(ModalNames.PropellerPurchaseModal)),
        ["tier"] = ("Unlock", static () => ModalManager.I.OpenModal(ModalNames.SeasonPassTierUnlockModal, new ModalData<int>(UserManager.I.userData!.Part<SeasonPassManager>().Tier + 1))),
    };

    public static TheoryData<string> Offers => [.. offers.Keys];

    /// <summary>He closes the page and opens it again, at once or after he has read that it had failed. There he clicks once more, and at last on whatever is still
    /// on offer. He pays what he has read, and once.</summary>
    [Theory]
    [MemberData(nameof(Offers))]
    public async Task WhoeverClicksAgainPaysOnce(string offer)
    {
        await ClickAgain(offer, comesBack: 1);
        // The return at 11 seconds plus the 2 seconds after reopening puts the second click just
        // past the 12 of silence. With 1 second it falls at about 3, well inside them.
        await ClickAgain(offer, comesBack: Silence - 1);
    }

    /// <summary>The server gives either the ones or the others for nothing.</summary>
    private static void GoFromFreeHammersToClub()
    {
        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirFreeAmmoModal);
        // This dialog comes second, so closing it by name later can lay bare the "Take" of the
        // first one.
        ModalManager.I.OpenModal(ModalNames.VipBenefitsModal);
    }

    private static async Task ClickAgain(string offer, int comesBack)
    {
        var (button, open) = offers[offer];
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            view.Change(player.Device, (books, account) =>
            {
                books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
                books.Change<MembershipRecord>(account, club => club.Ends = view.Now.AddDays(1));
                books.Give(account, gems: 1000);
                var hammers = server.Get<Server.Island.Island>().Open(books, account);
                // True only for the hammers that are bought. In both cases with a "Take" it is
                // false.
                hammers.HasFreeAmmo = offer == "hammers";
                books.Write(account, hammers);
            });
            player.SignInAgain();
            player.CatchUp();
            open();
            player.LiveUntil(() => Find(button) != null);
            player.LiveFor(1);
            var gems = player.Purse.Gems;
            // A text that isn't a whole number counts as price 0, so for such a button the purse
            // must stay as it was.
            var price = int.TryParse(Find(button)!.Text, CultureInfo.InvariantCulture, out var number) ? number : 0;

            cable.Route.SilentUntil = cable.World.Clock.Now + TimeSpan.FromSeconds(Silence);
            player.Click(Find(button)!);
            player.LiveFor(comesBack);
            ModalManager.I.CloseAllModals();
            open();
            player.LiveFor(2);
            ClickOn(button);
            player.LiveFor(Silence);
            player.CatchUp();
            ClickOn(button);
            ModalManager.I.CloseModalByName(ModalNames.VipBenefitsModal);
            player.LiveFor(1);
            ClickOn("Take");
            player.CatchUp();
            // The price was read before the first click, so paying twice would show as a second
            // subtraction.
            Assert.Equal(gems - price, player.Purse.Gems);
            Assert.Equal(view.GetPurse(player.Device), player.Purse);
            var island = view.Change(player.Device, (books, account) => server.Get<Server.Island.Island>().Open(books, account));
            // Three of the names contain "hammers", and those must leave ammo behind; dice,
            // propellers and tier must not.
            Assert.Equal(offer.Contains("hammers", StringComparison.Ordinal), island.Ammo > 0);
            Assert.Empty(player.Errors);

            Button? Find(string name) => player.Screen.FindAll<Button>().FirstOrDefault(one => one is { IsActive: true, InvitesClick: true } && one.Name == name);

            void ClickOn(string name)
            {
                // Once the purchase is known the button may be gone or no longer invite a click,
                // and then nothing is done.
                if (Find(name) is { } offered)
                    player.Click(offered);
            }
        }, TaskCreationOptions.LongRunning);
    }
}
