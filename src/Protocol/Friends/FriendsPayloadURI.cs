/*
 * Adds the codes for profiles, buddies, blocking, chat settings and invite rewards to
 * UserPayloadURI. The attributes on each code name the record it carries and the side that sends
 * it. Some codes serve both directions, while others have an answer under a code of its own, which
 * ends in "A".
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<GetProfileMessage>, FromServer<GetProfileAckMessage>] public const string GetProfile = "GP";
    [FromClient<BuddyChallengeInfoMessage>] public const string ChallengeGameBuddy = "CGB";
    [FromServer<ChallengeStatusMessage>] public const string ChallengeStatus = "CS";

    /// <summary>
    /// One record is both question and answer: the flags getFBFriends and getGameBuddies ask, and
    /// the lists tell.
    /// </summary>
    [FromClient<FriendsAndBuddiesGetMessage>, FromServer<FriendsAndBuddiesGetMessage>] public const string FriendsAndBuddiesGet = "FBG";
    [FromServer<BuddyUpdateMessage>] public const string BuddyUpdate = "BU";
    /// <summary>
    /// Becoming buddies takes three steps: AB asks, ABR brings the request to the other player, and
    /// BR carries his answer. The server then sends BR with acceptedAck to the one who answered and
    /// buddyAcceptedAck to the one who asked.
    /// </summary>
    [FromClient<AddBuddyMessage>] public const string AddBuddy = "AB";
    [FromServer<AddBuddyRequestMessage>] public const string AddBuddyRequest = "ABR";
    [FromClient<BuddyResponseMessage>, FromServer<BuddyResponseMessage>] public const string BuddyResponse = "BR";
    [FromClient<RemoveBuddyUserserverMessage>, FromServer<RemoveBuddyUserserverMessage>] public const string RemoveBuddy = "RB";

    [FromClient<BlockUserReqMessage>] public const string BlockUser = "BLU";
    [FromServer<BlockUserAckMessage>] public const string BlockUserAck = "BLUA";
    [FromClient<UnBlockUserReqMessage>] public const string UnBlockUser = "UBLU";
    [FromServer<UnBlockUserAckMessage>] public const string UnBlockUserAck = "UBLUA";

    [FromClient<LobbyChatUserPrefPayload>] public const string LobbyChatMuteUser = "LMU";
    [FromServer<LobbyChatMuteUserAckMessage>] public const string LobbyChatMuteUserAck = "LMUA";
    [FromClient<LobbyChatDisableNotification>] public const string LobbyChatDisableNotification = "LND";
    [FromServer<LobbyChatDisableNotificationAckMessage>] public const string LobbyChatDisableNotificationAck = "LNDA";

    /// <summary>
    /// Has no payload class, as the code alone says what is wanted.
    /// </summary>
    [FromClient<WireMessage>] public const string ClaimInviteReward = "CIR";
    [FromServer<ClaimInvitometerRewardsAckMessage>] public const string ClaimInviteRewardAck = "CIRA";
}
