/*
 * Builds the album page and puts the album's state into it. Build makes the fixed nodes once, Fill
 * makes what depends on the event's table, and Show refreshes numbers, drawers and buttons. Fill
 * has to run before Show, which only updates the drawers it finds. The other half of the class
 * decides when each is called, and reads the packs badge and the hint made here.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Cards;

public sealed partial class CardCollectionAlbumModal
{
    /// <summary>
    /// The cabinet's inner layout rests on these: Frame is the border around the drawers and Gap
    /// the space between them.
    /// </summary>
    private const float Margin = 24, Frame = 14, Gap = 10, CabinetWidth = 608, CabinetHeight = 734, BarHeight = 28;
    private const int Columns = 3;

    /// <summary>
    /// Columns serves for the rows too, as the cabinet is three by three. The width is (608 - 28 -
    /// 20) / 3, about 186.7, and the height (734 - 28 - 20) / 3, about 228.7.
    /// </summary>
    private static readonly Vector2 drawerSize = new((CabinetWidth - 2 * Frame - 2 * Gap) / Columns, (CabinetHeight - 2 * Frame - 2 * Gap) / Columns);

    private readonly Locale albumName = new() { Style = Styles.Title, Grow = 1, MaxLines = 1, Shrinks = true };
    /// <summary>
    /// The chip formats its time with a single unit instead of choosing the format by itself.
    /// </summary>
    private readonly TimeChip eventEndTimer = new() { Timer = { timerParameters = new() { autoFormat = false, unitCounts = 1 } } };
    private readonly Row rewards = new() { Gap = 14 };
    private readonly SetDrawer.DoneTick albumDone = new();
    private readonly Sprite board = new() { Start = 14, Top = -8, Size = new Vector2(118, 124) };
    private readonly Bar albumProgressBar = new() { Start = 0, End = 0, Bottom = 24, Height = BarHeight };
    /// <summary>
    /// Kept left to right so that owned/all is not turned round in a right-to-left language.
    /// </summary>
    private readonly Label albumProgressText = new() { Style = Styles.OnBar, Left = 0, Right = 0, Top = 0, Align = Align.Center, RightToLeft = false };
    private readonly Node drawers = new() { Inset = 0 };
    private readonly Spinner spinner = new();
    private readonly AlbumThing wildCardButton = new("WILD_CARD", "cards/wild", -5, OpenWildCards) { Name = "Wild cards" };
    private readonly AlbumThing saleButton = new("PACK_SALE", CardPackReward.GetPicture(5), 5, OnSale) { Name = "Sale" };
    /// <summary>
    /// Sits on the sale button and is lit only while a sale runs, whereas the button itself also
    /// shows for a coming one.
    /// </summary>
    private readonly Dot saleDot = new();
    private readonly Tip saleTip = new() { Active = false, Layer = 3, Children = { new Locale("CARD_PACK_SALE") { Style = Styles.Tip } } };
    private readonly TapHint hint = new(Prefs.CCAlbumFtueShown);
    /// <summary>
    /// Fills the space the two small panels leave in the bottom row.
    /// </summary>
    private readonly Button openPacks = new("OPEN_PACKS") { Name = "Open packs", Inset = 0, Format = ButtonSize.Large, Glows = true };
    private readonly Sprite topPack = new() { Start = 18, Top = -26, Size = new Vector2(80, 107), Rotation = 8 };
    /// <summary>
    /// Also serves as the page's memory of the pack count: Show sets it, and Greet reads it back.
    /// </summary>
    private readonly Badge packs = new();

    /// <summary>
    /// Makes nodes that need no album data, so the page can stand with its spinner while the album
    /// is still on its way.
    /// </summary>
    protected override void Build()
    {
        isFullScreenModal = true;
        albumProgressBar.Children.Add(albumProgressText);
        // The pack on it stands over its edge, and the words beside that.
        openPacks.Clicked += OpenPacks;
        openPacks.Art = new Node { Size = new Vector2(64, 1) };
        saleButton.Children.Add(saleDot);
        Surface = NightRoom.Plain with { Lamp = .5f };
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                new Row
                {
                    Start = Margin,
                    End = Margin,
                    Top = 20,
                    Height = 64,
                    Gap = 14,
                    Children = { new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back" }, albumName, eventEndTimer, new IconButton(Icons.InformationVariant, AlbumInfo.Open) { Name = "Info" } },
                },
                new Node
                {
                    Start = Margin,
                    End = Margin,
                    Height = 116,
                    Surface = new PanelSurface(),
                    Children =
                    {
                        board,
                        new Node
                        {
                            Start = 152,
                            End = 18,
                            Top = 0,
                            Bottom = 0,
                            Children =
                            {
                                new Row { Start = 0, End = 0, Top = 12, Height = 36, Gap = 10, Children = { new Locale("FOR_WHOLE_ALBUM") { Style = Styles.Label, Grow = 1, MaxLines = 1, Shrinks = true }, rewards, albumDone } },
                                albumProgressBar,
                            },
                        },
                    },
                }.At(106, .15f),
                new Node { Size = new Vector2(CabinetWidth, CabinetHeight), Children = { new Sprite("cards/cabinet") { Inset = 0 }, drawers, spinner } }.At(246, .45f),
                new Row { Start = 16, End = 16, Height = 92, Gap = 12, Children = { wildCardButton, saleButton, new Node { Grow = 1, Height = 92, Children = { openPacks, topPack, packs } } } }.At(1006, .75f),
                hint,
                saleTip,
                new HotKey(Key.Enter, Key.Space) { Buttons = { openPacks } },
            },
        });
        // Added afterwards because it needs the finished container as an argument.
        container.Children.Add(new ListPage(container, ModalNames.CardCollectionSetPopup));
    }

    /// <summary>Makes what the album's table says. It stays as long as the album is open.</summary>
    private void Fill()
    {
        // Everything below comes from the table of the current event, so the caller must first
        // know that table and album belong together.
        var table = CardCollectionManager.Table;
        albumName.SetLocaleText(table.GetCurEventName(CardCollectionManager.Own!.EventId));
        // Asked for once and used twice: a board goes into the large picture, the rest into the
        // row beside the bar.
        var promised = AlbumRewards.OfAlbum();
        // A promised board with a skin id is shown as itself; otherwise the event's own picture
        // stands there.
        board.PictureName = promised.Find(static reward => reward.type == GameRewardType.GameBoard).boardSkinInfo?.boardSkinId is { } skin
            ? new BoardCollectible(skin, null).Picture : table.GetCurEventPicture(CardCollectionManager.Own.EventId);
        // Emptied first, so that filling again does not double the rewards. The drawers below are
        // treated the same way.
        rewards.Children.Clear();
        // Boards are left out, as the large picture already stands for them.
        foreach (var reward in promised.Where(static reward => reward.type != GameRewardType.GameBoard))
            rewards.Children.Add(new Row { Gap = 6, Children = { AlbumRewards.MakeSmall(reward), new Locale(AlbumRewards.GetWord(reward)) { Style = Styles.Number with { Size = 19 } } } });
        drawers.Children.Clear();
        // Set numbers are sorted and cut to nine, the most the cabinet holds; a table without sets
        // gives no drawers. The index runs row by row: i = 5 is column 2, row 1, so Start is 14 +
        // 2 * 196.7, about 407.3, and Top is 14 + 238.7, about 252.7.
        foreach (var (i, set) in (table.collectionSets?.Keys ?? Enumerable.Empty<int>()).Order().Take(Columns * Columns).Index())
            drawers.Children.Add(new SetDrawer(set, OpenSet)
            {
                Size = drawerSize,
                Start = Frame + i % Columns * (drawerSize.X + Gap),
                Top = Frame + i / Columns * (drawerSize.Y + Gap),
            });
    }

    /// <summary>
    /// Refreshes all that can change while the page is open. It can be called as often as wished,
    /// since it sets values and adds no nodes.
    /// </summary>
    private void Show(CardCollectionManager cards)
    {
        // With 45 of 90 cards the bar stands at 0.5 and the text reads 45/90. A table without
        // cards gives 0 instead of a division by zero.
        var (own, all) = (cards.Album.GetOwnedCards().Count(), CardCollectionManager.Table.Cards.Count());
        (albumProgressBar.Value, albumProgressText.Text) = (all > 0 ? (float)own / all : 0, string.Create(CultureInfo.InvariantCulture, $"{own}/{all}"));
        // The tick and the rewards share one place, so exactly one of them is active.
        albumDone.Active = own >= all;
        rewards.Active = !albumDone.Active;
        eventEndTimer.ShowTime(cards.TimeLeft);
        foreach (var drawer in drawers.Children.OfType<SetDrawer>())
            drawer.Show(cards);
        wildCardButton.Count = cards.Album.WildCards;
        ShowSale(cards);
        packs.Count = cards.Album.GetTotalUnopenedPacksCount();
        // The button only looks off and still takes the click, which is answered with a message
        // when there is no pack.
        openPacks.LooksOff = packs.Count == 0;
        openPacks.Glows = packs.Count > 0;
        // The best one lies on top.
        topPack.PictureName = CardPackReward.GetPicture(cards.Album.unopenedPacksCounts?.Where(static type => type.Value > 0).Select(static type => type.Key).DefaultIfEmpty(1).Max() ?? 1);
        // Without any pack the picture above falls back to type 1, and is dimmed to show that none
        // waits.
        topPack.Dim = packs.Count == 0;
    }

    /// <summary>The sale that runs, or the next one. The server tells when it has begun.</summary>
    private void ShowSale(CardCollectionManager cards)
    {
        var next = cards.Album.ccSalesPackData;
        // Hidden only when no sale with a pkgId is known; a coming one shows dimmed with the time
        // to its start.
        saleButton.Active = next is { pkgId: not null };
        saleButton.IsDim = cards.Sale == null;
        saleDot.Active = cards.Sale != null;
        // Counts to the end of a running sale, or else to the start of the next. If neither is
        // known it gets 0.
        saleButton.ShowTime(cards.Sale?.SaleEndsIn ?? next?.SaleStartsIn ?? 0);
    }
}
