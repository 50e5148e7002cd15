using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Friends;

/// <summary>Remembers the players' last opponents, and what the games brought.</summary>
internal sealed class RecentGames : IUserRecordPart, IGameEndPart
{
    private const int Limit = 20;

    public void AddTo(UserPayload record, Account account, Books books)
    {
        record.recentGames = books.Read<MetPlayers>(account.Id).Latest.ConvertAll(static met => met.Game);
        record.recentGamesLimit = Limit;
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (game.Config.gameMode is not (GameMode.Public or GameMode.Private) || game.Config.matchType == MatchType.Tournament)
            return;
        var opponent = game.Opponent;
        books.Change<MetPlayers>(game.Account, met =>
        {
            met.Latest.Add(new MetPlayer
            {
                Game = new RecentGameInfo
                {
                    gameCode = opponent.gameCode,
                    name = opponent.name,
                    frameID = opponent.frameID,
                    amtWonOrLost = result.GetOutcome(game.Config.roomCost, game.IsWinner),
                },
                Card = opponent.isBot ? opponent.playerStat : null,
            });
            met.Latest.RemoveRange(0, Math.Max(0, met.Latest.Count - Limit));
        });
    }
}

/// <summary>The last opponents of a player, oldest first.</summary>
internal sealed class MetPlayers : IRecord
{
    public static string Key => "MetPlayers";

    public List<MetPlayer> Latest = [];

    /// <summary>The card of a bot; null for a player with an account.</summary>
    public PlayerStat? FindCard(string? gameCode) => Latest.Find(met => met.Game.gameCode == gameCode)?.Card;
}

internal sealed class MetPlayer
{
    public RecentGameInfo Game = new();
    public PlayerStat? Card; // of a bot, which has no account to look it up in
}
