/*
 * Brings the player's island up to date from the server's answers, one overload of Take for each
 * kind. The full data replaces everything, while the answers to claims change the present Data in
 * place and leave in the GrantUiInfo properties what the screen has still to show. Those answers
 * are applied first, then announced as an event, so listeners find the new state. Full data that
 * comes while a claim is unanswered is dropped and marked in isStale, and the next answer asks for
 * it again.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Island;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using static Ruzizezare.Protocol.Island.ZedarovOdadirChestClaimResponseType;

namespace Ruzizezare.Client.Island;

// What the server has told. It counts also when no screen waits for it any longer.
public sealed partial class ZedarovOdadirManager
{
    /// <summary>
    /// While one of these is unanswered, full data from the server is not taken.
    /// </summary>
    private static readonly string[] claims =
        [UserPayloadURI.ClaimZedarovOdadirChest, UserPayloadURI.ClaimZedarovOdadirAmmo, UserPayloadURI.ReviveZedarovOdadirLevel, UserPayloadURI.LoseZedarovOdadirLevel];

    /// <summary>All of it was told while an answer was still on its way, and may have held that already. It has to be told again.</summary>
    private bool isStale;

    internal void Take(ZedarovOdadirData? told)
    {
        // Worked out before the test for mock data, because BeginMockEvent reads it right after
        // this call.
        isStale = claims.Any(RequestManager.I.Awaits);
        if (isStale || UseMockData)
            return;
        // EventId reads from Data, so it has to be kept before Data is replaced. Without data it
        // is 0, so the first usable data counts as a new event, too.
        var before = EventId;
        Data = told is { ThemeName: not (null or ""), EventMetaData: not null, CurrLevelData: not null } ? told : null;
        if (Data == null)
        {
            Stage.Current.Log.Write(LogLevel.Error, "The island's data cannot be used.");
            (toEnd, toClose, toLoss, toNext) = (0, 0, 0, 0);
            return;
        }
        // From here on the bag, its rewards and the level's lists are not null, which the rest of
        // the class relies on with its "!".
        Data.CurrKittyBagData ??= new();
        Data.CurrKittyBagData.StoredRewards = [.. (Data.CurrKittyBagData.StoredRewards ?? []).Where(static reward => reward.type != GameRewardType.None)];
        Complete(Data.CurrLevelData!);
        var times = Data.EventMetaData!;
        (toEnd, toLoss, toNext) = (times.TimeLeftForEventEndInSeconds, times.TimeLeftForGracePeriodEndInSeconds, times.TimeLeftForNextEventStartInSeconds);
        // With 600 seconds until the server closes, chests can be opened for 590. With 5 left it
        // is 0, and the event counts as over.
        toClose = Math.Max(0, toLoss - EventEndBufferInSeconds);
        if (EventId != before)
        {
            LevelIntroSeen = false;
            // Has to be read before BombGrantUiInfo is set below, since its setter overwrites or
            // deletes the saved bomb.
            var left = IslandMemory.GetOpenBomb(User.gameCode);
            (RewardGrantUiInfo, BombGrantUiInfo, LevelCompleteGrantUiInfo, LevelLostGrantUiInfo) = (null, FindOpenBomb(Data), null, null);
            // Each event brings an empty bag: only in the one that the player has played before was it taken.
            HasLostBag = left is { RevivalCostInGems: > 0 } && BombGrantUiInfo == null && Data.CurrKittyBagData.StoredRewards.Count == 0 && IslandMemory.InfoPopupShownForEvent(EventId);
            AtEnd(static () => EventManager.I.TriggerEvent(EventType.ZedarovOdadirNextEventStarted));
        }
        EventManager.I.TriggerEventNew(EventType.ZedarovOdadirDataRefreshedResponse, Data);
        TellChange();
    }

    internal void Take(ZedarovOdadirChestClaimResponse answer)
    {
        if (Data != null && Accept(answer.ErrorCode))
        {
            switch (answer.ResponseType)
            {
                case TreasureResponse:
                    TakeTreasure(Data, answer);
                    break;
                case BombResponse:
                    // Spends the hammer and marks the chest before the bomb is set. Setting it
                    // also saves it on the device, unless mock data is in use.
                    Open(Data, answer.ChestId);
                    BombGrantUiInfo = new(answer.ChestId!, answer.BombDto?.RevivalTimeInSeconds ?? 0, answer.BombDto?.RevivalCostInGems ?? 0);
                    break;
                case RewardResponse:
                    Open(Data, answer.ChestId);
                    // Only the first reward counts. A missing or empty list gives null: the bag
                    // stays as it is, and the screen gets an empty chest to show.
                    var found = answer.RewardDto?.Rewards?.Cast<GameRewardsInfo?>().FirstOrDefault();
                    if (found is { } reward)
                        Data.CurrKittyBagData!.StoredRewards = RewardLists.MergeRewards(Data.CurrKittyBagData.StoredRewards!, [reward]);
                    RewardGrantUiInfo = new(answer.ChestId!, found);
                    break;
                default:
                    // An answer of another type changes nothing here, so the whole state is
                    // fetched instead.
                    Ask(UserPayloadURI.ZedarovOdadirData);
                    break;
            }
            TellChange();
        }
        EventManager.I.TriggerEventNew(EventType.ZedarovOdadirChestClaimResponse, answer);
        AskIfStale();
    }

    /// <summary>Free, as a present for members, or bought.</summary>
    internal void Take(ZedarovOdadirAmmoGrantResponse answer)
    {
        if (Data != null && Accept(answer.ErrorCode))
        {
            (Data.CurrAmmo, Data.FreeAmmoGranted, Data.AmmoPurchaseInfo) = (answer.FinalAmmoCount, true, answer.NextAmmoPurchaseInfo ?? Data.AmmoPurchaseInfo);
            User.Part<VipBoostsManager>().MarkBoostAsClaimed(VipBoostsManager.ZedarovOdadir); // a player who has had the free ones cannot have those, too
            TellChange();
        }
        EventManager.I.TriggerEventNew(EventType.ZedarovOdadirAmmoGrantResponse, answer);
        AskIfStale();
    }

    internal void Take(ZedarovOdadirLevelReviveResponse answer)
    {
        // Setting null also deletes the saved bomb. With the lesson done, a later bomb that costs
        // nothing counts as harmless.
        if (Data != null && Accept(answer.ErrorCode))
        {
            (BombGrantUiInfo, Data.BombFtueDone) = (null, true);
        }
        EventManager.I.TriggerEventNew(EventType.ZedarovOdadirBombReviveResponse, answer);
        AskIfStale();
    }

    internal void Take(ZedarovOdadirLevelFailedResponse answer)
    {
        if (Data != null && Accept(answer.ErrorCode) && answer.NextLevelData is { } next)
        {
            // Needs the number of the level that is lost, so it comes before CurrLevelData is
            // replaced.
            LevelLostGrantUiInfo = new(Data.CurrLevelData!.LevelNum, next.LevelNum);
            BombGrantUiInfo = null;
            Data.CurrLevelData = Complete(next);
            Data.CurrKittyBagData!.StoredRewards = [];
            TellChange();
        }
        EventManager.I.TriggerEventNew(EventType.ZedarovOdadirBombLostResponse, answer);
        AskIfStale();
    }

    internal void Take(ZedarovOdadirVIPBoost offer) => User.Part<VipBoostsManager>().AddOrUpdateBoost(new(VipBoostsManager.ZedarovOdadir, offer.Ammo, offer.Rewards ?? []));

    /// <summary>A player who comes back soon enough finds it still burning. Later the server has decided, and the chests are others.</summary>
    private ZedarovOdadirBombGrantUiInfo? FindOpenBomb(ZedarovOdadirData data) => IslandMemory.GetOpenBomb(User.gameCode) is { } bomb
        && data.CurrLevelData!.LevelChests!.Exists(chest => chest.ChestId == bomb.ChestId && chest.IsClaimed)
        && !(data.BombFtueDone && bomb.RevivalCostInGems == 0) ? bomb : null;

    private void TakeTreasure(ZedarovOdadirData data, ZedarovOdadirChestClaimResponse answer)
    {
        // Both are held from the start, because CurrLevelData may be another level by the end.
        var (level, bag) = (data.CurrLevelData!, data.CurrKittyBagData!);
        var isLast = level.LevelNum == Table.NumLevels;
        List<GameRewardsInfo> won = level.IsClaimed ? [] : [.. level.LevelCompleteRewards!];
        // The bag is paid out when the next level is a checkpoint: if 5 is one, completing level 4
        // pays. The last level always pays. The list is a copy, so emptying the bag leaves it
        // whole.
        List<GameRewardsInfo> paidOut = isLast || Table.IsACheckpointLevel(level.LevelNum + 1) ? [.. bag.StoredRewards!] : [];
        if (paidOut.Count > 0)
            bag.StoredRewards = [];
        // Looks for the chest in the current level, so it must run before the next level takes its
        // place.
        Open(data, answer.ChestId);
        LevelCompleteGrantUiInfo = new(answer.ChestId!, level.LevelNum, won, paidOut, isLast);
        // There is no level after the last. Its IsClaimed is what makes IsEventCompleted true, and
        // it keeps the level's rewards from being won twice.
        if (isLast)
            level.IsClaimed = true;
        else if (answer.TreasureDto?.NextLevel is { } next)
            data.CurrLevelData = Complete(next);
        else
            Ask(UserPayloadURI.ZedarovOdadirData);
        // The level's rewards go straight to the player and not into the bag. Those for the whole
        // event are added with the last level.
        User.AddGameRewardsInfo([.. won, .. paidOut, .. isLast ? Table.EventCompleteRewards ?? [] : []]);
    }

    private static void Open(ZedarovOdadirData data, string? id)
    {
        data.CurrAmmo--;
        if (data.CurrLevelData!.LevelChests!.Find(chest => chest.ChestId == id) is { } chest)
            chest.IsClaimed = true;
    }

    private static ZedarovOdadirLevelData Complete(ZedarovOdadirLevelData level)
    {
        level.LevelChests ??= [];
        level.LevelCompleteRewards ??= [];
        return level;
    }

    /// <summary>Where the server refuses what looked possible here, it knows better how things stand.</summary>
    private static bool Accept(int error)
    {
        // Callers test Data first, so without data a refusal asks for nothing.
        if (error != 0)
            Ask(UserPayloadURI.ZedarovOdadirData);
        return error == 0;
    }

    private void AskIfStale()
    {
        // The mark stays until full data comes and Take works it out anew. If another claim is
        // unanswered by then, it is set again.
        if (isStale)
            Ask(UserPayloadURI.ZedarovOdadirData);
    }
}
