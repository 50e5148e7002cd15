/*
 * Holds one endless HTTP response open for each absent player and writes messages onto it.
 * OnSignIn stores a hash of the client's token; a later GET on /push must show that token, and
 * ServeAsync then enters a PushLine for the account in the shared dictionary. Send only puts
 * encoded messages into that line's outbox, while CarryAsync, running inside the request, empties
 * it onto the response. An entry belongs to its request and is taken out when that ends.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;
using System.Threading.Channels;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Extensions.Hosting;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Platform.Push;

/// <summary>
/// Reaches players whose window is away. Their clients then hold a quiet line open, beside the game's own connection, which sleeps. A player without
/// one is not reached, and finds the messages at the next sign-in.
/// </summary>
internal sealed class PushLines(AccountStore accounts, ServerSettings settings, IHostApplicationLifetime life) : IWebPages, ISignInPart
{
    private const int TokenLength = 32;

    private static readonly TimeSpan heartbeatInterval = TimeSpan.FromSeconds(20), invitationStands = TimeSpan.FromHours(1);
    private static readonly byte[] lineEnd = "\n"u8.ToArray();

    private readonly ConcurrentDictionary<long, PushLine> lines = [];

    public void AddTo(IEndpointRouteBuilder web) => web.MapGet("/push", ServeAsync);

    /// <summary>
    /// A token of any other length is ignored and the stored hash stays. The books are written only
    /// when the hash has changed, which spares a write at most sign-ins with the same token.
    /// </summary>
    public void OnSignIn(long account, UserGet request, Books books)
    {
        if (request.pnToken is { Length: TokenLength } token && books.Read<PushAddress>(account).TokenHash is var known && known != HashOf(token))
            books.Write(account, new PushAddress { TokenHash = HashOf(token) });
    }

    public bool Reaches(long account) => lines.ContainsKey(account);

    /// <summary>
    /// Nothing is kept for later: without an open line, or when the line's pace is used up, the
    /// message is dropped here. The pace allows one FriendOnline in 30 minutes, and of the others
    /// five at once, then one in 30 seconds.
    /// </summary>
    public void Send(long account, PayloadObject message)
    {
        if (!lines.TryGetValue(account, out var line) || !line.MayTell(message.type))
            return;
        if (message.id == "")
            message.id = settings.Clock.GetTimestamp().ToString(CultureInfo.InvariantCulture);
        if (message.expiry == "")
            message.expiry = (settings.Clock.GetUtcNow() + invitationStands).ToUnixTimeSeconds().ToString(CultureInfo.InvariantCulture);
        // TryWrite does not wait. If 20 messages are unsent, or a newer line has closed this
        // outbox, it returns false and the message is lost.
        line.Outbox.Writer.TryWrite(WireCodec.Write(message));
    }

    internal async Task ServeAsync(HttpContext context)
    {
        if (Recognise(context.Request.Headers.Authorization) is not { } account)
        {
            context.Response.StatusCode = StatusCodes.Status401Unauthorized;
            return;
        }
        var line = new PushLine(settings.LineClock);
        // A client that calls again takes over from its former line. Completing the old outbox
        // lets the old request send what is queued and then leave its loop.
        lines.AddOrUpdate(account, line, (_, former) =>
        {
            former.Outbox.Writer.TryComplete();
            return line;
        });
        // Without the second token an open line would hold up the server's stop, as its loop has
        // no end of its own.
        using var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, life.ApplicationStopping);
        try
        {
            await CarryAsync(line.Outbox, context.Response, end.Token);
        }
        catch (OperationCanceledException)
        {
            // The player is back, or the server stops.
        }
        // Removes the entry only if it still holds this very line. When a newer request has
        // replaced it, the newer line must stay.
        lines.TryRemove(new(account, line));
    }

    /// <summary>An empty line tells now and then that the server is there.</summary>
    private async Task CarryAsync(Channel<byte[]> outbox, HttpResponse response, CancellationToken end)
    {
        // The beat goes through the outbox, not straight to the response, so that only the loop
        // below writes there and no two writes overlap. An empty array comes out as a bare line
        // end.
        using var beats = settings.LineClock.CreateTimer(_ => outbox.Writer.TryWrite([]), null, heartbeatInterval, heartbeatInterval);
        response.Headers["X-Accel-Buffering"] = "no"; // or nginx keeps what is said here until there are pages of it
        // Flushing one line end at once sends the headers, so the client learns that the line is
        // open before there is any message.
        await response.Body.WriteAsync(lineEnd, end);
        await response.Body.FlushAsync(end);
        while (await outbox.Reader.WaitToReadAsync(end))
        {
            // Everything queued is written before the one flush, so a burst leaves together.
            while (outbox.Reader.TryRead(out var message))
                await response.Body.WriteAsync(message.Concat(lineEnd).ToArray(), end);
            await response.Body.FlushAsync(end);
        }
    }

    /// <summary>Others may know a player's code, but only the player's own client knows the token of the sign-in.</summary>
    private long? Recognise(string? header)
    {
        // The header's parameter must be the game code and a token of 32 characters with a single
        // colon between them; the scheme's name is not looked at.
        if (!AuthenticationHeaderValue.TryParse(header, out var given) || given.Parameter?.Split(':') is not [var gameCode, { Length: TokenLength } token])
            return null;
        // FixedTimeEquals takes equally long wherever two hashes of one length differ, so the time
        // of an answer does not tell how much matched.
        return accounts.Change(books => books.FindByGameCode(gameCode) is { } account
            && CryptographicOperations.FixedTimeEquals(Encoding.ASCII.GetBytes(books.Read<PushAddress>(account.Id).TokenHash), Encoding.ASCII.GetBytes(HashOf(token)))
                ? account.Id
                : (long?)null);
    }

    private static string HashOf(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));

    internal sealed class PushAddress : IRecord
    {
        public static string Key => "PushAddress";

        public string TokenHash = "";
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PushLines.PushAddress))]
internal sealed partial class PushRecords : JsonSerializerContext;
