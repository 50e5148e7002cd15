using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Vip;

/// <summary>Whether the player is a member of the VIP club, and what he has of it. Other features ask here.</summary>
public sealed class VipManager : PlayerPart
{
    private const double SecondsOfDay = 86400;

    private static readonly StageLocal<bool> isVipSurfacingShownForSession = new(static () => false);

    private static VipConfig Table => ConfigManager.I.GetConfig<VipConfig>();

    private string? ownFrame;   // that the player wears without the club
    private double leaderboardTimeLeft;

    /// <summary>Null before a player has signed in.</summary>
    public static VipManager? I => UserManager.I.userData?.Part<VipManager>();

    /// <summary>The lobby has offered the membership by itself. It does so once until the program ends, also to a player who signs in again.</summary>
    public static bool IsVipSurfacingShownForSession { get => isVipSurfacingShownForSession.Value; set => isVipSurfacingShownForSession.Value = value; }

    public VipData VipData { get; private set; } = new();
    public VIPGuestData VipGuestData { get; private set; } = new();

    /// <summary>How the player did in the last week of the leaderboard.</summary>
    public VipLeaderboardEntry VipLeaderboardEntry { get; private set; } = new();

    /// <summary>The server offers the club at all.</summary>
    public bool IsVipEnabled { get; private set; }

    public bool IsFreeTrialEnabled { get; private set; }

    /// <summary>The player has the level for it. Before that nothing of the club is offered, for he would have nothing of it.</summary>
    public bool IsOpen => IsVipEnabled && FeatureManager.I.IsFeatureUnlocked(FeatureType.VIP);

    public bool IsVipActive => VipData.VipExpireTime > 0 && FeatureManager.I.IsFeatureUnlocked(FeatureType.VIP);

    public bool CanNudgeForVipBenefit => IsOpen && !IsVipActive;

    public bool IsEligibleForFreeTrial => IsOpen && IsFreeTrialEnabled && VipData.FreeTrialsClaimed == 0 && !IsVipActive && GetFreeVipPassPack() != null;

    /// <summary>The player is a member without having subscribed, and may not know what a member has.</summary>
    public bool IsMemberByPresent => IsVipActive && !string.IsNullOrEmpty(VipData.CurrActivePackID) && !Table.IsSubscriptionPack(VipData.CurrActivePackID);

    public bool IsFreeTrialActive => Table.IsFreeVipPack(VipData.CurrActivePackID);

    /// <summary>It ends soon, or has ended.</summary>
    public bool IsEligibleForRenewalSurface => VipData.VipExpireTime < Table.GetRenewalNudgeDays() * SecondsOfDay;

    /// <summary>Members play as often as they like, all others a few times.</summary>
    public bool CanPlayVipGame => IsVipActive || VipGuestData.GamesAllowed > 0;

    /// <summary>The subscription that is offered; null where there is none to sell.</summary>
    public VipSubscriptionPack? GetPaidVipPassPack() => Table.IsSubscriptionPack(VipData.NextPaidPackID)
        ? Table.GetSubscriptionPack(VipData.NextPaidPackID)
        : Table.vipSubscriptionPacks?.FirstOrDefault();

    public VipPassPack GetActiveVipPassPack() => Table.GetVipPassPackWithID(VipData.CurrActivePackID);

    public VipFreePassPack? GetFreeVipPassPack() => Table.GetFreePack(VipData.NextFreePackID);

    public string GetVipFrameID() => GetPerk(static pack => pack.frame);

    public string GetVipBoardID() => GetPerk(static pack => pack.boardID);

    /// <summary>A frame that the player has outside the club. He wears it whenever he has none of the club's.</summary>
    public void WearOwnFrame(string? frame)
    {
        ownFrame = frame;
        DressPicture();
    }

    protected override void Read(UserPayload record)
    {
        IsVipEnabled = record.IsExperimentOn(Experiment.Vip);
        IsFreeTrialEnabled = record.GetExperimentCohort(Experiment.VipFreeTrial) == 1;
        VipData = record.vipData ?? new();
        VipLeaderboardEntry = record.VipLeaderboardEntry ?? new();
        ownFrame = User.frameID;
        DressPicture();
    }

