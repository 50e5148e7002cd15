/*
 * Brings hammers into a player's island record in two ways: as a prize at the end of a game, and
 * by a claim that grants the free ones once and afterwards sells more for gems. It also answers
 * the request for the island's data, and adds the offer for members while the free ones are not
 * yet taken. Island works out the price from the purchases that are counted here.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Island;

/// <summary>Hammers come from games. Once an event some are free, and more for members of the VIP club; then they are sold.</summary>
internal sealed class IslandHammers(Island island, FeatureLevels levels, Membership members, AccountStore accounts) : IFeature, IAfterSignIn, IGameEndPart
{
    private const int HammersOfMembers = 10;

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.ClaimZedarovOdadirAmmo, (account, books) => new IslandMessage<ZedarovOdadirAmmoGrantResponse> { Payload = Give(books, account) });
        handlers.On(RouterHeader.User, UserPayloadURI.ZedarovOdadirData, connection =>
        {
            // Data and offers are worked out in one change of the accounts and sent after it, the
            // data first.
            var (data, offers) = accounts.Change(books => (island.Describe(books, connection.Account), News.Keep(GetNews(connection.Account, books), connection, books)));
            connection.Send(new IslandMessage<ZedarovOdadirData> { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.ZedarovOdadirData, Payload = data });
            foreach (var offer in offers)
                connection.Send(offer);
        });
    }

    /// <summary>All players are told of the members' hammers, so that they are there for a player who becomes a member.</summary>
    public IEnumerable<WireMessage> GetNews(long account, Books books) => island.GetTimes(books, account).IsActive && !island.Open(books, account).HasFreeAmmo
        ? [new IslandMessage<ZedarovOdadirVIPBoost> { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.VipZedarovOdadirBoost, Payload = new() { Ammo = HammersOfMembers, Rewards = [] } }]
        : [];

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // A count that is missing, zero or negative gives nothing. IsActive is asked, not IsOpen:
        // in the while after the event's end hammers can still be used, but games bring no more.
        if (game.HasQuit || !game.Config.IsValidConfigForCoOpEvent() || game.Option.ZedarovOdadirAmmoCount is not (> 0 and var won) || !levels.IsUnlocked(FeatureType.ZedarovOdadir, game.Account, books)
            || !island.GetTimes(books, game.Account).IsActive || island.IsComplete(island.Open(books, game.Account)))
            return;
        island.AddAmmo(books, game.Account, won);
        (result.ammoDelta ??= [])[(int)AmmoType.ZedarovOdadir] = new() { ammoRewardAwarded = won };
    }

    private ZedarovOdadirAmmoGrantResponse Give(Books books, long account)
    {
        var record = island.Open(books, account);
        var offer = island.DescribeSale(record);
        // TryTake stands last, so that gems are taken only when the other checks have passed.
        if (!island.GetTimes(books, account).IsActive || !levels.IsUnlocked(FeatureType.ZedarovOdadir, account, books) || !books.TryTake(account, gems: offer.PurchaseCostInGems))
            return new() { ErrorCode = RequestError.Refused, FinalAmmoCount = record.Ammo, NextAmmoPurchaseInfo = offer };
        // Members get their 10 in place of the free ones, not on top of them.
        var isMembers = !record.HasFreeAmmo && members.IsMember(account, books);
        var count = isMembers ? HammersOfMembers : offer.AmmoToGrant;
        record.Ammo += count;
        // Must come before the flag is set, or the free hammers would count as a purchase, and the
        // first ones on sale would cost 25 gems instead of 15.
        record.Purchases += record.HasFreeAmmo ? 1 : 0;
        record.HasFreeAmmo = true;
        books.Write(account, record);
        return new() { IsFromVipBoost = isMembers, AmmoGranted = count, FinalAmmoCount = record.Ammo, NextAmmoPurchaseInfo = island.DescribeSale(record) };
    }
}
