using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Answers the question that every lobby opens with. Without the answer no popup ever shows.</summary>
internal sealed class LobbyInfo(ServerSettings settings) : IFeature
{
    public void AddTo(MessageHandlers handlers) => handlers.On(RouterHeader.User, UserPayloadURI.LobbyInfoGetReq, connection =>
        connection.Send(new LobbyInfoGetMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.LobbyInfoGet,
            Payload = new LobbyInfoGet
            {
                ccUnopenedCardPacksCounts = [],
                featureTimeDataByType = [],
                EnableReloadApplication = settings.RestartsClientsAfter > TimeSpan.Zero,
                InactiveSecondsToReload = (float)settings.RestartsClientsAfter.TotalSeconds,
            },
        }));
}
