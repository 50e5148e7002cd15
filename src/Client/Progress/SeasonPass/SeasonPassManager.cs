using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>The player's season pass: points lead from tier to tier, and each has rewards.</summary>
public sealed class SeasonPassManager : PlayerPart, ITieredPass
{
    private bool hasComeInGame; // the next season's data

    /// <summary>Null until the server has told of a season.</summary>
    public SeasonPassData? Data { get; private set; }

    public static SeasonPassConfig Table => ConfigManager.I.GetConfig<SeasonPassConfig>();

    public static bool IsUnlocked => FeatureManager.I.IsFeatureUnlocked(FeatureType.SEASON_PASS);

    public bool IsLive => Data is { seasonEndTime: > 0 };

    /// <summary>One season is over and the next has not begun.</summary>
    public bool IsPause => Data is { seasonEndTime: <= 0, nextSeasonStartTime: > 0 };

    public bool IsPurchasable => IsUnlocked && IsLive && Data is { bonusPassActive: false } pass && pass.seasonEndTime > Table.disablePurchaseTime;

    /// <summary>The tier that the player has reached. Points beyond the last one lead nowhere.</summary>
    public int Tier => Math.Min(Table.GetTierForSeasonPoints(Data?.seasonPoints ?? 0), Table.GetMaxTier());

    protected override void Read(UserPayload record) => Data = record.seasonPassData;

    public override void OnGameEnd(GameEnd result, GameConfiguration config, bool hasWon)
    {
        Data?.seasonPoints += result.seasonPoints;
        // The season has ended before the game, and its rewards have been given: the last points may bring one more. Or the next one has begun, and its data may hold them already.
        if (result.seasonPoints > 0 && (!IsLive || hasComeInGame))
            Ask(UserPayloadURI.SeasonPassData);
        hasComeInGame = false;
    }

    public override void OnMissedGame(UserPayload record) => Ask(UserPayloadURI.SeasonPassData);

    public override void Count(double elapsed)
    {
        if (Data is { } season && RunsOut(ref season.seasonEndTime, elapsed) | RunsOut(ref season.nextSeasonStartTime, elapsed))
            Ask(UserPayloadURI.SeasonPassData);
    }

    public void SetSeasonPassData(SeasonPassData data)
    {
        Data = data;
        hasComeInGame = GameManager.I.gameState == GameState.Active;
        EventManager.I.TriggerEvent(EventType.SeasonPassDataUpdate);
    }

    /// <summary>Set while the lobby has yet to show what the last games have brought: until then it counts as before.</summary>
    public int? PointsShown { get; set; }

    /// <summary>How many rewards of the tiers that so many points reach wait for the player.</summary>
    public int GetUnclaimedSeasonTierRewardsCount(int points) =>
        Enumerable.Range(0, Table.GetTierForSeasonPoints(points) + 1).Sum(tier => (Waits(tier, isFree: true) ? 1 : 0) + (Waits(tier, isFree: false) ? 1 : 0));

    /// <summary>Whether the player may have this reward as soon as he has reached the tier.</summary>
    public bool Waits(int tier, bool isFree) => Data != null && (isFree || Data.bonusPassActive) && !IsTaken(tier, isFree);

    /// <summary>A tier without a reward has nothing left to take.</summary>
    public bool IsTaken(int tier, bool isFree) => Data is { } pass
        && (GetReward(tier, isFree).isEmpty || (isFree ? pass.freePassClaims : pass.bonusPassClaims)?.GetValueOrDefault(tier) == true);

    bool ITieredPass.IsBought => Data is { bonusPassActive: true };

    IReadOnlyList<GameRewardsInfo> ITieredPass.GetRewards(int tier, bool isFree) => GetReward(tier, isFree) is not { isEmpty: false } reward ? []
        : [IsTaken(tier, isFree) ? reward.ToGameReward() : User.Exchange(reward.ToGameReward())];

    void ITieredPass.Take(int tier, bool isFree, Node asker) => SeasonPassRequests.ClaimTier(tier, !isFree, asker);

    void ITieredPass.Explain(bool isFree, Node reward) =>
        EventManager.I.TriggerEventNew(EventType.ShowSeasonTierInfoTooltip, (Place: reward, Reason: isFree || Data is { bonusPassActive: true } ? "BEAR_TOKEN_UNLOCK" : "BUY_SP_UNLOCK"));

    public RewardDetail GetReward(int tier, bool isFree) => Table.GetReward(Data?.seasonNumber ?? 0, tier, !isFree);
}
