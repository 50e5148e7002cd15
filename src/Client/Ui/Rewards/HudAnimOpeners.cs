using Ruzizezare.Client.Core;

namespace Ruzizezare.Client.Ui;

/// <summary>What the flight into the purse is opened with.</summary>
public sealed class HudAnimModalData(IReadOnlyList<EventDataCurrency> won, Action? callback) : ModalData
{
    public readonly IReadOnlyList<EventDataCurrency> won = won;
    public readonly Action? callback = callback;
}

public static class HudAnimOpeners
{
    /// <summary>Lets what was won fly into the purse, which holds it already. Nothing flies while an opponent is searched for.</summary>
    public static void OpenHudAnimModal(this ModalManager modals, IReadOnlyList<EventDataCurrency> won, Action? callback = null)
    {
        if (!ScreenState.I.IsMatching && won.Any(static flight => flight.grant > 0))
            modals.OpenModal(ModalNames.HudAnimModal, new HudAnimModalData(won, callback));
        else
            callback?.Invoke();
    }
}
