/*
 * Plays two public games between the same players, the same one giving up each time, and checks
 * that the rating moves by equal amounts in opposite directions and by less the second time.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Progress;

public class RatingTests
{
    [Fact]
    public async Task AWinCountsMoreAgainstSomebodyStrongAndBothHearOfIt()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var loser = await Player.EnterAsync(server, "loser");
        using var winner = await Player.EnterAsync(server, "winner");
        var first = await PlayAsync();
        Assert.True(first.Won > 0, $"{first.Won}");
        Assert.Equal(0, first.Won + first.Lost, tolerance: .01);
        // He is weaker now.
        var second = await PlayAsync();
        // The second win must bring at least one whole point less than the first, but still at
        // least one.
        Assert.InRange(second.Won, 1, first.Won - 1);
        var after = (await winner.SignInAsync()).RatingData!;
        // A new player starts from 1200, and the experience counts the two games.
        Assert.Equal((1200 + first.Won + second.Won, 2), (after.Rating, after.Experience));

        async Task<(float Lost, float Won)> PlayAsync()
        {
            await Quick.StartAsync(loser, winner, Quick.PublicGame(100));
            // The one who quits finds the result inside the answer to his own message; the winner
            // gets it as the end of the game.
            await loser.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new GameQuit() });
            return ((await loser.ExpectAsync<GameQuitMessage>()).Payload!.gameEnd!.UserRatingDelta!.Rating, (await winner.ExpectAsync<GameEndMessage>()).Payload!.UserRatingDelta!.Rating);
        }
    }
}
