namespace Ruzizezare.Rules;

/// <summary>The experience that a player earns while he plays, whoever wins.</summary>
public static class XpInPlay
{
    public const int ForDouble = 2, ForHit = 2, ForBearingOff = 1;
}
