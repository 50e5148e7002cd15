using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

/// <summary>A feature's share in the record that the server sends at sign-in.</summary>
public sealed record UserRecordPart(int Order, Action<UserPayload> Read);

public static class UserRecordParts
{
    /// <summary>Lets a feature read what concerns it whenever a player has signed in. The user data is there by then.</summary>
    /// <param name="order">Lower numbers come first, and so do the popups that they queue.</param>
    public static void UserRecord(this Catalog catalog, string feature, int order, Action<UserPayload> read) =>
        catalog.Add(feature, new UserRecordPart(order, read));
}
