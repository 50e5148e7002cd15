using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

/// <summary>
/// A question to the server whose answer somebody waits for, such as a button that takes no second click meanwhile. It ends once, with
/// <see cref="Done"/> or <see cref="Failed"/>: without a connection, with a broken one, after a refusal and after too long a silence it has failed.
/// <code>
/// new Request&lt;MilestoneClaim>(UserPayloadURI.ClaimMilestone, new ClaimMilestoneMessage { … })
/// {
///     IsGood = static answer => answer.errorCode == 0,
///     Failed = () => claimBtn.Interactable = true,
/// }.Send(this);
/// </code>
/// What the answer changes about the player is taken where the feature receives the message (<see cref="MessageHandlers.UserMessage"/>), which
/// comes first: so it counts even when it comes too late for whoever waited.
/// </summary>
public sealed class Request<TAnswer>(string payloadURI, WireMessage question) : IOpenRequest
{
    private Node? asker;

    public string RouterHeader { get; init; } = Protocol.Wire.RouterHeader.User;

    /// <summary>For an answer that has another address than the question.</summary>
    public string AnswerURI { get => field ?? payloadURI; init; }

    /// <summary>Tells this question's answer from that to an earlier one of the same kind.</summary>
    public Func<TAnswer, bool> IsMine { get; init; } = static _ => true;

    /// <summary>Otherwise the server has refused.</summary>
    public Func<TAnswer, bool> IsGood { get; init; } = static _ => true;

    public Action<TAnswer>? Done { get; init; }
    public Action? Failed { get; init; }

    /// <summary>What the player reads after a failure; null if whoever asks tells him.</summary>
    public string? FailureText { get; init; } = "SOMETHING_WENT_WRONG";

    /// <summary>Nothing else can be done meanwhile.</summary>
    public bool CoversScreen { get; init; }

    /// <summary>Asks again when a lost connection is back, for the answer may bring something that the server has booked already. The server gives
    /// the same answer to the same question then.</summary>
    public bool IsRepeated { get; init; }

    public double MostSeconds { get; init; } = 10;

    /// <param name="asker">Hears of the end only as long as it is there.</param>
    public void Send(Node? asker = null)
    {
        this.asker = asker;
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
        {
            Tell(Failed);
            return;
        }
        RequestManager.I.Add(this);
        if (IsRepeated)
            UserManager.I.AskForNews(payloadURI, Ask);
        else
            Ask();
    }

    bool IOpenRequest.Take(WireMessage message)
    {
        if (message.PayloadURI != AnswerURI || message is not WireMessage<TAnswer> answer || answer.Payload is { } meant && !IsMine(meant))
            return false;
        RequestManager.I.Remove(this);
        if (answer.Payload is { } payload && IsGood(payload))
            Tell(() => Done?.Invoke(payload));
        else
            Fail();
        return true;
    }

    void IOpenRequest.GiveUp()
    {
        RequestManager.I.Remove(this);
        Fail();
    }

    private void Ask() => PayloadSender.Send(payloadURI, question, RouterHeader);

    private void Fail()
    {
        if (FailureText is { } text)
            ModalManager.I.OpenFloatMessage(text, CommonOpeners.ErrorSeconds);
        Tell(Failed);
    }

    private void Tell(Action? what)
    {
        if (asker?.IsAlive != false)
            what?.Invoke();
    }
}
