namespace Ruzizezare.Client.Core;

/// <summary>A social network that players can sign in with. A program that was started without one has guests only.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    AccessToken? CurrentAccessToken { get; }

    /// <summary>Where it answers questions about its members.</summary>
    Uri GraphAddress { get; }

    /// <summary>Asks the player who he is, and whether the game may know so much.</summary>
    Task<SocialAnswer> LogIn(IReadOnlyCollection<string> permissions);

    /// <summary>Asks the player who he is where the game may not follow him. The network then tells who he is this once, and answers no questions.</summary>
    /// <param name="nonce">Comes back with the answer, so that nobody can pass off an old one.</param>
    Task<LimitedLogin> LogInWithTrackingPreference(IReadOnlyCollection<string> permissions, string nonce) => Task.FromResult(new LimitedLogin("FB_CON_MSG"));

    /// <summary>Asks about the member who is signed in, for instance "/me?fields=first_name".</summary>
    Task<SocialAnswer> Ask(string question);

    void LogOut();

    /// <summary>Lets the member choose among his friends who do not play yet, and asks them to come.</summary>
    /// <param name="data">What the game is to find when one of them follows the request.</param>
    void AppRequest(string title, string message, string data);

    void LogAppEvent(string name, params (string Parameter, string Value)[] parameters);
}

/// <summary>What the network says.</summary>
/// <param name="Error">What went wrong, in its own words.</param>
/// <param name="Result">A JSON object. It is empty if the player has thought better of it.</param>
public sealed record SocialAnswer(string Result, string Error = "");

/// <summary>Who has signed in where the game may not follow him. The token is a secret: it never stands in a log.</summary>
/// <param name="Error">What went wrong, in the network's own words.</param>
/// <param name="Token">Empty if the player has thought better of it.</param>
public sealed record LimitedLogin(string Error, string Token = "", string Nonce = "", string UserId = "", string Name = "", string Email = "", string ImageAddress = "")
{
    public override string ToString() => "limited login";
}

/// <summary>What the network gives a member who has signed in. The text is a secret: it never stands in a log.</summary>
public sealed record AccessToken(string TokenString, DateTimeOffset ExpirationTime, IReadOnlyCollection<string> Permissions, string UserId)
{
    public bool IsValidAt(DateTimeOffset time) => TokenString != "" && ExpirationTime > time;

    public override string ToString() => $"access token until {ExpirationTime:u}";
}
