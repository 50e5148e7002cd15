using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;

namespace Ruzizezare.Server.Users;

/// <summary>
/// Players who sign in with their account of a social network, and so have the same account on every device. The first time, the guest's account
/// becomes the member's.
/// </summary>
internal sealed class SocialMembers(IEnumerable<IMemberCheck> networks) : IUserRecordPart
{
    private const int Gold = 1000, Gems = 10; // for the first sign-in

    /// <summary>A client that names no member, or has no proof at all, signs in a guest.</summary>
    public static bool IsClaimed(UserGet request) => request is { fbid.Length: > 0, fbToken.Length: > 0 };

    public bool IsProven(UserGet request) => networks.Any(network => network.IsMember(request.fbid!, request.fbToken!));

    /// <summary>The account is the member's from now on, and the device's next guest gets a new one.</summary>
    public static void Enter(long account, UserGet request, string device, Books books)
    {
        var member = books.Read<SocialMember>(account);
        if (member.Id == "")
        {
            (member.Id, member.HasJustJoined) = (request.fbid!, true);
            books.Move(account, Guid.NewGuid().ToString());
            books.Give(account, Gold, Gems);
            books.Change<Profile>(account, profile =>
            {
                if (profile.Name == Profile.GuestName(account) && PlayerName.IsName(request.name ?? ""))
                    profile.Name = request.name!;
            });
        }
        member.Devices.Add(Books.Digest(device));
        books.Write(account, member);
    }

    /// <summary>Those of the player's friends in the network who play here, too. The network names them, not the client.</summary>
    public List<long> FindFriends(long account, Books books)
    {
        var id = books.Read<SocialMember>(account).Id;
        return id == "" ? [] : [.. from other in books.ReadAll<SocialMember>() where networks.Any(network => network.AreFriends(id, other.Record.Id)) select other.Account];
    }

    public void AddTo(UserPayload record, Account account, Books books)
    {
        var member = books.Read<SocialMember>(account.Id);
        record.fbid = member.Id;
        if (!member.HasJustJoined)
            return;
        (record.fbReward, record.fbLoginCoins, record.fbLoginGems) = (true, Gold, Gems);
        member.HasJustJoined = false;
        books.Write(account.Id, member);
    }
}
