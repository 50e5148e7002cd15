/*
 * Stands in for a sign-in service during development: it lists a fixed set of members, hands out a
 * token for one of them, and later checks that token when the player signs in with it. Login and
 * check share one TestTokens, so that what the first makes the second can read. Outside
 * development no page is mapped and no member is accepted.
 */
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform;

/// <summary>Two accounts that testers can sign in with as players do with those of their Apple machines.</summary>
internal sealed class TestApple(ServerSettings settings) : IWebPages, IMemberCheck
{
    private static readonly Dictionary<string, string> members = new() { ["2001"] = "Elif", ["2002"] = "Felix" };

    private readonly TestTokens tokens = new("apple ", settings);

    public LoginType Service => LoginType.Apple;

    public void AddTo(IEndpointRouteBuilder web)
    {
        if (!settings.IsDevelopment)
            return;
        web.MapGet("/apple/members", static http => Answer(http, new JsonObject { ["data"] = new JsonArray([.. members.Select(static member => new JsonObject { ["id"] = member.Key, ["name"] = member.Value })]) }));
        web.MapPost("/apple/login/{id}", http =>
        {
            // Browsers add an Origin header to POST requests, so a login sent by a web page gets
            // 401, as does an id that is not in the list.
            if (http.Request.Headers.Origin.Count == 0 && http.Request.RouteValues["id"] is string id && members.TryGetValue(id, out var name))
                return Answer(http, new JsonObject { ["user"] = id, ["token"] = tokens.Make(id), ["name"] = name, ["email"] = $"{name.ToLowerInvariant()}@example.org" });
            http.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return Task.CompletedTask;
        });
    }

    /// <summary>
    /// The token has to yield the very id that is claimed: one made for 2001 does not pass for
    /// 2002.
    /// </summary>
    public bool IsMember(string id, string token) => settings.IsDevelopment && tokens.Read(token) == id;

    private static Task Answer(HttpContext http, JsonObject answer)
    {
        http.Response.ContentType = "application/json";
        return http.Response.WriteAsync(answer.ToJsonString());
    }
}
