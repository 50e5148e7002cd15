using SkiaSharp;

namespace Ruzizezare.Client.Core;

/// <summary>Reads a picture from an address that other players gave: whatever lies there, it cannot fill the memory or hold the others up for long.</summary>
internal static class WebPicture
{
    private const int LongestSide = 4096;

    private static readonly StageLocal<HttpClient> client = new(static () =>
        new HttpClient(Launch.Current.Route.MakeWeb()) { MaxResponseContentBufferSize = 8 << 20, Timeout = TimeSpan.FromSeconds(20) });

    public static async Task<SKImage> Fetch(string url)
    {
        var stage = Stage.Current;
        using var request = new HttpRequestMessage(HttpMethod.Get, url);
        Introduce(request);
        using var answer = await client.Value.SendAsync(request).ConfigureAwait(false);
        var bytes = await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync().ConfigureAwait(false);
        return await stage.Beside(() => Decode(bytes)).ConfigureAwait(false);
    }

    /// <summary>The social network wants to know which member is asking. No other site may hear of it.</summary>
    private static void Introduce(HttpRequestMessage request)
    {
        if (Launch.Current.SocialNetwork is { CurrentAccessToken: { } token } network && network.GraphAddress.IsBaseOf(request.RequestUri!))
            request.Headers.Authorization = new("Bearer", token.TokenString);
    }

    private static SKImage Decode(byte[] bytes)
    {
        // Not from a stream: a damaged picture may ask it for what none can give, and that ends the whole program.
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("it is no picture");
        if (Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide)
            throw new InvalidDataException("it is too large");
        using var bitmap = SKBitmap.Decode(codec) ?? throw new InvalidDataException("it is damaged");
        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }
}
