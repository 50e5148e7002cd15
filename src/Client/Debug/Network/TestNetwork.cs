using System.Globalization;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Debugging;

/// <summary>The social network that a game server for development keeps for testers. A tester who signs in chooses a member to be.</summary>
public sealed class TestNetwork(Task<Uri> server) : ISocialNetwork
{
    private AccessToken? token;

    public bool IsInitialized => true;

    public bool IsLoggedIn => CurrentAccessToken != null;

    /// <summary>It outlives the program with the player's settings.</summary>
    public AccessToken? CurrentAccessToken => token ??= Read(GamePrefs.GetString(Prefs.FbToken));

    public Uri GraphAddress => AddressOf(server.Result);

    public async Task<SocialAnswer> LogIn(IReadOnlyCollection<string> permissions)
    {
        var members = await Get("/members");
        if (members.Error != "")
            return members;
        var answer = new TaskCompletionSource<string>();
        ModalManager.I.OpenModal(nameof(TestNetworkModal), new TestNetworkModal.Question(members.Result, answer));
        var choice = await answer.Task;
        if (choice is "" or TestNetworkModal.Trouble)
            return new("", choice);
        var login = await Send(new(HttpMethod.Post, await AddressOf($"/login/{choice}")));
        token = Read(login.Result);
        return login;
    }

    public async Task<SocialAnswer> Ask(string question) => await Get($"{question}&access_token={CurrentAccessToken?.TokenString}");

    public void LogOut()
    {
        token = null;
        GamePrefs.SetString(Prefs.FbToken, "");
    }

    /// <summary>No friend is really asked.</summary>
    public void AppRequest(string title, string message, string data) => ModalManager.I.OpenDebugFloatMessage($"{title}: {message}", 2);

    public void LogAppEvent(string name, params (string Parameter, string Value)[] parameters) =>
        UsageReports.Current.Add(ReportKind.Event, name, [.. parameters.Select(static fact => (fact.Parameter, (object)fact.Value))]);

    private async Task<SocialAnswer> Get(string page) => await Send(new(HttpMethod.Get, await AddressOf(page)));

    private async Task<Uri> AddressOf(string page) => new(AddressOf(await server), $"/network{page}");

    private static Uri AddressOf(Uri game) => new UriBuilder(game) { Scheme = game.Scheme == Uri.UriSchemeWss ? Uri.UriSchemeHttps : Uri.UriSchemeHttp, Path = "/" }.Uri;

    private static async Task<SocialAnswer> Send(HttpRequestMessage request)
    {
        try
        {
            using var answer = await ServerTrust.Current.Web.SendAsync(request);
            return answer.IsSuccessStatusCode ? new(await answer.Content.ReadAsStringAsync()) : new("", "FB_CON_MSG");
        }
        catch (Exception error) when (error is HttpRequestException or OperationCanceledException)
        {
            return new("", "FB_CON_MSG");
        }
    }

    /// <summary>The testers' tokens say whose they are and until when. Only the server can tell whether that is true.</summary>
    private static AccessToken? Read(string text) => text.Split('.') is [var id, var end, _] && long.TryParse(end, CultureInfo.InvariantCulture, out var seconds)
        ? new(text, DateTimeOffset.FromUnixTimeSeconds(seconds), ["user_friends"], id)
        : null;
}
