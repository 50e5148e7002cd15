using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Debugging;

/// <summary>The accounts that a game server for development keeps for testers. A tester who signs in chooses whom to be.</summary>
internal sealed class TestPages(Task<Uri> server, string folder)
{
    public Uri Root => RootOf(server.Result);

    /// <summary>Empty if the tester has thought better of it; <see cref="TestNetworkModal.Trouble"/> if it is to fail.</summary>
    public async Task<SocialAnswer> ChooseMember()
    {
        var members = await Get("/members");
        if (members.Error != "")
            return members;
        var answer = new TaskCompletionSource<string>();
        ModalManager.I.OpenModal(nameof(TestNetworkModal), new TestNetworkModal.Question(members.Result, answer));
        var choice = await answer.Task;
        return choice == TestNetworkModal.Trouble ? new("", choice) : new(choice);
    }

    public async Task<SocialAnswer> Get(string page) => await Send(new(HttpMethod.Get, await AddressOf(page)));

    /// <summary>What proves that the tester is this member.</summary>
    public async Task<SocialAnswer> LogIn(string member) => await Send(new(HttpMethod.Post, await AddressOf($"/login/{member}")));

    private async Task<Uri> AddressOf(string page) => new(RootOf(await server), $"/{folder}{page}");

    private static Uri RootOf(Uri game) => new UriBuilder(game) { Scheme = game.Scheme == Uri.UriSchemeWss ? Uri.UriSchemeHttps : Uri.UriSchemeHttp, Path = "/" }.Uri;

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
}
