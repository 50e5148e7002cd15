using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

internal interface IOpenRequest
{
    double MostSeconds { get; }
    bool CoversScreen { get; }

    /// <summary>Ends with this message if it is the answer.</summary>
    bool Take(WireMessage message);

    void GiveUp();
}

/// <summary>Keeps the requests that somebody waits for, and ends those that can have no answer any more.</summary>
internal sealed class RequestManager : Singleton<RequestManager>
{
    private readonly List<(IOpenRequest Request, double Deadline)> open = [];

    protected override void OnCreate()
    {
        base.OnCreate();
        // Whoever asked has gone with his player.
        UserManager.I.Reloading += open.Clear;
    }

    public void Add(IOpenRequest request)
    {
        open.Add((request, Stage.RealTime + request.MostSeconds));
        if (request.CoversScreen)
            ModalManager.I.OpenLoaderModal("LOADING");
    }

    public void Remove(IOpenRequest request)
    {
        open.RemoveAll(other => other.Request == request);
        if (request.CoversScreen && !open.Exists(static other => other.Request.CoversScreen))
            ModalManager.I.CloseLoaderModal();
    }

    /// <summary>An answer ends the oldest question that it fits.</summary>
    public void OnMessage(WireMessage message)
    {
        foreach (var (request, _) in open.ToArray())
            if (request.Take(message))
                return;
    }

    protected override void Update()
    {
        if (open.Count == 0)
            return;
        foreach (var (request, deadline) in open.ToArray())
            if (!Network.IsConnected || Stage.RealTime >= deadline)
                Stage.Log.Guard(this, "the end of a request", request.GiveUp);
    }
}
