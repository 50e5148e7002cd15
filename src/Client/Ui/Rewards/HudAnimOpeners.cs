using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>What the flight into the purse is opened with.</summary>
public sealed class HudAnimModalData : ModalData
{
    public IReadOnlyList<EventDataCurrency> won { get; init; } = [];
    public Action? callback { get; init; }

    /// <summary>Experience that the player has won, and where in the world it comes from.</summary>
    public int deltaXp { get; init; }
    public Vector2 xpOriginPos { get; init; }

    /// <summary>Shows a button for those in a hurry.</summary>
    public bool skippable { get; init; }
}

public static class HudAnimOpeners
{
    /// <summary>
    /// Lets what was won fly into the header; the player has it already. With nothing to show the callback runs at once. While an opponent
    /// is searched for nothing can fly, and only the failure callback runs.
    /// </summary>
    public static void OpenHudAnimModal(this ModalManager modals, IReadOnlyList<EventDataCurrency> won, Action? callback = null,
        int deltaXp = 0, Vector2 xpOriginPos = default, bool skippable = false, Action? failureCallback = null)
    {
        if (ScreenState.I.IsMatching)
            failureCallback?.Invoke();
        else if (deltaXp > 0 || won.Any(static flight => flight.grant > 0))
            modals.OpenModal(ModalNames.HudAnimModal, new HudAnimModalData { won = won, callback = callback, deltaXp = deltaXp, xpOriginPos = xpOriginPos, skippable = skippable });
        else
            callback?.Invoke();
    }
}
