using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Island;

/// <summary>A dialog whose end the island waits for. However it is closed, that is an answer.</summary>
public abstract class IslandDialog<T> : BaseModal
{
    private Question? question;

    /// <summary>What the player has decided; until then, that he wants nothing.</summary>
    protected T? Answer { get; set; }

    internal static Task<T?> Ask(string modalName, ModalLaunchType launch = ModalLaunchType.SystemLaunch) => Awaitable.FromGenericCallback<T?>(done =>
        ModalManager.I.OpenModal(modalName, new Question(done) { LaunchSource = ZedarovOdadirUIContext.LaunchSource, LaunchType = launch, ShouldLogServerEvents = true }));

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        (question, Answer) = (data as Question, default);
    }

    public override void HideDone()
    {
        base.HideDone();
        var asked = question;
        question = null;
        asked?.Done(Answer);
    }

    private sealed class Question(Action<T?> done) : ModalData
    {
        public Action<T?> Done => done;
    }
}
