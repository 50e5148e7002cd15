using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Session;

// The server tells when something begins or ends as seconds left. They run down here, in real time, and at zero the server is asked for news.
public sealed partial class UserManager
{
    private readonly Dictionary<string, Action> openRequests = [];   // for news that have not come yet, by the answer's payload URI
    private HashSet<string> outdated = [];   // of these: what has passed or happened since the question was asked, the answer may not tell
    private readonly List<Action> endings = [];
    private double countedUntil;

    protected override void Update() => CountDown();

    public override void OnApplicationResume(float resumedAfterSeconds)
    {
        isRecordOutdated = userData == null;
        if (isRecordOutdated)
            return;
        outdated = [.. openRequests.Keys];
        CountDown();
        EventManager.I.TriggerEvent(EventType.OnApplicationResume, resumedAfterSeconds);
    }

    private void CountDown()
    {
        var elapsed = Stage.RealTime - countedUntil;
        countedUntil = Stage.RealTime;
        if (userData is not { } user)
            return;
        user.ageInSeconds += elapsed;
        if (PlayerPart.RunsOut(ref user.superBoostTime, elapsed))
            endings.Add(static () => EventManager.I.TriggerEvent(EventType.XpBoostUpdate));
        user.CountParts(elapsed);
        // Every time has had its share by now, so a failing end disturbs none.
        foreach (var ending in endings.ToArray())
        {
            endings.Remove(ending);
            ending();
        }
    }

    internal void AtEnd(Action ending) => endings.Add(ending);

    /// <summary>Asks until there is an answer: the question or the answer may be lost with the connection.</summary>
    internal void AskForNews(string answerURI, Action request)
    {
        openRequests[answerURI] = request;
        request();
    }

    /// <summary>The player has done something that news on their way don't know of. They are asked for once more then.</summary>
    internal void Outdate(string answerURI)
    {
        if (openRequests.ContainsKey(answerURI))
            outdated.Add(answerURI);
    }

    private void OnNews(string answerURI)
    {
        if (!openRequests.TryGetValue(answerURI, out var request))
            return;
        HeardNewsAt = Stage.RealTime;
        if (outdated.Remove(answerURI))
            request();
        else
            openRequests.Remove(answerURI);
    }

    /// <summary>When news that were asked for have last come, in the stage's real time.</summary>
    internal double HeardNewsAt { get; private set; } = double.NegativeInfinity;

    private void AskForNewsAgain()
    {
        foreach (var request in openRequests.Values)
            request();
    }

    public bool HasReached(FeatureType feature) => GetCurrentLevel() >= FeatureManager.I.GetFeatureUnlockLevel(feature);
}
