/*
 * Counts the packs that games bring and points a tip at them in the lobby. Count raises a stored
 * number; OnEnable compares it with the number last shown and queues Show, which checks again when
 * its turn comes.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>After each of the first packs that a player has won it shows in the lobby where they wait.</summary>
internal sealed class PackNews : ThingKeeper
{
    private const int MostTimes = 3;
    private const float StaysSeconds = 3;

    private readonly Tip toolTip = new() { Active = false, Layer = 3, Children = { new Locale("PACKS_WAIT") { Style = Styles.Tip } } };

    /// <summary>A game has brought another one.</summary>
    public static void Count() => GamePrefs.SetInt(Prefs.CCPackAwardedCount, GamePrefs.GetInt(Prefs.CCPackAwardedCount) + 1);

    protected override void Build() => Children.Add(toolTip);

    protected override void OnEnable()
    {
        base.OnEnable();
        var won = GamePrefs.GetInt(Prefs.CCPackAwardedCount);
        // With 2 won and 1 shown it goes on; with 2 and 2 the tip has been seen, and from the
        // fourth pack on it stays quiet.
        if (won <= MostTimes && won > GamePrefs.GetInt(Prefs.CCPackToolTipShownCount) && GamePrefs.GetBool(Prefs.CCLobbyFtueShown))
            WaitlistManager.I.QueueInLobby(WaitlistType.AutoPopup, () => Show(won));
    }

    private void Show(int won)
    {
        if (!IsActive || Spot is not { } place || CardCollectionManager.Own?.Album.GetTotalUnopenedPacksCount() is not > 0)
            return;
        // Stores how many were won, so two packs between visits give one tip. The return above
        // stores nothing, which leaves the tip for next time.
        GamePrefs.SetInt(Prefs.CCPackToolTipShownCount, won);
        GamePrefs.Flush();
        toolTip.Active = true;
        toolTip.PointAt(place, under: true);
        toolTip.Active = false;
        AnimationManager.I.ToggleTooltip(toolTip, StaysSeconds);
    }
}
