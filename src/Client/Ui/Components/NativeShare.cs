using SkiaSharp;

namespace Ruzizezare.Client.Ui.Components;

/// <summary>Lets the button that it is a child of make a picture of the screen, for the player to send to his friends.</summary>
public sealed class NativeShare : BaseComponent
{
    private const string ScreenshotName = "screenshot.png";
    private const int Quality = 100;

    /// <summary>What is out of place in the picture, such as buttons.</summary>
    public IReadOnlyList<Node> graphicsParent = [];

    public void Share()
    {
        try
        {
            LocalFile.Write(ScreenshotName, RecordFrame());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            FirebaseManager.LogException(error);
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
            return;
        }
        var path = LocalFile.PathOf(ScreenshotName) ?? "";
        ModalManager.I.OpenGenericPopup(new CommonModalParams
        {
            heading = "PICTURE_SAVED",
            message = LocaleManager.I.GetLocaleString("PICTURE_SAVED_MSG", ("PATH", path)),
            greenBtnName = "OKAY",
            greenBtnAction = static _ => ModalManager.I.CloseGenericPopup(),
            // Systems hide the folder, and its name is too long to be written by hand.
            redBtnName = "COPY_ADDRESS",
            redBtnAction = _ =>
            {
                ModalManager.I.CloseGenericPopup();
                Stage.Input.Clipboard.Text = path;
                ModalManager.I.OpenFloatMessage("COPIED");
            },
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        ((Pressable)Parent!).Clicked += Share;
    }

    private byte[] RecordFrame()
    {
        var seen = graphicsParent.Select(static node => node.Alpha).ToArray();
        foreach (var node in graphicsParent)
            node.Alpha = 0;
        try
        {
            using var picture = Stage.Picture();
            using var file = picture.Encode(SKEncodedImageFormat.Png, Quality);
            return file.ToArray();
        }
        finally
        {
            foreach (var (node, alpha) in graphicsParent.Zip(seen))
                node.Alpha = alpha;
        }
    }
}
