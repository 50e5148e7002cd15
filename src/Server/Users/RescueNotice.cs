using System.Collections.Concurrent;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>Tells every player once, in the lobby, when the books had to be replaced: the last things that the player did may be missing.</summary>
internal sealed class RescueNotice(AccountStore accounts, Clients clients) : ILobbyInfoPart
{
    private readonly ConcurrentDictionary<long, bool> told = [];

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        if (accounts.Rescue == BooksRescue.None || !told.TryAdd(account, true))
            return;
        clients.Find(account)?.Send(Notice.Of("BOOKS_DAMAGED", accounts.Rescue == BooksRescue.FromCopy ? "BOOKS_FROM_COPY" : "BOOKS_ANEW"));
    }
}
