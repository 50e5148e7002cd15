using Ruzizezare.Protocol.User;

namespace Ruzizezare.Server.Users;

/// <summary>As whom a client wants to sign in, and what it has to show for it.</summary>
internal sealed record MemberClaim(LoginType Service, string Id, string Token)
{
    /// <summary>First the account that the player has just chosen. A client that names no member, or has no proof at all, signs in a guest.</summary>
    public static List<MemberClaim> Read(UserGet request) =>
    [
        .. new MemberClaim[] { new(LoginType.Facebook, request.fbid ?? "", request.fbToken ?? ""), new(LoginType.Apple, request.apid ?? "", request.apToken ?? "") }
            .Where(static claim => claim is { Id: not "", Token: not "" })
            .OrderByDescending(claim => (int)claim.Service == request.settingsLoginType),
    ];

    public override string ToString() => $"{Service}"; // the rest is nobody's business
}
