/*
 * Claims the prizes of sixty pictures one after the other and cuts the line after each claim, a
 * few frames later or at once. The pictures are won directly in the server's books, so no game has
 * to be played. The client signs in again to learn of them, and then claims each one and waits
 * until its gold has grown by exactly one prize. At the end the purses of client and server must
 * agree.
 */
using Ruzizezare.Client.Modes.Puzzles;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;
using Ruzizezare.Server.Modes.Puzzles;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Modes;

public class PuzzlesClaimTests
{
    private const int Pictures = 60, Prize = 100;

    /// <summary>The answer gets lost, and news that the picture is paid for come before it is repeated: the player gets his prize all the same.</summary>
    [Fact]
    public async Task APictureIsPaidForOnceWhateverTheLineDoes()
    {
        await using var server = await World.StartAsync(new ServerSettings { Tables = [MakeTable()] });
        var cable = new Cable(server);
        var view = new ServerView(server);
        // The player is driven by calls that block, so the whole run gets a long-running task, and
        // the test awaits its end. Failures inside reach the test through that await.
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            view.Change(player.Device, static (books, account) =>
            {
                books.Change<Profile>(account, static profile => profile.Xp = 1_000_000);
                books.Change<PuzzlesRecord>(account, static record =>
                {
                    for (var stage = 0; stage < Pictures; stage++)
                        record.Play(new() { stageID = stage }, isWon: true);
                });
            });
            // The books were changed behind the client's back. It reads the won pictures when it
            // signs in, and the sum to count from is taken only after that.
            player.SignInAgain();
            var before = player.Purse.Gold;
            for (var stage = 0; stage < Pictures; stage++)
            {
                PuzzlesManager.AskForData();
                new Request<PuzzlesRewardClaimData>(UserPayloadURI.ClaimPuzzlesRewards, new PuzzlesRewardsClaimRequestMessage { Payload = new() { StageID = stage } }) { IsRepeated = true, WaitsForLine = true }.Send();
                // Moves the cut through the exchange: picture 0 is cut at the first check, picture
                // 3 at the fourth, and picture 4 at the first again. Sixty pictures give fifteen
                // tries for each of the four delays.
                var frames = stage % 4;
                player.LiveUntil(() => frames-- == 0);
                cable.Cut();
                // The sum must be met exactly: 100 more after picture 0, and 6000 more after
                // picture 59. A prize paid twice would overshoot it.
                player.LiveUntil(() => player.Purse.Gold == before + (stage + 1) * Prize);
            }
            Assert.Equal(view.GetPurse(player.Device), player.Purse);
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    private static PuzzlesConfig MakeTable() => new()
    {
        version = 2,
        stagesInfo = Enumerable.Range(0, Pictures).ToDictionary(static stage => stage, static _ => new StagesInfo
        {
            rewards = [new() { type = GameRewardType.Gold, gold = Prize }],
            tiles = new() { [0] = new() { BetID = "puzzles_free" } },
        }),
    };
}
