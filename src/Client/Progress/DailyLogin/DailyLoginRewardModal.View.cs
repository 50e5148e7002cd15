using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

public sealed partial class DailyLoginRewardModal
{
    private const int Columns = 4;

    private static readonly string[] chests = ["chest/walnut", "chest/garnet", "chest/violet", "chest/night"];

    private readonly CustomGridLayout calendar = new() { fixedColumns = Columns, cellSize = new(124, 168) };
    private readonly Locale giftHint = new("DAILY_GIFT_HINT") { Style = Styles.Small, Align = Align.Center };
    private readonly Row gifts = new() { Gap = 28, Justify = Align.Center };
    private readonly RewardInfoTooltip contentsTip = new() { IgnoreLayout = true };
    private readonly Button collectBtn = new() { Name = "Collect", Height = 68, MinWidth = 220, Grow = 1.25f };
    private readonly WatchAdButton watchAdBtn = new("DOUBLE_IT") { Name = "Double", Kind = ButtonKind.Second, Height = 68, Grow = 1 };
    private ItemCard? today;

    protected override void Build()
    {
        collectBtn.Clicked += ClaimDailyLoginReward;
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale("DAILY_REWARD") { Style = Styles.Title, Align = Align.Center },
                calendar, giftHint, gifts,
                new DialogButtons { Children = { watchAdBtn, collectBtn } },
            },
        });
        Children.Add(contentsTip);
    }

    private void ShowCalendar()
    {
        Clear(calendar);
        Clear(gifts);
        var player = UserManager.I.userData!.Part<DailyLogin>();
        var (streak, days) = (player.Data.loginStreak, player.Data.days);
        for (var day = 1; day <= Table.DayCount; day++)
            calendar.Children.Add(MakeDay(day, streak));
        today = calendar.Children.OfType<ItemCard>().ElementAtOrDefault(streak - 1);
        if (Table.HasGiftsAfter(days))
            foreach (var (i, day) in Table.giftDays!.Index())
                gifts.Children.Add(MakeGift(day, chests[i % chests.Length], isPast: day < days));
        giftHint.Active = gifts.Active = gifts.Children.Count > 0;
        if (player.Waits)
            (collectBtn.Text, collectBtn.Glows, collectBtn.Interactable) = ("CLAIM", true, true);
        else
            ShowTaken();
        OfferMore(player);
    }

    /// <summary>For an advert the day's reward counts double.</summary>
    private void OfferMore(DailyLogin player)
    {
        watchAdBtn.Active = player.Waits && Table.adRewardMultiplier > 1 && UserManager.I.userData!.Part<AdRewards>().IsAdEnabled();
        if (!watchAdBtn.Active || watchAdBtn.Waits)
            return;
        watchAdBtn.Initialize(AdRewardType.ExtraDailyBonus);
        var doubled = Table.GetDailyReward(player.Data.loginStreak - 1, Table.adRewardMultiplier);
        watchAdBtn.Prize = new("gold/2", string.Join(" + ", doubled.Select(static reward => $"{RewardLooks.GetAmount(reward)} {LocaleManager.I.GetLocaleString(RewardLooks.GetName(reward))}")));
    }

    private void ShowTaken()
    {
        watchAdBtn.Active = false;
        contentsTip.Hide();
        today?.Chosen = true;
        (collectBtn.Text, collectBtn.Glows) = ("COME_BACK_TOMORROW", false);
        collectBtn.Interactable = false;
    }

    private static ItemCard MakeDay(int day, int streak)
    {
        var rewards = Table.GetDailyReward(day - 1);
        var card = new ItemCard
        {
            Width = 112,
            Height = 146,
            Picture = RewardLooks.GetPicture(rewards.LastOrDefault(), new Vector2(84, 60)),
            Title = string.Join(" + ", rewards.Select(RewardLooks.GetAmount)),
            Note = LocaleManager.I.GetLocaleString("DAY_NUM", ("NMBR", day.ToString(CultureInfo.InvariantCulture))),
            Rarity = day == Table.DayCount ? Rarity.Legend : Rarity.Common,
            Chosen = day < streak,
            Alpha = day < streak ? .5f : 1,
        };
        if (day == streak)
            card.Ribbon = new Ribbon(LocaleManager.I.GetLocaleString("TODAY"), RibbonKind.Today);
        return card;
    }

    /// <summary>A tap tells what is in it.</summary>
    private Node MakeGift(int day, string chest, bool isPast)
    {
        var contents = Table.GetMlsrReward(day);
        var gift = new GiftMarker(chest, day) { Alpha = isPast ? .4f : 1 };
        gift.Clicked += () => contentsTip.Toggle(gift, contents);
        return gift;
    }

    /// <summary>From where each reward shows. Today's card holds them all.</summary>
    private EventDataCurrency[] GetFlights(IEnumerable<GameRewardsInfo> rewards) => [.. rewards.Select(reward => RewardLooks.GetFlight(reward, today!.WorldPosition))];

    private static void Clear(Node list)
    {
        foreach (var child in list.Children.ToArray())
            child.DestroyNow();
    }

    private sealed class GiftMarker : Pressable
    {
        public GiftMarker(string chest, int day)
        {
            Size = new Vector2(84, 88);
            CatchesPointer = true;
            Children.Add(new Sprite(chest) { Top = 0, Size = new Vector2(72, 62) });
            Children.Add(new Label(day.ToString(CultureInfo.InvariantCulture)) { Style = Styles.Label, Bottom = 0 });
        }

        protected override void Refresh() => Scale = new Vector2(IsPressed ? .96f : 1);
    }
}
