using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>The experience that games bring, and the levels that it leads to.</summary>
internal sealed class Experience(AccountStore accounts, GameTables tables, Parts<IXpBoost> boosts, RewardPayer rewards) : IFeature, IGameEndPart, ISignInPart, ITesterPart
{
    private const int Raise = 3, FirstShortLevel = 5;

    private static readonly int[] formerLengths = [570, 720, 900, 1080, 1290, 1530, 1770];

    public void AddTo(MessageHandlers handlers) => handlers.OnChange<LevelledUp>(RouterHeader.User, UserPayloadURI.LevelledUp, RewardLevel);

    /// <summary>Players who played before levels took more experience keep their level. Players who rise because some levels take less now are
    /// rewarded for the levels in between.</summary>
    public void OnSignIn(long account, UserGet request, Books books)
    {
        var profile = books.Read<Profile>(account);
        if (profile is { HasFullXp: true, HasShortLevels: true })
            return;
        if (!profile.HasFullXp)
            profile.Xp *= Raise;
        if (!profile.HasShortLevels)
            profile.CelebrateLevelsAfter(GetFormerLevel(profile.Xp), tables.Levels);
        profile.HasFullXp = profile.HasShortLevels = true;
        books.Write(account, profile);
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Config.IsValidModeForXp() || game.EndedAtOnce)
            return;
        var xp = game.IsWinner ? game.Bets.GetXpForWin(result.winType) : game.Bets.GetXpForLose(result.winType);
        var withBet = (int)(xp * game.Option.xpMultiplier) + game.Extras.XpInPlay;
        var boost = 1f;
        boosts.Each(books, part => boost = Math.Max(boost, part.GetFactor(game, books)));
        // Clients find out from the quotient which boost it was, so nothing may be cut off.
        var withAll = (int)MathF.Ceiling(withBet * boost) * game.Config.customXpMult;
        books.Change<Profile>(game.Account, profile => profile.AddXp(withAll, tables.Levels));
        (result.xpWithoutMul, result.xpWithBetXpMul, result.xp) = (xp + game.Extras.XpInPlay, withBet, withAll);
    }

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.level < 0 && wish.xp < 0)
            return;
        var xp = (int)tables.Levels.GetMinXpForLevel(wish.level) + Math.Max(0, wish.xp);
        books.Change<Profile>(account, profile =>
        {
            // Levels that are to be celebrated bring their rewards; those that the player has no more bring none.
            if (wish.showLevelup && xp > profile.Xp)
            {
                profile.AddXp(xp - profile.Xp, tables.Levels);
                return;
            }
            profile.Xp = xp;
            profile.PendingLevelUps.RemoveAll(level => level > tables.Levels.GetLevelForXp(xp));
        });
        (news.level, news.xp, news.showLevelup) = (wish.level, wish.xp, wish.showLevelup);
    }

    private int GetFormerLevel(int xp) => new LevelConfig
    {
        levels = [.. (tables.Levels.levels ?? []).Select(static (level, i) => formerLengths.ElementAtOrDefault(i + 1 - FirstShortLevel) is > 0 and var length ? level with { max = length } : level)],
    }.GetLevelForXp(xp);

    /// <summary>The player has seen the level's reward. It is paid once, however often the client says so, and only for a level that was reached.</summary>
    private void RewardLevel(Connection connection, LevelledUp seen) => accounts.Change(books =>
    {
        var account = connection.Account;
        var profile = books.Read<Profile>(account);
        if (seen.level < 1 || seen.level > tables.Levels.GetLevelForXp(profile.Xp))
            throw new WireException("A player wants a reward that is not due.");
        if (!profile.PendingLevelUps.Remove(seen.level))
            return;
        books.Write(account, profile);
        rewards.Pay(books, account, GetRewards(tables.Levels.levels![seen.level - 1]));
    });

    private static IEnumerable<GameRewardsInfo> GetRewards(Level level)
    {
        yield return new() { type = GameRewardType.Gold, gold = (int)level.coins };
        yield return new() { type = GameRewardType.Gem, gem = (int)level.gems };
        if (level.betTicket > 0)
            yield return new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = level.betTicket, roomType = RoomType.Classic } };
        if (level.hypergammonBetTicket > 0)
            yield return new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = level.hypergammonBetTicket, roomType = RoomType.Hypergammon } };
    }
}
