/*
 * Sends an ammo pass's requests and leads the server's answers back into the pass. A subclass
 * fixes the record types and tells through Find where its data lies in the payload; the addresses
 * come from Names. The callbacks of a request serve the one who asked, while the content of an
 * answer reaches the pass through the handlers that TakeAnswers registers, which hand it to the
 * Take overloads.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Passes;

/// <summary>An ammo pass with its own records for what it asks and hears.</summary>
public abstract class AmmoPass<TData, TRoll, TRolled, TClaimed, TGrant, TPurchase> : AmmoPass
    where TData : class, IPassData, new() where TRoll : IPassRoll, new() where TRolled : IPassRollData
    where TClaimed : IPassRewardsClaimResponse where TGrant : IPassGrant where TPurchase : IPassPurchase
{
    protected abstract TData? Find(UserPayload record);

    protected override void Read(UserPayload record)
    {
        // A payload without a record for this pass gives an empty one, so that Count and the
        // properties that read Data need no null check.
        Data = Find(record) ?? new();
        // What is left of the last event comes with the answer.
        AtEnd(() =>
        {
            // IsLive already includes IsUnlocked, so !IsLive alone would also send this for a
            // player who has not unlocked the pass.
            if (IsUnlocked && !IsLive)
                PayloadSender.Send(Names.Addresses.Left, new EmptyRequest());
        });
    }

    public override void Roll(int multiplier, Node asker, Action failed) => new Request<TRolled>(Names.Addresses.Roll, new PassMessage<TRoll> { Payload = new() { Multiplier = multiplier } })
    {
        // The answer comes under another address than the request, and it is the one at which
        // TakeAnswers listens for TRolled.
        AnswerURI = Names.Addresses.Rolled,
        IsGood = static answer => answer.Error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    public override void TakeFreeRolls(Node asker, Action done, Action failed) => new Request<TGrant>(Names.Addresses.Free, new WireMessage())
    {
        IsGood = static answer => answer.Count > 0,
        Done = _ => done(),
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    public override void BuyRolls(Node asker, Action<int> done, Action failed) => new Request<TPurchase>(Names.Addresses.Buy, new EmptyRequest())
    {
        AnswerURI = Names.Addresses.Bought,
        IsGood = static answer => answer is { Error: 0, Count: > 0 },
        Done = answer => done(answer.Count),
        Failed = failed,
        FailureText = "ERROR_GENERIC",
        IsRepeated = true,
    }.Send(asker);

    /// <summary>
    /// Runs ended after success and failure alike, because it takes the tier out of openClaims; a
    /// tier left in there could not be asked for again. An answer without an error but with no
    /// successful claim counts as failed. A claim that nobody clicked for fails without a text and
    /// does not cover the screen.
    /// </summary>
    protected override void Claim(PassRewardsClaimRequest claim, bool isAsked, Action ended) => new Request<TClaimed>(Names.Addresses.Claim, new PassMessage<PassRewardsClaimRequest> { Payload = claim })
    {
        IsGood = static answer => answer is { Error: 0, SuccessfulClaims.Count: > 0 },
        Done = _ => ended(),
        Failed = ended,
        FailureText = isAsked ? "SOMETHING_WENT_WRONG" : null,
        CoversScreen = isAsked,
        WaitsForLine = !isAsked,
        IsRepeated = true,
    }.Send();

    internal static void TakeAnswers<TPass>(Catalog catalog, PassAddresses addresses) where TPass : AmmoPass
    {
        catalog.PlayerNews<TPass, TData>(addresses.Data, static (pass, data) => pass.Take(data));
        catalog.PlayerNews<TPass, TRolled>(addresses.Rolled, static (pass, roll) => pass.Take(roll));
        catalog.PlayerNews<TPass, TClaimed>(addresses.Claim, static (pass, answer) => pass.Take(answer));
        catalog.PlayerNews<TPass, TGrant>(addresses.Free, static (pass, grant) => pass.Take(grant));
        // The offer and the members' answer have the same record types for both passes, so the
        // address alone tells whose they are.
        catalog.PlayerNews<TPass, PassVIPBoost>(addresses.Offer, static (pass, offer) => pass.Take(offer));
        catalog.PlayerNews<TPass, VipBoostAck>(addresses.MembersAnswer, static (pass, answer) => pass.Take(answer));
        catalog.PlayerNews<TPass, TPurchase>(addresses.Bought, static (pass, bought) => pass.Take(bought));
    }
}
