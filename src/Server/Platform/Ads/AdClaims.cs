/*
 * Answers a client's claim for a watched advert with a reward or a refusal. Answer reads the
 * player's AdRecord through the reward box and leaves the decision to one method for each kind of
 * reward, which changes the record in memory or returns null. Only when that is not null does it
 * write the record, give the currency and count the advert as a deed. The games that can be paid
 * for come from the end of each game, which notes them in the same record.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>Pays for watched adverts, each once. What one pays follows from the tables and from what the server knows of the player.</summary>
internal sealed class AdClaims(GameTables tables, RewardBox box, AdSupport support, Parts<IDeedPart> deeds, ServerSettings settings) : IFeature, IGameEndPart
{
    private static readonly TimeSpan pauseBetweenReturns = TimeSpan.FromSeconds(30);
    private static readonly TimeSpan longestArrears = 20 * pauseBetweenReturns; // a device keeps so many claims

    private AdRewardConfig Table => tables.GetConfig<AdRewardConfig>();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.OnClaim<GetAdReward>(RouterHeader.User, UserPayloadURI.GetAdReward, (claim, account, books) =>
            new AdRewardAckMessage { PayloadURI = UserPayloadURI.AdRewardAck, Payload = Answer(claim, account, books) });
        handlers.On<InterstitialAdsStat>(RouterHeader.User, UserPayloadURI.InterstitialAdsStat, static (_, _) => { }); // on this machine they are not counted
    }

    /// <summary>
    /// The right side is read before anything is set, so the former game moves back and is not
    /// lost. A game without adverts is noted as null and pushes the others back too.
    /// </summary>
    public void AddTo(GameEnd result, FinishedGame game, Books books) => books.Change<AdRecord>(game.Account, record =>
        (record.GameBefore, record.Game) = (record.Game, game.Kind.HasAdverts ? new(result.roomSummary ?? "", game.Option.betAmount, game.IsWinner) : null));

    private AdRewardAck Answer(GetAdReward claim, long account, Books books)
    {
        var type = (AdRewardType)claim.rewardType;
        // This also begins a new day and corrects a batch or stage that the table no longer has,
        // but that is kept only if the claim is granted.
        var record = box.Read(account, books);
        // With opensNext the record's own stage is used, so the comparison in Open holds. A
        // SessionResumeAds claim from a player without adverts ends in null, like an unknown type.
        var answer = type switch
        {
            AdRewardType.LowBalance => PayLowestStake(account, books),
            AdRewardType.RewardBox => box.Open(record, claim.opensNext ? record.Stage : claim.stageIndex),
            AdRewardType.GameEndReward => PayForGame(record, claim.roomSummary),
            AdRewardType.FreeFirstReroll => PromiseReRoll(record, claim.betAmount),
            AdRewardType.SessionResumeAds when support.Includes(account, books) => PayForReturning(record),
            _ => null,
        };
        if (answer is null)
            return new() { rewardType = claim.rewardType, errorCode = RequestError.Refused };
        answer.rewardType = claim.rewardType;
        books.Write(account, record);
        // A promised re-roll has no adReward, so nothing is given here, but it still counts as a
        // watched advert.
        if (answer.adReward is { } reward)
            books.Give(account, Amount(GameCurrencyType.Gold), Amount(GameCurrencyType.Gem));
        deeds.Each(books, part => part.Count(QuestType.WatchAds, 1, account, books));
        return answer;

        long Amount(GameCurrencyType type) => answer.adReward.currencyType == type ? answer.adReward.currencyCount : 0;
    }

    /// <summary>A player who cannot pay for any game gets the lowest stake.</summary>
    private AdRewardAck? PayLowestStake(long account, Books books)
    {
        var stakes = tables.GetBetConfig(GameMode.Public, RoomType.Classic, MatchType.MatchMaking, SuiteType.Regular).GetBetOptions();
        // Without stakes this is 0, and a balance of 0 or more is refused. If the lowest is 100, a
        // player with 99 gold gets 100, and one with 100 gets nothing.
        var lowest = stakes.Count > 0 ? stakes.Min(static option => option.betAmount) : 0;
        if (books.Find(account)!.Gold >= lowest)
            return null;
        ClipStake.Note(books, account, lowest);
        return new() { adReward = new() { currencyType = GameCurrencyType.Gold, currencyCount = lowest } };
    }

    private AdRewardAck? PayForGame(AdRecord record, string? room)
    {
        // The latest game is tried first. Whichever is paid is set to null below, so the same room
        // finds nothing the next time; if the table has no reward, it stays.
        if (Array.Find([record.Game, record.GameBefore], ended => ended?.Room == room) is not { } game
            || Table.gameEndReward?.GetValueOrDefault((int)game.Stake)?.GetValueOrDefault(game.IsWon ? "win" : "lose") is not { } reward)
            return null;
        if (game == record.Game)
            record.Game = null;
        else
            record.GameBefore = null;
        return new() { adReward = reward };
    }

    /// <summary>Clients show such an advert every half a minute at most. For those that were watched while the line was away they ask at once when it is back.</summary>
    private AdRewardAck? PayForReturning(AdRecord record)
    {
        var now = settings.Clock.GetUtcNow();
        // A time ten minutes back or more (20 times 30 seconds), or one ahead of the clock, counts
        // as ten minutes ago.
        var paidUntil = now - record.Returned is { Ticks: >= 0 } since && since < longestArrears ? record.Returned : now - longestArrears;
        if (now - paidUntil < pauseBetweenReturns)
            return null;
        // It moves by one pause and not up to now, so arrears are paid claim by claim: after 95
        // seconds three claims pay, and a fourth finds only 5 seconds left.
        record.Returned = paidUntil + pauseBetweenReturns;
        return new() { adReward = AdSupport.ForReturning };
    }

    private static AdRewardAck PromiseReRoll(AdRecord record, long stake)
    {
        // FreeReRolls looks at this when the next game starts and clears it then, whether or not
        // the stake matches.
        record.FreeReRollAt = stake;
        return new();
    }
}
