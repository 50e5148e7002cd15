/*
 * Plays the social network with member accounts that TestPages gets from the development server.
 * Both sign-ins let the tester choose a member and then ask the server for a token. LogIn keeps
 * that token in the field, while LogInWithTrackingPreference only hands it back with the member's
 * details. IsLoggedIn and Ask go by CurrentAccessToken, which falls back to the stored preference.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Debugging;

/// <summary>The testers' social network.</summary>
public sealed class TestNetwork(Task<Uri> server) : ISocialNetwork
{
    private readonly TestPages pages = new(server, "network");
    private AccessToken? token;

    public bool IsInitialized => true;

    public bool IsLoggedIn => CurrentAccessToken != null;

    /// <summary>It outlives the program with the player's settings.</summary>
    public AccessToken? CurrentAccessToken => token ??= Read(GamePrefs.GetString(Prefs.FbToken));

    public Uri GraphAddress => pages.Root;

    public async Task<SocialAnswer> LogIn(IReadOnlyCollection<string> permissions)
    {
        var choice = await pages.ChooseMember();
        // An empty result is either a canceled choice, without an error, or a failed one, whose
        // error goes back with it.
        if (choice.Result == "")
            return choice;
        var login = await pages.LogIn(choice.Result);
        // A failed login has an empty result, for which Read gives null.
        token = Read(login.Result);
        return login;
    }

    public async Task<LimitedLogin> LogInWithTrackingPreference(IReadOnlyCollection<string> permissions, string nonce)
    {
        var choice = await pages.ChooseMember();
        if (choice.Result == "")
            return new(choice.Error);
        var login = await pages.LogIn(choice.Result);
        var member = await pages.Get($"/me?access_token={login.Result}");
        // Both errors are checked before parsing, since a failed request has an empty result,
        // which is not JSON.
        return login.Error != "" || member.Error != "" ? new("FB_CON_MSG")
            : new("", login.Result, nonce, choice.Result, (string)JsonNode.Parse(member.Result)!["first_name"]!, (string)JsonNode.Parse(member.Result)!["email"]!);
    }

    /// <summary>
    /// The question must already hold a query, because the token is joined on with an ampersand.
    /// </summary>
    public Task<SocialAnswer> Ask(string question) => pages.Get($"{question}&access_token={CurrentAccessToken?.TokenString}");

    public void LogOut()
    {
        // Both copies must go: with only the field cleared, CurrentAccessToken would read the
        // stored token back.
        token = null;
        GamePrefs.SetString(Prefs.FbToken, "");
    }

    /// <summary>No friend is really asked.</summary>
    public void AppRequest(string title, string message, string data) => ModalManager.I.OpenDebugFloatMessage($"{title}: {message}", 2);

    public void LogAppEvent(string name, params (string Parameter, string Value)[] parameters) =>
        UsageReports.Current.Add(ReportKind.Event, name, [.. parameters.Select(static fact => (fact.Parameter, (object)fact.Value))]);

    /// <summary>The testers' tokens say whose they are and until when. Only the server can tell whether that is true.</summary>
    private static AccessToken? Read(string text) => text.Split('.') is [var id, var end, _] && long.TryParse(end, CultureInfo.InvariantCulture, out var seconds)
        ? new(text, DateTimeOffset.FromUnixTimeSeconds(seconds), ["user_friends"], id)
        : null;
}
