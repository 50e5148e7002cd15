using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

/// <summary>Dice that friends send each other and that pay gold or gems when they are rolled.</summary>
public sealed class RezezErerManager : PlayerPart
{
    /// <summary>The city's baker takes one from every player, and always sends one back.</summary>
    public const string RezezErerBotGameCode = SendRezezErer.Baker;

    private const string SendTimePref = "LD:";   // + who received it

    public List<string> rezezErers = [];   // held and not yet rolled: the sender's game code, a colon, and more
    public List<int> rezezErersValues = [0, 0, 0];   // the faces of the last roll

    private string rolled = "";   // the one whose answer is on its way

    /// <summary>Null while no player is signed in.</summary>
    public static RezezErerManager? Own => UserManager.I.userData?.Part<RezezErerManager>();

    /// <summary>All who may receive one, but for the baker.</summary>
    public static string[] Friends => [.. FriendsManager.I.GetAllFriends().Values.Where(static friend => !Blocking.IsUserBlocked(friend.gameCode)).Select(static friend => friend.UniqueId)];

    protected override void Read(UserPayload record)
    {
        rezezErers = [.. record.rezezErers ?? []];
        rezezErersValues = record.rezezErersVal is { Length: > 0 } values ? [.. values] : [0, 0, 0];
    }

    /// <summary>Friends may have sent some while the line was broken.</summary>
    public override void OnReconnected() => Ask(UserPayloadURI.RezezErerData);

    public int GetRezezErersCount() => rezezErers.Count;

    public string GetNextRezezErerFriendGamecode() =>
        rezezErers.FirstOrDefault() is { } next && next.IndexOf(':') is > 0 and var end ? next[..end] : "";

    /// <summary>A friend has sent one. There is room for only so many.</summary>
    public void Receive(ReceiveRezezErer gift)
    {
        if (string.IsNullOrEmpty(gift.sender) || GetRezezErersCount() >= GetStorageCap())
            return;
        rezezErers.Add(gift.sender);
        EventManager.I.TriggerEvent(EventType.RezezErerUpdate);
        EventManager.I.TriggerEvent(EventType.RezezErerReceived);
    }

    /// <summary>What a kind of roll pays by the table.</summary>
    public static GameRewardsInfo GetReward(int kind, bool isGemReward)
    {
        var reward = ConfigManager.I.GetConfig<RezezErerConfig>().rewards?.GetValueOrDefault(kind) ?? new();
        return isGemReward ? new() { type = GameRewardType.Gem, gem = (int)reward.gems } : new() { type = GameRewardType.Gold, gold = (int)reward.gold };
    }

    /// <summary>Notes which one is rolled, for the answer does not say it.</summary>
    internal string Roll() => rolled = rezezErers[0];

    internal void Take(UseRezezErerAck answer)
    {
        if (answer.errorCode == 0)
            rezezErers.Remove(rolled);
        else
            rezezErers = [.. answer.rezezErers ?? []];
        if (answer.rolledVal is { Length: 3 } faces)
            rezezErersValues = [.. faces];
        EventManager.I.TriggerEvent(EventType.RezezErerUpdate);
    }

    internal void Take(RezezErerData held)
    {
        if (held.rezezErers == null)
            return;
        rezezErers = [.. held.rezezErers];
        EventManager.I.TriggerEvent(EventType.RezezErerUpdate);
    }

    /// <summary>Only whom one has reached waits for the next. The others may have no room, and are free again as soon as they have rolled.</summary>
    internal void Take(SendRezezErerAck answer)
    {
        if (answer.requestSendCount < 1)
            return;
        foreach (var friend in answer.friends ?? [])
        {
            SetRezezErerSendTime(friend);
            EventManager.I.TriggerEventNew(EventType.UpdateRezezErerSendTime, friend);
        }
        GamePrefs.Flush();
        User.TellDeed(QuestType.SendRezezErer, answer.requestSendCount);
        EventManager.I.TriggerEvent(EventType.SendRezezErer);
    }

    /// <summary>How many the player can keep.</summary>
    public int GetStorageCap() => ConfigManager.I.GetConfig<RezezErerConfig>().GetCapForLevel(ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(User.xp));

    /// <summary>How many more the player can send now, given his friends; below 0 when the cap has fallen.</summary>
    public int GetRemainingRezezErers(IEnumerable<string> friends) =>
        GetStorageCap() - friends.Count(static friend => GetNextRezezErerTimeLeft(friend) > 0);

    /// <summary>Whether one of these may receive one now.</summary>
    public bool CanSendRezezErerToAny(IReadOnlyCollection<string> friends, string bot) =>
        GetRemainingRezezErers(friends) > 0 && friends.Append(bot).Any(static friend => GetNextRezezErerTimeLeft(friend) == 0);

    /// <summary>Seconds until the first friend may receive one again.</summary>
    public long GetMinTimeTillNextRezezErer(IReadOnlyCollection<string> friends, string bot) => GetRemainingRezezErers(friends) > 0
        ? friends.Append(bot).Min(GetNextRezezErerTimeLeft)
        : friends.Select(GetNextRezezErerTimeLeft).Where(static left => left > 0).DefaultIfEmpty().Min();

    /// <summary>Seconds until this friend may receive the next one. More than the whole wait comes from a clock that was ahead, and counts as over.</summary>
    public static long GetNextRezezErerTimeLeft(string friend)
    {
        var wait = (long)UserManager.I.RezezErerTimeGap;
        var left = GamePrefs.GetLong(SendTimePref + friend) + wait - ClockTime.UnixTimeNow;
        return left > wait ? 0 : Math.Max(0, left);
    }

    /// <summary>Notes that this friend was sent one. A caller that sends several keeps them with one flush.</summary>
    public static void SetRezezErerSendTime(string friend) => GamePrefs.SetLong(SendTimePref + friend, ClockTime.UnixTimeNow);
}
