using System.Text;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Platform;

/// <summary>
/// Keeps what others want of the player until he is signed in and at a place where it can take effect. Messages come from the server while the
/// window is away, and with the start of the program, as if a notice had been clicked.
/// </summary>
public sealed class PushMessages : Singleton<PushMessages>
{
    private readonly IPushSource source = Launch.Current.PushSource ?? new ServerPush();
    private readonly Queue<PushMessage> messages = [];
    private volatile IReadOnlyList<PushKind> wanted = []; // by the player who has just left
    private readonly LocaleManager locale = LocaleManager.I; // for other threads, which know no stage

    protected override void OnCreate()
    {
        base.OnCreate();
        source.Received += OnMessageReceived;
        Stage.Machine.MessageOpened += Open;
        Stage.Scenes.Changed += OnSceneChanged;
        Network.RouterJoinAckHandler += ProcessPendingMessageReceived;
        if (Launch.Current.Message is { } message)
            Open(message);
    }

    protected override void OnDestroy()
    {
        source.Rest();
        source.Received -= OnMessageReceived;
        Stage.Machine.MessageOpened -= Open;
        Stage.Scenes.Changed -= OnSceneChanged;
        Network.RouterJoinAckHandler -= ProcessPendingMessageReceived;
        base.OnDestroy();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!paused || UserManager.I.userData?.gameCode is not { } gameCode || !GamePrefs.GetBool(Prefs.Notification, true))
            return;
        wanted = [.. Stage.Catalog.All<PushKind>().Select(static entry => entry.Value).Where(static kind => kind.IsWanted())];
        source.Listen(gameCode, PushToken.GetToken());
    }

    public override void OnApplicationResume(float resumedAfterSeconds) => source.Rest();

    /// <summary>How many of a kind wait for their turn.</summary>
    public int GetMessagesCountOfType(string type) => messages.Count(message => message.Payload.type == type);

    public void AddMessage(PushMessage message)
    {
        messages.Enqueue(message);
        ProcessPendingMessageReceived();
    }

    /// <summary>Takes one message after the other. What is wrong with one keeps none of those behind it.</summary>
    public void ProcessPendingMessageReceived()
    {
        while (UserManager.I.userData != null && Network.IsConnected && (GameHelper.IsActiveScene(SceneNames.Home) || GameHelper.IsActiveScene(SceneNames.Game))
            && messages.TryDequeue(out var message))
        {
            var payload = message.Payload;
            if (string.IsNullOrEmpty(payload.id) || string.IsNullOrEmpty(payload.expiry) || Stage.Catalog.Find<PushKind>(payload.type ?? "") is not { } kind)
                Debug.LogWarning("A push message is not complete, or of no known kind.");
            else
                Stage.Log.Guard(this, $"a push message, {kind.Type},", () => kind.Take(message));
        }
    }

    private void Open(string text)
    {
        try
        {
            AddMessage(new PushMessage(WireCodec.Read<PayloadObject>(Encoding.UTF8.GetBytes(text))) { WasOpened = true });
        }
        catch (WireException fault)
        {
            Debug.LogWarning(fault.Message);
        }
    }

    /// <summary>Whether the program was opened with a message: a map of texts in JSON.</summary>
    public static bool IsMessage(string text) => text.StartsWith('{');

    // The scene is only about to begin.
    private void OnSceneChanged(string? before, string now) => After(0, ProcessPendingMessageReceived);

    /// <summary>While the window is away the stage stands still, and with it everything that this looks at.</summary>
    private void OnMessageReceived(PayloadObject payload)
    {
        var message = new PushMessage(payload);
        if (Stage.IsPaused && wanted.FirstOrDefault(kind => kind.Type == payload.type) is { } kind)
            Stage.Machine.ShowNotice(payload.name, Describe(kind, payload), kind.Channel, () => message.WasOpened = true);
        Stage.Post(() => AddMessage(message));
    }

    private string Describe(PushKind kind, PayloadObject payload)
    {
        var text = locale.GetLocaleString(kind.Notice);
        // A player who clicks on an invitation agrees to the stake.
        return payload.roomCost is "" or "0" ? text : $"{text} ({payload.roomCost} {locale.GetLocaleString("GOLD")})";
    }
}
