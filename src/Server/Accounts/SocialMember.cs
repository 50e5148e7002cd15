using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Accounts;

/// <summary>The account of a social network that a player signs in with.</summary>
internal sealed class SocialMember : IRecord
{
    public static string Key => "social-member";

    public string Id = "";
    public bool HasJustJoined;
    public HashSet<string> Devices = []; // digests of those that the player is signed in on

    public static Account? Find(string id, Books books) =>
        books.ReadAll<SocialMember>().Where(member => member.Record.Id == id).Select(member => books.Find(member.Account)).FirstOrDefault();

    /// <summary>A player who has proven to be a member on a device need not do it again when the line breaks.</summary>
    public static Account? FindAgain(RouterJoin join, Books books) => string.IsNullOrEmpty(join.fbid) ? null : books.ReadAll<SocialMember>()
        .Where(member => member.Record.Id == join.fbid && member.Record.Devices.Contains(Books.Digest(join.deviceId!))).Select(member => books.Find(member.Account)).FirstOrDefault();

    /// <summary>Another player signs in there.</summary>
    public static void Leave(string device, Books books)
    {
        var digest = Books.Digest(device);
        foreach (var (account, member) in books.ReadAll<SocialMember>())
            if (member.Devices.Remove(digest))
                books.Write(account, member);
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(SocialMember))]
internal sealed partial class SocialMemberJson : JsonSerializerContext;
