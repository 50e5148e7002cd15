using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Accounts;

/// <summary>The accounts elsewhere that a player signs in with.</summary>
internal sealed class SocialMember : IRecord
{
    public static string Key => "social-member";

    public string Id = "";      // in the social network
    public string AppleId = "";
    public bool HasJustJoined;
    public HashSet<string> Devices = []; // digests of those that the player is signed in on

    /// <summary>Empty where the player has none.</summary>
    public string this[LoginType service]
    {
        get => service == LoginType.Apple ? AppleId : Id;
        set => _ = service == LoginType.Apple ? AppleId = value : Id = value;
    }

    public static Account? Find(string id, Books books) => Find(LoginType.Facebook, id, books);

    public static Account? Find(LoginType service, string id, Books books) =>
        books.ReadAll<SocialMember>().Where(member => member.Record[service] == id).Select(member => books.Find(member.Account)).FirstOrDefault();

    /// <summary>A player who has proven to be a member on a device need not do it again when the line breaks.</summary>
    public static Account? FindAgain(RouterJoin join, Books books) =>
        long.TryParse(join.userId, NumberStyles.None, CultureInfo.InvariantCulture, out var id) && IsKnownOn(join.deviceId!, id, books) ? books.Find(id) : null;

    /// <summary>The member has proven it there, and nobody else has signed in since.</summary>
    public static bool IsKnownOn(string device, long account, Books books) => books.Read<SocialMember>(account).Devices.Contains(Books.Digest(device));

    /// <summary>Another player signs in there.</summary>
    public static void Leave(string device, Books books)
    {
        var digest = Books.Digest(device);
        foreach (var member in books.ReadAll<SocialMember>())
            if (member.Record.Devices.Contains(digest))
                books.Change<SocialMember>(member.Account, own => own.Devices.Remove(digest));
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SocialMember))]
internal sealed partial class SocialMemberJson : JsonSerializerContext;
