namespace Ruzizezare.Desktop;

/// <summary>Tells a script on standard output what a person would see: which screen has appeared, and what answered a click.</summary>
internal sealed class Narrator
{
    private string? appearing;

    public Narrator(Stage stage, StageWindow window)
    {
        appearing = stage.Scenes.ActiveName;
        stage.Scenes.Changed += (_, name) => appearing = name;
        stage.Input.Clicked += node => Console.WriteLine($"click {node.Path}");
        window.FrameShown += TellScene;
    }

    /// <summary>Only once the scene is on the screen: a scene that cannot be drawn has not been reached.</summary>
    private void TellScene()
    {
        if (appearing == null)
            return;
        Console.WriteLine($"scene {appearing}");
        appearing = null;
    }
}
