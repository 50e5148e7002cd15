/*
 * Gives club members one extra pack per album. GetNews announces it at sign-in as long as it is
 * untaken, and the claim goes through TryTake, where membership is checked. Both go by
 * HasMembersPack in the AlbumRecord, which Follow does not carry over, so each new album offers
 * the pack again.
 */
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Cards;

/// <summary>Members of the VIP club may have a pack more in each album. All players are told of it, so that it is there for a player who becomes a
/// member.</summary>
internal sealed class MembersPack(CardAlbums albums, Membership members, RewardPayer payer) : IFeature, IAfterSignIn
{
    /// <summary>
    /// CardDealer puts one card more than the type's number into a pack, so this one holds five.
    /// </summary>
    private static readonly List<GameRewardsInfo> pack = [new() { type = GameRewardType.CardPack, cardPackInfo = new() { PackType = 4 } }];

    public void AddTo(MessageHandlers handlers) => handlers.OnClaim(RouterHeader.User, UserPayloadURI.VipCardCollectionBoostClaim, (account, books) =>
        new VipBoostAckMessage { PayloadURI = UserPayloadURI.VipCardCollectionBoostAck, Payload = new() { Error = TryTake(account, books) ? 0 : RequestError.Refused } });

    public IEnumerable<WireMessage> GetNews(long account, Books books) => albums.IsUnlocked(account, books) && !albums.Open(account, books).HasMembersPack
        ? [new CardCollectionVIPBoostMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.VipCardCollectionBoost, Payload = new() { Rewards = pack } }]
        : [];

    private bool TryTake(long account, Books books)
    {
        var record = albums.Open(account, books);
        if (record.HasMembersPack || !members.IsMember(account, books) || !albums.IsUnlocked(account, books))
            return false;
        // The flag is written before the payment, because paying a card pack changes the same
        // stored record through CardPackRewards.
        record.HasMembersPack = true;
        books.Write(account, record);
        payer.Pay(books, account, pack);
        return true;
    }
}
