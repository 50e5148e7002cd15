using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Leagues;

/// <summary>Others see in which league a player is, and the best one so far.</summary>
internal sealed class LeagueOnCard(Leagues leagues) : IPlayerCardPart
{
    public void AddTo(PlayerInfo card, long account, Books books)
    {
        var tier = leagues.GetTier(account, books);
        if (tier == LeagueTierType.None)
            return;
        card.CurrentLeagueTier = tier;
        card.playerStats!.currentLeague = (int)tier;
        card.playerStats.allTimeBestLeagueData = books.Read<LeagueRecord>(account).Tiers is { Count: > 0 } tiers ? tiers : new() { [(int)tier] = 1 };
    }
}
