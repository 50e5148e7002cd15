using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Friends;

/// <summary>Tells players about each other. They know one another by their game codes: an id of a social network proves nothing here.</summary>
internal sealed class ProfileRequests(AccountStore accounts, PlayerCards cards, IEnumerable<IKnowsBots> bots) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On<GetProfile>(RouterHeader.User, UserPayloadURI.GetProfile, Answer);

    private void Answer(Connection connection, GetProfile wanted)
    {
        _ = connection.Account; // strangers are told nothing
        var found = accounts.Change(books => books.FindByGameCode(wanted.friendGameCode ?? "") is { } account
            ? GetCard(account, books)
            : books.Read<MetPlayers>(connection.Account).FindCard(wanted.friendGameCode) ?? bots.Select(known => known.FindCard(wanted.friendGameCode)).FirstOrDefault(static card => card != null));
        connection.Send(new GetProfileAckMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.GetProfile,
            Payload = new GetProfileAck
            {
                profile = found is not null ? Describe(found) : new() { gameCode = wanted.friendGameCode, fbid = wanted.fbid },
                errorCode = found is null ? ProfileError.Deleted : ProfileError.None,
            },
        });
    }

    /// <summary>What others see of the player in a room and what the profile says is the same, under the same keys.</summary>
    private static Profile Describe(PlayerStat card) => WireCodec.Read<Profile>(WireCodec.Write(card));

    private PlayerStat GetCard(Account account, Books books) => cards.Of(account, books).playerStats!;
}
