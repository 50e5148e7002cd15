using System.Globalization;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>A quest whose completion is still to be announced, and the progress from which the announcement begins.</summary>
public sealed record QuestInfo(string questID, long lastScore)
{
    private const char Splitter = ':', Separator = ',';

    /// <summary>These are announced at the table, all others in the lobby.</summary>
    public static bool IsInGameQuest(QuestType questType) => questType is QuestType.KillToken or QuestType.BearoffToken;

    public static List<QuestInfo> GetPendingQuestNotifs() =>
        [.. GamePrefs.GetString(Prefs.PendingQuestNotifs).Split(Separator, StringSplitOptions.RemoveEmptyEntries).Select(Parse)];

    public static void SetPendingQuestNotifs(IEnumerable<QuestInfo> notices)
    {
        GamePrefs.SetString(Prefs.PendingQuestNotifs, string.Concat(notices.Select(static notice => notice.ToString() + Separator)));
        GamePrefs.Flush();
    }

    public static void AppendPendingNotifs(QuestInfo notice) => SetPendingQuestNotifs(GetPendingQuestNotifs().Append(notice));

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{questID}{Splitter}{lastScore}");

    private static QuestInfo Parse(string text)
    {
        var parts = text.Split(Splitter);
        return new(parts[0], long.TryParse(parts.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var score) ? score : 0);
    }
}
