/*
 * Presses a share button, copies the address of the resulting picture and checks that the
 * clipboard holds the path of a file that exists.
 */
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Tests.Ui;

public sealed class SharedPictureTests : IDisposable
{
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>It lies in a folder that no dialog for files shows.</summary>
    [Fact]
    public void ThePictureOfAResultCanBeFound()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // Set before the button is pressed, so that the picture is written to the test's own
        // folder, which Dispose clears up.
        Launch.Current = new Launch { DataFolder = folder.Path };
        // The button's own action is empty: the sharing comes from its NativeShare child.
        var share = new Button("SHARE", static () => { }) { Children = { new NativeShare() } };
        driver.Add(share);
        driver.Run(1);
        driver.Click(share);
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Button>().First(static button => button.Text == "COPY_ADDRESS"));
        driver.Run(1);
        Assert.True(File.Exists(driver.Stage.Input.Clipboard.Text));
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.GenericPopup));
    }
}
