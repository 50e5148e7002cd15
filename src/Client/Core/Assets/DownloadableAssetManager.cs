using System.Runtime.CompilerServices;

namespace Ruzizezare.Client.Core;

/// <summary>
/// Hands out what is found by its <see cref="Addresses">address</see>: pictures and whatever else a feature has put into the catalog. All of
/// it comes with the program, but callers must not rely on that: nothing arrives before the call has returned.
/// </summary>
public sealed class DownloadableAssetManager : Singleton<DownloadableAssetManager>
{
    /// <summary>The address that was asked for last, for each image.</summary>
    private readonly ConditionalWeakTable<Sprite, string> wanted = [];

    /// <summary>Runs the callback once, with null for an unknown address. Without an address there is nothing to wait for.</summary>
    public void LoadAssetAsync<T>(string? address, Action<T?> loaded) where T : class
    {
        if (string.IsNullOrEmpty(address))
        {
            Debug.LogWarning($"No asset of kind {typeof(T).Name} can be loaded without an address.");
            return;
        }
        var asset = Stage.Catalog.Find<T>(address);
        if (asset == null)
            Debug.LogError($"Failed to load the asset at {address}");
        After(0, () => loaded(asset));
    }

    /// <summary>Shows a picture in an image. One that was asked for earlier no longer counts, and an unknown one leaves the image as it is.</summary>
    internal void LoadInto(Sprite image, string address)
    {
        wanted.AddOrUpdate(image, address);
        LoadAssetAsync<Picture>(address, picture =>
        {
            if (picture != null && image.IsAlive && wanted.TryGetValue(image, out var last) && last == address)
                image.Picture = picture;
        });
    }
}

public static class DownloadableAssetExtensions
{
    public static void LoadSpriteAsync(this Sprite image, string address) => DownloadableAssetManager.I.LoadInto(image, address);

    public static void LoadSpritesAsync(this IEnumerable<Sprite>? images, string address)
    {
        foreach (var image in images ?? [])
            image.LoadSpriteAsync(address);
    }
}
