using System.Numerics;

namespace Ruzizezare.Client.Lobby;

// The arenas stand in a ring: from the last one it is one step to the first.
public sealed partial class ArenaView
{
    private const float TurnSeconds = .35f, StripWidth = 48;

    /// <summary>While the ring turns over its end: how far the place in the middle is from the page that shows.</summary>
    private float overEnd;

    /// <summary>What is in the middle right now: 1.5 lies half way between the second place and the third.</summary>
    private float Position => scrollSnap.Position + overEnd;

    private void TurnTo(int page)
    {
        var steps = (int)ArenaNeighbours.StepsTo(page, scrollSnap.currentIndex, arenas.Count);
        if (scrollSnap.currentIndex + steps == page)
            scrollSnap.GoTo(page);
        else
            TurnOverEnd(page, steps);
    }

    /// <summary>The pages lie in a row, so half way the last one gives way to the first, which comes on from there.</summary>
    private void TurnOverEnd(int page, int steps)
    {
        Stage.Tweens.KillAll(scrollSnap);
        Tween.Run(TurnSeconds, done =>
        {
            if (done >= .5f && scrollSnap.currentIndex != page)
                scrollSnap.ShowPage(page);
            Shift(scrollSnap.currentIndex == page ? (done - 1) * steps : done * steps);
        }).With(Eases.Out).For(scrollSnap).OnDone(() =>
        {
            AudioManager.I.PlayEffect(AudioClipNames.swoosh);
            Arrive(page);
        });

        void Shift(float away)
        {
            overEnd = away;
            foreach (var arena in arenas)
                arena.Shift = new Vector2((IsMirrored ? away : -away) * (PageWidth + Gap), 0);
        }
    }

    private void Arrive(int page)
    {
        EventManager.I.TriggerEvent(EventType.HideFTUE);
        if (page > arenas.FindIndex(static arena => arena.TakesInput))
            FirebaseManager.LogEvent("increase_bet");
        SetArena(page);
    }

    /// <summary>What shows of a neighbour at the edge of a narrow window leads to it.</summary>
    private sealed class Strip(Action clicked) : Node, IClickable
    {
        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            clicked();
        }

        protected override void OnCreate()
        {
            base.OnCreate();
            (Width, Top, Bottom, CatchesPointer) = (StripWidth, 0, DotsHeight, true);
        }
    }
}
