/*
 * Lays out the full-screen page that offers the membership and leaves the price line and the place
 * of the button for a derived class to fill. Build makes the fixed parts; Initialize fills the
 * perk table anew from VipManager's guest data, the player's picture and the derived class's
 * OfferedFriends. A derived class calls the base method first in both, then adds its own button
 * and price.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;

namespace Ruzizezare.Client.Vip;

/// <summary>What members have beside what all others have, under the key to it all. The kinds of the page differ in how one becomes a member.</summary>
public abstract class MembershipPage : BaseModal
{
    private readonly PerkTable perks = new() { Left = 24, Right = 24 };
    protected readonly Label priceInfoText = new() { Style = Styles.Body, Align = Align.Center };
    protected readonly Node buttonPlace = new() { Left = 32, Right = 32, Height = 76 };

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Surface = new VelvetHall(470, 320, 196, 330),
            Children =
            {
                new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = 24, Top = 24 },
                new Sprite("vip/key") { Size = new Vector2(264, 317) }.At(34, .2f),
                new Locale("VIP_KEY") { Style = (Styles.Title with { Size = 36, LineHeight = 40 }).OnPicture(), Left = 24, Right = 24, Align = Align.Center, Balances = true }.At(356, .3f),
                perks.At(424, .6f),
                priceInfoText.At(874, .75f),
                buttonPlace.At(922, .75f),
                new Row { Left = 24, Right = 24, Justify = Align.Center, Children = { new Button("HOW_IT_WORKS", OnClickLearnMore) { Name = "HowItWorks", Kind = ButtonKind.Quiet, Format = ButtonSize.Small } } }.At(1024, .85f),
            },
        });
        priceInfoText.Left = priceInfoText.Right = 24;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // VipManager.I is null before sign-in, so the page needs a signed-in player.
        var vip = VipManager.I!;
        // Clear also writes the heads of the columns, so it has to come before the first row.
        // Without it, the rows of an earlier opening would stay.
        perks.Clear();
        perks.AddGames(vip.VipGuestData.GamesLimit);
        // Compares with the usual limit, not the player's own, which a membership may already have
        // raised.
        perks.AddFriends(BuddyLimits.Usual, OfferedFriends);
        perks.Add(new Sprite("vip/board/violet"), "VIP_BOARD", "VIP_BOARD_INFO", now: null); // guests play on it, too
        var picture = new Avatar();
        picture.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        // Comes after Show, so that the club's frame replaces the one the player wears now.
        picture.SetFrame(vip.GetVipFrameID());
        picture.Level = 0;
        perks.Add(picture, "VIP_FRAME", "VIP_FRAME_INFO");
        perks.Add(new Sprite("shared/season/point"), "VIP_PRESENTS", "VIP_PRESENTS_INFO");
    }

    /// <summary>
    /// Read by the base Initialize, before the rest of a derived Initialize runs, so it must not
    /// rely on anything set there.
    /// </summary>
    protected abstract int OfferedFriends { get; }

    private static void OnClickLearnMore() => ModalManager.I.OpenModal(ModalNames.VipSubscriptionDetailsModal);
}
