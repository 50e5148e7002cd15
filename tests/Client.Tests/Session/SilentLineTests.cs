/*
 * Checks when the client tells a waiting player that nothing is heard from the server. Each test
 * plays against a real server in a test world and disturbs the line through its WorldRoute, either
 * silent for a while or slow. The word must be there during silence, and must not come merely
 * because messages are late.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Session;

public class SilentLineTests
{
    /// <summary>He searches for an opponent. The word must not hide whom he meets, nor the way out.</summary>
    [Fact]
    public async Task WhoeverHearsNothingReadsSoForAsLongAsItIsTrue()
    {
        // Without bots nobody answers the search, so the client stays in the matching state for
        // the whole test.
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            GameManager.I.Init(new GameConfiguration
            {
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                matchType = MatchType.MatchMaking,
                roomCost = 100,
                isRemoteGame = true,
                showMatchingScreen = true,
            });
            driver.LiveUntil(static () => GameManager.I.gameState == GameState.Matching);
            driver.Live(2);
            var route = (WorldRoute)Launch.Current.Route;
            route.SilentUntil = route.Now + TimeSpan.FromSeconds(14);
            driver.LiveUntil(IsTold, "Nobody says why nothing happens.");
            driver.Live(1);
            Assert.True(route.Now < route.SilentUntil);
            var word = driver.Stage.Root.Find<FloatMessageModal>()!.Find<Label>()!;
            var cancel = driver.Stage.Root.FindAll<Pressable>().First(static button => button.Name == "CancelSearch");
            // Positions are centres, so edges are compared. A word at 100 with height 40 ends at
            // 120, and a button of height 60 must then have its centre beyond 150.
            Assert.True(word.WorldPosition.Y + word.Height / 2 < cancel.WorldPosition.Y - cancel.Height / 2);
            // The word is checked every tenth of a second until the silence ends, so a word that
            // flickers or leaves early is caught. One second later it must be gone.
            while (route.Now < route.SilentUntil)
            {
                Assert.True(IsTold());
                driver.Live(.1);
            }
            driver.Live(1);
            Assert.False(IsTold());
        });

        static bool IsTold() => ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage);
    }

    /// <summary>Each word takes up to three seconds.</summary>
    [Fact]
    public async Task ASlowLineIsNoSilentOne()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, HasBots = false });
        await OnlineStage.PlayAsync(server, null, static driver =>
        {
            ((WorldRoute)Launch.Current.Route).Slowness = TimeSpan.FromSeconds(3);
            // 600 steps of half a second make five minutes, with a look after each step so that a
            // word shown only briefly is noticed too.
            for (var i = 0; i < 600; i++)
            {
                driver.Live(.5);
                Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
            }
        });
    }
}
