using System.Globalization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Progress;

/// <summary>Chooses the quests of a day: each of another kind, and none that the player cannot do.</summary>
internal sealed class QuestDealer(GameTables tables, FeatureLevels levels, Membership members, IEnumerable<IBuddyLimit> limits, ServerSettings settings)
{
    /// <summary>The last two open later in the day, for players who come back.</summary>
    private const int OpenAtOnce = 3;
    private const double SecondsUntilMore = 6 * 60 * 60;

    private static readonly QuestDifficulty[] difficulties =
        [QuestDifficulty.challenge, QuestDifficulty.Easy, QuestDifficulty.Medium, QuestDifficulty.Easy, QuestDifficulty.Hard];

    /// <param name="kept">Quests that the player still has.</param>
    /// <param name="secondsLeft">Of the day. Whoever comes late has some of it for the last two as well.</param>
    public List<QuestData> Deal(IReadOnlyList<QuestData> kept, long account, int day, double secondsLeft, Books books)
    {
        // The same day deals the same quests, however often the server is started.
        var random = new Random((int)(account * 31 + day));
        var possible = (tables.GetConfig<DailyQuestConfig>().quests ?? [])
            .Where(entry => kept.All(quest => quest.questID != entry.Key) && CanDo(entry.Value, account, books)).ToList();
        var dealt = new List<QuestData>();
        foreach (var difficulty in difficulties)
        {
            var fresh = possible.FindAll(entry => dealt.TrueForAll(quest => quest.questType != entry.Value.questType));
            if (fresh.Count == 0)
                break;
            var fitting = fresh.FindAll(entry => entry.Value.difficulty == difficulty) is { Count: > 0 } found ? found : fresh;
            var (id, quest) = fitting[random.Next(fitting.Count)];
            dealt.Add(new()
            {
                questID = id,
                questType = quest.questType,
                difficulty = quest.difficulty,
                maxProgress = quest.goal,
                timeToActivate = dealt.Count < OpenAtOnce ? 0 : Math.Min(SecondsUntilMore, secondsLeft / 2),
            });
        }
        return dealt;
    }

    private bool CanDo(Quest quest, long account, Books books) => quest.questType switch
    {
        QuestType.PlayBet => CanPlayFor(long.Parse(quest.localValue!, CultureInfo.InvariantCulture), account, books),
        QuestType.PlayDuruvIziz => levels.IsUnlocked(FeatureType.DURUV_IZIZ, account, books),
        QuestType.SendRezezErer => levels.IsUnlocked(FeatureType.LUCKY_DICE, account, books),
        QuestType.WatchAds => levels.IsUnlocked(FeatureType.RewardBox, account, books)
            && (settings.Clock.GetUtcNow() - books.Find(account)!.Created).TotalDays >= tables.GetConfig<SwitchesConfig>().clipsAfterDays,
        QuestType.SendBuddyRequest => limits.HasRoom(account, books),
        QuestType.VipGame or QuestType.VIPOneGameWin or QuestType.VIPTwoGameWin or QuestType.VIPThreeGameWin => members.IsActive(account, books),
        _ => true,
    };

    private bool CanPlayFor(long stake, long account, Books books) => tables.GetConfig<ClassicBetConfig>().GetBetOption(stake) is { } option
        && option.betAmount <= books.Find(account)!.Gold && option.unlockLevel <= tables.Levels.GetLevelForXp(books.Look<Profile>(account).Xp);
}
