/*
 * Turns a message on its way out of the client into a few words on what the player has agreed to
 * or given up, or into null where it is none of these. Rashness passes sent messages to Describe
 * and holds a non-null answer against a press that came too soon. Describe asks DescribePayment
 * first and goes on to its own cases when that gives null. Messages are told apart by type, or by
 * router header and payload URI where no type is named.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Worlds.Walks;

/// <summary>What a client says when its player pays, stakes, answers or gives something up. Whoever moves checkers, rolls or ends his turn is quick on purpose.</summary>
internal static class Deeds
{
    /// <summary>
    /// Cases with a Payload pattern need one: a RematchMessage whose Payload is null fits nothing
    /// here and gives null, so it counts as no deed. A new message that costs something belongs in
    /// DescribePayment, which this method covers as well.
    /// </summary>
    public static string? Describe(WireMessage message) => DescribePayment(message) ?? message switch
    {
        RematchMessage { Payload: { } rematch } => rematch.accepted ? "wants a rematch" : "declines a rematch",
        AddBuddyMessage => "asks a player to become his friend",
        BuddyResponseMessage { Payload: { } answer } => answer.accepted ? "accepts a friend's request" : "declines a friend's request",
        CoOpInviteReactionPayload { Payload: { } answer } => $"answers an invitation ({answer.Reaction})",
        CoOpEventInviteReqPayload => "invites a friend to build with him",
        RejectChallengeMessage => "declines a friend's call to the table",
        GameCancelMessage => "gives up the search",
        RemoveBuddyUserserverMessage => "gives up a friendship",
        BlockUserReqMessage => "blocks a player",
        ConvertCCWildCardsToCurrencyReqMessage => "gives up his wild cards",
        { RouterHeader: RouterHeader.User, PayloadURI: UserPayloadURI.LoseZedarovOdadirLevel } => "gives up what he has found",
        { RouterHeader: RouterHeader.User, PayloadURI: UserPayloadURI.UserDelete } => "gives up his account",
        _ => null,
    };

    /// <summary>What takes gold or gems out of his purse, or loses what he has staked.</summary>
    public static string? DescribePayment(WireMessage message) => message switch
    {
        UndoMessage => "pays for another roll",
        GiftMessage => "pays for a gift",
        UnlockSeasonPassTierMessage or OldSeasonDicePurchaseMessage or XpBoostStreakReviveMessage or OnARollRecoverMessage => $"pays ({message.PayloadURI})",
        { RouterHeader: RouterHeader.User, PayloadURI: UserPayloadURI.ClaimZedarovOdadirAmmo or UserPayloadURI.ReviveZedarovOdadirLevel or UserPayloadURI.BuyTumblerDice or UserPayloadURI.BuyPropeller } => $"pays ({message.PayloadURI})",
        DoubleOfferedMessage { Payload: { } doubling } => doubling.offered ? "offers a double" : doubling.accepted ? "accepts a double" : "declines a double",
        GameQuitMessage => "gives up the game",
        _ => null,
    };
}
