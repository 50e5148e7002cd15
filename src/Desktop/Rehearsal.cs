using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Desktop;

/// <summary>
/// Draws a few parts of the kit out of sight while the system still puts the window up: texts, fonts and the code that draws are then ready
/// when the first screen needs them.
/// </summary>
internal static class Rehearsal
{
    private const float TinyPictures = .1f;

    /// <summary>What the first screens are made of.</summary>
    public static void ShowKit(Catalog catalog)
    {
        using var driver = new StageDriver(catalog, pixelScale: TinyPictures);
        driver.Add(new Column
        {
            Surface = new PanelSurface(),
            Children = { new Button("YES", static () => { }) { Glows = true }, new Label("No") { Style = Styles.Display }, new Sprite("mark") },
        });
        driver.Picture().Dispose();
    }

    /// <summary>The table comes while a search is on screen, and that must not stand still.</summary>
    public static void ShowTable(Catalog catalog)
    {
        using var driver = new StageDriver(catalog, pixelScale: TinyPictures);
        driver.Stage.Scenes.Load(SceneNames.Game);
        driver.Frame();
        driver.Picture().Dispose();
    }
}
