using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Rules;

/// <summary>One player of a game: who it is, the dice and the checkers.</summary>
public sealed class PlayerData(GameData game)
{
    public int index;   // the seat
    public int roomIndex;   // of a tournament
    public string id = "";
    public string? name;
    public string? avatarID;
    public string? diceID;
    public string? frameID;
    public string? profilePicURL;
    public string? fbid;
    public string? gameCode;
    public string? countryCode;
    public string? customBoardSkinID;
    public string? EntryEffectsId;
    public int clientVersion;
    public PlayerType playerType;
    public PlayerState playerState;
    public PlayerStat? playerStat;
    public TournamentStatus tournamentStatus;
    public LeagueTierType currentLeagueTier;
    public RatingData? RatingData;
    public TrophyData? TrophyData;
    public VipData? VipData;
    public bool isBot;
    public long coins;
    public long xp;
    public float penaltyTimeLeft;   // seconds

    public readonly List<int> dices = [];   // dealt and not yet revealed
    public readonly List<int> rolledDices = [];   // revealed and not yet played, one entry per move
    public readonly List<int> lastRolls = [];   // as shown on the dice
    public TokenData[] tokenData = [];   // by checker index
    public List<int> initialBarTokensOrder = [];   // checkers as they were placed, bottom first
    public List<int> initialBearingTokensOrder = [];
    public Dictionary<int, List<int>> initialPointTokensOrder = [];   // by board point

    public int goalCount;   // checkers borne off
    public int killCount;   // opposing checkers hit
    public int turnCount;
    public int rank;   // 1 won, 2 lost, 0 not known yet

    public int undoCount;   // turns with a re-roll
    public int sameTurnUndoCount;
    public bool canUndo;   // a re-roll may be offered now
    public bool showRerollNudge;
    public bool showIAA;   // an advert may be shown in this turn
    public bool CanShowAdBasedReRoll;

    public bool IsVip => VipData?.VipExpireTime > 0;

    /// <summary>The seat as tournaments number it: every room has two.</summary>
    public int TournIndex => index + 2 * roomIndex;

    public int GetOpponentIndex() => 1 - index;

    public TokenData? GetToken(int tokenIndex) => (uint)tokenIndex < (uint)tokenData.Length ? tokenData[tokenIndex] : null;

    public bool IsGameOver() => playerState is PlayerState.Completed or PlayerState.TimeOut;

    /// <summary>Whether the player has to press the roll button.</summary>
    public bool EnableRoll() => playerType == PlayerType.Self && playerState == PlayerState.DiceRoll;

    public int GetPipCount() => tokenData.Sum(token => token.Place);

    /// <summary>Whether the checkers that stand on points are all home; those on the bar don't count.</summary>
    public bool HaveAllTokensReachedHome() =>
        tokenData.All(token => token.state != TokenState.OnBoard || token.Place <= Place.HomeEnd);

    public void Init(PlayerInfo info)
    {
        bool isTournament = game.gameConfig.matchType == MatchType.Tournament;
        index = isTournament ? info.index % 2 : info.index;
        roomIndex = isTournament ? info.index / 2 : 0;
        id = info.id ?? "";
        name = info.name;
        avatarID = info.avatarID;
        diceID = info.diceID;
        frameID = info.frameID;
        profilePicURL = info.profilePicURL;
        fbid = info.fbid;
        gameCode = info.gameCode;
        countryCode = info.countryCode;
        customBoardSkinID = info.customBoardSkinID;
        EntryEffectsId = info.EntryEffectsId;
        clientVersion = info.clientVersion;
        playerType = info.playerType;
        playerState = info.playerState;
        playerStat = info.playerStats;
        tournamentStatus = info.tournamentStatus;
        currentLeagueTier = info.CurrentLeagueTier;
        RatingData = info.RatingData;
        TrophyData = info.trophyData;
        VipData = info.vipData;
        isBot = info.isBot;
        coins = info.coins;
        xp = info.xp;
        penaltyTimeLeft = info.penaltyTimeLeft;
        turnCount = info.turnCount;
        undoCount = info.undoCount;
        sameTurnUndoCount = info.sameTurnUndoCount;
        canUndo = true;

        dices.Replace(info.dices);
        rolledDices.Replace(info.rolls);
        lastRolls.Replace(info.lastRolls);
        if (info.tokens is { } tokens)
        {
            tokenData = new TokenData[tokens.Length];
            foreach (var token in tokens)
                tokenData[token.id] = new TokenData(index, token);
        }
        initialBarTokensOrder = info.initialBarTokensOrder ?? initialBarTokensOrder;
        initialBearingTokensOrder = info.initialBearingTokensOrder ?? initialBearingTokensOrder;
        initialPointTokensOrder = info.initialPointTokensOrder ?? initialPointTokensOrder;
        goalCount = initialBearingTokensOrder.Count;
    }

