/*
 * Runs the course of a series of lucky dice rolls. Begin clears a full tray and draws it; a press
 * on the button sends a request through LuckyDiceRequests, and its answer starts DiceRollAnim.
 * After that, an answer with a reward goes through Celebrate and one without goes straight to
 * Begin. The faces and held dice live in RezezErerManager, while isAnimating keeps presses and
 * redraws out during a roll. UpdatePopups, which the other ways to sending share, chooses between
 * the popups for sending and for finding friends.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Client.Cards;

/// <summary>Lucky dice are rolled into a tray. Three of them make a series, which pays by what it shows.</summary>
public sealed partial class RezezErerModal : BaseModal
{
    private const float ShowPopupAfterInterval = .4f;
    private const int DaysToLearn = 10; // that dice can be sent

    private bool isAnimating;
    /// <summary>
    /// The sender now on show, which SetSenderInfo compares with to skip needless work and late
    /// profiles.
    /// </summary>
    private string senderGameCode = "";

    /// <summary>
    /// For use only while a player is signed in; code that may run without one has to check Own
    /// itself.
    /// </summary>
    private static RezezErerManager Dice => RezezErerManager.Own!;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Put off, so that the answer to a roll can set isAnimating first and UpdateUI then leaves
        // the tray alone.
        eventsToListen[EventType.RezezErerUpdate] = _ => After(0, UpdateUI);
        eventsToListen[EventType.SendRezezErer] = eventsToListen[EventType.OnAbleToSendAtLeastOneRezezErer] = static _ => UpdatePopups();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        isAnimating = false;
        Begin();
        // The lobby may have pointed at the dice before; this is about friends.
        if (Dice.GetRezezErersCount() > 0 && IntroductionMemory.IsNew(Prefs.RezezErerFriendsFTUE) && UserManager.I.userData!.GetAgeInDays() <= DaysToLearn)
            ShowPopupAfterDelay();
        // Noted only after the check above, which would otherwise find nothing new.
        IntroductionMemory.Note(Prefs.RezezErerFTUE);
        IntroductionMemory.Note(Prefs.RezezErerFriendsFTUE);
    }

    public override void HideDone()
    {
        movement?.Kill();
        base.HideDone();
    }

    /// <summary>A series that is complete makes room for the next one.</summary>
    private void Begin()
    {
        // A 0 is an empty seat: 5, 5, 0 is kept to be finished, while 5, 5, 2 is cleared before
        // the tray is drawn.
        if (!Dice.rezezErersValues.Contains(0))
            Dice.rezezErersValues = [0, 0, 0];
        isAnimating = false;
        ResetTray();
        UpdateUI();
        if (Dice.GetRezezErersCount() == 0)
            ShowPopupAfterDelay();
    }

    private void ShowPopupAfterDelay() => After(ShowPopupAfterInterval, () =>
    {
        // During the delay the modal may have been closed or covered by another, and then no popup
        // should come up.
        if (IsActive && ModalManager.I.IsTopModal(this))
            UpdatePopups();
    });

    private void UseRezezErer()
    {
        if (isAnimating || LuckyDiceRequests.IsRolling)
            return;
        if (Dice.GetRezezErersCount() == 0)
        {
            UpdatePopups();
            return;
        }
        roll.Waits = true;
        FirebasePerformanceLogger.I.StartPerformanceTrace(TraceNames.UseLuckyDiceTime);
        LuckyDiceRequests.Roll(this, OnRezezErerAck, UpdateUI);
    }

    private void OnRezezErerAck(UseRezezErerAck answer)
    {
        FirebasePerformanceLogger.I.StopPerformanceTrace(TraceNames.UseLuckyDiceTime);
        isAnimating = true;
        // Seats fill from the left, so the last face that is not 0 belongs to this roll: 5, 5, 0
        // gives seat 1. Max turns the -1 of an empty tray into seat 0. The manager must have taken
        // the answer before this.
        DiceRollAnim(Math.Max(0, Dice.rezezErersValues.FindLastIndex(static value => value != 0)), () =>
        {
            isAnimating = false;
            if (answer.rewType > 0)
                Celebrate(answer);
            else
                Begin();
        });
    }

    private void Celebrate(UseRezezErerAck answer)
    {
        // Stays set while the claim modal is open, so that updates leave the finished series in
        // view; Begin clears it as the callback.
        isAnimating = true;
        var reward = RezezErerManager.GetReward(answer.rewType, answer.isGemReward);
        ModalManager.I.OpenRewardsClaimModal(new([reward]) { title = GetHeadline(answer.rewType), callBack = Begin });
    }

    private static string GetHeadline(int kind) => kind switch
    {
        5 => "THREE_SIXES",
        4 => "THREE_OF_A_KIND",
        3 => "STRAIGHT_ROLL",
        2 => "A_PAIR",
        _ => "GOOD_TRY",
    };

    /// <summary>A player who can send one is shown to whom, the others who could be a friend.</summary>
    internal static void UpdatePopups()
    {
        // The wait for the next friend may end while the player is being signed in again.
        if (RezezErerManager.Own is not { } dice)
            return;
        // Assumes that dice can be sent and swaps the two names if not. The unwanted popup is
        // closed first, and the wanted one is opened only if it is not already there.
        var (wanted, other) = (nameof(SendDicePopup), nameof(AddFriendsPopup));
        if (!dice.CanSendRezezErerToAny(RezezErerManager.Friends, RezezErerManager.RezezErerBotGameCode))
            (wanted, other) = (other, wanted);
        ModalManager.I.CloseModalByName(other);
        if (!ModalManager.I.IsModalOpenByName(wanted))
            ModalManager.I.OpenModal(wanted);
    }

    private void SetSenderInfo()
    {
        var sender = Dice.GetNextRezezErerFriendGamecode();
        // UpdateUI comes here on each update, and the same sender needs no second profile request.
        if (sender == senderGameCode)
            return;
        senderGameCode = sender;
        // Bots are known from the config, so their name and picture need no profile.
        if (ConfigManager.I.GetConfig<ZidaVuvaConfig>().FindBot(sender) is { } bot)
        {
            ShowSender(new() { gameCode = sender, avatarID = bot.AvatarID }, bot.Name ?? "A_FRIEND");
            return;
        }
        ShowSender(new() { gameCode = sender }, "A_FRIEND");
        if (sender != "")
            ProfileManager.I.WhenKnown(sender, profile =>
            {
                // The profile may arrive after another sender has come up, so it is shown only if
                // its sender is still the current one. Without a name the general word stays.
                if (profile?.GetPlayerMiniInfo() is { name.Length: > 0 } player && senderGameCode == sender)
                    ShowSender(player);
            });
    }
}
