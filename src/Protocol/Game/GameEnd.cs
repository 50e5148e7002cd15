using System.Text.Json.Serialization;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Game;

/// <summary>The result of a game for the player who receives it, and what the player earned.</summary>
public partial class GameEnd
{
    [JsonPropertyName("GM"), JsonPropertyOrder(0)] public string? gameEndMessage; // localisation key of the opponent's last word
    [JsonPropertyName("RK"), JsonPropertyOrder(1)] public int[]? ranks; // by seat: 1 won, 2 lost, 0 no result
    [JsonPropertyName("WS"), JsonPropertyOrder(2)] public int[]? winScores; // by seat
    [JsonPropertyName("RI"), JsonPropertyOrder(3)] public int roomIndex; // tournaments: the qualifier room that ended
    [JsonPropertyName("RII"), JsonPropertyOrder(4)] public string[]? roomIndToId; // tournaments: rooms by room index
    [JsonPropertyName("XP"), JsonPropertyOrder(5)] public int xp; // with every multiplier
    [JsonPropertyName("XPWM"), JsonPropertyOrder(6)] public int xpWithoutMul;
    [JsonPropertyName("XPWB"), JsonPropertyOrder(7)] public int xpWithBetXpMul; // with the bet's multiplier, before the boost
    [JsonPropertyName("WT"), JsonPropertyOrder(8)] public WinType winType;
    [JsonPropertyName("DO"), JsonPropertyOrder(9)] public int doublesOffered;
    [JsonPropertyName("CL"), JsonPropertyOrder(10)] public long coinsLost; // a positive amount
    [JsonPropertyName("CW"), JsonPropertyOrder(11)] public long coinsWon;
    [JsonPropertyName("RS"), JsonPropertyOrder(14)] public string? roomSummary; // handed back unchanged with rewards claimed for this game
    [JsonPropertyName("IS"), JsonPropertyOrder(15)] public bool isSpectator;
    [JsonPropertyName("AMD"), JsonPropertyOrder(21)] public Dictionary<int, AmmoDelta>? ammoDelta; // by AmmoType, earned in the whole game
    [JsonPropertyName("RAD"), JsonPropertyOrder(22)] public RatingData? UserRatingDelta; // what to add
    [JsonPropertyName("IRE"), JsonPropertyOrder(26)] public bool isRematchEnabled;
    [JsonPropertyName("PD"), JsonPropertyOrder(30)] public long paid; // into the pot, with all doubles; a free ticket puts nothing in
    [JsonPropertyName("SB"), JsonPropertyOrder(31)] public StakeBack stakeBack;
    [JsonPropertyName("RF"), JsonPropertyOrder(32)] public bool hasRefusedDouble; // and thereby given the game up; not for who gave no answer
    [JsonPropertyName("BO"), JsonPropertyOrder(33)] public bool isBorneOff; // the winner had no checker left

    /// <summary>The last word of a player who gives up.</summary>
    public const string GivingUp = "I_QUIT";

    [JsonIgnore] public bool IsGivenUp => gameEndMessage == GivingUp;

    /// <summary>What the list of the last opponents says of it: gold won beyond what was put in, or lost with all of that; 0 for a game without a stake, and
    /// for one whose winner only has his own back. A ticket that is lost counts as what it has paid for.</summary>
    public long GetOutcome(long stake, bool hasWon) => stake == 0 || stakeBack != StakeBack.None ? 0 : hasWon ? coinsWon - paid : -(coinsLost + Math.Max(paid, stake));

    /// <summary>What a player is told who has not seen how his game ended: the key of the text, and the gold that was lost. He may have been there, and closed the program as the
    /// result came, so none of the texts says that he was away.</summary>
    /// <param name="opponent">If he has borne off every checker, no time ran out. Older servers say so only by this.</param>
    public (string Text, long Loss) TellAbsent(int index, PlayerState opponent) => (ranks![index], isBorneOff ? PlayerState.Completed : opponent, paid + coinsLost) switch
    {
        (1, _, _) => (coinsWon > 0 ? "WON_WHILE_AWAY" : "WON_FREE_WHILE_AWAY", 0),
        // Older clients lack these two keys and show them as they stand, so they can be read.
        (_, PlayerState.Completed, > 0 and var loss) => ("While you were away, your opponent bore off every checker. You lost NMBR gold.", loss),
        (_, PlayerState.Completed, _) => ("While you were away, your opponent bore off every checker.", 0),
        (_, _, > 0 and var loss) => (IsGivenUp || hasRefusedDouble ? "LOST_GOLD_BY_LEAVING" : "LOST_GOLD_WHILE_AWAY", loss),
        _ => (IsGivenUp || hasRefusedDouble ? "YOU_LOST_BY_LEAVING" : "LOST_WHILE_AWAY", 0),
    };
}

public class GameEndMessage : WireMessage<GameEnd>;

/// <summary>What the winner has back of a game that an advert had paid for the loser, who gave it up at once. There is nothing to win in it.</summary>
public enum StakeBack
{
    None = 0,
    Gold = 1,
    Ticket = 2, // and the gold that doubles have added
}

public enum WinType
{
    Normal = 0,
    Gammon = 1,
    Ruzizezare = 2,
}
