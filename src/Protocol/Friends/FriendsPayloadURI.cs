using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<GetProfileMessage>, FromServer<GetProfileAckMessage>] public const string GetProfile = "GP";
    [FromClient<BuddyChallengeInfoMessage>] public const string ChallengeGameBuddy = "CGB";
}
