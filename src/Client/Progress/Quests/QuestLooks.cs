/*
 * Gives a quest its title and its picture as extension and helper methods without state. The title
 * joins a locale key with a number, each taken from the quest where it has its own and otherwise
 * from a fallback; the picture depends on difficulty first and type second.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Progress;

/// <summary>How a quest shows.</summary>
internal static class QuestLooks
{
    /// <summary>Stands in every title for the number that it is about.</summary>
    private const string NumberWord = "1000";

    public static string GetQuestTitle(this DailyQuestConfig table, Quest quest)
    {
        // The quest's own text wins over the goal. For PlayBet a plain whole number is shortened;
        // text that does not parse as one, such as 5,000 with its comma, stays as it is.
        var number = string.IsNullOrEmpty(quest.localValue) ? quest.goal.ToString(CultureInfo.InvariantCulture) : quest.localValue;
        if (quest.questType == QuestType.PlayBet && long.TryParse(number, CultureInfo.InvariantCulture, out var stake))
            number = NumberFormatter.ToSimpleK(stake);
        // Falls back to the key that the table holds for the quest's type, and to an empty key if
        // there is none.
        var key = string.IsNullOrEmpty(quest.localKey) ? table.localKeys?.GetValueOrDefault((int)quest.questType) ?? "" : quest.localKey;
        return LocaleManager.I.GetLocaleString(key, (NumberWord, number));
    }

    /// <summary>
    /// Difficulty is tested before type, so a challenge to win matches shows the chest and not the
    /// trophy. Types without a picture of their own, PlayMatch among them, get the play picture.
    /// </summary>
    public static Node GetPicture(QuestData quest) => quest.difficulty == QuestDifficulty.challenge ? Drawn("chest/walnut") : quest.questType switch
    {
        QuestType.WinMatch => Drawn("trophy"),
        QuestType.KillToken => Drawn("progress/quests/hit"),
        QuestType.PlayBet => Drawn("gold/2"),
        QuestType.BearoffToken => Drawn("progress/quests/off"),
        QuestType.PlayDuruvIziz => Drawn("cards/icons/pick"),
        QuestType.SendRezezErer => Drawn("progress/quests/dice"),
        QuestType.WatchAds => Drawn("shared/clip"),
        QuestType.ChangeAvatar => Glyph(Icons.Account),
        QuestType.ChallengeGameBuddy or QuestType.SendBuddyRequest => Glyph(Icons.Handshake),
        QuestType.VipGame or QuestType.VIPOneGameWin or QuestType.VIPTwoGameWin or QuestType.VIPThreeGameWin => Drawn("vip/icon/key"),
        _ => Drawn("progress/quests/play"),
    };

    private static Sprite Drawn(string name) => new(name) { Size = new Vector2(56) };

    /// <summary>
    /// The glyph is 44 wide inside a node of 56, so it takes up the same room in a row as a drawn
    /// picture.
    /// </summary>
    private static Node Glyph(Picture glyph) => new() { Size = new Vector2(56), Children = { new Sprite(glyph) { Size = new Vector2(44), Tint = Palette.Brass300 } } };
}
