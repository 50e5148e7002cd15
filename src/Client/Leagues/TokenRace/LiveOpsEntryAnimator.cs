/*
 * Drives one toy in the race's theme across the board when the entry event comes, and tells the
 * game partway through that the start animation is over. Cross does the work: it makes and seats
 * the toy, sends it from beyond one edge to beyond the other, and lets it destroy itself on
 * arrival. Without a race for the player it does nothing.
 */
using System.Numerics;

namespace Ruzizezare.Client.Leagues;

/// <summary>The player's toy crosses the board as a game of the race begins, and drops the medals for his checkers.</summary>
internal sealed class LiveOpsEntryAnimator : BaseComponent
{
    private const float CrossSeconds = 1.6f, ToySize = 1.3f, Beyond = 240, DropsAt = .55f;

    private RaceToy? toy;

    protected override void Build()
    {
        Inset = 0;
        KeepsDirection = true;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ShowLiveOpsEntryAnimation] = _ => Cross();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        toy?.Destroy();
    }

    private void Cross()
    {
        if (LiveOpsRaceManager.Own is not { } race)
            return;
        // A second event during a drive replaces the toy instead of adding another.
        toy?.Destroy();
        toy = race.Theme.MakeToy("brass", ToySize);
        toy.Seat(Session.UserManager.I.userData?.GetPlayerMiniInfo(), rank: 0);
        toy.Anchor = new Vector2(0, .5f);
        toy.Stand(-Beyond, 0);
        Children.Add(toy);
        toy.WindUp(0);
        AudioManager.I.PlayEffect(race.Theme.Passing);
        toy.Go(Width + Beyond, 0, CrossSeconds).With(Eases.InOutQuad).OnDone(toy.Destroy);
        // Comes .88 s into the drive (1.6 × .55), while the toy is still on its way.
        After(CrossSeconds * DropsAt, static () => EventManager.I.TriggerEvent(EventType.LiveOpsRaceGameStartAnimationOver));
    }
}
