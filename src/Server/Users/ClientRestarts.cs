/*
 * Writes into the lobby answer whether a client shall reload after being inactive, and after how
 * many seconds; a RestartsClientsAfter of zero or less switches it off.
 */
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>Clients that were away for long begin afresh.</summary>
internal sealed class ClientRestarts(ServerSettings settings) : ILobbyInfoPart
{
    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        info.EnableReloadApplication = settings.RestartsClientsAfter > TimeSpan.Zero;
        info.InactiveSecondsToReload = (float)settings.RestartsClientsAfter.TotalSeconds;
    }
}
