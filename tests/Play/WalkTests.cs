using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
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
    [InlineData(5)] // his friend calls while an advert lies over the lobby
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

        static IEnumerable<string> Trap(Action<Stage> trap) => Walk.Take(13, 2000, trap).Troubles;

        // A friend may call him away to a table.
        static void Show(Stage stage, Scene scene)
        {
            if (stage.Scenes.ActiveName != "Nowhere" && GameManager.I.gameState == GameState.InActive)
                stage.Scenes.Show(scene, "Nowhere");
        }
    }

    /// <summary>The price has come where he has just clicked, or under Enter, and he goes on with that. Had it been there before, nothing would be wrong.</summary>
    [Theory]
    [InlineData(12)] // double-clicks
    [InlineData(12, true)]
    [InlineData(1)] // goes on clicking
    [InlineData(7)] // keeps pressing Enter
    public void WhoeverPaysForWhatHasJustComeSaysSo(int seed, bool isMoney = false)
    {
        Assert.Contains(Walk.Take(seed, 300, stage => Offer(stage, isHidden: true)).Troubles, IsAboutPaying);
        Assert.DoesNotContain(Walk.Take(seed, 300, stage => Offer(stage, isHidden: false)).Troubles, IsAboutPaying);

        static bool IsAboutPaying(string trouble) => trouble.Contains("pays", StringComparison.Ordinal);

        void Offer(Stage stage, bool isHidden)
        {
            if (UserManager.I.userData == null || !Network.IsConnected)
                return;
            if (stage.Scenes.ActiveName != "Nowhere")
            {
                var price = new Button("OKAY") { Width = 300 };
                var cover = new Button("OKAY") { Name = "Cover", Width = 300 };
                cover.Clicked += () => cover.Active = false;
                stage.Scenes.Show(new Scene { Children = { price, cover, new HotKey(Key.Enter) { Buttons = { price } } } }, "Nowhere");
                // Whatever keeps the button from being pressed by mistake.
                stage.Input.PointerPressed += hit => PayAt(hit == price);
                stage.Input.KeyPressed += (key, _) => PayAt(key == Key.Enter && stage.Input.IsWithinReach(price));
            }
            stage.Scenes.Active!.FindAll<Button>().First(static button => button.Name == "Cover").Active = isHidden;
        }

        void PayAt(bool isPressed)
        {
            if (isPressed && isMoney)
                ServerTrust.Current.Web.GetAsync(new Uri("http://shop/shop/buy"));
            else if (isPressed)
                PayloadSender.Send(UserPayloadURI.BuyPropeller, new EmptyRequest());
        }
    }

    [Fact]
    public void TheSameSeedTakesTheSameCourse() => Assert.Equal(Walk.Take(18, Steps).Steps, Walk.Take(18, Steps).Steps);
}
