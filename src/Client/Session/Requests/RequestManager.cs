using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

internal interface IOpenRequest
{
    /// <summary>Bears the numbers by which the server knows it again.</summary>
    WireMessage Question { get; }

    double MostSeconds { get; }
    bool CoversScreen { get; }
    bool IsRepeated { get; }
    bool WaitsForLine { get; }
    string AnswerURI { get; }
    Node? Asker { get; }

    bool IsAnsweredBy(WireMessage message);

    /// <summary>It brings what was asked for.</summary>
    bool IsGrantedBy(WireMessage answer);

    /// <summary>Tells the caller that waits of the answer.</summary>
    void End(WireMessage answer);

    void GiveUp();
}

/// <summary>Numbers the requests that a caller waits for, and ends those that can have no answer any more. What was lost with the line is asked again.</summary>
internal sealed class RequestManager : Singleton<RequestManager>
{
    /// <summary>A server keeps its answers to so many questions. One with an older number it turns down for good.</summary>
    private const int MostKept = 20;

    private readonly List<(IOpenRequest Request, double Deadline)> open = [];

    /// <summary>Requests to be repeated, also when no caller waits for them any longer.</summary>
    private readonly List<(IOpenRequest Request, byte[] Words)> unanswered = [];

    /// <summary>Numbers of repeated requests that have brought what they asked for. One that was asked twice on the same line is answered twice.</summary>
    private readonly HashSet<int> granted = [];

    /// <summary>Numbers of kept claims that a sign-in has sent.</summary>
    private readonly HashSet<long> claimedAtSignIn = [];

    private int lastNumber;
    private bool areClaimsKnown; // to the server, also on the next visit

    protected override void OnCreate()
    {
        base.OnCreate();
        // The screen that asked has gone with the former player.
        UserManager.I.Reloading += () =>
        {
            open.Clear();
            unanswered.Clear();
        };
    }

    public void Add(IOpenRequest request)
    {
        var question = request.Question;
        question.Sequence = 0;
        var words = request.IsRepeated ? WireCodec.Write(question) : [];
        question.Sequence = TakeOver(request, words) ?? ++lastNumber;
        open.Add((request, Stage.RealTime + request.MostSeconds));
        if (request.IsRepeated)
            unanswered.Add((request, words));
        if (request.CoversScreen)
            ModalManager.I.OpenLoaderModal("LOADING");
        Ask(request);
    }

    /// <summary>The line is back, and it is the same player's. The server may have carried out everything: then the last answer has to tell how things stand now.</summary>
    public void AskAgain()
    {
        foreach (var (request, _) in unanswered.OrderBy(static entry => entry.Request.Question.Sequence))
            Ask(request);
    }

    /// <summary>The player is back, and claims what he has earned on earlier visits and never got.</summary>
    /// <param name="booked">What he has got by now, though its answer was lost. Older servers don't tell.</param>
    public void ClaimKept(List<long>? booked)
    {
        areClaimsKnown = booked != null;
        booked?.ForEach(KeptClaims.Remove);
        foreach (var (question, answerURI) in KeptClaims.Read())
        {
            claimedAtSignIn.Add(question.Claim);
            Add(new KeptRequest(question, answerURI));
        }
    }

    /// <summary>The player has signed in again since he has earned it, and has claimed it with that.</summary>
    public bool WasClaimedAtSignIn(long claim) => claimedAtSignIn.Contains(claim);

    /// <summary>
    /// Whether a repeated request waits for such an answer. The server may have booked already what that will bring: any record of the whole that
    /// comes before it can hold it, too.
    /// </summary>
    public bool Awaits(string answerURI) => unanswered.Exists(entry => entry.Request.AnswerURI == answerURI);

    /// <summary>Whether the player has already got what this answer brings.</summary>
    public bool IsKnown(WireMessage message) => granted.Contains(message.QuestionNumber);

    /// <summary>An answer ends the oldest question that it fits. If it comes when the player has read that it had failed, the page that asked still hears of what he
    /// has got. It would go on offering that, and his next click would buy another one.</summary>
    public void OnMessage(WireMessage message)
    {
        IOpenRequest? late = null;
        if (unanswered.Find(entry => entry.Request.IsAnsweredBy(message)) is { Request: { } answered } entry)
        {
            unanswered.Remove(entry);
            KeptClaims.Remove(answered.Question.Claim);
            if (answered.IsGrantedBy(message))
            {
                granted.Add(answered.Question.Sequence);
                late = answered;
            }
        }
        var request = open.Find(entry => entry.Request.IsAnsweredBy(message)).Request;
        if (request != null)
            Remove(request);
        (request ?? late)?.End(message);
    }

    protected override void Update()
    {
        if (open.Count == 0)
            return;
        foreach (var (request, deadline) in open.ToArray())
            if (Stage.RealTime >= deadline || !Network.IsConnected && !double.IsInfinity(deadline))
            {
                Remove(request);
                Stage.Log.Guard(this, "the end of a request", request.GiveUp);
            }
    }

    private void Ask(IOpenRequest request)
    {
        Network.SendMessageToRouter(request.Question);
        // An older server would pay for it again on the next visit.
        if (!areClaimsKnown && Network.IsConnected)
            KeptClaims.Remove(request.Question.Claim);
    }

    /// <summary>The number of the same question if the player was told that it had failed, though its answer may only be late, or if he has closed the page that
    /// still waits for it, and opened it again. What goes out by itself was earned anew each time. One that is too old for the server is forgotten here, too, or
    /// it would be asked again beside the new one.</summary>
    private int? TakeOver(IOpenRequest request, byte[] words)
    {
        if (!request.IsRepeated || request.WaitsForLine)
            return null;
        var former = unanswered.FindIndex(entry => entry.Words.AsSpan().SequenceEqual(words)
            && (!open.Exists(other => other.Request == entry.Request) || request.Asker != null && request.Asker == entry.Request.Asker));
        if (former < 0)
            return null;
        var replaced = unanswered[former].Request;
        var number = replaced.Question.Sequence;
        unanswered.RemoveAt(former);
        open.RemoveAll(other => other.Request == replaced);
        return lastNumber - number < MostKept ? number : null;
    }

    private void Remove(IOpenRequest request)
    {
        open.RemoveAll(other => other.Request == request);
        if (request.CoversScreen && !open.Exists(static other => other.Request.CoversScreen))
            ModalManager.I.CloseLoaderModal();
    }
}
