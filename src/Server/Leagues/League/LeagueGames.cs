using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Leagues;

/// <summary>The experience that a game brings moves the player within the group.</summary>
internal sealed class LeagueGames(Leagues leagues) : IGameResultPart, IGameNewsPart
{
    public void Follow(GameEnd result, FinishedGame game, Books books)
    {
        if (result.xp <= 0 || leagues.Open(game.Account, books) is not { } member)
            return;
        member.Score += result.xp;
        if (member.PlaysIn == leagues.Table.HighestTier)
            member.SeasonScore += result.xp;
        books.Write(game.Account, member);
    }

    public IEnumerable<WireMessage> GetNews(GameEnd result, FinishedGame game, Books books)
    {
        if (result.xp <= 0 || leagues.Open(game.Account, books) is not { } member)
            yield break;
        var group = leagues.GetGroup(member, books);
        yield return new LeagueRankPayload
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.LeagueRankChange,
            // A result that is still due is that of a round which has ended during the game.
            Payload = new() { currRank = group.GetRank(game.Account), rankBefore = group.GetRank(game.Account, member.Score - result.xp), leagueChanged = member.IsDue },
        };
    }
}
