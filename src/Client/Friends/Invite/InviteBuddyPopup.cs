/*
 * Runs the invitation popup. Opening shows the state already rewarded and, if more friends have
 * come, asks the server to pay. InviteMeter books the answer and raises ClaimInvitometerRewards,
 * on which the steps are redrawn, the tea is poured up to the new level and the prizes are shown.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Friends;

/// <summary>A pot of tea and five glasses, which friends fill who come to play. Full ones bring gems.</summary>
public sealed partial class InviteBuddyPopup : BaseModal
{
    private const float PourSeconds = 1;

    /// <summary>
    /// Needs user data to be loaded before the popup opens.
    /// </summary>
    private static InviteMeter Meter => UserManager.I.userData!.Part<InviteMeter>();

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ShowSteps();
        // Starts from the rewarded count, so the pouring can show what the new friends add.
        tray.Show(InviteMeter.GetProgressValue(Meter.Rewarded));
        // Without a connection nothing is claimed, and the reward waits for a later opening.
        if (Meter.IsRewardDue && Network.IsConnected)
            InviteMeter.Claim();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ClaimInvitometerRewards] = data =>
        {
            data.GetValue(out GameRewardsInfo[] won);
            ShowSteps();
            // Rewarded is already the new count, as OnPaid raises it before the event. The claim
            // modal waits for the pouring to end and is left out when nothing was won.
            tray.Pour(InviteMeter.GetProgressValue(Meter.Rewarded), PourSeconds).OnDone(() =>
            {
                if (won.Length > 0)
                    ModalManager.I.OpenRewardsClaimModal(new(won) { claimOneAfterOther = true });
            });
        };
    }

    private static void ReportInvite() => FirebaseManager.LogEvent("Invitometer_invite");

    private static void OnInfo() => ModalManager.I.OpenInfoSheet(new("TEA_WITH_FRIENDS", new Sprite("vip/tea/pot") { Size = new(236, 200) },
    [
        new("INVITE_STEP_1", "INVITE_STEP_1_TEXT", Tray(new Sprite("vip/icon/tea") { Size = new(84) })),
        new("INVITE_STEP_2", "INVITE_STEP_2_TEXT", Tray(new Sprite("checkers") { Size = new(104, 62) })),
        new("INVITE_STEP_3", "INVITE_STEP_3_TEXT", Tray(new Sprite("gem") { Size = new(72) })),
    ]));

    private static InfoTray Tray(Node thing) => new() { Children = { thing } };
}
