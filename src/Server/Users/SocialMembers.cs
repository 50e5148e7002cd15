using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>
/// Players who sign in with an account elsewhere, and so have the same one here on every device. The first time, the guest's account becomes the member's.
/// </summary>
internal sealed class SocialMembers(AccountStore accounts, IEnumerable<IMemberCheck> services) : IUserRecordPart
{
    private const int Gold = 1000, Gems = 10; // for the first sign-in with the social network

    /// <summary>Apple's proofs live for minutes. A device that has shown one stays the member's until another player signs in there.</summary>
    public bool IsProven(MemberClaim claim, string device) => services.Any(service => service.Service == claim.Service && service.IsMember(claim.Id, claim.Token))
        || claim.Service == LoginType.Apple && accounts.Change(books => SocialMember.Find(claim.Service, claim.Id, books) is { } member && SocialMember.IsKnownOn(device, member.Id, books));

    /// <summary>The account is the member's from now on, and the device's next guest gets a new one.</summary>
    public static void Enter(long account, List<MemberClaim> claims, UserGet request, string device, Books books)
    {
        var member = books.Read<SocialMember>(account);
        if (member is { Id: "", AppleId: "" })
        {
            books.Move(account, Guid.NewGuid().ToString());
            books.Change<Profile>(account, profile =>
            {
                if (profile.Name == Profile.GuestName(account) && PlayerName.IsName(request.name ?? ""))
                    profile.Name = request.name!;
            });
        }
        // What already leads to another account goes on doing so.
        foreach (var claim in claims.Where(claim => member[claim.Service] == "" && SocialMember.Find(claim.Service, claim.Id, books) is null))
        {
            member[claim.Service] = claim.Id;
            if (claim.Service != LoginType.Facebook)
                continue;
            member.HasJustJoined = true;
            books.Give(account, Gold, Gems);
        }
        member.Devices.Add(Books.Digest(device));
        books.Write(account, member);
    }

    /// <summary>Those of the player's friends in the network who play here, too. The network names them, not the client.</summary>
    public List<long> FindFriends(long account, Books books)
    {
        var id = books.Read<SocialMember>(account).Id;
        return id == "" ? [] : [.. from other in books.ReadAll<SocialMember>() where services.Any(network => network.AreFriends(id, other.Record.Id)) select other.Account];
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var member = books.Read<SocialMember>(account.Id);
        (record.fbid, record.apid) = (member.Id, member.AppleId);
        if (!member.HasJustJoined)
            return;
        (record.fbReward, record.fbLoginCoins, record.fbLoginGems) = (true, Gold, Gems);
        member.HasJustJoined = false;
        books.Write(account.Id, member);
    }
}
