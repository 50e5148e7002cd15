namespace Ruzizezare.Protocol.Platform;

/// <summary>Services that make the links between players.</summary>
public enum DeepLinkSDK
{
    Firebase = 1,
    Singular = 2,
}
