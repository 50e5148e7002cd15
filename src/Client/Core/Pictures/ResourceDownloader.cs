using System.Collections;
using SkiaSharp;

namespace Ruzizezare.Client.Core;

/// <summary>How soon a picture is wanted; a lower value is served first.</summary>
public enum ResourcePriority
{
    OurProfileImage,
    High,
    Normal,
    Low,
}

/// <summary>What <see cref="EventType.OnImageDownloadComplete"/> brings. A failed attempt may still be followed by a successful one.</summary>
public sealed class ImageDownloadData : EventData
{
    public required bool Success { get; init; }
    public required string ResourceUri { get; init; }
}

/// <summary>Fetches pictures from the web, one at a time, and keeps the ones that were wanted last.</summary>
public sealed class ResourceDownloader : Singleton<ResourceDownloader>
{
    private const int MaxRetries = 3, MaxImages = 10;

    private readonly PriorityQueue<Request, (ResourcePriority, int Turn)> waiting = new();
    private readonly HashSet<string> underWay = [];
    private readonly List<(string Url, SKImage Image)> pool = [];
    private Routine? loop;
    private int turn;

    private sealed record Request(string Url, ResourcePriority Priority, int Retries);

    /// <summary>
    /// Asks for a picture; <see cref="EventType.OnImageDownloadComplete"/> tells when it is there, at once if it is already. Asking again for one
    /// that is on its way changes nothing.
    /// </summary>
    public void AddSpriteToDownloadQueue(string? spriteUrl, ResourcePriority priority)
    {
        if (string.IsNullOrEmpty(spriteUrl))
            return;
        if (GetExistingResource(spriteUrl) != null)
            Tell(spriteUrl, success: true);
        else if (underWay.Add(spriteUrl))
            Enqueue(new Request(spriteUrl, priority, 0));
    }

    /// <summary>The picture, if it was fetched and is still kept.</summary>
    public SKImage? GetExistingResource(string? spriteUrl)
    {
        var place = pool.FindIndex(kept => kept.Url == spriteUrl);
        if (place < 0)
            return null;
        var found = pool[place];
        pool.RemoveAt(place);
        pool.Add(found);
        return found.Image;
    }

    /// <summary>Lets go of a picture that will not be shown again soon.</summary>
    public void CleanupUrl(string? url) => pool.RemoveAll(kept => kept.Url == url);

    private void Enqueue(Request request)
    {
        waiting.Enqueue(request, (request.Priority, turn++));
        if (loop is not { IsRunning: true })
            loop = StartRoutine(DownloadSpriteFromQueue());
    }

    private IEnumerator DownloadSpriteFromQueue()
    {
        // What a screen asks for in one go is sorted before the first of it is fetched.
        yield return null;
        while (waiting.TryDequeue(out var request, out _))
        {
            var download = WebPicture.Fetch(request.Url);
            yield return download;
            if (download.IsCompletedSuccessfully)
                Keep(request.Url, download.Result);
            else
                TryAgain(request, download.Exception?.InnerException?.Message ?? "it took too long");
        }
    }

    private void Keep(string url, SKImage image)
    {
        // A screen that still shows the oldest one holds it itself.
        if (pool.Count == MaxImages)
            pool.RemoveAt(0);
        pool.Add((url, image));
        underWay.Remove(url);
        Tell(url, success: true);
    }

    private void TryAgain(Request request, string error)
    {
        if (request.Retries < MaxRetries)
        {
            Debug.LogWarning($"Download failed for {request.Url}. error: {error}. Retry {request.Retries + 1}/{MaxRetries}");
            Enqueue(request with { Retries = request.Retries + 1 });
        }
        else
        {
            Debug.LogError($"Download failed for {request.Url}. error: {error}. Max retries reached.");
            underWay.Remove(request.Url);
        }
        Tell(request.Url, success: false);
    }

    private static void Tell(string url, bool success)
    {
        try
        {
            EventManager.I.TriggerEvent(EventType.OnImageDownloadComplete, new ImageDownloadData { Success = success, ResourceUri = url });
        }
        catch (Exception error)
        {
            // One broken listener must not keep the other pictures from coming.
            FirebaseManager.LogException(error);
        }
    }
}
