using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

internal interface IOpenRequest
{
    double MostSeconds { get; }
    bool CoversScreen { get; }
    bool IsRepeated { get; }
    string AnswerURI { get; }

    void Ask();

    bool IsAnsweredBy(WireMessage message);

    /// <summary>Tells the caller that waits of the answer.</summary>
    void End(WireMessage answer);

    void GiveUp();
}

/// <summary>Numbers the requests that a caller waits for, and ends those that can have no answer any more. What was lost with the line is asked again.</summary>
internal sealed class RequestManager : Singleton<RequestManager>
{
    private readonly List<(IOpenRequest Request, double Deadline)> open = [];

    /// <summary>Requests to be repeated, also when no caller waits for them any longer.</summary>
    private readonly List<IOpenRequest> unanswered = [];

    private int lastNumber;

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

    public void Add(IOpenRequest request, WireMessage question)
    {
        question.Sequence = ++lastNumber;
        open.Add((request, Stage.RealTime + request.MostSeconds));
        if (request.IsRepeated)
            unanswered.Add(request);
        if (request.CoversScreen)
            ModalManager.I.OpenLoaderModal("LOADING");
        request.Ask();
    }

    /// <summary>The line is back, and it is the same player's.</summary>
    public void AskAgain()
    {
        foreach (var request in unanswered)
            request.Ask();
    }

    /// <summary>
    /// Whether a repeated request waits for such an answer. The server may have booked already what that will bring: any record of the whole that
    /// comes before it can hold it, too.
    /// </summary>
    public bool Awaits(string answerURI) => unanswered.Exists(request => request.AnswerURI == answerURI);

    /// <summary>An answer ends the oldest question that it fits.</summary>
    public void OnMessage(WireMessage message)
    {
        if (unanswered.Find(request => request.IsAnsweredBy(message)) is { } answered)
            unanswered.Remove(answered);
        if (open.Find(entry => entry.Request.IsAnsweredBy(message)).Request is not { } request)
            return;
        Remove(request);
        request.End(message);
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

    private void Remove(IOpenRequest request)
    {
        open.RemoveAll(other => other.Request == request);
        if (request.CoversScreen && !open.Exists(static other => other.Request.CoversScreen))
            ModalManager.I.CloseLoaderModal();
    }
}
