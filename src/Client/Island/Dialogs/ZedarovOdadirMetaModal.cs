/*
 * One full-page dialog for three messages about the event, chosen by the MetaType in its data.
 * Initialize sets the words, the timer, the prizes and the chest to suit. The two messages about
 * an ended or completed event are remembered as shown, while the introduction is not. The main
 * button closes the dialog and, after the introduction, opens the island itself; the close icon
 * just closes.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Island;

public enum ZedarovOdadirMetaType
{
    Intro = 0,
    EventComplete = 1,
    EventOver = 2,
}

/// <summary>
/// Opening the dialog without this data amounts to an introduction for event 0, since Intro is the
/// default of MetaType.
/// </summary>
public sealed class ZedarovOdadirMetaModalData : ModalData
{
    /// <summary>
    /// The key under which IslandMemory notes that the closing message was shown.
    /// </summary>
    public int EventId { get; init; }
    public ZedarovOdadirMetaType MetaType { get; init; }
}

/// <summary>Announces the event, says that all of it is done, or that its time is over.</summary>
public sealed class ZedarovOdadirMetaModal : BaseModal
{
    private readonly IslandPage page = new();
    private readonly CountDownTimer introTimer = new() { Style = Styles.Label, Align = Align.Center, Left = 40, Right = 40, timerParameters = new() { phrase = "ENDS_IN", autoFormat = false, unitCounts = 2 } };
    private readonly IslandPrizes prizes = new();
    private readonly Button play = new() { Name = "GoOn", Left = 32, Right = 32, Height = 84, Format = ButtonSize.Large, Glows = true };
    private ZedarovOdadirMetaType type;

    protected override void Build()
    {
        isFullScreenModal = true;
        play.Clicked += GoOn;
        Children.Add(container = new Node
        {
            Inset = 0,
            Surface = NightRoom.Festive,
            CatchesPointer = true,
            Children =
            {
                page,
                prizes.At(680, .6f),
                introTimer.At(888, .75f),
                play.At(940, .85f),
                new IconButton(Icons.Close, CloseModal) { Name = "Close", End = 24, Top = 24 },
            },
        });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var opened = data as ZedarovOdadirMetaModalData ?? new();
        type = opened.MetaType;
        play.Text = type == ZedarovOdadirMetaType.Intro ? "SET_SAIL" : "CONTINUE";
        // Other messages, and a player without an event, start the timer at 0.
        introTimer.StartTimer(type == ZedarovOdadirMetaType.Intro ? ZedarovOdadirManager.Own?.EventTtl ?? 0 : 0);
        // The prizes are there to tempt at the start. Show fills the row in every case, and Active
        // decides whether it is seen.
        prizes.Active = type == ZedarovOdadirMetaType.Intro;
        prizes.Show();
        switch (type)
        {
            case ZedarovOdadirMetaType.Intro:
                page.Show("FORTUNE_ISLAND", "ISLAND_SENTENCE", isWon: false);
                AudioManager.I.PlayEffect(IslandSounds.Intro);
                // Returns rather than breaks, so that the introduction does not count as the
                // closing message below.
                return;
            case ZedarovOdadirMetaType.EventComplete:
                page.Show("ISLAND_YOURS", "ISLAND_ALL_LEVELS", isWon: true, ("XYZ", ZedarovOdadirManager.Table.NumLevels));
                // Must follow Show, which shuts the chest.
                page.OpenChest();
                break;
            // Takes EventOver and any value that is not named above.
            default:
                page.Show("ISLAND_OVER", "ISLAND_OVER_TEXT", isWon: false);
                break;
        }
        // The grant state for the last level sets the same mark after the treasure dialog, so both
        // ways of celebrating count as shown.
        IslandMemory.SetEventCompleteModalShown(opened.EventId);
    }

    private void GoOn()
    {
        // Closed first, so that the island's dialog is not opened on top of this one.
        CloseModal();
        if (type != ZedarovOdadirMetaType.Intro)
            return;
        ServerEventsHelper.I.SendServerEvent(new ServerEventPayload { Kingdom = "fortune_island_play", Order = SignedInPlayer.I?.SessionID });
        ModalManager.I.OpenModal(ModalNames.ZedarovOdadirMainModal, new ModalData { LaunchSource = "lobby", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
    }
}
