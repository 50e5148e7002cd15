using System.Net;
using System.Net.WebSockets;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Ruzizezare.Worlds;

/// <summary>Where a server hears the clients of its world. It needs no port, but everybody comes in as on the network.</summary>
internal sealed class Door : IServer
{
    private Func<IFeatureCollection, Task> serve = static _ => throw new InvalidOperationException("The server has not begun.");

    /// <param name="number">Tells the servers of one world apart, as their ports would.</param>
    public Door(int number)
    {
        Address = new Uri($"http://127.0.0.1:{number}");
        Features.Set<IServerAddressesFeature>(new ServerAddressesFeature { Addresses = { Address.GetLeftPart(UriPartial.Authority) } });
    }

    public Uri Address { get; }

    public IFeatureCollection Features { get; } = new FeatureCollection();

    public Task StartAsync<TContext>(IHttpApplication<TContext> application, CancellationToken cancellationToken) where TContext : notnull
    {
        serve = async call =>
        {
            var context = application.CreateContext(call);
            try
            {
                await application.ProcessRequestAsync(context);
            }
            finally
            {
                application.DisposeContext(context, null);
            }
        };
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;

    public void Dispose()
    {
    }

    /// <summary>Serves a client until its line ends. One that is turned away finds it broken.</summary>
    public async Task LetInAsync(MemoryLine line, IEnumerable<(string Name, string Value)> headers)
    {
        var call = Begin(HttpMethod.Get, new Uri(Address, "/ws"), headers);
        call.Features.Set<IHttpWebSocketFeature>(new Call(line));
        await serve(call.Features);
    }

    /// <summary>Asks for a page.</summary>
    /// <param name="answer">Takes what it says, which may go on for long.</param>
    public async Task<HttpResponseMessage> AskAsync(HttpRequestMessage question, Stream answer, CancellationToken end)
    {
        var headers = question.Headers.Concat(question.Content?.Headers ?? Enumerable.Empty<KeyValuePair<string, IEnumerable<string>>>());
        var call = Begin(question.Method, question.RequestUri!, headers.Select(static header => (header.Key, string.Join(", ", header.Value))));
        if (question.Content is { } content)
            call.Request.Body = await content.ReadAsStreamAsync(end);
        call.RequestAborted = end;
        using var proxy = new Proxy(call.Response, answer);
        call.Response.Body = proxy;
        await serve(call.Features);
        await call.Response.CompleteAsync();
        proxy.WriteTo(answer);
        return new HttpResponseMessage((HttpStatusCode)call.Response.StatusCode) { RequestMessage = question };
    }

    private DefaultHttpContext Begin(HttpMethod method, Uri page, IEnumerable<(string Name, string Value)> headers)
    {
        var call = new DefaultHttpContext();
        call.Features.Set<IHttpMaxRequestBodySizeFeature>(new NoLimit());
        call.Connection.RemoteIpAddress = IPAddress.Loopback;
        call.Request.Method = method.Method;
        call.Request.Scheme = Address.Scheme;
        call.Request.Host = new HostString(Address.Authority);
        call.Request.Path = PathString.FromUriComponent(page);
        call.Request.QueryString = QueryString.FromUriComponent(page);
        foreach (var (name, value) in headers)
            call.Request.Headers[name] = value;
        return call;
    }

    /// <summary>How long a request may be is for the network to watch.</summary>
    private sealed class NoLimit : IHttpMaxRequestBodySizeFeature
    {
        public bool IsReadOnly => false;

        public long? MaxRequestBodySize { get; set; }
    }

    /// <summary>Stands before many a server, and keeps what a page says until its end, unless the page asks it not to.</summary>
    private sealed class Proxy(HttpResponse response, Stream answer) : MemoryStream
    {
        public override ValueTask WriteAsync(ReadOnlyMemory<byte> buffer, CancellationToken cancellationToken = default) =>
            response.Headers["X-Accel-Buffering"] == "no" ? answer.WriteAsync(buffer, cancellationToken) : base.WriteAsync(buffer, cancellationToken);
    }

    private sealed class Call(MemoryLine line) : IHttpWebSocketFeature
    {
        public bool IsWebSocketRequest => true;

        public Task<WebSocket> AcceptAsync(WebSocketAcceptContext context) => Task.FromResult<WebSocket>(line);
    }
}
