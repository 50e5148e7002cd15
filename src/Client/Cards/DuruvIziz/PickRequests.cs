using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Cards;

/// <summary>What the player does with the three cards. What a pick brings is his with the answer.</summary>
public static class PickRequests
{
    /// <summary>A pick is on its way to the server or back.</summary>
    public static bool IsAnyOpen => RequestManager.I.Awaits(UserPayloadURI.CardSelectResponse) || RequestManager.I.Awaits(UserPayloadURI.CardSelectAgainAck);

    public static void Deal(Node asker, Action failed) => new Request<CardBonus>(UserPayloadURI.CardBonus, new WireMessage())
    {
        IsGood = static cards => cards.error != RequestError.Refused,
        Failed = failed,
    }.Send(asker);

    /// <param name="multiplier">1 for the free pick.</param>
    public static void Pick(int multiplier, Node asker, Action<CardSelectResponse> done, Action failed)
    {
        DuruvIzizManager.Own!.MultiplierAsked = multiplier;
        new Request<CardSelectResponse>(UserPayloadURI.CardSelectResponse, new CardSelectMessage { Payload = new() { multiplier = multiplier } })
        {
            IsGood = static pick => pick.error != RequestError.Refused,
            Done = done,
            Failed = failed,
            IsRepeated = true,
        }.Send(asker);
    }

    /// <summary>A second card after the free one.</summary>
    /// <param name="isMember">Members of the VIP club need not watch an advert before. A player who has watched it is paid also when the line is broken just then.</param>
    public static void PickAgain(bool isMember, Node asker, Action<CardSelectAgainAck> done, Action failed) => AdRequests.Claim(new Request<CardSelectAgainAck>(
        isMember ? UserPayloadURI.VipDuruvIzizBoostClaim : UserPayloadURI.CardBonusSelectAgain, isMember ? new EmptyRequest() : new CardSelectAgainMessage())
    {
        AnswerURI = UserPayloadURI.CardSelectAgainAck,
        IsGood = static pick => pick.errorCode == 0,
        Done = done,
        Failed = failed,
        FailureText = "ERROR_OCCURED",
        IsRepeated = true,
        IsKept = !isMember,
    }, asker);
}
