using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Worlds.Walks;

namespace Ruzizezare.Play;

/// <summary>A few of the people who click at random. Thousands do so in the siege, which also prints their seeds.</summary>
public class WalkTests
{
    private const int Steps = 250;

    [Theory]
    [InlineData(2)]
    [InlineData(18)]
    [InlineData(39)]
    [InlineData(40)]
    [InlineData(622000490)] // his friend calls while an advert lies over the lobby
    public void WhoeverClicksAtRandomMeetsNoTrouble(int seed)
    {
        var walk = Walk.Take(seed, Steps);
        Assert.True(walk.Troubles.Count == 0, walk.ToString());
    }

    /// <summary>Nothing to click, only what leads nowhere, or a loader that stays.</summary>
    [Fact]
    public void WhoeverIsTrappedSaysSo()
    {
        Assert.Contains("Nothing can be clicked for 120 s.", Trap(static stage => Show(stage, new Scene())));
        Assert.Contains("No way leads back to the lobby.", Trap(static stage => Show(stage, new Scene { Children = { new Button("OKAY") { Width = 300 } } })));
        Assert.Contains("The loader stays.", Trap(static _ =>
        {
            if (!ModalManager.I.IsModalOpenByName(ModalNames.LoaderModal))
                ModalManager.I.OpenLoaderModal("");
        }));

        Assert.Contains(Trap(static stage => Show(stage, new Scene { Children = { new Button("OKAY") { Width = 300 }, new Label("NO_SUCH_TEXT") } })), static trouble => trouble.StartsWith("\"NO_SUCH_TEXT\" is read", StringComparison.Ordinal));
        Assert.Contains(Trap(static stage => stage.Root.FindAll<PointHandler>().FirstOrDefault(static point => point is { IsActive: true, tokens.Count: 5 })?.tokens.Sort(static (one, other) => other.TokenIndex - one.TokenIndex)),
            static trouble => trouble.Contains("shows the checkers", StringComparison.Ordinal));

        static IEnumerable<string> Trap(Action<Stage> trap) => Walk.Take(4, 2000, trap).Troubles;

        static void Show(Stage stage, Scene scene)
        {
            if (stage.Scenes.ActiveName != "Nowhere")
                stage.Scenes.Show(scene, "Nowhere");
        }
    }

    [Fact]
    public void TheSameSeedTakesTheSameCourse() => Assert.Equal(Walk.Take(18, Steps).Steps, Walk.Take(18, Steps).Steps);
}
