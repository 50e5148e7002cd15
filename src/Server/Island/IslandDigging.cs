/*
 * Answers a player's claim to open a chest. Dig lets an overdue bomb go off through IslandBombs,
 * checks the claim against the record that Island opens, and then goes by what the chest holds: a
 * reward goes into the bag, a bomb waits on the record for a decision, and a treasure is left to
 * FindTreasure. What lies in the bag is paid out only with the last treasure, or with one whose
 * next level is a checkpoint.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Server.Island;

/// <summary>Opens chests.</summary>
internal sealed class IslandDigging(Island island, IslandBombs bombs, FeatureLevels levels, RewardPayer rewards, ServerSettings settings) : IFeature
{
    private const int SecondsToDecide = 10, PriceByLevel = 10;

    public void AddTo(MessageHandlers handlers) => handlers.OnClaim<ZedarovOdadirChestClaimRequest>(RouterHeader.User, UserPayloadURI.ClaimZedarovOdadirChest,
        (wish, account, books) => new IslandMessage<ZedarovOdadirChestClaimResponse> { Payload = Dig(books, account, wish.ChestId) });

    private ZedarovOdadirChestClaimResponse Dig(Books books, long account, string? id)
    {
        // Must come before the record is opened: it may empty the bag and bury new chests, after
        // which the wanted id is no longer found and the claim is refused.
        bombs.EndWait(account, books);
        var record = island.Open(books, account);
        // A bomb with a price blocks digging until it is paid for or given up; a free one does
        // not. The checks stand before the hammer is taken, so a refusal costs none.
        if (record.Bomb is { Price: > 0 } || record.Chests.Find(chest => chest.Id == id && !chest.IsOpen) is not { } chest || record.Ammo < 1 || island.IsComplete(record)
            || !island.GetTimes(books, account).IsOpen || !levels.IsUnlocked(FeatureType.ZedarovOdadir, account, books))
            return new() { ErrorCode = RequestError.Refused, ChestId = id };
        record.KnowsBombs |= record.Bomb is not null; // a player who digs on has escaped the first one
        (record.Bomb, chest.IsOpen) = (null, true);
        record.Ammo--;
        var answer = new ZedarovOdadirChestClaimResponse { ChestId = id, ResponseType = chest.Holds };
        switch (chest.Holds)
        {
            case TreasureResponse:
                answer.TreasureDto = new() { NextLevel = FindTreasure(books, account, record) };
                return answer;
            case BombResponse:
                // Nobody pays for an empty bag on a level that he stays on anyway.
                var isHarmless = record.Bag.Count == 0 && island.GetCheckpoint(record.Level) == record.Level;
                // On level 4 this asks 40 gems within 10 seconds. The other bomb keeps price 0, by
                // which Dig lets the player go on and EndWait forgives.
                record.Bomb = record.KnowsBombs && !isHarmless ? new() { Price = PriceByLevel * record.Level, Seconds = SecondsToDecide } : new();
                record.Bomb.Found = settings.Clock.GetUtcNow();
                answer.BombDto = new() { RevivalCostInGems = record.Bomb.Price, RevivalTimeInSeconds = record.Bomb.Seconds };
                break;
            default:
                answer.RewardDto = new() { Rewards = chest.Reward is { } found ? [found] : [] };
                record.Bag = RewardLists.MergeRewards(record.Bag, answer.RewardDto.Rewards);
                break;
        }
        books.Write(account, record);
        return answer;
    }

    /// <summary>Pays what is won and goes on to the next level. After the last one the island stays as it is.</summary>
    private ZedarovOdadirLevelData? FindTreasure(Books books, long account, IslandRecord record)
    {
        var (level, table) = (record.Level, island.Table);
        var isLast = level == table.NumLevels;
        // A level found again, after a bomb threw the player back, pays its reward no second time.
        var won = level > record.FinishedLevels ? IslandLevels.GetRewards(level) : [];
        if (isLast)
            won.AddRange(table.EventCompleteRewards ?? []);
        if (isLast || table.IsACheckpointLevel(level + 1))
        {
            won.AddRange(record.Bag);
            record.Bag = [];
        }
        record.FinishedLevels = Math.Max(record.FinishedLevels, level);
        record.KnowsChests = true;
        // GoTo replaces the chests. After the last level the open treasure stays among them, by
        // which IsComplete knows the end and Dig refuses more.
        if (!isLast)
            island.GoTo(record, level + 1);
        books.Write(account, record);
        rewards.Pay(books, account, won); // hammers among them go into the record that is written
        return isLast ? null : Island.DescribeLevel(record);
    }
}