    /// <summary>The player as a record, with the checkers where they stand now: what a game is rebuilt from.</summary>
    public PlayerInfo GetPlayerInfo() => new()
    {
        index = TournIndex,
        id = id,
        name = name,
        avatarID = avatarID,
        diceID = diceID,
        frameID = frameID,
        profilePicURL = profilePicURL,
        fbid = fbid,
        gameCode = gameCode,
        countryCode = countryCode,
        customBoardSkinID = customBoardSkinID,
        EntryEffectsId = EntryEffectsId,
        clientVersion = clientVersion,
        playerType = playerType,
        playerState = playerState,
        playerStats = playerStat,
        tournamentStatus = tournamentStatus,
        CurrentLeagueTier = currentLeagueTier,
        RatingData = RatingData,
        trophyData = TrophyData,
        vipData = VipData,
        isBot = isBot,
        coins = coins,
        xp = xp,
        penaltyTimeLeft = penaltyTimeLeft,
        rank = rank,
        turnCount = turnCount,
        undoCount = undoCount,
        sameTurnUndoCount = sameTurnUndoCount,
        dices = [.. dices],
        rolls = [.. rolledDices],
        lastRolls = [.. lastRolls],
        tokens = [.. tokenData.Select(token => new TokenInfo
        {
            id = token.index,
            position = token.pointIndex,
            state = token.state,
            specialAttribute = token.tokenSpecialAttribute,
        })],
        initialBarTokensOrder = [.. game.GetBarData(index)],
        initialBearingTokensOrder = [.. game.GetBearingOffData(index)],
        initialPointTokensOrder = game.GetPointsData(index),
    };

    public PlayerMiniInfo GetPlayerMiniInfo() => new()
    {
        name = name,
        avatarID = avatarID,
        profilePicURL = profilePicURL,
        ratingData = RatingData,
        trophyData = TrophyData,
        frameID = frameID,
        gameCode = gameCode,
        fbID = fbid,
        countryCode = countryCode,
        xp = xp,
        vipData = VipData,
    };

    public void StartToss(Toss toss)
    {
        playerState = PlayerState.Toss;
        dices.Replace(toss.dices is { } dice ? [dice[index]] : null);
        rolledDices.Clear();
        sameTurnUndoCount = 0;
        canUndo = false;
        if (toss.playerCoins is { } coinsBySeat)
            coins = coinsBySeat[index];
    }

    public void StartTurn(int[]? dealt)
    {
        playerState = PlayerState.DiceRoll;
        dices.Replace(dealt);
        rolledDices.Clear();
        lastRolls.Replace(dealt);
        sameTurnUndoCount = 0;
        canUndo = true;
    }

    public void AddDices(int[] dealt) => dices.AddRange(dealt);

    public void UpdateDice(int[]? dealt) => dices.Replace(dealt);

    public bool HasDices(int count) => dices.Count >= count;

    /// <summary>Reveals the dealt dice and returns them. A server deals a double as four dice; on the device two equal dice become four.</summary>
    public List<int> RollDices(bool canUndo)
    {
        List<int> dealt = [.. dices];
        rolledDices.Replace(dealt);
        if (!game.gameConfig.isRemoteGame && playerState != PlayerState.Toss && dealt is [var first, var second] && first == second)
            rolledDices.AddRange(dealt);
        dices.Clear();
        lastRolls.Replace(rolledDices);
        this.canUndo = canUndo;
        playerState = PlayerState.TokenMove;
        return dealt;
    }

    /// <summary>Takes the dice of a re-roll in place of the old ones.</summary>
    public void Undo(UndoAck ack)
    {
        dices.Replace(ack.dices);
        rolledDices.Replace(ack.rolls);
        lastRolls.Replace(ack.rolls);
        if (sameTurnUndoCount == 0)
            undoCount++;
        sameTurnUndoCount++;
        canUndo = ack.canNextUndo;
    }

    public bool CanUndoInTurn() => sameTurnUndoCount < game.maxSameTurnUndoCount;

    public bool AreAllUndosOver() => undoCount >= game.maxUndoCount && sameTurnUndoCount == 0 && !CanShowAdBasedReRoll;

    /// <summary>No player would want other dice: these can take all that is left off the board.</summary>
    public bool HasWinningRoll()
    {
        int[] left = [.. tokenData.Select(static token => token.Place).Where(static place => place > 0).OrderDescending()];
        return left.Length <= rolledDices.Count && left.Zip(rolledDices.OrderDescending()).All(static pair => pair.First <= pair.Second);
    }

    public void ResetSameTurnUndoCount() => sameTurnUndoCount = 0;
}
