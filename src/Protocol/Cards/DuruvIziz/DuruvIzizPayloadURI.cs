/*
 * Ties the wire names of the card pick to their message types, by sender. The first pick is asked
 * for and answered under one name, CBS; the second goes out as CBSA and comes back as CBSAA.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

public static partial class UserPayloadURI
{
    [FromClient<WireMessage>, FromServer<CardBonusMessage>] public const string CardBonus = "CB";
    [FromClient<CardSelectMessage>, FromServer<CardSelectResponseMessage>] public const string CardSelectResponse = "CBS";
    [FromClient<CardSelectAgainMessage>] public const string CardBonusSelectAgain = "CBSA";
    [FromClient<EmptyRequest>] public const string VipDuruvIzizBoostClaim = "VMOBC";
    [FromServer<CardSelectAgainAckMessage>] public const string CardSelectAgainAck = "CBSAA";
}
