using System.Net;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Core;

/// <summary>A web server on this machine whose pictures can be made to fail.</summary>
internal sealed class PictureServer : IDisposable
{
    private HttpListener listener = new();
    private readonly byte[] picture;

    public PictureServer()
    {
        using var bitmap = new SKBitmap(7, 5);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        picture = data.ToArray();
        for (var port = Random.Shared.Next(20000, 60000); !TryListen(port); port++)
        {
        }
        _ = Serve();
    }

    public string Address { get; private set; } = "";
    public List<string> Asked { get; } = [];

    /// <summary>The secrets that came with the questions.</summary>
    public List<string?> Secrets { get; } = [];

    /// <summary>How many answers to come are errors.</summary>
    public int Failures { get; set; }

    public void Dispose() => listener.Close();

    private bool TryListen(int port)
    {
        try
        {
            Address = $"http://127.0.0.1:{port}/";
            // One that could not start is of no use for another try.
            listener = new HttpListener { Prefixes = { Address } };
            listener.Start();
            return true;
        }
        catch (HttpListenerException)
        {
            return false;
        }
    }

    private async Task Serve()
    {
        while (listener.IsListening)
        {
            var context = await listener.GetContextAsync().ConfigureAwait(false);
            lock (Asked)
            {
                Asked.Add(context.Request.Url!.AbsolutePath[1..]);
                Secrets.Add(context.Request.Headers["Authorization"]);
            }
            context.Response.StatusCode = Failures-- > 0 ? 500 : 200;
            context.Response.Close(context.Request.Url.AbsolutePath == "/text" ? "no picture"u8.ToArray() : picture, willBlock: false);
        }
    }
}
