using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;

namespace Ruzizezare.Rules;

/// <summary>What kind of game is played, for which stake and by whom, and what follows from that.</summary>
public sealed partial class GameConfiguration
{
    public GameMode gameMode;
    public GameType gameType;
    public RoomType roomType;
    public MatchType matchType;
    public SuiteType suiteType;
    public bool isSpectator;
    public long roomCost;   // the stake in gold; it selects the bet option
    public string? roomId;
    public int playerCount;   // as the server reports it
    public bool isRemoteGame;   // the game runs through a server
    public bool isDoublingDisabled;
    public string[]? playerNames;   // of a game on the device, by seat
    public bool againstAI;   // the opponent is the computer on the device
    public bool showMatchingScreen = true;
    public GameStartSource gameStartSource;
    public bool resumeGame;
    public bool isTutorial;
    public bool isAllInBet;
    public bool matchMakingFromRematch;   // the search for an opponent began from a refused rematch
    public int matchMakingScreenCounter;   // how often the search was shown for this game

    // A friend's challenge.
    public string challengedFbID = "";
    public string challengedGameCode = "";
    public string challengerGameCode = "";
    public string? synergyRank;
    public string? synergyScore;

    public bool isTournamentFinal;   // known to the server
    public ZidaVuvaGameConfig? zidaVuvaGameConfig;
    public PuzzlesGameConfig? puzzlesGameConfig;

    // Set-ups of the debug tools; maps go by seat and list one entry a checker.
    public bool customBoardSetup;
    public Dictionary<int, List<int>>? initialTokenPoints;
    public Dictionary<int, List<int>>? initialTokenStates;
    public Dictionary<int, List<int>>? finalTokenPoints;
    public Dictionary<int, List<int>>? finalTokenStates;
    public string? initialBoardSetup;
    public float customBotJoinDelay;   // seconds
    public int customXpMult = 1;

    public bool IsOnboardingMode => gameMode == GameMode.Onboarding;
    public bool IsZidaVuvaMode => gameMode == GameMode.ZidaVuva;
    public bool IsPuzzlesMode => gameMode == GameMode.Puzzles;

    private bool IsTournament => matchType == MatchType.Tournament;

    /// <summary>The user plays a public game on a server, outside tournaments: what most events count.</summary>
    private bool IsPublicMatch => !isSpectator && isRemoteGame && gameMode == GameMode.Public && !IsTournament;

    /// <summary>Checkers of a player, all of which have to be borne off.</summary>
    public int GetTokenCount() => GetTokenCount(roomType);

    public int GetGoalRequired() => GetTokenCount();

    public static int GetTokenCount(RoomType roomType) => roomType == RoomType.Hypergammon ? 3 : 15;

    public bool ShouldShowGameMatching() => showMatchingScreen && isRemoteGame && matchType != MatchType.Rematch && !IsOnboardingMode;

    public bool IsXpBoostApplicable() => IsPublicMatch;

    public bool IsValidConfigForOnARoll() => IsPublicMatch;

    public bool IsValidConfigForLiveOpsRace() => IsPublicMatch && roomType != RoomType.Hypergammon;

    public bool IsValidConfigForCoOpEvent() => IsPublicMatch && roomType != RoomType.Hypergammon;

    public bool IsValidModeForXp() => !isSpectator && isRemoteGame && !IsPuzzlesMode && !IsOnboardingMode;

    public bool IsValidModeForSeasonPoints() => !isSpectator && isRemoteGame && gameMode == GameMode.Public;

    public bool IsValidModeForRatingDisplay() => isRemoteGame && gameMode is GameMode.Public or GameMode.Private;

    public bool IsValidModeForTrophy() => IsValidModeForRatingDisplay() && !IsTournament;

    public bool IsValidModeForDoubling() => isRemoteGame && !isDoublingDisabled && !IsTournament && gameMode is not (GameMode.ZidaVuva or GameMode.Private);

    /// <summary>The other ammo pass counts the same games.</summary>
    public bool IsValidModeForReroZurer(bool isReroZurerAmmoEnabledForGame) =>
        IsPublicMatch && (isReroZurerAmmoEnabledForGame || roomType == RoomType.Classic);

    public string GetOpponentFriendsGameCode() => string.IsNullOrEmpty(challengedGameCode) ? challengerGameCode : challengedGameCode;

    public bool IsPrivateChallengeToFriend() =>
        gameMode == GameMode.Private && !(string.IsNullOrEmpty(challengedFbID) && string.IsNullOrEmpty(GetOpponentFriendsGameCode()));

    /// <summary>Where the last stake played in this kind of game is kept.</summary>
    public string GetPrefKeyForLastPlayedBet() => GetPrefKeyForLastPlayedBet(gameMode, roomType, matchType);

    public static string GetPrefKeyForLastPlayedBet(GameMode gameMode, RoomType roomType, MatchType matchType) =>
        string.Create(CultureInfo.InvariantCulture, $"last-bet{(int)gameMode}{(int)roomType}{(int)matchType}");

    public override string ToString() => JsonSerializer.Serialize(this, LoggedConfiguration.Default.GameConfiguration);
}

[JsonSourceGenerationOptions(IncludeFields = true, IgnoreReadOnlyProperties = true)]
[JsonSerializable(typeof(GameConfiguration))]
internal sealed partial class LoggedConfiguration : JsonSerializerContext;
