namespace Ruzizezare.Rules;

/// <summary>The experience that a player earns during a game, won or lost.</summary>
public static class XpInPlay
{
    public const int ForDouble = 2, ForHit = 2, ForBearingOff = 1, ForAllHome = 5;
}
