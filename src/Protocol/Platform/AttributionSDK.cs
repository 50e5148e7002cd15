namespace Ruzizezare.Protocol.Platform;

/// <summary>Services that know which campaign brought a player, and hear what came of it.</summary>
public enum AttributionSDK
{
    Adjust = 1,
    Singular = 2,
}
