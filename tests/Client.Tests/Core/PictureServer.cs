using System.Net;
using Ruzizezare.Worlds;
using SkiaSharp;

namespace Ruzizezare.Client.Tests.Core;

/// <summary>A web server whose pictures can be made to fail.</summary>
internal sealed class PictureServer
{
    public const string Address = "http://pictures.example/";

    // A bitmap whose only point is said to stand 4 GB behind its beginning.
    private static readonly byte[] crooked = Convert.FromBase64String("Qk06AAAAAAAAADYAAP8oAAAAAQAAAAEAAAABABgAAAAAAAQAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA==");

    private readonly byte[] picture;

    public PictureServer()
    {
        using var bitmap = new SKBitmap(7, 5);
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        picture = data.ToArray();
        Launch = new Launch { Route = new WorldRoute(World.With(static _ => Task.CompletedTask, Answer)) };
    }

    /// <summary>What a client is started with that finds its pictures here.</summary>
    public Launch Launch { get; }

    public List<string> Asked { get; } = [];

    /// <summary>The secrets that came with the questions.</summary>
    public List<string?> Secrets { get; } = [];

    /// <summary>How many answers to come are errors.</summary>
    public int Failures { get; set; }

    private HttpResponseMessage Answer(HttpRequestMessage question, Stream answer)
    {
        var page = question.RequestUri!.AbsolutePath[1..];
        Asked.Add(page);
        Secrets.Add(question.Headers.Authorization?.ToString());
        answer.Write(page switch { "text" => "no picture"u8, "crooked" => crooked, _ => picture });
        return new HttpResponseMessage(Failures-- > 0 ? HttpStatusCode.InternalServerError : HttpStatusCode.OK);
    }
}
