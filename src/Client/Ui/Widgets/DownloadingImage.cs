using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Shows a picture from the web: a waiting sign until it is there, and the default picture where there is none.</summary>
public class DownloadingImage : BaseComponent
{
    private readonly Sprite image = new() { Inset = 0, Stretches = true };
    private readonly Spinner spinner = new() { Active = false };
    private string? url;

    /// <summary>The name of the picture that stands in.</summary>
    public string? DefaultPicture { get => image.PictureName; set => image.PictureName = value; }

    protected override void Build()
    {
        Children.Add(image);
        Children.Add(spinner);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnImageDownloadComplete] = data => OnImageDownloadComplete((ImageDownloadData)data!);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        // It may have come, or failed, while nobody here was listening.
        if (spinner.Active)
            SetImage(url, ResourcePriority.Normal);
    }

    public void SetImage(string? url, ResourcePriority priority)
    {
        this.url = url;
        image.Pixels = ResourceDownloader.I.GetExistingResource(url);
        spinner.Active = image.Pixels == null && !string.IsNullOrEmpty(url);
        if (spinner.Active)
            ResourceDownloader.I.AddSpriteToDownloadQueue(url, priority);
    }

    public void SetDefaultImage() => SetImage(null, ResourcePriority.Low);

    private void OnImageDownloadComplete(ImageDownloadData download)
    {
        if (download.ResourceUri != url)
            return;
        spinner.Active = false;
        image.Pixels = ResourceDownloader.I.GetExistingResource(url);
    }
}
