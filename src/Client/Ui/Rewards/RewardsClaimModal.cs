using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// Celebrates what the player has won or bought: one reward with the screen to itself, several one after the other, or all on cards. Gold
/// and gems fly to the purse when the player takes them, and what can be worn can be put on at once. All of it is only shown: whoever opens this has
/// given it to the player before, with <c>UserData.AddGameRewardsInfo</c>.
/// </summary>
public sealed partial class RewardsClaimModal : BaseModal
{
    private const float NextAfter = .2f, ReadingTime = .9f;

    private RewardClaimModalData won = new([]);
    private int curIndex;
    private bool awaitsPlayer;

    private GameRewardsInfo Current => won.rewards[curIndex];

    private bool IsLast => curIndex + 1 >= won.rewards.Count;

    private bool ShowsAll => !won.claimOneAfterOther && (won.rewards.Count > 1 || won.isClaimAllPending);

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        won = (RewardClaimModalData)data!;
        curIndex = 0;
        Clear();
        if (won.rewards.Count == 0)
            CloseModal();
        else if (won.giftBox is { } box)
            tray.ComeDown(() => OpenBox(box, ShowRewards));
        else
            tray.ComeDown(ShowRewards);
    }

    public override void HideDone()
    {
        base.HideDone();
        won.callBack?.Invoke();
    }

    /// <summary>A tap anywhere and Escape lead on as the button does.</summary>
    protected override bool Dismiss()
    {
        var leadsOn = awaitsPlayer;
        Claim();
        return leadsOn;
    }

    private void ShowRewards()
    {
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        if (ShowsAll)
            ShowCards();
        else
            ShowAlone(Current);
    }

    private void Claim()
    {
        if (!awaitsPlayer)
            return;
        HideButtons();
        SendOff();
        if (ShowsAll)
        {
            ModalManager.I.OpenHudAnimModal(GetFlights());
            CloseModal();
        }
        else
            ModalManager.I.OpenHudAnimModal(GetFlights(), GoOn, failureCallback: GoOn);

        void GoOn() => ShowNextAfter(NextAfter);
    }

    private void Use()
    {
        // A second click comes while the buttons go.
        if (!awaitsPlayer)
            return;
        usable!.Begin();
        if (ShowsAll)
        {
            ModalManager.I.OpenFloatMessage(usable.Use.Done);
            Claim();
            return;
        }
        HideButtons();
        unlockInfo.SetLocaleText(usable.Use.Done);
        ShowNextAfter(ReadingTime);
    }

    private void ShowNextAfter(float seconds)
    {
        // The flight may have outlived the screen that it came from.
        if (IsAlive)
            AfterReal(seconds, ShowNext);
    }

    private void ShowNext()
    {
        if (IsLast)
        {
            CloseModal();
            return;
        }
        curIndex++;
        ShowRewards();
    }
}
