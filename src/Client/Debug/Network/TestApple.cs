/*
 * Plays the Apple sign-in with member accounts that TestPages gets from the development server.
 * LoginWithAppleId lets the tester choose a member, QuickLogin takes the stored ID, and both end
 * in LogIn.
 */
using System.Text.Json.Nodes;

namespace Ruzizezare.Client.Debugging;

/// <summary>The testers' Apple accounts.</summary>
public sealed class TestApple(Task<Uri> server) : IAppleAuth
{
    private readonly TestPages pages = new(server, "apple");

    public Task<AppleAnswer> QuickLogin() => LogIn(GamePrefs.GetString(Prefs.Apid));

    /// <summary>
    /// The error is tested first, because a failed choice has an empty result too and would
    /// otherwise count as canceled.
    /// </summary>
    public async Task<AppleAnswer> LoginWithAppleId() => await pages.ChooseMember() switch
    {
        { Error: not "" } => new(null, AuthorizationError.Failed),
        { Result: "" } => new(null, AuthorizationError.Canceled),
        var choice => await LogIn(choice.Result),
    };

    /// <summary>
    /// A list that cannot be fetched gives Unknown, so a lost connection is not taken for a missing
    /// account.
    /// </summary>
    public async Task<CredentialState> GetCredentialState(string user) => await pages.Get("/members") switch
    {
        { Error: not "" } => CredentialState.Unknown,
        var members => JsonNode.Parse(members.Result)!["data"]!.AsArray().Any(member => (string?)member!["id"] == user) ? CredentialState.Authorized : CredentialState.NotFound,
    };

    private async Task<AppleAnswer> LogIn(string member) => await pages.LogIn(member) is { Error: "" } login && JsonNode.Parse(login.Result) is { } told
        ? new(new((string)told["user"]!, (string)told["token"]!, (string)told["name"]!, (string)told["email"]!))
        : new(null, AuthorizationError.InvalidResponse);
}
