/*
 * Plays three wins and a defeat on a real server, buys both lost streaks back on the end screen,
 * and checks that client and server agree on the result. Describe puts streaks, purse and XP into
 * one string, which the first visit notes and the second, on the same folder and settings, must
 * find unchanged. Play and Configure bring about the wanted winner, and FindOffers reads what is
 * for sale.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Progress;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;

namespace Ruzizezare.Client.Tests.Progress;

/// <summary>Games on the real server, and the streaks that they make and end.</summary>
public sealed class StreakVisitTests : IDisposable
{
    private readonly DataFolder folder = new();
    private readonly ServerSettings server = new()
    {
        Seed = 1,
        Haste = 10,
        IsDevelopment = true,
        // Nobody celebrates a level in between.
        Tables = [new LevelConfig { version = 9, levels = [new Level { max = 100000 }] }, new UnlockLevelConfig { version = 9, UnlockLevels = new() { [(int)FeatureType.ON_A_ROLL] = 1, [(int)FeatureType.XP_BOOST] = 1 } }],
    };

    public void Dispose() => folder.Dispose();

    [Fact]
    public async Task AfterEveryGameBothSidesAgreeAndALostStreakIsBoughtBack()
    {
        var known = "";
        await OnlineStage.PlayAsync(folder, server, driver =>
        {
            foreach (var hasWon in new[] { true, true, true, false })
            {
                var end = Play(driver, hasWon);
                var gems = UserManager.I.userData!.gems;
                if (!hasWon)
                {
                    // Two offers, because On a Roll and the XP boost are bought back separately.
                    driver.LiveUntil(() => FindOffers(end).Length == 2, "Nothing is for sale.");
                    foreach (var revive in FindOffers(end))
                        driver.Click(revive);
                    // The offers have to be gone before the gems are counted, since the purse
                    // changes only with the answer.
                    driver.LiveUntil(() => FindOffers(end).Length == 0, "The streaks are not bought.");
                    // The two streaks cost 30 and 20 gems, so 50 are gone in all.
                    Assert.Equal(gems - 30 - 20, UserManager.I.userData.gems);
                }
                driver.Click(end.Find<Button>("Close")!);
                driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene");
                driver.Live(1);
            }
            known = Describe();
            // Both streaks stand at 3 although the last game was lost: the purchase has restored
            // them.
            Assert.StartsWith("3 3 ", known, StringComparison.Ordinal);
        });
        await OnlineStage.PlayAsync(folder, server, driver =>
        {
            Assert.Equal(known, Describe());
            GameManager.I.Init(Configure(1, 7));
            driver.LiveUntil(() => GameManager.I.gameState == GameState.Active);
            // The restored roll also takes effect: the next game begins with three free rerolls.
            Assert.Equal(3, GameManager.I.gameData!.freeRerollCount);
        });

        static string Describe() => UserManager.I.userData is var user ? $"{user!.Part<OnARollManager>().Data.winCount} {user.Part<XpBoostManager>().Data.eventWinStreak} {user.gems} {user.gold} {user.xp}" : "";
    }

    /// <summary>
    /// Buttons that cannot be pressed are left out, so a streak that was just clicked or sold no
    /// longer counts as an offer.
    /// </summary>
    private static Button[] FindOffers(GameEndScreen end) => [.. end.FindAll<Button>().Where(static button => button is { Name: "Revive", IsActive: true, Interactable: true })];

    private static GameEndScreen Play(StageDriver driver, bool hasWon)
    {
        GameManager.I.Init(hasWon ? Configure(1, 7) : Configure(7, 1));
        var end = driver.PlayToTheEnd();
        // Makes sure that the game went as planned. Otherwise a wrong winner would show up only
        // later, as a wrong streak.
        Assert.Equal(hasWon ? 1 : 2, GameManager.I.LastRank);
        driver.Skip();
        return end;
    }

    /// <summary>
    /// The side with 1 wins against the side with 7, so swapping the two numbers is enough to turn
    /// a win into a defeat.
    /// </summary>
    private static GameConfiguration Configure(int own, int other) =>
        new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 250, isRemoteGame = true }.Shorten(own, other);
}
