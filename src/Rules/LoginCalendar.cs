using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Rules;

/// <summary>The calendar of daily rewards as one player has it. Members of the VIP club have a better one.</summary>
/// <param name="Level">0 if the rewards do not grow with it.</param>
public sealed record LoginCalendar(IConfigSource Tables, bool IsForMembers, int Level)
{
    private const int LastGiftDay = 30;

    public int DayCount => Everybodys.DayCount;

    public int AdMultiplier => Table.GetAdMultiplier();

    /// <summary>The gifts come on the same days to all players. The host may have fewer gifts than days for them.</summary>
    public List<int> GiftDays => [.. (Everybodys.giftDays ?? []).Take(Table.GetRewardBoxRewards(Level).Count)];

    private DailyLoginRewardConfig Everybodys => Tables.GetConfig<DailyLoginRewardConfig>();

    private IDailyLoginConfig Table => IsForMembers ? Tables.GetConfig<VipDailyLoginConfig>() : Everybodys;

    /// <summary>After its last day the calendar begins again.</summary>
    /// <param name="days">In a row, from 1.</param>
    public int GetPlace(int days) => days > 0 && DayCount > 0 ? (days - 1) % DayCount + 1 : days;

    /// <param name="loginStreak">From 1.</param>
    /// <param name="factor">For a watched advert it is worth more.</param>
    public List<GameRewardsInfo> GetDay(int loginStreak, int factor = 1) => RewardLists.GetMultipliedRewards(factor, Table.GetDailyReward(loginStreak - 1, Level));

    /// <summary>Nothing on most days.</summary>
    public List<GameRewardsInfo> GetGift(int days) =>
        days <= LastGiftDay && GiftDays.IndexOf(days) is >= 0 and var gift ? Table.GetRewardBoxRewards(Level)[gift] : [];

    public bool HasGiftsAfter(int days) => days <= LastGiftDay && GiftDays.Exists(day => day >= days);
}
