using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>
/// A question to the server whose answer the caller waits for, such as a button that takes no second click meanwhile. It ends once, with
/// <see cref="Done"/> or <see cref="Failed"/>: without a connection, with a broken one, after a refusal and after too long a silence it has failed.
/// Only what <see cref="IsRepeated"/> can be done after that, when its answer was late.
/// <code>
/// new Request&lt;MilestoneClaim>(UserPayloadURI.ClaimMilestone, new ClaimMilestoneMessage { … })
/// {
///     IsGood = static answer => answer.errorCode == 0,
///     Failed = () => claimBtn.Interactable = true,
/// }.Send(this);
/// </code>
/// What the answer changes about the player is taken where the feature receives the message (<see cref="MessageHandlers.UserMessage"/>), which
/// comes first: so it counts even when it comes too late for the caller.
/// </summary>
public sealed class Request<TAnswer>(string payloadURI, WireMessage question) : IOpenRequest
{
    private Node? asker;

    public string RouterHeader { get; init; } = Protocol.Wire.RouterHeader.User;

    /// <summary>For an answer that has another address than the question.</summary>
    public string AnswerURI { get => field ?? payloadURI; init; }

    /// <summary>Tells this question's answer from that to an earlier one of the same kind, where the server names no number.</summary>
    public Func<TAnswer, bool> IsMine { get; init; } = static _ => true;

    /// <summary>Otherwise the server has refused.</summary>
    public Func<TAnswer, bool> IsGood { get; init; } = static _ => true;

    public Action<TAnswer>? Done { get; init; }
    public Action? Failed { get; init; }

    /// <summary>What the player reads after a failure; null if the caller tells it.</summary>
    public string? FailureText { get; init; } = "SOMETHING_WENT_WRONG";

    /// <summary>Nothing else can be done meanwhile.</summary>
    public bool CoversScreen { get; init; }

    /// <summary>Asks again whenever a lost connection is back, until there is an answer, for it may bring something that the server has booked already.
    /// The server knows the question by its number and gives the same answer then. A player who has waited in vain and clicks once more wants the same
    /// thing, not a second one, so that is the same question, too.</summary>
    public bool IsRepeated { get => field || WaitsForLine; init; }

    /// <summary>For something that the player has earned already: without a connection the question goes out as soon as there is one, and the player is not
    /// bothered with it. Such a question <see cref="IsRepeated"/>, too.</summary>
    public bool WaitsForLine { get => field || IsKept; init; }

    /// <summary>For what the player could not claim on his next visit, such as the pay for a clip that he has watched, and for what he believes to be said, such as
    /// a line to a friend: the device keeps it until the server has answered. It <see cref="WaitsForLine"/>, too.</summary>
    public bool IsKept { get; init; }

    /// <summary>Infinite for what is waited for as long as it takes, whatever happens to the line.</summary>
    public double MostSeconds { get; init; } = 10;

    /// <param name="asker">Hears of the end only as long as it is there.</param>
    public void Send(Node? asker = null)
    {
        this.asker = asker;
        Keep();
        if (RequestManager.I.WasClaimedAtSignIn(question.Claim))
            return;
        if (!WaitsForLine && ModalManager.I.CanShowNetworkError(checkRouter: true))
        {
            Tell(Failed);
            return;
        }
        RequestManager.I.Add(this);
    }

    /// <summary>For what <see cref="IsKept"/> and was earned already, but is not to be sent yet.</summary>
    public void Keep()
    {
        (question.RouterHeader, question.PayloadURI) = (RouterHeader, payloadURI);
        if (IsKept && question.Claim == 0)
            KeptClaims.Add(question, AnswerURI);
    }

    WireMessage IOpenRequest.Question => question;
    Node? IOpenRequest.Asker => asker;

    bool IOpenRequest.IsAnsweredBy(WireMessage message)
    {
        if (message.PayloadURI != AnswerURI || message is not WireMessage<TAnswer> answer)
            return false;
        return answer.QuestionNumber != 0 ? answer.QuestionNumber == question.Sequence : answer.Payload is not { } meant || IsMine(meant);
    }

    bool IOpenRequest.IsGrantedBy(WireMessage message) => ((WireMessage<TAnswer>)message).Payload is { } payload && IsGood(payload);

    void IOpenRequest.End(WireMessage message)
    {
        if (((IOpenRequest)this).IsGrantedBy(message))
            Tell(() => Done?.Invoke(((WireMessage<TAnswer>)message).Payload!));
        else
            Fail();
    }

    void IOpenRequest.GiveUp() => Fail();

    private void Fail()
    {
        if (FailureText is { } text)
            ModalManager.I.OpenFloatMessage(text);
        Tell(Failed);
    }

    private void Tell(Action? what)
    {
        if (asker?.IsAlive != false)
            what?.Invoke();
    }
}
