/*
 * Sells a past season's dice for gems: the request names the dice and the price that the player
 * saw, and Sell checks both, takes the gems and enters the dice as complete in the player's
 * collection.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>Sells the dice of past seasons to players who missed them.</summary>
internal sealed class OldSeasonDice(GameTables tables, SeasonPass seasons) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<OldSeasonDicePurchase>(RouterHeader.User, UserPayloadURI.PurchaseOldSeasonDice, (wish, account, books) =>
        new OldSeasonDicePurchaseMessage { Payload = Sell(wish, account, books) });

    /// <summary>The price is the table's. A player who was shown another one pays nothing.</summary>
    private OldSeasonDicePurchase Sell(OldSeasonDicePurchase wish, long account, Books books)
    {
        var price = tables.GetConfig<DiceConfig>().GetSeasonDiceInfo(wish.diceId).gems;
        var owned = books.Read<OwnedCollections>(account);
        // TryTake has to stay last: it takes the gems, and the checks before it must have passed
        // by then. Dice with a price of zero or less are not for sale. A refusal still carries the
        // table's price.
        if (price <= 0 || price != wish.gems || !seasons.GetOldDice(books, account).Contains(wish.diceId) || owned.HasDice(wish.diceId) || !books.TryTake(account, gems: price))
            return new() { diceId = wish.diceId, gems = price, error = RequestError.Refused };
        owned.Dice[wish.diceId!] = DiceData.ReturnCompleteDiceValue();
        books.Write(account, owned);
        return new() { diceId = wish.diceId, gems = price };
    }
}
