/*
 * Shows the packs for members in a grid, at first no more than three, with a button that brings
 * out the rest. Members get a working buy button on each card; for others the button shows a lock
 * and the price, and opens the perks page. AfterScroll starts a one-time tour over the grid, and a
 * stored preference keeps it from coming back once it has concluded.
 */
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>Packs that only members can buy. All others learn how to become one.</summary>
internal sealed class VipStoreSection : Column, IVisitedSection
{
    private const int Collapsed = 3;

    private static readonly string[] ribbons = ["", "VIP_FAVOURITE", "VIP_BEST"];

    private readonly CustomGridLayout cards = new() { cellSize = new Vector2(202, 258) };
    private VipTour? introduction;

    /// <summary>
    /// The other constructor runs first and fills the grid, so the button lands below the cards.
    /// With five packs, three show until the click asks for all five; with three or fewer there is
    /// no button.
    /// </summary>
    public VipStoreSection() : this(Collapsed)
    {
        var all = ConfigManager.I.GetConfig<VipStoreSectionConfig>().GetAllPacks().Count;
        if (all <= Collapsed)
            return;
        var viewMoreBtn = new Button("VIEW_MORE") { Name = "ViewMore", Kind = ButtonKind.Quiet, Format = ButtonSize.Small };
        viewMoreBtn.Clicked += () =>
        {
            viewMoreBtn.Active = false;
            Show(all);
        };
        Children.Add(new Row { Justify = Align.Center, Padding = (0, 8), Children = { viewMoreBtn } });
    }

    public VipStoreSection(int count)
    {
        Align = Align.Stretch;
        if (VipManager.I is not { IsVipActive: true })
            Children.Add(new Row { Padding = (8, 0, 8, 10), Children = { new Locale("VIP_STORE_INFO") { Style = Styles.Small, Grow = 1 } } });
        Children.Add(cards);
        Show(count);
    }

    /// <summary>The first time, the section says what it is.</summary>
    public void AfterScroll()
    {
        // The preference is written only when the tour concludes, so the check for a living tour
        // is what stops a second one while the first still runs.
        if (!IsActive || GamePrefs.GetBool(Prefs.VipStoreSectionFTUE) || introduction is { IsAlive: true } || FtueHandler.IsTutorialActive)
            return;
        Node page = FindParent<BaseModal>() is { } modal ? modal : Stage.Scenes.Active!;
        page.Children.Add(introduction = new VipTour(page) { Concluded = RememberIntroduction });
        introduction.Begin((() => cards, "VIP_STORE_INFO"));
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The tour is a child of the page and not of this section, so it has to be removed by hand
        // when the section goes.
        introduction?.Destroy();
    }

    internal static void RememberIntroduction()
    {
        GamePrefs.SetBool(Prefs.VipStoreSectionFTUE, true);
        GamePrefs.Flush();
    }

    private void Show(int count)
    {
        cards.Children.Clear();
        foreach (var pack in ConfigManager.I.GetConfig<VipStoreSectionConfig>().GetAllPacks().Take(count))
        {
            var card = MakeCard(pack);
            card.Top = 18;
            cards.Children.Add(new Node { Size = cards.cellSize, Children = { card } });
        }
    }

    private static ItemCard MakeCard(VipStoreSectionPack pack)
    {
        var isMember = VipManager.I is { IsVipActive: true };
        var rewards = pack.Rewards ?? [];
        // Without gold or gems the index is -1, which equals no position, so the note names all
        // rewards. With two such rewards only the first is left out of the note.
        var main = rewards.FindIndex(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem); // the heading tells its amount
        var card = new ItemCard
        {
            Name = pack.pkgId ?? "",
            Size = new Vector2(186, 232),
            Title = NumberFormatter.ToSimpleK(pack.GetGrantAmount()),
            Note = string.Join(" + ", rewards.Where((_, i) => i != main).Select(static reward => Prize.Describe([Prize.Of(reward)]))),
            Picture = new Sprite($"gold/{Math.Clamp(pack.seq - 1, 0, GoldHeap.Largest)}") { Size = new Vector2(138, 98) },
            Rarity = Rarity.Epic,
            Action = isMember ? MakeBuyButton(pack) : new Button(StoreUtils.GetPrice(pack), OfferMembership) { Kind = ButtonKind.Second, Format = ButtonSize.Small, Icon = Icons.Lock },
        };
        // ValueType indexes the ribbons: 0 finds an empty word and 3 or -1 finds null, so neither
        // gets a ribbon; 1 and 2 do.
        if (ribbons.ElementAtOrDefault(pack.ValueType) is { Length: > 0 } word)
            card.Ribbon = new Ui.Components.Ribbon(word, pack.ValueType == 2 ? RibbonKind.Best : RibbonKind.Value);
        return card;
    }

    private static BuyButton MakeBuyButton(VipStoreSectionPack pack)
    {
        var button = new BuyButton { Format = ButtonSize.Small };
        button.Initialise(pack);
        return button;
    }

    private static void OfferMembership() => ModalManager.I.OpenVipSubscriptionPerksModal("vip_store", ModalLaunchType.SystemLaunch);
}
