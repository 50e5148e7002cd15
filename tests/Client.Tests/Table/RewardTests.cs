/*
 * Checks what a player gains by his turns: points on his panel, progress of quests and the log
 * entries for the first checkers borne off. Two tests call ShowXpAnim on a panel that stands
 * alone. The others set up a position with Open, move by drags and clicks, and press the done
 * button. The results are read from sounds, visible labels, quest data and the log.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Table;

/// <summary>What a turn on a server brings the user.</summary>
public sealed class RewardTests : AtTheBoard
{
    [Fact]
    public void EachPointArrivesByItselfAndTheSumIsToldOnce()
    {
        var panel = driver.Add(new PlayerHandler(isNear: true));
        // Zero points must pass without a trace, so the two calls together give a single sound.
        panel.ShowXpAnim(0, default);
        panel.ShowXpAnim(3, default);
        driver.Frame();
        Assert.Equal([AudioClipNames.xpIconAppear], driver.Heard);
        foreach (var arrived in new[] { 0, 1, 2, 3 })
        {
            // Nothing has arrived at 1.4 seconds, then one point comes with each further quarter:
            // at 1.65, 1.9 and 2.15. The sum is on show from the first of them.
            driver.Run(arrived == 0 ? 1.4 : .25);
            Assert.Equal(arrived, driver.Heard.Count(sound => sound == AudioClipNames.xpIconFX));
            Assert.Equal(arrived == 0 ? 0 : 1, Told("+3 XP"));
        }
        driver.Run(2);
        Assert.Equal(0, Told("+3 XP"));
    }

    [Fact]
    public void WhatComesMeanwhileIsAddedSoThatTheNameCanBeRead()
    {
        var panel = driver.Add(new PlayerHandler(isNear: true));
        panel.ShowXpAnim(1, default);
        driver.Run(.5);
        // These five come while the first is still on its way, so one label tells 6 and none tells
        // 5.
        panel.ShowXpAnim(5, default);
        driver.Run(2);
        Assert.Equal((0, 1), (Told("+5 XP"), Told("+6 XP")));
        driver.Run(2);
        // The earlier sum has gone by now, so counting begins again at 1 and not at 7.
        panel.ShowXpAnim(1, default);
        driver.Run(2);
        Assert.Equal(1, Told("+1 XP"));
    }

    [Fact]
    public void HitsAndCheckersBorneOffCountWhenTheTurnIsDone()
    {
        UserManager.I.userData = new UserData(new UserPayload { seasonPassData = new() });
        ConfigManager.I.UpdateConfig(new DailyQuestConfig { maxQuests = 2 });
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.SEASON_PASS] = 0 } });
        ConfigManager.I.UpdateConfig(new SeasonPassConfig { tierDeltas = [10] });
        QuestData hits = Quest(QuestType.KillToken), borneOff = Quest(QuestType.BearoffToken);
        DailyQuestManager.I.UpdateQuestData([hits, borneOff]);
        // The user has seat 1 and the dice 4 and 3. The 4 takes a checker from 6 to 2 and hits the
        // single one there, as the opponent's 23 is 25 - 23 = 2 from this side. The 3 bears off
        // the checker on 3.
        Open([6, 6, 5, 4, 4, 3], [23, 10, 10, 8, 8], [4, 3], seat: 1);
        // Told searches from the root, so the panel has to be in the tree for its labels to be
        // found.
        driver.Stage.Root.Children.Insert(0, board.GetPlayerHandler(1));
        GameManager.I.gameConfiguration!.gameMode = GameMode.Public;
        Game.wasSeasonPassLiveAtStart = true;
        Drag(from: 6, to: 2);
        driver.Click(Checker(3));
        driver.Run(4);
        // The hit has been made but the turn is not yet finished, so it does not count, however
        // long one waits.
        Assert.Equal(0, hits.currentProgress);

        driver.Click(board.actions.doneButton);
        driver.Run(1.7);
        Assert.Equal(1, Told("+2 XP"));
        Assert.Equal(1, Told("+1 SP"));
        GameManager.I.TurnSwitch(new TurnSwitch { activeIndex = 0, dices = [2, 1] });
        Assert.Equal([1, 1], [hits.currentProgress, borneOff.currentProgress]);

        static QuestData Quest(QuestType type) => new() { questType = type, questState = QuestState.Active, maxProgress = 5 };
    }

    /// <summary>
    /// The checkers already off are given by before. With none off, 6 and 5 bear off two, but with
    /// 6 and 1 the checker on 5 only moves to 4 and one entry remains. With one off, the next is
    /// the second; with two off, the third is no longer counted. Dice of 2 and 1 bear off nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 6, 1, "bearoff_1_token")]
    [InlineData(0, 6, 5, "bearoff_1_token", "bearoff_2_token")]
    [InlineData(1, 6, 1, "bearoff_2_token")]
    [InlineData(1, 2, 1)]
    [InlineData(2, 6, 1)]
    public void TheFirstCheckersBorneOffAreCounted(int before, int die, int otherDie, params string[] counted)
    {
        Launch.Current = new Launch { IsDevelopment = true };
        // 14 - before checkers on 6 and one on 5 make 15 - before in all.
        Open([.. Enumerable.Repeat(6, 14 - before), 5], [24], [die, otherDie]);
        foreach (var place in new[] { 6, 5 })
        {
            driver.Click(Checker(place));
            driver.Run(1);
        }
        driver.Click(board.actions.doneButton);
        // The name is the last word of a log entry, and the order of the entries counts too.
        Assert.Equal(counted, driver.Stage.Log.Entries.Select(entry => entry.Text.Split(' ')[^1]).Where(name => name.StartsWith("bearoff", StringComparison.Ordinal)));
    }

    private int Told(string words) => driver.Stage.Root.FindAll<Label>().Count(label => label.IsActive && label.Text == words);
}
