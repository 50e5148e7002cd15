using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Coop;

/// <summary>Tells players how they stand in the event for two, and what came to them at its end.</summary>
internal sealed class CoopNews(CoopEvent coop, AccountStore accounts, RewardPayer rewards) : IFeature, ISignInPart, IUserRecordPart, ILobbyInfoPart, ITesterPart, IFarewellPart
{
    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.GetCoOpEventData, Send);

    /// <summary>What is paid now is in the purse of the record that follows.</summary>
    public void OnSignIn(long account, UserGet request, Books books) => PayWhatIsLeft(account, books);

    /// <summary>The record may get lost with the line, or lead to a newer version only. So the next one tells it again, until the player is in the lobby.</summary>
    public void AddTo(UserPayload record, Account account, Books books) => record.CoOpEventPendingRewards = coop.Open(account.Id, books).News;

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        TakeNews(account, books);
        info.coOpEventData = coop.Describe(account, books);
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.coOpCustomUpdateData is not { } data)
            return;
        coop.Change(account, books, record =>
        {
            record.IsOver |= data.EndEvent;
            if (data.AmmoCount >= 0)
                record.Ammo = data.AmmoCount;
        });
        news.coOpCustomUpdateData = data;
    }

    /// <summary>What two have built stays, and the other may finish it.</summary>
    public void SayFarewell(long account, Books books)
    {
        var record = coop.Open(account, books);
        foreach (var other in record.Invited.Concat(record.InvitedBy).ToHashSet())
            coop.Change(other, books, theirs =>
            {
                theirs.Invited.Remove(account);
                theirs.InvitedBy.Remove(account);
            });
    }

    /// <summary>Players ask when the event has ended or begun. A player who was there at its end gets the remaining rewards like any
    /// others.</summary>
    private void Send(Connection connection)
    {
        var (data, news) = accounts.Change(books => (coop.Describe(connection.Account, books), News.Keep(GetNews(connection.Account, books), connection, books)));
        connection.Send(RouterHeader.User, UserPayloadURI.GetCoOpEventDataAck, new CoOpEventDataAckMessage { Payload = data });
        foreach (var message in news)
            connection.Send(message);
    }

    private IEnumerable<WireMessage> GetNews(long account, Books books)
    {
        PayWhatIsLeft(account, books);
        if (TakeNews(account, books) is { Count: > 0 } left)
            yield return new CoOpEventClaimObjectRewardResponseMessage
            {
                RouterHeader = RouterHeader.User,
                PayloadURI = UserPayloadURI.CoOpEventClaimObjectRewardAck,
                Payload = new() { StageRewardClaims = left, EventRewardClaims = [] },
            };
    }

    private void PayWhatIsLeft(long account, Books books) => coop.Change(account, books, record =>
    {
        record.News.AddRange(rewards.Pay(books, account, record.Left));
        record.Left = [];
    });

    private List<GameRewardsInfo> TakeNews(long account, Books books)
    {
        var record = coop.Open(account, books);
        var news = record.News;
        if (news.Count > 0)
        {
            record.News = [];
            books.Write(account, record);
        }
        return news;
    }
}
