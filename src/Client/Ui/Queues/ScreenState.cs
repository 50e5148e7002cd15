namespace Ruzizezare.Client.Ui;

/// <summary>
/// What popups and toasts wait for, beside open modals. The screens that cause it say so here, so that the queues need not know them.
/// </summary>
public sealed class ScreenState : Singleton<ScreenState>
{
    /// <summary>The lobby's home page shows, with nothing over it that belongs to a game.</summary>
    public bool OnHomePage { get; set; }

    /// <summary>The search for an opponent is on screen.</summary>
    public bool IsMatching { get; set; }

    /// <summary>A game is being joined or found again.</summary>
    public bool IsJoiningGame { get; set; }
    public bool IsAdOpen { get; set; }

    /// <summary>The name of the tutorial that leads the player by the hand.</summary>
    public string? RunningTutorial { get; set; }
}
