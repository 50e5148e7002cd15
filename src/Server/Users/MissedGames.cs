using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>
/// The end of a game may be lost with the line, or the player may be away when it comes. His client notices that by <see cref="LastGame"/>, and gets the record of a
/// sign-in once more.
/// </summary>
internal sealed class MissedGames(AccountStore accounts, ProfilePart profile, Parts<IUserRecordPart> parts) : IFeature
{
    private const int CostOfRecord = 20; // messages, see Connection.Slow

    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.MissedGame, connection =>
    {
        connection.Slow(CostOfRecord);
        var record = new UserPayload();
        // Nothing of it is kept: what a sign-in tells only once has to wait for the next one.
        accounts.TryChange(books =>
        {
            var account = books.Find(connection.Account)!;
            profile.AddTo(record, account, books);
            parts.Each(books, part => part.AddTo(record, account, books));
            return false;
        });
        connection.Send(new MissedGameMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.MissedGame, Payload = record });
    });
}
