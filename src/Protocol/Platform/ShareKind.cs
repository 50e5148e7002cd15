namespace Ruzizezare.Protocol.Platform;

public enum ShareKind
{
    None = 0,

    /// <summary>Into the sender's room.</summary>
    GameInvite = 1,
    Referral = 2,
}
