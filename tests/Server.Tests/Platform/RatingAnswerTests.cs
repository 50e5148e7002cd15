/*
 * Checks that a player's review answers are counted by kind and that unknown combinations are
 * dropped: of the six pairs sent, four end up in the totals kept with the account.
 */
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Tests.Friends;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Platform;

public class RatingAnswerTests
{
    [Fact]
    public async Task AnswersAreCountedAndInventedOnesAreNot()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var ann = await Player.EnterAsync(server, "ann");
        foreach (var (left, agreed) in new[] { (0, 0), (0, 0), (0, 1), (1, 1), (1, 0), (7, 7) })
            await ann.TellAsync(UserPayloadURI.ReviewStatData, new ReviewStatDataMessage { Payload = new() { classValue = left, phylumValue = agreed } });
        // The six messages bring no answer that the test waits for; the reply to this later
        // request shows that the server has got past them.
        await ann.SignInAsync();
        var answers = server.Accounts.Change(static books => books.Read<RatingAnswers>(books.FindByDevice("ann")!.Id));
        Assert.Equal((2, 1, 1), (answers.Declined, answers.Agreed, answers.LeftToRate));
    }
}
