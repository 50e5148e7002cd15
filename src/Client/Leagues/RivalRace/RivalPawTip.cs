/*
 * Points a tip at a marked checker once per event and takes it away again after a few seconds. It
 * lies over the whole table, and ShowOnce decides by a stored flag and the board whether there is
 * anything to show.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Leagues;

/// <summary>Explains the paws on the opponent's checkers, in the first game of an event that has some.</summary>
internal sealed class RivalPawTip : Node
{
    private const float GrowSeconds = .3f, ReadingTime = 5;

    private readonly Tip tip = new() { Active = false, CatchesPointer = false, Children = { new Locale("RIVAL_PAWS") { Style = Styles.Tip, Balances = true } } };

    protected override void Build()
    {
        Inset = 0;
        Children.Add(tip);
    }

    public void ShowOnce()
    {
        // The event's id is part of the key, so a new event may show the tip again.
        var seen = Prefs.RRInGameToolTip + ZeduRovodiManager.Own?.Data.EventID;
        // Without a marked checker it leaves before the flag is set, so the tip is kept for a
        // later game.
        if (GamePrefs.GetBool(seen) || (GameManager.I.gameBoard as GameBoard)?.GetMarked(TokenSpecialAttribute.ZeduRovodi).FirstOrDefault() is not { } checker)
            return;
        // Stored before the tip appears: a player who leaves halfway does not get it again.
        GamePrefs.SetBool(seen, true);
        GamePrefs.Flush();
        tip.Active = true;
        tip.PointAt(checker);
        tip.ScaleUpAndActivate(GrowSeconds);
        // The wait covers the growing as well: .3 and 5 seconds, then .3 to shrink, so the tip is
        // switched off after about 5.6 seconds.
        new Sequence().Wait(GrowSeconds + ReadingTime).Append(tip.ScaleTo(0, GrowSeconds).With(Eases.InBack)).Call(() => tip.Active = false).For(tip);
    }
}
