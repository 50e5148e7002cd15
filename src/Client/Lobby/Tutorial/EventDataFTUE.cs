using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>Asks for the introduction of something new in the lobby: all else goes dark, and a tip says what it is.</summary>
/// <param name="target">What is introduced. It stays where it is, and can be used.</param>
/// <param name="message">The key of the tip's text.</param>
public sealed class EventDataFTUE(Node target, string message) : EventData
{
    public readonly Node targetTransform = target;
    public readonly string message = message;

    /// <summary>The setting that remembers that the player has seen it. It also names the introduction.</summary>
    public string prefKey = "";

    /// <summary>A tap beside it does not end it: it wants to be used.</summary>
    public bool stubborn;

    /// <summary>Something is only said about it: a tap on it ends that as one beside it does, and uses nothing.</summary>
    public bool isOnlyTold;
    public TutorialType tutorialType;
    public Action? preCallback, postCallback;

    public float delay;
    public Priority priority = Priority.NORMAL;
    public WaitlistType waitlistType = WaitlistType.FTUE;
    public bool checkNoModal = true;
}
