using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Island;

/// <summary>A bomb takes the bag and throws the player back, unless the player pays. Escaping the first one costs nothing.</summary>
internal sealed class IslandBombs(Island island, ServerSettings settings) : IFeature, ILobbyInfoPart
{
    private static readonly TimeSpan patience = TimeSpan.FromSeconds(30);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.ReviveZedarovOdadirLevel, (account, books) =>
            new IslandMessage<ZedarovOdadirLevelReviveResponse> { Payload = new() { ErrorCode = TrySave(books, account) ? 0 : RequestError.Refused } });
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.LoseZedarovOdadirLevel, (account, books) =>
            new IslandMessage<ZedarovOdadirLevelFailedResponse> { Payload = GiveUp(books, account) });
    }

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        EndWait(account, books);
        info.ZedarovOdadirData = island.Describe(books, account);
    }

    /// <summary>A bomb goes off when the time to decide is over, also if the program was closed on it, or the player comes back on another device. The
    /// first one is forgiven.</summary>
    public void EndWait(long account, Books books)
    {
        if (island.Open(books, account).Bomb is { } bomb && settings.Clock.GetUtcNow() - bomb.Found > TimeSpan.FromSeconds(bomb.Seconds) + patience)
            if (bomb.Price == 0)
                TrySave(books, account);
            else
                GiveUp(books, account);
    }

    private bool TrySave(Books books, long account)
    {
        var record = island.Open(books, account);
        if (record.Bomb is not { } bomb || !books.TryTake(account, gems: bomb.Price))
            return false;
        (record.Bomb, record.KnowsBombs) = (null, true);
        books.Write(account, record);
        return true;
    }

    private ZedarovOdadirLevelFailedResponse GiveUp(Books books, long account)
    {
        var record = island.Open(books, account);
        if (record.Bomb is null)
            return new() { ErrorCode = RequestError.Refused };
        (record.Bomb, record.Bag) = (null, []);
        island.GoTo(record, island.GetCheckpoint(record.Level));
        books.Write(account, record);
        return new() { NextLevelData = Island.DescribeLevel(record) };
    }
}
