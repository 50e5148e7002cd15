/*
 * Checks that a game whose end a player missed enters his statistics and his recent games exactly
 * once. His line is cut while the opponent gives up, and he returns either to the result or to a
 * table that is gone. A second game, which he gives up himself, shows that counting goes on
 * correctly from there.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Play.Table;

/// <summary>The server has counted a game of whose end the player has not heard.</summary>
public class MissedGameTests
{
    /// <summary>
    /// Also tells the two cases apart in the test: after this long he meets a dialog to confirm,
    /// after 15 seconds he does not.
    /// </summary>
    private const int SecondsUntilTableIsGone = 130;

    /// <summary>He comes back to the result, or finds his table gone. Then he plays again.</summary>
    [Theory]
    [InlineData(15)]
    [InlineData(SecondsUntilTableIsGone)]
    public async Task AGameCountsOnceForWhoeverLosesHisLineAsItEnds(int secondsAway)
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var (player, opponent) = (table.Players[0], table.Players[1]);
        table.PlayUntil(player => player.Look(static game => game.GetSelfPlayer()!.turnCount > 3));
        table.WhileCutOff(player, () =>
        {
            opponent.Do(static () => GameManager.I.SendGameQuit());
            opponent.Live(secondsAway);
        });
        if (secondsAway == SecondsUntilTableIsGone)
            player.ClickButton("OKAY");
        // The opponent gave up, so one game played is also one won. The five seconds after it
        // would reveal a second count.
        player.WaitFor(static () => CountGames() == (1, 1), "for the game to count");
        player.Live(5);
        table.AssertKnowsAll(player);
        // Single fails if the game is listed twice or not at all.
        Assert.Equal(opponent.Ask(static () => UserManager.I.userData!.gameCode), player.Ask(static () => FriendsManager.I.recentGames.Single().gameCode));

        foreach (var one in table.Players)
        {
            one.Do(static () => GameManager.I.MoveToLobby());
            one.SitDown();
        }
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the next game");
        player.Do(static () => GameManager.I.SendGameQuit());
        // This time he gives up himself, so the games played rise to 2 and those won stay at 1.
        player.WaitFor(static () => CountGames() == (2, 1), "for the next game to count");
        player.Live(5);
        table.AssertKnowsAll(player);
        Assert.Empty(player.Problems);

        static (int, int) CountGames() => UserManager.I.userData!.gameStat is var games ? (games.gamesPlayed, games.gamesWon) : default;
    }
}
