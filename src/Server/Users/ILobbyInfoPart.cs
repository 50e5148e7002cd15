using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>A feature that has something to say when a player opens the lobby.</summary>
internal interface ILobbyInfoPart : IPart
{
    void AddTo(LobbyInfoGet info, long account, Books books);
}
