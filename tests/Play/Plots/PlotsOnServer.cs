/*
 * Keeps a count of seeds for each account and tells the client of it. When a game starts, fifteen
 * checkers are asked to be marked if the player's level opens the feature. Turn news carries what
 * was just borne off, but the record grows at the game's end. The closing news reads that record
 * through Describe, so it has to be built after the seeds are booked.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Play.Plots;

/// <summary>The server marks the player's checkers, counts the seeds and keeps them.</summary>
internal sealed class PlotsOnServer(AccountStore accounts, FeatureLevels levels) : IFeature, IAfterSignIn, IGameStartPart, IGameTurnPart, IGameEndPart, IGameNewsPart
{
    public void AddTo(MessageHandlers handlers) =>
        handlers.On(RouterHeader.User, PlotsURI.Data, connection => connection.Send(accounts.Change(books => Describe(connection.Account, books))));

    public IEnumerable<WireMessage> GetNews(long account, Books books) => [Describe(account, books)];

    public void AddTo(GameExtras extras, PlayedGame game, Books books)
    {
        if (levels.IsUnlocked(PlotNumbers.Feature, game.Account, books))
            extras.Mark(PlotNumbers.Seedling, count: 15);
    }

    /// <summary>
    /// Creates the dictionary if no other part has, so that entries already in it stay. Nothing is
    /// saved here.
    /// </summary>
    public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books) =>
        (news.ammoDelta ??= [])[(int)PlotNumbers.Seeds] = new() { ammoPicked = moves.Count(static move => move.toBearingOff) };

    /// <summary>
    /// Counts the final state of the marked checkers rather than summing up the turns: three borne
    /// off raise Seeds by 3.
    /// </summary>
    public void AddTo(GameEnd result, FinishedGame game, Books books) =>
        books.Change<PlotsRecord>(game.Account, record => record.Seeds += game.GetMarked(PlotNumbers.Seedling).Count(static checker => checker.state == TokenState.BearingOff));

    public IEnumerable<WireMessage> GetNews(GameEnd result, FinishedGame game, Books books) => [Describe(game.Account, books)];

    private static PlotsDataMessage Describe(long account, Books books) =>
        new() { RouterHeader = RouterHeader.User, PayloadURI = PlotsURI.Data, Payload = new() { seeds = books.Read<PlotsRecord>(account).Seeds } };
}

/// <summary>Kept with the player's account.</summary>
internal sealed class PlotsRecord : IRecord
{
    public static string Key => "plots";

    public int Seeds;
}
