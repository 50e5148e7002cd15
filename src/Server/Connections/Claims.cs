using System.Text;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Connections;

/// <summary>
/// Answers what players claim, buy and roll, see <see cref="MessageHandlers.OnClaim{TPayload}"/>. An answer may be lost with the line. Then the client
/// repeats the question under its number, gets the same answer, and nothing is booked twice. What bears a lasting number (<see cref="WireMessage.Claim"/>) may
/// also be repeated on a later visit.
/// </summary>
internal sealed class Claims(AccountStore accounts) : IPart
{
    /// <summary>Of a device. Far fewer questions are open at once.</summary>
    private const int MostAnswers = 20;

    /// <param name="book">What the question changes goes into the books together with the answer.</param>
    public WireMessage Answer(Connection connection, WireMessage question, Func<long, Books, WireMessage> book) => accounts.Change(books =>
    {
        var (account, device) = (connection.Account, Books.Digest(connection.Device!));
        var known = books.Read<ClaimAnswers>(account).ByDevice.GetValueOrDefault(device) ?? [];
        if (question.Sequence != 0 && known.Find(answer => answer.Number == question.Sequence || question.Claim != 0 && answer.Claim == question.Claim) is { } given)
        {
            var again = WireCodec.ReadMessage(Encoding.UTF8.GetBytes(given.Json), Sender.Server);
            again.Sequence = question.Sequence;
            return again;
        }
        if (question.Sequence != 0 && known.Count == MostAnswers && question.Sequence < known[0].Number)
            throw new WireException("A question is repeated when its answer is long forgotten.");

        var answer = book(account, books);
        answer.RouterHeader ??= question.RouterHeader;
        answer.PayloadURI ??= question.PayloadURI;
        answer.Sequence = question.Sequence;
        // A refusal has changed nothing, and can be worked out again.
        if (question.Sequence != 0 && books.HasChanged)
            books.Change<ClaimAnswers>(account, answers => answers.ByDevice[device] =
                [.. known.TakeLast(MostAnswers - 1), new() { Number = question.Sequence, Claim = question.Claim, Json = Encoding.UTF8.GetString(WireCodec.Write(answer)) }]);
        return answer;
    });

    /// <summary>The record that the device is about to get knows of all that was booked, and its next questions are new ones.</summary>
    /// <returns>The claims that the device may have kept for want of an answer. It need not make them again.</returns>
    public static List<long> Forget(long account, string device, Books books)
    {
        var answers = books.Read<ClaimAnswers>(account);
        if (!answers.ByDevice.Remove(Books.Digest(device), out var known))
            return [];
        known.RemoveAll(static answer => answer.Claim == 0);
        known.ForEach(static answer => answer.Number = 0);
        if (known.Count > 0)
            answers.ByDevice[Books.Digest(device)] = known;
        books.Write(account, answers);
        return [.. known.Select(static answer => answer.Claim)];
    }
}

internal sealed class ClaimAnswers : IRecord
{
    public static string Key => "claim-answers";

    /// <summary>By the device's digest, the oldest first. A member may play on two devices, and each counts its questions.</summary>
    public Dictionary<string, List<ClaimAnswer>> ByDevice = [];
}

internal sealed class ClaimAnswer
{
    public int Number; // of the question; 0 if it was asked on an earlier visit
    public long Claim; // the lasting number, if it has one
    public string Json = ""; // the whole message
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(ClaimAnswers))]
internal sealed partial class ClaimAnswersJson : JsonSerializerContext;
