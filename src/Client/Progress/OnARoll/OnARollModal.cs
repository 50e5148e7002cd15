/*
 * Shows the roll event full screen: countdown, reward text, win rail, XP boost and a play button.
 * Build creates the layout once, and Refresh writes the current values into it, first from
 * Initialize and then on each roll or boost update. The play button closes the modal and sends the
 * player to the home page, but only while the event is active.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Progress;

/// <summary>What three wins bring, and how many the player has.</summary>
public sealed class OnARollModal : BaseModal
{
    private readonly TimeChip time = new() { End = 24, Top = 36 };
    private readonly WinRail rail = new();
    private readonly Locale info = new() { Style = Styles.Body, Align = Align.Center, Balances = true, Left = 64, Right = 64 };
    private readonly Locale winInfo = new() { Style = Styles.Heading, Align = Align.Center, Left = 24, Right = 24 };
    private readonly XpBoostRow boost = new() { Left = 24, Right = 24 };
    private readonly Button playButton = new("PLAY") { Format = ButtonSize.Large, Glows = true, Left = 72, Right = 72 };

    protected override void Build()
    {
        // The layout below fills the screen itself, with its own back button instead of a frame.
        isFullScreenModal = true;
        playButton.Clicked += OnClickPlay;
        time.Timer.TimeUp = Show;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = new LampTable("progress/roll/table", Depth: 480, Melts: .66f),
            CatchesPointer = true,
            Children =
            {
                new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = 24, Top = 24 },
                time,
                new BoostLamp(.86f, level: 2) { Left = 510, Top = 77 }.At(77, LampTable.Share),
                new Locale("ON_A_ROLL") { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center, Left = 24, Right = 24, MaxLines = 1, Shrinks = true }.At(440, .3f),
                info.At(520, .35f),
                rail.At(622, .5f),
                winInfo.At(780, .55f),
                boost.At(842, .65f),
                playButton.At(984, .75f),
            },
        });
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // One handler serves both events because the page shows both features; without the second,
        // the boost row would go stale while the modal is open.
        eventsToListen[EventType.OnARollUpdate] = eventsToListen[EventType.XpBoostUpdate] = _ => Refresh();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        Refresh();
    }

    private void Refresh()
    {
        // With no user or no part, the controls keep their last contents.
        if (UserManager.I.userData?.Part<OnARollManager>() is not { } roll)
            return;
        // This one flag picks the phrase, the clock and the look of the button, so they cannot
        // disagree. While running, the chip counts to nextEndTime with no phrase; otherwise it
        // counts to nextStartTime after STARTS_IN.
        var isRunning = roll.IsOnARollEventActive();
        info.SetLocaleText("ON_A_ROLL_INFO", ("NMBR", roll.GetFreeRerollCount()));
        time.Timer.timerParameters = new() { phrase = isRunning ? "" : "STARTS_IN" };
        time.ShowTime(isRunning ? roll.Data.nextEndTime : roll.Data.nextStartTime);
        rail.Show(roll.GetOnARollWinCount());
        OnARollTexts.ShowState(winInfo, roll.GetOnARollState(), roll.GetOnARollWinCount());
        // Changes only the look here; OnClickPlay does its own check and explains the refusal.
        playButton.LooksOff = !isRunning;
        boost.Refresh();
    }

    private void OnClickPlay()
    {
        AudioManager.I.PlayClickEffect();
        // Comparing with true covers a missing user, where the result is null, as well as an
        // inactive event.
        if (UserManager.I.userData?.Part<OnARollManager>().IsOnARollEventActive() != true)
        {
            ModalManager.I.OpenFloatMessage("EVENT_IS_INACTIVE");
            return;
        }
        // The modal goes before the home page is asked for, so it does not stay on top of it.
        CloseModal();
        EventManager.I.TriggerEventNew(EventType.OnClickBottomMenuButton, PageType.HomePage);
    }
}
