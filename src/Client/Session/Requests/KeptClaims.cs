using System.Text;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>What the player has earned, or has written to a friend, lies on the device until the server has answered, whatever becomes of the line, the window
/// and the program.</summary>
internal sealed class KeptClaims
{
    /// <summary>The server knows so many of a device again.</summary>
    private const int Most = 20;

    public List<KeptClaim> Open = [];

    private static string Key => Prefs.OpenClaims + UserManager.I.userData?.gameCode;

    public static void Add(WireMessage question, string answerURI)
    {
        question.Claim = Convert.ToInt64(Launch.Current.Route.MakeSecret(15), 16);
        Write([.. ReadAll().TakeLast(Most - 1), new() { Number = question.Claim, Question = Encoding.UTF8.GetString(WireCodec.Write(question)), AnswerURI = answerURI }]);
    }

    public static void Remove(long number)
    {
        var open = ReadAll();
        if (open.RemoveAll(claim => claim.Number == number) > 0)
            Write(open);
    }

    public static IEnumerable<(WireMessage Question, string AnswerURI)> Read() =>
        ReadAll().Select(static claim => (WireCodec.ReadMessage(Encoding.UTF8.GetBytes(claim.Question), Sender.Client), claim.AnswerURI));

    private static List<KeptClaim> ReadAll() => GamePrefs.HasKey(Key) ? GamePrefs.GetStringAsObject(Key, new KeptClaims()).Open : [];

    private static void Write(List<KeptClaim> open) => GamePrefs.SetObjectAsString(Key, new KeptClaims { Open = open });
}

internal sealed class KeptClaim
{
    public long Number; // see WireMessage.Claim
    public string Question = ""; // the whole message
    public string AnswerURI = "";
}

/// <summary>A claim from an earlier visit. Nobody waits for the answer but the features that it concerns.</summary>
internal sealed class KeptRequest(WireMessage question, string answerURI) : IOpenRequest
{
    public WireMessage Question => question;
    public double MostSeconds => double.PositiveInfinity;
    public bool CoversScreen => false;
    public bool IsRepeated => true;
    public bool WaitsForLine => true;
    public string AnswerURI => answerURI;
    public Node? Asker => null;

    public bool IsAnsweredBy(WireMessage message) => message.QuestionNumber == question.Sequence;

    public bool IsGrantedBy(WireMessage answer) => true;

    public void End(WireMessage answer)
    {
    }

    public void GiveUp()
    {
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(KeptClaims))]
internal sealed partial class KeptClaimsJson : JsonSerializerContext;
