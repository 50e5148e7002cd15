using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Cards;

/// <summary>Dice that friends send each other and that pay gold or gems when they are rolled.</summary>
public sealed class LuckyDice : PlayerPart
{
    private const string SendTimePref = "LD:";   // + who received it

    public List<string> rezezErers = [];   // held and not yet rolled: the sender's game code, a colon, and more
    public List<int> rezezErersValues = [0, 0, 0];   // the faces of the last roll

    protected override void Read(UserPayload record)
    {
        rezezErers = [.. record.rezezErers ?? []];
        rezezErersValues = record.rezezErersVal is { Length: > 0 } values ? [.. values] : [0, 0, 0];
    }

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

    public void UseRezezErer(int index)
    {
        if (index >= 0 && index < rezezErers.Count)
            rezezErers.RemoveAt(index);
    }

    /// <summary>How many the player can keep.</summary>
    public int GetStorageCap() => ConfigManager.I.GetConfig<RezezErerConfig>().GetCapForLevel(ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(User.xp));

    /// <summary>How many more the player can send now, given his friends; below 0 when the cap has fallen.</summary>
    public int GetRemainingRezezErers(IEnumerable<string> friends) =>
        GetStorageCap() - friends.Count(static friend => GetNextRezezErerTimeLeft(friend) > 0);

    /// <summary>Whether one of these may receive one now.</summary>
    public bool CanSendRezezErerToAny(IReadOnlyCollection<string> friends, string bot) =>
        GetRemainingRezezErers(friends) > 0 && friends.Append(bot).Any(static friend => GetNextRezezErerTimeLeft(friend) == 0);

    /// <summary>Seconds until the first friend may receive one again; without friends there is the bot.</summary>
    public static long GetMinTimeTillNextRezezErer(IReadOnlyCollection<string> friends, string bot) =>
        friends.DefaultIfEmpty(bot).Min(GetNextRezezErerTimeLeft);

    /// <summary>Seconds until this friend may receive the next one. More than the whole wait comes from a clock that was ahead, and counts as over.</summary>
    public static long GetNextRezezErerTimeLeft(string friend)
    {
        var wait = (long)UserManager.I.RezezErerTimeGap;
        var left = GamePrefs.GetLong(SendTimePref + friend) + wait - ClockTime.UnixTimeNow;
        return left > wait ? 0 : Math.Max(0, left);
    }

    /// <summary>Notes that this friend was sent one. Whoever sends several keeps them with one flush.</summary>
    public static void SetRezezErerSendTime(string friend) => GamePrefs.SetLong(SendTimePref + friend, ClockTime.UnixTimeNow);
}
