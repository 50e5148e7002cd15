namespace Ruzizezare.Worlds;

/// <summary>Carries web requests that need no network.</summary>
/// <param name="ask">What the page says goes into the stream.</param>
internal sealed class Pages(Func<HttpRequestMessage, Stream, HttpResponseMessage> ask) : HttpMessageHandler
{
    protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellationToken)
    {
        using var said = new MemoryStream();
        var answer = ask(request, said);
        answer.Content = new ByteArrayContent(said.ToArray());
        return Task.FromResult(answer);
    }
}
