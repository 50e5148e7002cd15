using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>A player who cannot pay for a re-roll may watch an advert for the first one of the next game, which is offered now and then, or for one
/// in the game itself.</summary>
internal sealed class FreeReRolls(AccountStore accounts, ServerSettings settings) : IFeature, IUserRecordPart, IGameStartPart
{
    private static readonly TimeSpan pause = TimeSpan.FromMinutes(10);

    public void AddTo(MessageHandlers handlers) => handlers.On<RerollAdModalSurface>(RouterHeader.User, UserPayloadURI.RerollAdModalSurface, (connection, _) =>
        accounts.Change(books => books.Change<AdRecord>(connection.Account, record => record.ReRollOffered = settings.Clock.GetUtcNow())));

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var left = books.Read<AdRecord>(account.Id).ReRollOffered + pause - settings.Clock.GetUtcNow();
        record.rerollAdSurfaceInterval = (int)pause.TotalSeconds;
        // Clients read more than the whole pause as none.
        record.rerollAdSurfaceTimeLeft = (float)(left > TimeSpan.Zero && left <= pause ? left : pause + TimeSpan.FromSeconds(1)).TotalSeconds;
    }

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        extras.TurnsWithAdvertReRoll = game.Kind.HasAdverts ? 1 : 0;
        var record = books.Read<AdRecord>(game.Account);
        if (record.FreeReRollAt is not { } stake)
            return;
        extras.FreeReRolls += stake == game.Option.betAmount ? 1 : 0;
        record.FreeReRollAt = null;
        books.Write(game.Account, record);
    }
}
