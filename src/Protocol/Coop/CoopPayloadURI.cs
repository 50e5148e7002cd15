/*
 * Adds the event's payload URIs to two partial classes, messages to UserPayloadURI and tables to
 * ConfigURI, so the namespaces must be those of the classes and not of this folder. The attribute
 * on each constant says which side sends it and in which envelope. The strings are what travels,
 * so client and server must agree on them, while the constants' names stay in the code.
 */
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User
{
    public static partial class UserPayloadURI
    {
        [FromClient<EmptyRequest>] public const string GetCoOpEventData = "GCOED";
        [FromServer<CoOpEventDataAckMessage>] public const string GetCoOpEventDataAck = "GCOEDA";
        [FromClient<CoOpEventWheelSpinReqMessage>] public const string CoOpEvenWheelSpinReq = "CEWSR";
        [FromServer<CoopEventWheelSpinResponseMessage>] public const string CoOpEventWheelSpinResp = "CSRES";
        [FromServer<CoOpObjectiveProgressUpdateMessage>] public const string CoOpEventObjectiveProgressUpdate = "COPU";
        [FromClient<CoOpEventUpdateLastViewProgressPointMessage>] public const string CoOpEventUpdateLastViewProgresPoint = "CLPP";
        [FromClient<CoOpEventClaimObjectRewardMessage>] public const string CoOpEventClaimObjectReward = "CCOR";
        [FromServer<CoOpEventClaimObjectRewardResponseMessage>] public const string CoOpEventClaimObjectRewardAck = "CCORA";
        /// <summary>
        /// Needs no payload of its own, so the bare envelope is enough.
        /// </summary>
        [FromClient<WireMessage>] public const string CoOpEventClaimFreeAmmo = "CFA";
        [FromServer<CoOpEventFreeAmmoClaimMessage>] public const string CoOpEventClaimFreeAmmoAck = "CFAA";

        /// <summary>
        /// Not the partner of "CSRES", in spite of the likeness: that one answers the spin, and
        /// this one is answered by "COPRE".
        /// </summary>
        [FromClient<CoOpEventPokeReqMessage>] public const string CoOpEventPokeReq = "CSRQ";
        [FromServer<CoOpEventPokeResMessage>] public const string CoOpEventPokeRes = "COPRE";
        /// <summary>
        /// Sent by the client, although it is named like an answer.
        /// </summary>
        [FromClient<CoOpEventPokeSeenAckMessage>] public const string CoOpEventPokeSeenAck = "COPSAK";

        [FromClient<CoOpEventInviteReqPayload>] public const string CoOpEventInvite = "COI";
        [FromServer<CoOpEventInviteAckMessage>] public const string CoOpEventInviteAck = "COIA";
        [FromServer<CoOpInviteReceiveAckMessage>] public const string CoOpEventNewInviteAck = "CENIA";
        /// <summary>
        /// Carries acceptance and refusal alike, told apart by the payload's Reaction; the answers
        /// have a URI each.
        /// </summary>
        [FromClient<CoOpInviteReactionPayload>] public const string CoOpInviteReaction = "COIR";
        [FromServer<CoOpInviteAcceptAckMessage>] public const string CoOpInviteAcceptAck = "COIAA";
        [FromServer<CoOpInviteRejectAckMessage>] public const string CoOpInviteRejectAck = "COIRA";
    }
}

namespace Ruzizezare.Protocol.Core
{
    public static partial class ConfigURI
    {
        /// <summary>
        /// ConfigMap finds a table's message by the type argument of its envelope, so each table
        /// can have just one URI: a second for the same table would make its ToDictionary throw.
        /// </summary>
        [FromServer<ConfigMessage<CoOpEventConfig>>] public const string CoOpEventConfig = "COOC";
        [FromServer<ConfigMessage<SlotWheelProgressPointsConfig>>] public const string SlotWheelProgressPointsConfig = "SWPPC";
        [FromServer<ConfigMessage<CoOpEventObjectiveStageDetailsConfig>>] public const string CoOpEventObjectiveStageDetailsConfig = "COEOSRC";
        [FromServer<ConfigMessage<CoOpEventAmmoCostMultiplierConfig>>] public const string CoOpEventAmmoCostMultiplierConfig = "COEACMC";
    }
}
