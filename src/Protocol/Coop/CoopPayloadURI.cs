using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<EmptyRequest>] public const string GetCoOpEventData = "GCOED";
    [FromClient<CoOpEventWheelSpinReqMessage>] public const string CoOpEvenWheelSpinReq = "CEWSR";
    [FromClient<CoOpEventPokeReqMessage>] public const string CoOpEventPokeReq = "CSRQ";
    [FromClient<CoOpEventPokeSeenAckMessage>] public const string CoOpEventPokeSeenAck = "COPSAK";
    [FromClient<CoOpEventClaimObjectRewardMessage>] public const string CoOpEventClaimObjectReward = "CCOR";
    [FromClient<WireMessage>] public const string CoOpEventClaimFreeAmmo = "CFA";
    [FromClient<CoOpEventUpdateLastViewProgressPointMessage>] public const string CoOpEventUpdateLastViewProgresPoint = "CLPP";
}
