/*
 * Pairs a currency with a count, and tells whether that amounts to anything.
 */
using System.Text.Json.Serialization;

namespace Ruzizezare.Protocol.Rewards;

/// <summary>An amount of one currency.</summary>
public class GameReward
{
    [JsonPropertyName("TY")] public GameCurrencyType currencyType;
    [JsonPropertyName("VL")] public long currencyCount;
    [JsonPropertyName("OR")] public int order; // the picture that shows it

    public bool HasSomething() => currencyType != GameCurrencyType.None && currencyCount > 0;
}

/// <summary>
/// Numbered apart from GameRewardType: 5 is WelcomePack here but Dice there, so a cast between the
/// two gives wrong kinds.
/// </summary>
public enum GameCurrencyType
{
    None = 0,
    Gold = 1,
    Gem = 2,
    Boost = 3,
    Card = 4,
    WelcomePack = 5,
    ClassicBetTicket = 6,
    OfferPack = 7,
    HyperBetTicket = 8,
    SeasonPass = 9,
    ReroZurerRoyalPass = 10,
    TumblerDice = 11,
    CollectiblesInSale = 12,
    AcePack = 13,
    BngnRewards = 14,
    VadavariReroRoyalPass = 15,
    Propeller = 16,
}
