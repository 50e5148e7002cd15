using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

/// <summary>What members have beside what all others have, under the key to it all. The kinds of the page differ in how one becomes a member.</summary>
public abstract class MembershipPage : BaseModal
{
    private readonly Column perks = new() { Align = Align.Stretch, Padding = (12, 50, 10, 10) };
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
                new Node { Left = 24, Right = 24, Surface = new PanelSurface(), Children = { new Node { Top = 8, Bottom = 8, End = 10, Width = 96, Surface = new PanelSurface(14) { Rarity = Rarity.Epic } }, perks } }.At(424, .6f),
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
        var vip = VipManager.I!;
        perks.Children.Clear();
        perks.Children.Add(new Row
        {
            Top = 14,
            End = 10,
            IgnoreLayout = true,
            Children = { Cell(new Locale(vip.IsVipActive ? "VIP_WITHOUT" : "VIP_NOW") { Style = Styles.Small }, 76), Cell(new Locale("VIP") { Style = Styles.Small with { Color = Palette.Brass300, Weight = 800 } }, 96) },
        });
        AddPerk(new Sprite("vip/icon/tables"), "VIP_GAMES", "VIP_GAMES_INFO", Number(vip.VipGuestData.GamesLimit), "∞");
        AddPerk(new Sprite("checkers"), "VIP_FRIENDS", "VIP_FRIENDS_INFO", Number(BuddyLimits.Usual), Number(OfferedFriends));
        AddPerk(new Sprite("vip/board/violet"), "VIP_BOARD", "VIP_BOARD_INFO");
        var picture = new Avatar();
        picture.Show(UserManager.I.userData!.GetPlayerMiniInfo());
        picture.SetFrame(vip.GetVipFrameID());
        picture.Level = 0;
        AddPerk(picture, "VIP_FRAME", "VIP_FRAME_INFO");
        AddPerk(new Sprite("shared/season/point"), "VIP_PRESENTS", "VIP_PRESENTS_INFO");
    }

    protected abstract int OfferedFriends { get; }

    private static void OnClickLearnMore() => ModalManager.I.OpenModal(ModalNames.VipSubscriptionDetailsModal);

    /// <summary>Without figures it is something that only members have.</summary>
    private void AddPerk(Node picture, string name, string note, string now = "–", string? member = null)
    {
        picture.Size = new Vector2(54);
        perks.Children.Add(new Row
        {
            Height = 73,
            Gap = 14,
            Children =
            {
                new Node { Size = new Vector2(64, 60), Children = { picture } },
                new Column { Grow = 1, Align = Align.Start, Children = { new Locale(name) { Style = Styles.Label, MaxLines = 1, Shrinks = true }, new Locale(note) { Style = Styles.Small, MaxLines = 1, Shrinks = true } } },
                new Row
                {
                    Children =
                    {
                        Cell(new Label(now) { Style = Styles.Label with { Color = Palette.Mist300 } }, 76),
                        Cell(member == null
                            ? new Sprite(Icons.Check) { Size = new Vector2(28), Tint = Palette.Brass300 }
                            : new Label(member) { Style = Styles.Heading with { Color = Palette.Brass300 } }, 96),
                    },
                },
            },
        });
    }

    private static Row Cell(Node content, float width) => new() { Width = width, Justify = Align.Center, Children = { content } };

    private static string Number(int number) => number.ToString(CultureInfo.InvariantCulture);
}
