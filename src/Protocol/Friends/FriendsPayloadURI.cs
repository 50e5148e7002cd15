using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<BuddyChallengeInfoMessage>] public const string ChallengeGameBuddy = "CGB";
}
