using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Vip;

/// <summary>Tells the player once how he did in a week that is over. The best three are celebrated; of the next seven each hears that he was close.</summary>
internal static class VipResults
{
    public const string Laurel = "vip_laurel"; // the frame of the best three
    public const int Podium = 3;

    private const int Close = 10;

    public static void Surface(VipLeaderboardEntry entry)
    {
        if (entry.PrevLeaderboardResultShown || entry.PrevLeaderboardRank is < 1 or > Close)
            return;
        var name = entry.PrevLeaderboardRank <= Podium ? ModalNames.VipLeaderboardGratifModal : ModalNames.VipLeaderboardSoCloseModal;
        if (ModalManager.I.IsModalOpenByName(ModalNames.VipLeaderboardModal))
            ModalManager.I.OpenModal(name);
        else
            WaitlistManager.I.QueueInLobby(WaitlistType.LeaderboardRank, () => ModalManager.I.OpenModal(name), Priority.HIGH);
    }

    /// <summary>Asks for the first ranks of this week, and for the last one's best.</summary>
    public static void Ask(Node asker, int lastRank, Action<VipLeaderboardDataRes> show) =>
        new Request<VipLeaderboardDataRes>(UserPayloadURI.VipLeaderboardData, new VipLeaderboardDataReqMessage { Payload = new() { StartRank = 1, EndRank = lastRank } })
        {
            AnswerURI = UserPayloadURI.VipLeaderboardDataRes,
            IsGood = static answer => answer.Error == 0,
            Done = show,
        }.Send(asker);

    /// <summary>The player need not hear of it again, and goes on.</summary>
    public static void MarkSeen(BaseModal modal) => new Request<VipLeaderboardResultMarked>(UserPayloadURI.VipLeaderboardResultSeen, new WireMessage())
    {
        CoversScreen = true,
        Done = seen =>
        {
            VipManager.I!.VipLeaderboardEntry.PrevLeaderboardResultShown = seen.PrevLeaderboardResultShown;
            modal.CloseModal();
        },
        Failed = modal.CloseModal,
    }.Send(modal);

    public static PlayerMiniInfo ToCard(this VipLeaderboardMemberData member) => new()
    {
        name = member.Name,
        gameCode = member.GameCode,
        avatarID = member.AvatarID,
        profilePicURL = member.ProfilePicURL,
        frameID = member.FrameID,
        countryCode = member.CountryCode,
        xp = member.XP,
    };
}
