using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.User;

/// <summary>All that the server knows of the signed-in player, sent at login.</summary>
public class UserPayload
{
    [JsonPropertyName("UI")] public string? userId;
    [JsonPropertyName("NM")] public string? name;
    [JsonPropertyName("FBID")] public string? fbid;
    [JsonPropertyName("APID")] public string? apid;
    [JsonPropertyName("CO")] public long coins;
    [JsonPropertyName("GM")] public long gems;
    [JsonPropertyName("XP")] public int xp;
    [JsonPropertyName("GC")] public string? gameCode;
    [JsonPropertyName("UNU")] public bool undoNotUsed;
    [JsonPropertyName("CV")] public Dictionary<int, int>? configVersions; // by table kind
    [JsonPropertyName("IBO")] public int increasingBetOrder; // which stake the bet selectors offer first: 0 the lowest
    [JsonPropertyName("MPTL")] public int duruvIzizTimeLeft; // seconds until the free pick of a card
    [JsonPropertyName("CBU")] public CardBonus? cardsBonus;
    [JsonPropertyName("CB")] public int cards_10; // picks held, worth ten times
    [JsonPropertyName("CB100")] public int cards_100; // picks held, worth a hundred times
    [JsonPropertyName("CC")] public string? countryCode;
    [JsonPropertyName("GS")] public GameStat? gameStat;
    [JsonPropertyName("UT")] public int updateType; // 0 none, 1 the client must be updated, 2 it may be
    [JsonPropertyName("BFB")] public bool bypassFBAuth;
    [JsonPropertyName("AGE")] public int ageInSeconds;
    [JsonPropertyName("NC")] public bool newlyCreated; // by this login
    [JsonPropertyName("FBR")] public bool fbReward; // granted by this login; the amounts follow and are already in the balances
    [JsonPropertyName("FBC")] public int fbLoginCoins;
    [JsonPropertyName("FBG")] public int fbLoginGems;
    [JsonPropertyName("SNG")] public Dictionary<string, int>? synergy; // by friend, how well the two get on
    [JsonPropertyName("LMF")] public List<string>? lobbyChatMutedUsers;
    [JsonPropertyName("LND")] public bool lobbyChatNotificationDisabled;
    [JsonPropertyName("EXP")] public Dictionary<string, int>? experimentData; // switches (on at 1) and cohorts by short name
    [JsonPropertyName("PLU")] public List<int>? pendingLevelUps; // levels reached and not yet celebrated
    [JsonPropertyName("LD")] public string[]? rezezErers; // senders of the lucky dice held
    [JsonPropertyName("LDV")] public int[]? rezezErersVal; // and their faces
    [JsonPropertyName("LDT")] public int rezezErerTimer; // seconds
    [JsonPropertyName("AF")] public string? activeFrame;
    [JsonPropertyName("LBE")] public bool leaderboardEnabled;
    [JsonPropertyName("LBID")] public string? leaderboardIdentifier;
    [JsonPropertyName("LTL")] public float leaderboardTimeLeft; // seconds
    [JsonPropertyName("LBR")] public int currentLeaderboardRank;
    [JsonPropertyName("TFD")] public Dictionary<string, float>? timeFrameData;
    [JsonPropertyName("LLR")] public LeaderboardResult? lastLeaderboardResult;
    [JsonPropertyName("PPU")] public string? profilePicURL;
    [JsonPropertyName("AO")] public Dictionary<int, float>? activeOffers; // by offer, seconds left
    [JsonPropertyName("DOT")] public int devOfferTime;
    [JsonPropertyName("NAF")] public bool newAdFlow;
    [JsonPropertyName("AV")] public string? avatarId;
    [JsonPropertyName("BT")] public Dictionary<long, BetTicket>? betTickets; // by bet amount
    [JsonPropertyName("RG")] public List<RecentGameInfo>? recentGames;
    [JsonPropertyName("PB")] public List<PendingBuddies>? pendingBuddies;
    [JsonPropertyName("CH")] public List<ChallengeInfo>? challenges;
    [JsonPropertyName("RGL")] public int recentGamesLimit;
    [JsonPropertyName("BL")] public int buddyLimit;
    [JsonPropertyName("LOB")] public List<string>? lastOfferBought;
    [JsonPropertyName("ARD")] public AdRewardData? adRewardData;
    [JsonPropertyName("IB")] public bool isBuyer;
    [JsonPropertyName("QD")] public List<QuestData>? questsData;
    [JsonPropertyName("TS")] public TournamentStats? tournamentStats;
    [JsonPropertyName("DLD")] public DailyLoginData? dailyLoginData;
    [JsonPropertyName("ULA")] public Dictionary<string, bool>? unlockedAvatars = [];
    [JsonPropertyName("DLTL")] public float dailyLoginTimeLeft;
    [JsonPropertyName("XBD")] public XpBoostData? xpBoostData;
    [JsonPropertyName("DCD")] public ZidaVuvaData? zidaVuvaData;
    [JsonPropertyName("XPM")] public int xpMultiplier;
    [JsonPropertyName("XPMEX")] public float xpMulExpireTime; // seconds
    [JsonPropertyName("LGD")] public bool leagueDisabled;
    [JsonPropertyName("LGDT")] public float leagueDuration;
    [JsonPropertyName("LGI")] public LeaguePacket? leaguePacket;
    [JsonPropertyName("RASI")] public int rerollAdSurfaceInterval; // seconds, as all intervals and times left here
    [JsonPropertyName("RASTL")] public float rerollAdSurfaceTimeLeft;
    [JsonPropertyName("BLU")] public string[]? blockedUsers;
    [JsonPropertyName("BRI")] public string[]? buddyRequestIds; // game codes asked to become friends
    [JsonPropertyName("RBRI")] public int rewardBoxResetInterval;
    [JsonPropertyName("RBRTL")] public float rewardBoxResetTimeLeft;
    [JsonPropertyName("RBAWC")] public int rewardBoxAdWatchCount;
    [JsonPropertyName("RBACL")] public int rewardBoxAdCountLimit;
    [JsonPropertyName("SPD")] public SeasonPassData? seasonPassData;
    [JsonPropertyName("DI")] public string? diceID;
    [JsonPropertyName("DD")] public Dictionary<string, long>? diceData; // by dice, see DiceData
    [JsonPropertyName("RAD")] public RatingData? RatingData;
    [JsonPropertyName("LGRP")] public string? LastGemRelatedPurchasePkgId;
    [JsonPropertyName("DGPI")] public string? defaultGemPackId;
    [JsonPropertyName("DFP")] public bool disableFreezePopup;
    [JsonPropertyName("rri")] public ReferralRewardInfo? referralRewardInfo;
    [JsonPropertyName("OARD")] public OnARollData? onARollData;
    [JsonPropertyName("NOD")] public Dictionary<int, List<long>>? notificationData; // by kind, delays in seconds
    [JsonPropertyName("AEC")] public AdExperimentsConfig? adExperimentsConfig;
    [JsonPropertyName("RBAID")] public int rewardBoxAdIntervalId;
    [JsonPropertyName("ECS")] public bool enableCmpSdk;
    [JsonPropertyName("ATL")] public Dictionary<int, int>? allTimeBestLeagueData; // by league tier, how often
    [JsonPropertyName("SCD")] public List<string>? showcaseDice;
    [JsonPropertyName("IAIBE")] public bool isAllInBetEnabled; // the last stake of an arena is the all-in bet
    [JsonPropertyName("LORD")] public LiveOpsRaceData? liveOpsRaceData;
    [JsonPropertyName("DHD")] public ReroZurerData? reroZurerData;
    [JsonPropertyName("BRDS")] public Dictionary<string, BoardSkinData>? boards;
    [JsonPropertyName("ABI")] public string? activeBoardId;
    [JsonPropertyName("EVD")] public EverLastSaleData? everLastSaleData;
    [JsonPropertyName("TRPY")] public TrophyData? trophyData;
    [JsonPropertyName("TRMD")] public TrophyMigrationData? trophyMigrationData;
    [JsonPropertyName("AVMC")] public List<int>? mandatoryConfigUpdateList; // table kinds to fetch again after an update of the client
    [JsonPropertyName("VIPD")] public VipData? vipData;
    [JsonPropertyName("COR")] public List<GameRewardsInfo>? CoOpEventPendingRewards; // still to be shown
    [JsonPropertyName("FS")] public Dictionary<int, bool>? featuresSwitch; // by feature
    [JsonPropertyName("VLDE")] public VipLeaderboardEntry? VipLeaderboardEntry;
    [JsonPropertyName("PQD")] public PuzzlesData? puzzlesData;
    [JsonPropertyName("RM")] public RelationshipManagerStatusData? RmStatus;
    [JsonPropertyName("IAA")] public IAAData? IaaData;
    [JsonPropertyName("SID")] public string? SessionID;
    [JsonPropertyName("OND")] public OnboardingData? OnboardingData;
    [JsonPropertyName("SPI")] public string? specialEventPopupID;
    [JsonPropertyName("HCPC")] public int HostedCheckoutPaymentCohort;
    [JsonPropertyName("DPS")] public string? DefaultPaymentStrategy;
    [JsonPropertyName("BNGNCV1")] public int BngnCohortV1;
    [JsonPropertyName("MPSD")] public VadavariReroData? VadavariReroData;
    [JsonPropertyName("AD")] public AnnouncementData? announcementData;

    public bool IsExperimentOn(string name) => GetExperimentCohort(name) == 1;

    /// <summary>The player's group in an experiment as the server sends it, which may be below 0.</summary>
    public int GetExperimentCohort(string name) => experimentData?.GetValueOrDefault(name) ?? 0;
}

public class UserPayloadMessage : WireMessage<UserPayload>;
