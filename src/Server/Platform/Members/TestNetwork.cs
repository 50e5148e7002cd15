using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>
/// A social network of four people, for testers only: any client that asks is given the token of any of them. Its pages answer as those of a real one
/// do. It keeps no list of tokens, for each bears its own proof.
/// </summary>
internal sealed class TestNetwork(AccountStore accounts, ServerSettings settings) : IWebPages, IMemberCheck
{
    private const int KeyLength = 32;

    private static readonly TimeSpan lifetime = TimeSpan.FromDays(60);
    private static readonly Dictionary<string, Member> members = new()
    {
        ["1001"] = new("Ada", ["1002", "1003"]),
        ["1002"] = new("Bruno", ["1001"]),
        ["1003"] = new("Carla", ["1001"]),
        ["1004"] = new("Dario", []),
    };

    private readonly Lazy<byte[]> key = new(() => ReadKey(settings));

    public void AddTo(IEndpointRouteBuilder web)
    {
        if (!settings.IsDevelopment)
            return;
        web.MapPost("/network/login/{id}", http => http.Request.Headers.Origin.Count == 0 && http.Request.RouteValues["id"] is string id && members.ContainsKey(id)
            ? http.Response.WriteAsync(MakeToken(id))
            : Refuse(http));
        web.MapGet("/network/members", static http => Answer(http, List(members.Keys)));
        web.MapGet("/network/me", http => FindAsker(http) is { } id
            ? Answer(http, new JsonObject { ["id"] = id, ["first_name"] = members[id].Name, ["email"] = $"{members[id].Name.ToLowerInvariant()}@example.org" })
            : Refuse(http));
        web.MapGet("/network/me/friends", http => FindAsker(http) is { } id
            ? Answer(http, List(accounts.Change(books => members[id].Friends.Where(friend => SocialMember.Find(friend, books) is not null).ToArray()))) // who have an account here, too
            : Refuse(http));
        // The members here have no pictures.
        web.MapGet("/v20.0/{id}/picture", static http => Answer(http, new JsonObject { ["data"] = new JsonObject { ["url"] = "" } }));
    }

    public bool IsMember(string id, string token) => settings.IsDevelopment && ReadToken(token) == id;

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

    private string? FindAsker(HttpContext http) => http.Request.Query["access_token"] is [{ } token] ? ReadToken(token) : null;

    private string MakeToken(string id)
    {
        var claim = string.Create(CultureInfo.InvariantCulture, $"{id}.{(settings.Clock.GetUtcNow() + lifetime).ToUnixTimeSeconds()}");
        return $"{claim}.{Sign(claim)}";
    }

    /// <summary>Whose it is; null for one that is forged or too old.</summary>
    private string? ReadToken(string token) =>
        token.Split('.') is [var id, var end, var signature]
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(signature), Encoding.UTF8.GetBytes(Sign($"{id}.{end}")))
        && long.Parse(end, CultureInfo.InvariantCulture) > settings.Clock.GetUtcNow().ToUnixTimeSeconds() ? id : null;

    private string Sign(string claim) => Convert.ToHexStringLower(HMACSHA256.HashData(key.Value, Encoding.UTF8.GetBytes(claim)));

    /// <summary>Members stay signed in when the server starts again.</summary>
    private static byte[] ReadKey(ServerSettings settings)
    {
        var made = new byte[KeyLength];
        settings.Secrets.NextBytes(made);
        if (settings.DataFolder is not { } folder)
            return made;
        var path = PrivateFile.Claim(Path.Combine(folder, "test-network.key"));
        if (File.ReadAllBytes(path) is { Length: KeyLength } kept)
            return kept;
        File.WriteAllBytes(path, made);
        return made;
    }

    private sealed record Member(string Name, string[] Friends);
}
