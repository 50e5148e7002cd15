/*
 * Builds the lobby answer in one pass: a fresh LobbyInfoGet goes through the ILobbyInfoPart
 * features within one change of the books, and then to the connection that asked.
 */
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Answers the question that every lobby opens with. Without the answer no popup ever shows.</summary>
internal sealed class LobbyInfo(AccountStore accounts, Parts<ILobbyInfoPart> parts) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.LobbyInfoGetReq, connection =>
    {
        var (account, info) = (connection.Account, new LobbyInfoGet { ccUnopenedCardPacksCounts = [], featureTimeDataByType = [] });
        accounts.Change(books => parts.Each(books, part => part.AddTo(info, account, books)));
        // Sent after the change has returned, so a part that throws leaves the client without a
        // half-filled answer.
        connection.Send(new LobbyInfoGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.LobbyInfoGet, Payload = info });
    });
}
