/*
 * Turns the quest that the last game brought furthest into one item of news for the end screen.
 * Tell reads it from DailyQuests and looks up title and reward in the quest table; if the quest is
 * complete, the item carries a button that leads to Take. Take claims through QuestClaims, then
 * lets the end screen receive the reward.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <summary>What the end of a game says of the quests: the one that it has brought furthest. A complete one can be taken there.</summary>
internal static class QuestEndNews
{
    public static EndNews? Tell()
    {
        var table = ConfigManager.I.GetConfig<DailyQuestConfig>();
        // There is no news while the feature is locked, without user data, if no quest moved, or
        // if the table lacks the quest or its reward.
        if (!FeatureManager.I.IsFeatureUnlocked(FeatureType.DAILY_TASKS) || UserManager.I.userData?.Part<DailyQuests>().FurthestOfLastGame is not { } data
            || table.GetQuestByID(data.questID) is not { } quest || table.GetRewardForQuest(quest) is not { } reward)
            return null;
        // Goes by the state, not the numbers. An active quest at 3 of 5 gives plain news with the
        // gain 3/5 and no button.
        var isComplete = data.questState == QuestState.Completed;
        // Any currency other than gems is drawn as a coin.
        var picture = reward.currencyType == GameCurrencyType.Gem ? "gem" : "coin";
        return new("quests")
        {
            State = isComplete ? NewsState.Ready : NewsState.Plain,
            Weight = 80,
            Gain = string.Create(CultureInfo.InvariantCulture, $"{data.currentProgress}/{data.maxProgress}"),
            Title = table.GetQuestTitle(quest),
            Have = data.currentProgress,
            Of = data.maxProgress,
            Prize = new Sprite(picture) { Size = new Vector2(34) },
            Action = isComplete ? new EndAction("TAKE_IT", button => Take(data.questID!, reward, button)) { Kind = Ui.Components.ButtonKind.Price }.With(picture, reward.currencyCount) : null,
        };
    }

    private static void Take(string quest, GameReward reward, EndAction button)
    {
        // Set before the request goes out; a failure clears it again so that the player can retry,
        // while success settles the button for good.
        button.Waits = true;
        QuestClaims.Ask([quest], button, _ =>
        {
            button.Settle();
            AudioManager.I.PlayEffect(AudioClipNames.taskCompleted);
            button.FindParent<GameEndScreen>()?.Receive([new() { type = reward.currencyType, grant = reward.currencyCount, originPos = button.WorldPosition }]);
        }, () => button.Waits = false);
    }
}
