using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Rules;

/// <summary>
/// The whole state of one game: both players with their dice and checkers, the turn, the moves made in it, the stake and the cube.
/// <see cref="Moves"/> says which checkers may go where, and moves them.
/// </summary>
public sealed partial class GameData(GameConfiguration config)
{
    private readonly PlayerData?[] players = new PlayerData?[2];

    public readonly GameConfiguration gameConfig = config;
    public string? roomId;
    public string? tournamentId;
    public bool isTournament = config.matchType == MatchType.Tournament;
    public bool wasSeasonPassLiveAtStart;
    public bool IsWinStreakOn;

    public int activeIndex = -1;   // whose turn it is; -1 before the first
    public int selfIndex = -1;   // the local player's seat; -1 until known
    public float turnTime;   // seconds
    public float timeLeft;
    public bool isFirstRoll;   // the turn is the first of the game
    public readonly List<int> tosses = [];   // two dice a toss, seat 0 first
    public readonly List<TokenMove> previousMovesData = [];   // of the current turn, oldest first

    public bool undoDisabled;   // no re-rolls in this game
    public int nextUndoCost;   // gems
    public int maxUndoCount;   // turns of a player that may have a re-roll
    public int maxSameTurnUndoCount;
    public bool totalGameUndoCheck;   // the limit of totalGameUndoLeft applies
    public int totalGameUndoLeft;
    public int freeRerollCount;
    public bool IsUndoClickedInTurn;

    public int curDoubleValue = 1;
    public int curDoubleUser = -1;   // the seat that holds the cube; -1 when it is in the middle
    public float doubleOfferTime;   // seconds to answer an offer
    public float doubleOfferTimeLeft;
    public bool isDoubleActive;   // an offer waits for its answer
    public bool isDoubleRefused;   // by the user
    public bool isUserGoldZero;   // a player has no coins, so doubling is not offered
    public long nextDoubleBet;   // the stake after the next double
    public long betPool = config.roomCost;

    private readonly HashSet<string> challenged = [];   // friends, by game code or by id in the social network

    public bool IsVipGame => gameConfig.suiteType == SuiteType.Vip;

    public PlayerData? GetPlayer(int index) => index is 0 or 1 ? players[index] : null;

    public IEnumerable<PlayerData> GetPlayers() => players.OfType<PlayerData>();

    public PlayerData? GetActivePlayer() => GetPlayer(activeIndex);

    /// <summary>The seat that the user sees as the own one: a spectator sits behind seat 0.</summary>
    public int GetSelfIndex() => gameConfig.isSpectator ? 0 : selfIndex;

    public PlayerData? GetSelfPlayer() => GetPlayer(NearSeat);

    public PlayerData? GetOpponentPlayer() => NearSeat < 0 ? null : GetPlayer(1 - NearSeat);

    private int NearSeat => gameConfig is { isRemoteGame: true, isSpectator: false } ? selfIndex : 0;

    /// <summary>Whether a tournament room is the one that the local player still plays in.</summary>
    public bool IsSameRoom(int roomIndex) =>
        selfIndex >= 0 && (!isTournament || GetSelfPlayer() is { } self && self.roomIndex == roomIndex && self.tournamentStatus != TournamentStatus.Out);

    /// <summary>Seats a player, or brings a seated one up to date. Records without an id or a proper seat are empty chairs.</summary>
    public PlayerData? AddPlayer(PlayerInfo info)
    {
        int seat = gameConfig.matchType == MatchType.Tournament ? info.index % 2 : info.index;
        if (string.IsNullOrEmpty(info.id) || seat is not (0 or 1))
            return null;
        if (players[seat]?.id != info.id)
            players[seat] = new PlayerData(this);
        var player = players[seat]!;
        player.Init(info);
        if (!gameConfig.isRemoteGame)
            selfIndex = 0;
        else if (info.playerType == PlayerType.Self)
            selfIndex = seat;
        isUserGoldZero |= info.coins < 1;
        return player;
    }

    public void RemovePlayer(int index) => players[index] = null;

    /// <summary>Notes that a friend was challenged to this game; false if that had happened before.</summary>
    public bool AddChallengeInfo(string gameCode, string fbid)
    {
        string[] names = [.. new[] { gameCode, fbid }.Where(name => name != "")];
        bool isNew = !names.Any(challenged.Contains);
        challenged.UnionWith(names);
        return isNew;
    }

    /// <summary>Takes statistics that were asked for during the game in place of those that came with the player.</summary>
    public void AddPlayerStat(PlayerStat stat)
    {
        if (GetPlayer(isTournament ? stat.index % 2 : stat.index) is { } player)
            player.playerStat = stat;
    }
}
