/*
 * Reports a member who is logged in but answers each question, a new login included, with the same
 * connection error.
 */
namespace Ruzizezare.Client.Tests.Session;

/// <summary>A social network that once took member 12 in and has answered no question since.</summary>
internal sealed record SilentNetwork(Uri GraphAddress) : ISocialNetwork
{
    public bool IsInitialized => true;
    public bool IsLoggedIn => true;
    /// <summary>
    /// The expiry is the latest possible date, so the token does not run out during a test.
    /// </summary>
    public AccessToken? CurrentAccessToken { get; } = new("secret", DateTimeOffset.MaxValue, ["user_friends"], "12");

    public Task<SocialAnswer> LogIn(IReadOnlyCollection<string> permissions) => Ask("");

    /// <summary>
    /// The task is already complete, so callers meet the failure without waiting.
    /// </summary>
    public Task<SocialAnswer> Ask(string question) => Task.FromResult(new SocialAnswer("", "FB_CON_MSG"));

    public void LogOut()
    {
    }

    public void AppRequest(string title, string message, string data)
    {
    }

    public void LogAppEvent(string name, params (string Parameter, string Value)[] parameters)
    {
    }
}