    public override void Count(double elapsed)
    {
        if (RunsOut(ref VipData.VipExpireTime, elapsed))
            AtEnd(OnVipExpired);
        if (RunsOut(ref VipGuestData.CoolDownDuration, elapsed))
            Ask(UserPayloadURI.VipGuestData, new WireMessage());
        if (RunsOut(ref leaderboardTimeLeft, elapsed))
            Ask(UserPayloadURI.VipLeaderboardResult, new WireMessage());
    }

    /// <summary>The board may tell of the next week while the countdown to its beginning still runs.</summary>
    public void SetLeaderboardTimeLeft(double seconds)
    {
        if (leaderboardTimeLeft > 0 && seconds > leaderboardTimeLeft + SecondsOfDay)
            Ask(UserPayloadURI.VipLeaderboardResult, new WireMessage());
        leaderboardTimeLeft = seconds;
    }

    public void HandleVipDataRes(VipData data)
    {
        VipData = data;
        TellNews();
    }

    public void HandleVipGuestData(VIPGuestData data)
    {
        if (data.Error != 0)
        {
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        VipGuestData = data;
        EventManager.I.TriggerEvent(EventType.VipGuestDataUpdate);
    }

    public void HandleVipFreeTrialClaim(VipFreeTrialClaimAck ack)
    {
        if (ack.Error == 0)
            Welcome(ack.VipData ?? VipData, VipPassType.FreeTrial);
    }

    public void HandleVipPassPurchase(VipData data) => Welcome(data, IsVipActive ? VipPassType.PaidRenewal : VipPassType.PaidPack);

    public void HandleVipLeaderboardResult(VipLeaderboardEntry entry)
    {
        VipLeaderboardEntry = entry;
        TellNews();
        VipResults.Surface(entry);
    }

    private void Welcome(VipData data, VipPassType passType)
    {
        VipData = data;
        if (GetActiveVipPassPack().friendsLimit is > 0 and var limit)
            User.Part<Buddies>().buddyLimit = limit;
        TellNews();
        // The answer may come late, and must not cover a table.
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.PurchaseComplete, () => ModalManager.I.OpenModal(ModalNames.VipGratificationModal, new VipGratificationModalData(passType)))
        {
            requirement = new() { sceneName = SceneNames.Home },
        });
        EventManager.I.TriggerEvent(EventType.VipSubscriptionComplete);
    }

    private void OnVipExpired()
    {
        var wasTrial = IsFreeTrialActive;
        // The buddies that the player has above that stay.
        User.Part<Buddies>().buddyLimit = BuddyLimits.Usual;
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.None, () =>
        {
            // He may have renewed it meanwhile, or cannot.
            if (!CanNudgeForVipBenefit)
                return;
            if (wasTrial)
                ModalManager.I.OpenVipSubscriptionPerksModal("lobby", ModalLaunchType.SystemLaunch);
            else
                ModalManager.I.OpenModal(ModalNames.NoLongerVipModal);
        })
        { requirement = new() { sceneName = SceneNames.Home } });
        TellNews();
        UserManager.I.AskForNews(UserPayloadURI.VipData, static () => PayloadSender.Send(UserPayloadURI.VipData));
    }

    private void TellNews()
    {
        DressPicture();
        EventManager.I.TriggerEvent(EventType.UpdateFrame);
        EventManager.I.TriggerEvent(EventType.VipDataUpdated);
        FeatureManager.I.TellNews();
    }

    /// <summary>Laurel goes before the violet of the club, and that before the player's own.</summary>
    private void DressPicture() => User.frameID =
        VipLeaderboardEntry.LeaderBoardFrameID is { Length: > 0 } laurel ? laurel : VipData.VipExpireTime > 0 ? GetVipFrameID() : ownFrame;

    private string GetPerk(Func<VipPassPack, string?> perkOf) =>
        new[] { GetActiveVipPassPack(), Table.vipPassPacks?.FirstOrDefault() }.Select(pack => pack == null ? null : perkOf(pack)).FirstOrDefault(static perk => !string.IsNullOrEmpty(perk)) ?? "vip";
}
