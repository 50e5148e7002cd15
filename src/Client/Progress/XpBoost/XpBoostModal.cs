/*
 * Shows what each step of the streak is worth, the time left or the wait until the next event, and
 * an offer of the super boost. Build lays out the fixed parts; UpdateEventStatus fills in what
 * changes, and runs on opening, on XpBoostUpdate and when a timer runs out. The offer is made
 * invisible in Initialize and slides in from ShowDone.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Progress;

/// <summary>What each win in a row is worth, where the player stands, and the boost that needs no wins.</summary>
public sealed class XpBoostModal : BaseModal
{
    private const float SlideDistance = 200, SlideSeconds = .5f;

    private readonly Row steps = new() { Align = Align.End };
    private readonly TimeChip time = new();
    private readonly CountDownTimer superTime = new() { Style = Styles.Small, timerParameters = new() { phrase = "ENDS_IN" } };
    private readonly Locale superInfo = new("SUPER_BOOST_INFO") { Style = Styles.Small, MaxLines = 2 };
    private readonly Row superBoost = new() { Height = 108, Gap = 14, Padding = (18, 0), Surface = new WellSurface(20) };

    protected override void Build()
    {
        // When one time runs out, the phrase, the steps and the other timer may be out of date
        // too, so both timers lead to the same full refresh.
        time.Timer.TimeUp = superTime.TimeUp = UpdateEventStatus;
        superBoost.Children.Add(
        [
            new Sprite("xp") { Size = new Vector2(60) },
            new Column { Grow = 1, Align = Align.Start, Children = { new Locale("SUPER_BOOST") { Style = Styles.Label, MaxLines = 1, Shrinks = true }, superInfo, superTime } },
            new Button("GET_IT", OnClickBuy) { Name = "Buy", MinWidth = 124 },
        ]);
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale("XP_BOOST") { Style = Styles.Title, Align = Align.Center },
                new Locale("XP_BOOST_INFO") { Style = Styles.Body, Align = Align.Center, Balances = true },
                steps,
                new Row { Justify = Align.Center, Padding = (0, 6), Children = { time } },
                superBoost,
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.XpBoostUpdate] = _ => UpdateEventStatus();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        UpdateEventStatus();
        superBoost.Alpha = 0;
    }

    public override void ShowDone()
    {
        base.ShowDone();
        // The && binds tighter than the ||: an unlocked feature is enough, and a running super
        // boost reveals the row even while the feature is locked. Otherwise the row stays at alpha
        // 0.
        if (FeatureManager.I.IsFeatureUnlocked(FeatureType.XP_BOOST) || XpBoostLooks.Boost is { } boost && boost.IsSuperBoostActive())
            ShowSuperBoost();
    }

    /// <summary>The offer comes after what the player has asked for.</summary>
    private void ShowSuperBoost()
    {
        superBoost.Shift = new Vector2(0, -SlideDistance);
        // Slide and fade start together, but the fade takes half as long: full opacity after 0.25
        // seconds, rest position after 0.5.
        new Sequence().Append(superBoost.ShiftTo(Vector2.Zero, SlideSeconds).With(Eases.OutBack)).Join(superBoost.FadeTo(1, SlideSeconds / 2)).For(superBoost);
    }

    private void UpdateEventStatus()
    {
        if (XpBoostLooks.Boost is not { } boost)
            return;
        // This reads the end time itself and not IsXpBoostEventActive, so a locked feature still
        // shows the event's time, while its streak counts as 0.
        var isRunning = boost.Data.eventEndTime > 0;
        // The steps are made anew at each refresh, so the old ones must go first, or three more
        // would be added every time.
        steps.Children.Clear();
        steps.Children.Add(Enumerable.Range(1, XpBoostLooks.Levels).Select(streak => MakeStep(streak, boost.GetXpBoostStreak())));
        time.Timer.timerParameters = new() { phrase = isRunning ? "ENDS_IN" : "STARTS_IN" };
        time.ShowTime(isRunning ? boost.Data.eventEndTime : boost.Data.nextEventStartTime);
        superInfo.Active = !boost.IsSuperBoostActive();
        // The user cannot be null here, as the manager was found through it.
        superTime.StartTimer(UserManager.I.userData!.superBoostTime);
    }

    private static Column MakeStep(int streak, int present)
    {
        // With a present streak of 2, step 1 is reached, step 2 is reached and highlighted, and
        // step 3 stays dim with its lamp at 0. With a streak of 0 no step is reached, since steps
        // begin at 1.
        var (isNow, isReached) = (streak == present, streak <= present);
        var caption = new Locale { Style = isNow ? Styles.Small with { Color = Palette.Ivory100 } : Styles.Small, Align = Align.Center };
        XpBoostLooks.ShowWins(caption, streak);
        var factor = new Label { Text = XpBoostLooks.TimesFor(streak), Style = Styles.Heading with { Size = 24, Color = isNow ? new(0xFF3A1D08) : isReached ? Palette.Brass200 : Palette.Mist300 } };
        return new()
        {
            Grow = 1,
            Gap = 8,
            Children =
            {
                new BoostLamp(isNow ? 1.04f : .9f, isReached ? streak : 0) { Alpha = isReached ? 1 : .7f },
                new Row { MinWidth = 84, Height = 44, Padding = (10, 0), Justify = Align.Center, Surface = isNow ? new ButtonSurface(ButtonKind.Main, ButtonSize.Small, ButtonState.Normal, false, false) : new WellSurface(13), Children = { factor } },
                caption,
            },
        };
    }

    private void OnClickBuy()
    {
        CloseModal();
        FirebaseManager.LogEvent("Xpboost_store_click");
        // The store of the lobby has no boosts, this one has.
        ModalManager.I.OpenStoreModal(StoreType.Boost, StoreSource.GameEndScreenSuperBoost);
    }
}
