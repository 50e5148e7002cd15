namespace Ruzizezare.Protocol.Platform;

/// <summary>Services that know which campaign brought a player, and hear what came of him.</summary>
public enum AttributionSDK
{
    Adjust = 1,
    Singular = 2,
}
