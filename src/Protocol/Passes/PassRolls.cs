/*
 * Holds the messages of one dice roll for the two ammo passes: a request that names a multiplier,
 * and an answer with the faces, the combination, the scores and the rolls left. Each pass has its
 * own pair of classes, because their wire names differ in part. The JSON names sit on the public
 * fields, while the explicit interface members lead to those fields under common names and keep no
 * state of their own. Code for either pass can thus work through IPassRoll and IPassRollData.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Passes;

/// <summary>The player rolls five dice, and pays as many rolls as the result is to count for.</summary>
public interface IPassRoll
{
    int Multiplier { get; set; }
}

public class TumblerDiceRoll : IPassRoll
{
    [JsonPropertyName("DRM")] public int diceRollMultiplier;

    /// <summary>
    /// Being explicit, this member is not public, so System.Text.Json passes over it and the number
    /// is written once, as DRM.
    /// </summary>
    int IPassRoll.Multiplier { get => diceRollMultiplier; set => diceRollMultiplier = value; }
}

public class PropellerRoll : IPassRoll
{
    [JsonPropertyName("PM")] public int propellerMultiplier;
    [JsonPropertyName("E")] public int Error; // never set

    int IPassRoll.Multiplier { get => propellerMultiplier; set => propellerMultiplier = value; }
}

/// <summary>What the server has rolled.</summary>
public interface IPassRollData
{
    int[]? Faces { get; set; } // five, each 1 to 6
    int RollScore { get; set; } // of the faces
    int BonusScore { get; set; } // of the combination
    DiceRollsCombo Combo { get; set; }
    int RollsLeft { get; set; }
    int TotalScore { get; set; }
    int Error { get; set; }
}

public class TumblerDiceRollData : IPassRollData
{
    [JsonPropertyName("RLS")] public int[]? tumblerRolls;
    [JsonPropertyName("RSR")] public int rollScore;
    [JsonPropertyName("BNS")] public int bonusScore;
    [JsonPropertyName("COT")] public DiceRollsCombo comboType;
    /// <summary>
    /// The one wire name in which the two answers differ: the rolls left are TD here and P in
    /// PropellerRollData.
    /// </summary>
    [JsonPropertyName("TD")] public int remainingTumblerDice;
    [JsonPropertyName("TS")] public int totalScore;
    [JsonPropertyName("E")] public int error;

    /// <summary>
    /// The array is handed on without a copy, so a face changed through the interface changes the
    /// message too.
    /// </summary>
    int[]? IPassRollData.Faces { get => tumblerRolls; set => tumblerRolls = value; }
    int IPassRollData.RollScore { get => rollScore; set => rollScore = value; }
    int IPassRollData.BonusScore { get => bonusScore; set => bonusScore = value; }
    DiceRollsCombo IPassRollData.Combo { get => comboType; set => comboType = value; }
    int IPassRollData.RollsLeft { get => remainingTumblerDice; set => remainingTumblerDice = value; }
    int IPassRollData.TotalScore { get => totalScore; set => totalScore = value; }
    int IPassRollData.Error { get => error; set => error = value; }
}

public class PropellerRollData : IPassRollData
{
    [JsonPropertyName("RLS")] public int[]? propellerRolls;
    [JsonPropertyName("RSR")] public int rollScore;
    [JsonPropertyName("BNS")] public int bonusScore;
    [JsonPropertyName("COT")] public DiceRollsCombo comboType;
    [JsonPropertyName("P")] public int remainingPropeller;
    [JsonPropertyName("TS")] public int totalScore;
    [JsonPropertyName("E")] public int error;

    int[]? IPassRollData.Faces { get => propellerRolls; set => propellerRolls = value; }
    int IPassRollData.RollScore { get => rollScore; set => rollScore = value; }
    int IPassRollData.BonusScore { get => bonusScore; set => bonusScore = value; }
    DiceRollsCombo IPassRollData.Combo { get => comboType; set => comboType = value; }
    int IPassRollData.RollsLeft { get => remainingPropeller; set => remainingPropeller = value; }
    int IPassRollData.TotalScore { get => totalScore; set => totalScore = value; }
    int IPassRollData.Error { get => error; set => error = value; }
}

/// <summary>What five dice make together.</summary>
public enum DiceRollsCombo
{
    /// <summary>
    /// No string converter is set here, so a combination travels as its number and renumbering
    /// changes the protocol. The numbers are no ranking: Pair is 6 and Triple is 5.
    /// </summary>
    None = 0,
    AllSame = 1,
    Quadruple = 2,
    FullHouse = 3,
    TwoPairs = 4,
    Triple = 5,
    Pair = 6,
    Straight = 7, // the propellers call it a flush
}
