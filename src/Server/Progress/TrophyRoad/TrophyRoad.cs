/*
 * Changes a player's trophies when a game ends and keeps three numbers in step in the profile: the
 * present total, the sum for each bet and the highest total ever reached. The table works out the
 * change from the game's option, and the result of the game reports only that change. Testers can
 * set the numbers through Apply, and the user record hides the road from players in the experiment
 * with old trophies.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Progress;

/// <summary>The trophies that games win and lose. The stake's own terms tell how many.</summary>
internal sealed class TrophyRoad(GameTables tables, Experiments experiments) : IGameEndPart, ITesterPart, IUserRecordPart
{
    /// <summary>Whoever shows trophies in the old way has no road for them.</summary>
    private bool HasRoad => !experiments.IsOn(Experiment.OldTrophies);

    public TrophyRoadConfig Table => tables.GetConfig<TrophyRoadConfig>();

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        if (!game.Config.IsValidModeForTrophy() || string.IsNullOrEmpty(game.Option.trophyRoadDispensationID))
            return;
        var profile = books.Read<Profile>(game.Account);
        var trophies = profile.Trophies;
        // The same dictionary that the profile holds, created if it was null, so writing the
        // profile stores the entries made below.
        var won = trophies.TrophyProgressByBetID ??= [];
        var bet = game.Option.betID ?? "";
        var change = Table.GetTrophyChange(trophies, game.Option.trophyRoadDispensationID, bet, game.IsWinner);
        trophies.Trophy += change;
        won[bet] = won.GetValueOrDefault(bet) + change;
        // Never falls: from 100 trophies a loss of 8 leaves 92, but the highest stays 100.
        // TrophyRoadRewards goes by this number.
        trophies.MaxTrophyReached = Math.Max(trophies.MaxTrophyReached, trophies.Trophy);
        books.Write(game.Account, profile);
        result.trophyDelta = new TrophyData { Trophy = change };
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.trophyData?.IsTrophyRoadEnabled &= HasRoad;

    public void Apply(CustomDataUpdate wish, CustomDataUpdate news, long account, Books books)
    {
        if (wish.trophyData is not { } wanted)
            return;
        books.Change<Profile>(account, profile =>
        {
            // Counts by bet are merged into what the player has; without any, the wish replaces
            // the trophies as a whole.
            profile.Trophies = wanted.TrophyProgressByBetID is { Count: > 0 } won ? Win(profile.Trophies, won) : wanted;
            profile.Trophies.IsTrophyRoadEnabled = true;
            news.trophyData = profile.Trophies;
        });
        news.trophyData!.IsTrophyRoadEnabled = HasRoad;
    }

    /// <summary>As if the player had won so many trophies at these stakes.</summary>
    private static TrophyData Win(TrophyData trophies, Dictionary<string, int> wanted)
    {
        var won = trophies.TrophyProgressByBetID ??= [];
        foreach (var (bet, count) in wanted)
        {
            // Only the difference goes into the total: a bet at 30 that shall have 50 adds 20, and
            // one that shall have 10 takes 20 away. Bets that the wish does not name keep their
            // counts.
            trophies.Trophy += count - won.GetValueOrDefault(bet);
            won[bet] = count;
        }
        trophies.MaxTrophyReached = Math.Max(trophies.MaxTrophyReached, trophies.Trophy);
        return trophies;
    }
}
