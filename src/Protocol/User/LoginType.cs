namespace Ruzizezare.Protocol.User;

/// <summary>What a player signs in with.</summary>
public enum LoginType
{
    Guest = 0,
    Facebook = 1,
    Apple = 2,
}
