/*
 * Takes a player with gold to the bet screen of a server started for the test, walks through the
 * stakes and begins a game. Which stakes must show is worked out from the config and the purse,
 * then compared with what the buttons bring up. The order matters: the walk up ends at the dearest
 * stake, where the gold may not suffice, and the walk down ends at the cheapest, one step below
 * the stake that is played.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Lobby;

public sealed class BetScreenTests
{
    [Theory]
    [InlineData(GameMode.Public)]
    [InlineData(GameMode.Private)]
    public async Task AGameBeginsForTheStakeThatThePlayerHasSteppedTo(GameMode mode)
    {
        var experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0, [Experiment.BetLevelLock] = 0 };
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, Experiments = experiments });
        using var folder = new DataFolder();
        // A new player is handed his first gold before the eyes.
        await OnlineStage.PlayAsync(server, folder.Path, static _ => { });
        await OnlineStage.PlayAsync(server, folder.Path, driver =>
        {
            var gold = UserManager.I.userData!.gold;
            var stakes = ConfigManager.I.GetBetConfig(mode, RoomType.Classic, MatchType.None, SuiteType.Regular).GetBetOptions().ConvertAll(static stake => stake.betAmount);
            var names = stakes.ConvertAll(static stake => NumberFormatter.ToSimpleK(stake));
            ModalManager.I.OpenModal(ModalNames.DebugOptionsModal);
            driver.Live(1);
            driver.Stage.Root.Find<Button>($"Bet screen: {mode}")!.OnClick(new PointerEvent());
            driver.Live(1);
            var screen = driver.Stage.Root.Find<BetScreenModal>()!;
            // The screen has to open at the dearest stake that the gold covers: with stakes of
            // 100, 500 and 1000 and 600 gold that is index 1, and Plus shows 500 and 1000. One
            // stake at least must be affordable, for -1 would make the range below throw.
            var dearest = stakes.FindLastIndex(stake => stake <= gold);
            Assert.Equal(names[dearest..], StepThrough("Plus"));
            if (stakes[^1] > gold)
            {
                Click("Start");
                Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.LowGoldModal));
                ModalManager.I.CloseModalByName(ModalNames.LowGoldModal);
                driver.Live(1);
            }
            Assert.Equal(Enumerable.Reverse(names), StepThrough("Minus"));
            Click("Plus");
            // Minus has left the screen at the first stake, so one Plus leads to the second, or
            // nowhere if there is just one.
            var stake = stakes[Math.Min(1, stakes.Count - 1)];
            Click("Start");
            driver.LiveUntil(() => GameManager.I.gameData?.roomId is { Length: > 0 } && UserManager.I.userData.gold == gold - stake, "No game begins for the stake.");
            Assert.Equal((mode, stake, false), (GameManager.I.gameConfiguration!.gameMode, GameManager.I.gameConfiguration.roomCost, ModalManager.I.IsModalOpen()));

            void Click(string name)
            {
                driver.Click(screen.Find<Node>(name)!);
                driver.Live(.5);
            }

            // One click more than there can be steps.
            IEnumerable<string> StepThrough(string button)
            {
                var seen = new List<string>();
                // The text is read before the click, so the opening stake counts too. Clicks past
                // the end repeat the last text, which Distinct takes out.
                for (var i = 0; i <= stakes.Count; i++, Click(button))
                    seen.Add(screen.Find<Label>("Stake")!.Text);
                return seen.Distinct();
            }
        });
    }
}
