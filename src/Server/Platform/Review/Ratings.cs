/*
 * Keeps three counters per account for the answers to the rating prompt; each message from a
 * client raises one of them.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Platform;

/// <summary>Counts what players answer when they are asked to rate the game.</summary>
internal sealed class Ratings(AccountStore accounts) : IFeature
{
    /// <summary>
    /// The pair of numbers picks the counter, and the discard only turns the switch into a
    /// statement. A pair such as (1, 0) matches no case and throws before any counter has moved.
    /// </summary>
    public void AddTo(MessageHandlers handlers) => handlers.On<ReviewStatData>(RouterHeader.User, UserPayloadURI.ReviewStatData, (connection, answer) =>
        accounts.Change(books => books.Change<RatingAnswers>(connection.Account, answers => _ = (answer.classValue, answer.phylumValue) switch
        {
            (0, 0) => answers.Declined++,
            (0, 1) => answers.Agreed++,
            (1, 1) => answers.LeftToRate++,
            _ => throw new WireException("A player answers what nobody has asked."),
        })));
}

internal sealed class RatingAnswers : IRecord
{
    public static string Key => "rating-answers";

    /// <summary>
    /// Each message adds one, so a player who declines twice and then goes to rate has Declined 2
    /// and LeftToRate 1.
    /// </summary>
    public int Declined, Agreed, LeftToRate;
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(RatingAnswers))]
internal sealed partial class RatingAnswersJson : JsonSerializerContext;
