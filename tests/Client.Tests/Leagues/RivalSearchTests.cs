using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Tests.Leagues;

/// <summary>There is no line here: the question goes nowhere, and what the server knows comes as news.</summary>
public sealed class RivalSearchTests : IDisposable
{
    private readonly StageDriver driver = new(Catalog.From(typeof(Launch).Assembly));

    public RivalSearchTests()
    {
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", xp = 1_000_000 });
        Tell(new());
        ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Pressable>().First(static button => button.Find<Locale>()?.LocaleTag == "RIVAL_CAT"));
        Click("RIVAL_FOR_CAT");
    }

    public void Dispose() => driver.Dispose();

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARaceThatHasBegunShowsItself(bool hasGone)
    {
        if (hasGone)
        {
            driver.Press(Key.Escape);
            driver.Run(1);
            Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.ZeduRovodiMainPopUp));
        }
        var race = new ZeduRovodiData { EventID = "1", CharacterType = CharacterType.Cat, RaceEndTime = 100, users = new() { [1] = new() { name = "Samir" } } };
        Tell(race);
        Tell(race);
        if (hasGone)
            ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
        Assert.True(driver.RunUntil(() => Find("PLAY_AND_COLLECT") != null));
        driver.Run(5);
        Click("PLAY_AND_COLLECT");
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.ZeduRovodiMainPopUp));
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void ASearchThatOutlivesItsRaceAsksHowItEnded()
    {
        Tell(new() { EventID = "1", CharacterType = CharacterType.Cat, RaceEndTime = -1 });
        Assert.True(driver.RunUntil(() => Find("TRY_AGAIN") != null));
        Assert.Empty(driver.Problems);
    }

    private static void Tell(ZeduRovodiData race) => ZeduRovodiManager.Own!.UpdateAndTriggerZeduRovodiData(race, new() { currentEventId = "1", timeLeftToNextEndInSeconds = 1000 });

    private Button? Find(string text) => driver.Stage.Root.FindAll<Button>().FirstOrDefault(button => button.IsActive && button.Text == text);

    private void Click(string text)
    {
        driver.Click(Find(text)!);
        driver.Run(1);
    }
}
