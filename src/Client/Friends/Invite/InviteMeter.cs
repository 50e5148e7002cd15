using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Friends;

/// <summary>The friends who came through the player's invitations, and what they bring him.</summary>
public sealed class InviteMeter : PlayerPart
{
    private const int Full = 100;

    public ReferralRewardInfo referralRewardInfo { get; private set; } = new();

    public int Came => referralRewardInfo.ReferralUserIds?.Length ?? 0;

    public int Rewarded => referralRewardInfo.RewardClaimCount;

    private static InvitometerConfig Table => ConfigManager.I.GetConfig<InvitometerConfig>();

    /// <summary>A reward lies ready.</summary>
    public bool IsRewardDue => Came > Rewarded && Rewarded <= Table.GetMaxReferralCount();

    /// <summary>Whether the player can still get something here.</summary>
    public bool IsOpen => UserManager.I.InvitometerCohort != 0 && Rewarded < Table.GetMaxReferralCount();

    protected override void Read(UserPayload record) => referralRewardInfo = record.referralRewardInfo ?? new();

    public static void Claim() => new Request<ClaimInvitometerRewardsAck>(UserPayloadURI.ClaimInviteReward, new WireMessage())
    {
        AnswerURI = UserPayloadURI.ClaimInviteRewardAck,
        FailureText = null,
        IsRepeated = true,
    }.Send();

    /// <summary>How full the meter is, from 0 to 100: each step has the same share.</summary>
    public static int GetProgressValue(int count)
    {
        var steps = Table.GetInvitometerRewardConfig();
        var share = Full / Math.Max(1, steps.Count);
        var before = 0;
        foreach (var (i, step) in steps.Index())
        {
            if (step.ReferralCount > count)
                return share * i + (count - before) * share / (step.ReferralCount - before);
            before = step.ReferralCount;
        }
        return steps.Count == 0 ? 0 : Full;
    }

    /// <summary>An invited friend has come. The player hears of it at once, or after his game: most play that one together.</summary>
    internal void OnNews(ReferralRewardInfo news)
    {
        referralRewardInfo = news;
        if (!GameHelper.IsActiveScene(SceneNames.Game))
            ModalManager.I.OpenModal(ModalNames.InviteBuddyPopup);
        else if (WaitlistManager.I.GetCountByType(WaitlistType.Invitometer) == 0)
            WaitlistManager.I.QueueInLobby(WaitlistType.Invitometer, static () => ModalManager.I.OpenModal(ModalNames.InviteBuddyPopup));
    }

    /// <summary>The server has paid, whether the player looks or not.</summary>
    internal void OnPaid(ClaimInvitometerRewardsAck answer)
    {
        referralRewardInfo.RewardClaimCount = Came;
        GameRewardsInfo[] won =
        [
            .. answer.gemDelta > 0 ? [new GameRewardsInfo { type = GameRewardType.Gem, gem = answer.gemDelta }] : Array.Empty<GameRewardsInfo>(),
            .. (answer.diceIDs ?? []).Select(static dice => new GameRewardsInfo { type = GameRewardType.Dice, diceInfo = new() { diceId = dice, quantity = 1 } }),
        ];
        User.AddGameRewardsInfo(won);
        EventManager.I.TriggerEventNew(EventType.ClaimInvitometerRewards, won);
    }
}
