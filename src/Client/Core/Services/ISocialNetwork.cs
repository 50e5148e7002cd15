namespace Ruzizezare.Client.Core;

/// <summary>A social network that players can sign in with. A program that was started without one has guests only.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    AccessToken? CurrentAccessToken { get; }

    /// <summary>Where it answers questions about its members.</summary>
    Uri GraphAddress { get; }

    void LogOut();

    void LogAppEvent(string name, params (string Parameter, string Value)[] parameters);
}

/// <summary>What the network gives a member who has signed in. The text is a secret: it never stands in a log.</summary>
public sealed record AccessToken(string TokenString, DateTimeOffset ExpirationTime, IReadOnlyCollection<string> Permissions, string UserId)
{
    public bool IsValidAt(DateTimeOffset time) => TokenString != "" && ExpirationTime > time;

    public override string ToString() => $"access token until {ExpirationTime:u}";
}
