namespace Ruzizezare.Protocol.Core;

/// <summary>The features of the lobby, by the numbers that switches and tables know them by. A new one keeps its number with its records:
/// <c>const FeatureType Plots = (FeatureType)1000</c>.</summary>
public enum FeatureType
{
    None = 0,
    REROLL = 1,
    DURUV_IZIZ = 2,
    LUCKY_DICE = 3,
    LEADERBOARD = 4,
    DAILY_TASKS = 5,
    Hypergammon = 7,
    SEASON_PASS = 8,
    LEAGUE = 9,
    TOURNAMENT = 10,
    RewardBox = 11,
    ON_A_ROLL = 12,
    LIVE_OPS_RACE = 13,
    RERO_ZURER = 14,
    EVER_LAST = 15,
    CARD_COLLECTION = 16,
    VIP = 17,
    XP_BOOST = 18,
    CO_OP_EVENT = 19,
    TrophyRoad = 20,
    PUZZLES = 21,
    ZeduRovodi = 22,
    VadavariRero = 23,
    ZedarovOdadir = 24,
    CollectiblesInSales = 25,
    WelcomePack = 26,
    BngnSaleEvent = 27,
}

/// <summary>The features that run for a limited time.</summary>
public enum FeatureEventType
{
    None = 0,
    XpBoost = 1,
    OnARoll = 2,
    LiveOpsRace = 3,
    ReroZurer = 4,
    CardCollection = 5,
    CollectiblesInSales = 6,
    CoOpEvent = 7,
    Puzzles = 8,
    ZeduRovodi = 9,
    WelcomePack = 10,
    BngnSaleEvent = 11,
    VadavariRero = 12,
    ZedarovOdadir = 13,
}
