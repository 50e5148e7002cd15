/*
 * Plays the bracket's events one after another. Other methods of the class put steps into a queue,
 * and a single routine, Play, waits for the page to fade in, then takes out one step, runs it to
 * its end and goes on to the next. The countdown is a tween that runs beside that routine, so a
 * step which starts it ends at once. If the page is hidden, the step in hand is brought to its
 * result without motion, while those still queued wait for the next time it is shown.
 */
using System.Collections;
using System.Numerics;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

// What is to be seen one after the other: losers grey, winners go up, and the seconds until the next game.
public sealed partial class TournamentMatchingScreen
{
    private const float VeilSeconds = .5f, AfterVeil = .5f, GreySeconds = .3f, GlideSeconds = .6f, CountdownToQualifier = 4, LastSeconds = 3, LongestWaitForBoard = 8;

    private readonly Queue<Step> steps = new();
    private Step? present;
    private Tween? countdown;

    /// <param name="Finish">Does at once what is left when the page is hidden in the middle.</param>
    private sealed record Step(Func<IEnumerator> Play, Action? Finish);

    /// <summary>
    /// Drops waiting steps and the one in hand without calling their Finish, so whoever calls this
    /// must set the final state himself. The routine is started again here because the old one may
    /// be in the middle of a dropped step.
    /// </summary>
    public void ClearAnimationQueue()
    {
        steps.Clear();
        present = null;
        countdown?.Kill();
        countdown = null;
        digits.Active = false;
        veil.Active = false;
        if (Active && Parent != null)
            StartRoutine(Play(), nameof(Play));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        veil.Active = true;
        veil.Alpha = 1;
        new Sequence().Append(veil.FadeTo(0, VeilSeconds)).Call(() => veil.Active = false).For(veil);
        StartRoutine(Play(), nameof(Play));
    }

    protected override void OnDisable()
    {
        AudioManager.Instance?.StopEffectInLoop();
        // The step in hand has left the queue already and would not be played again, so its result
        // must be set now.
        present?.Finish?.Invoke();
        present = null;
        base.OnDisable();
    }

    private void Queue(Func<IEnumerator> play, Action? finish = null) => steps.Enqueue(new(play, finish));

    private IEnumerator Play()
    {
        // Half a second for the veil and half a second after it: nothing moves in the first
        // second.
        yield return Wait.Seconds(VeilSeconds + AfterVeil);
        while (true)
        {
            yield return Wait.Until(() => steps.Count > 0);
            present = steps.Dequeue();
            yield return present.Play();
            present = null;
        }
    }

    private IEnumerator GreyOut(int room, int seat)
    {
        Qualifiers[room].PlayerLost(seat, animate: true);
        yield return Wait.Seconds(GreySeconds);
    }

    /// <summary>The rail lights up behind the winner's picture.</summary>
    private IEnumerator GoUp(int room, int seat)
    {
        var (from, to) = (Qualifiers[room].Seats[seat], rooms[QualifierRooms].Seats[room]);
        var face = from.CopyFace();
        board.Children.Add(face);
        // The way is reckoned between the middles of the two seats; half the size is taken off
        // later, because Left and Top name a corner.
        var way = new RailWay(Centre(from), Centre(to));
        var growth = to.Width / from.Width;
        Tween.Run(GlideSeconds, share =>
        {
            var place = way.At(share) - from.Size / 2;
            (face.Left, face.Top) = (place.X, place.Y);
            face.Scale = new Vector2(1 + (growth - 1) * share);
            rails[2 * room + seat].Share = share;
        }).With(Eases.InOutQuad).For(face);
        AudioManager.I.PlayEffect(AudioClipNames.swoosh);
        yield return Wait.Seconds(GlideSeconds);
        face.Destroy();
        // The copy is gone and the real seat takes its place in the same step, without a second
        // arrival.
        SeatFinalist(room, seat, arrives: false);

        static Vector2 Centre(TournamentSeat seat) => new(seat.Left + seat.Width / 2, seat.Top + seat.Height / 2);
    }

    private IEnumerator CountDownToQualifier(float timeLeft)
    {
        CountDown(timeLeft > 0 ? timeLeft : CountdownToQualifier, BringToTable);
        yield break;
    }

    /// <summary>The server has told by then who plays, or does so now: the board must not open empty.</summary>
    private IEnumerator CountDownToFinal()
    {
        var began = Stage.Time;
        yield return Wait.Until(() => Manager.gameData?.GetSelfPlayer() is { tournamentStatus: TournamentStatus.Final } || Stage.Time - began > LongestWaitForBoard);
        // The delay is taken after the wait, and the time waited is subtracted: a delay of 5 with
        // 2 seconds of waiting leaves 3. A negative delay means no countdown.
        var delay = TakeDelay();
        if (delay < 0)
            yield break;
        Manager.SetReadQueue(false);
        CountDown(Math.Max(0, delay - (float)(Stage.Time - began)), BringToTable);
    }

    private IEnumerator CountDownForOthers()
    {
        ToggleAllSpectatorIcons(false);
        // The final may have begun while the others were still on their way up.
        if (TakeDelay() is > 0 and var delay && Current is not { tournamentState: TournamentState.Finals })
            CountDown(delay, ShowNotice);
        else
            ShowNotice();
        yield break;
    }

    /// <summary>
    /// Reads the delay once and sets it back to zero, so that a later countdown does not use it
    /// again.
    /// </summary>
    private float TakeDelay()
    {
        var delay = finalStartDelay;
        finalStartDelay = 0;
        return delay;
    }

    /// <summary>Only the last seconds are shown. It goes on if the page is hidden meanwhile.</summary>
    private void CountDown(float seconds, Action then)
    {
        // With 4 seconds in all, 1 passes in silence and 3 are shown. The digit is rounded up, so
        // 3 stands for the first second; the .001 keeps a tiny rounding error from showing the
        // next higher digit.
        var shown = Math.Min(seconds, LastSeconds);
        countdown?.Kill();
        countdown = new Sequence()
            .Wait(seconds - shown)
            .Call(() => digits.Active = true)
            .Append(Tween.Run(shown, share => ShowDigit((int)MathF.Ceiling(shown * (1 - share) - .001f))))
            .Call(() =>
            {
                digits.Active = false;
                countdown = null;
                then();
            })
            .For(digits);
        // Must follow the assignment above, since the notice reads from countdown whether one is
        // running.
        ShowNotice();
    }

    private void BringToTable()
    {
        Manager.gameBoard?.ShowBoardPlacement(showAgain: true);
        Manager.OnMatchFound(withSound: false);
        Active = false;
    }

    /// <summary>From a place of the first games up the rail, along, and up again.</summary>
    private readonly record struct RailWay(Vector2 From, Vector2 To)
    {
        private const float Turn = 330;

        /// <summary>
        /// Measures the share along three straight pieces. From (100, 450) to (150, 130) they are
        /// 120, 50 and 200 long; half of 370 is 185, which leaves 15 on the last piece, so the
        /// point is (150, 315). A piece without length yields its end instead of dividing by zero.
        /// </summary>
        public Vector2 At(float share)
        {
            Vector2[] corners = [From, From with { Y = Turn }, To with { Y = Turn }, To];
            var lengths = corners.Zip(corners.Skip(1), Vector2.Distance).ToArray();
            var left = share * lengths.Sum();
            for (var i = 0; i < lengths.Length; i++)
            {
                if (left <= lengths[i])
                    return Vector2.Lerp(corners[i], corners[i + 1], lengths[i] > 0 ? left / lengths[i] : 1);
                left -= lengths[i];
            }
            return To;
        }
    }
}
