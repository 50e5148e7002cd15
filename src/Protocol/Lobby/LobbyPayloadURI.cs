/*
 * Names the lobby's messages. LobbyInfoGetMessage serves both ways, so the code tells request from
 * answer, while FST and SKO go from client to server only and have no answer declared here.
 */
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<LobbyInfoGetMessage>] public const string LobbyInfoGetReq = "LOIGR"; // without a payload
    [FromServer<LobbyInfoGetMessage>] public const string LobbyInfoGet = "LOIG";
    [FromClient<FTUEDataMessage>] public const string FtueStat = "FST";
    [FromClient<SkipOnboardingMessage>] public const string SkipOnboarding = "SKO";
}
