/*
 * Imitates the web interface of a social network with four fixed members. A POST to the login path
 * hands out a signed token; the client sends it back as access_token, FindAsker turns it into a
 * member's id, and the pages answer about that member or refuse with 401. IsMember and AreFriends
 * answer the server's own questions from the same table and tokens, without a web request.
 */
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>
/// A social network of four people, for testers only: any client that asks is given the token of any of them. Its pages answer as those of a real one
/// do.
/// </summary>
internal sealed class TestNetwork(AccountStore accounts, ServerSettings settings) : IWebPages, IMemberCheck
{
    /// <summary>
    /// Each friend's id must be a key here too, since List looks names up by indexer and throws for
    /// an unknown one. Friendships stand on both sides, because AreFriends reads only the first
    /// player's list.
    /// </summary>
    private static readonly Dictionary<string, Member> members = new()
    {
        ["1001"] = new("Ada", ["1002", "1003"]),
        ["1002"] = new("Bruno", ["1001"]),
        ["1003"] = new("Carla", ["1001"]),
        ["1004"] = new("Dario", []),
    };

    private static readonly byte[] plainPicture = Convert.FromBase64String("iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAIAAACQd1PeAAAADElEQVR42mOwjpwBAAH/AS0I27htAAAAAElFTkSuQmCC"); // one pixel

    private readonly TestTokens tokens = new("", settings);

    public LoginType Service => LoginType.Facebook;

    public void AddTo(IEndpointRouteBuilder web)
    {
        if (!settings.IsDevelopment)
            return;
        // Browsers add an Origin header to a POST, so a web page open in one gets 401 here instead
        // of a token.
        web.MapPost("/network/login/{id}", http => http.Request.Headers.Origin.Count == 0 && http.Request.RouteValues["id"] is string id && members.ContainsKey(id)
            ? http.Response.WriteAsync(tokens.Make(id))
            : Refuse(http));
        web.MapGet("/network/members", static http => Answer(http, List(members.Keys)));
        web.MapGet("/network/me", http => FindAsker(http) is { } id
            ? Answer(http, new JsonObject { ["id"] = id, ["first_name"] = members[id].Name, ["email"] = $"{members[id].Name.ToLowerInvariant()}@example.org" })
            : Refuse(http));
        // ToArray runs the filter while the books are still open; a lazy query would read them
        // only after Change had returned.
        web.MapGet("/network/me/friends", http => FindAsker(http) is { } id
            ? Answer(http, List(accounts.Change(books => members[id].Friends.Where(friend => SocialMember.Find(friend, books) is not null).ToArray()))) // who have an account here, too
            : Refuse(http));
        // At the sign-in the members here have no pictures. Whoever chooses his picture all the same is shown in plain blue.
        web.MapGet("/v20.0/{id}/picture", static http => Answer(http, new JsonObject { ["data"] = new JsonObject { ["url"] = "" } }));
        web.MapGet("/{id}/picture", static http => http.Response.Body.WriteAsync(plainPicture).AsTask());
    }

    /// <summary>
    /// Read gives null for a forged or expired token, and null equals no id.
    /// </summary>
    public bool IsMember(string id, string token) => settings.IsDevelopment && tokens.Read(token) == id;

    public bool AreFriends(string id, string other) => members.GetValueOrDefault(id)?.Friends.Contains(other) == true;

    private static JsonObject List(IEnumerable<string> ids) =>
        new() { ["data"] = new JsonArray([.. ids.Select(static id => new JsonObject { ["id"] = id, ["name"] = members[id].Name })]) };

    private static Task Answer(HttpContext http, JsonObject answer)
    {
        http.Response.ContentType = "application/json";
        return http.Response.WriteAsync(answer.ToJsonString());
    }

    private static Task Refuse(HttpContext http)
    {
        http.Response.StatusCode = StatusCodes.Status401Unauthorized;
        return Task.CompletedTask;
    }

    /// <summary>
    /// The pattern wants exactly one value, so a missing or repeated access_token counts as no
    /// asker.
    /// </summary>
    private string? FindAsker(HttpContext http) => http.Request.Query["access_token"] is [{ } token] ? tokens.Read(token) : null;

    private sealed record Member(string Name, string[] Friends);
}
