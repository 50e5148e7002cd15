/*
 * Follows the search for a rival from the player's question to the race, with a ScriptedServer
 * that sends only what a test tells it to. The constructor brings the client to the point where it
 * has asked once and is searching. Each test then sends race news through Tell and looks at the
 * page or at the questions the server has counted. The count runs from the constructor on, so the
 * first repeat is number 2.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Leagues;

public sealed class RivalSearchTests : IDisposable
{
    /// <summary>
    /// Run after the news, because the search plays on for a while before the page shows the race.
    /// </summary>
    private const double SearchSeconds = 5;

    private readonly ScriptedServer server = new() { User = new UserPayload { name = "Leyla", xp = 1_000_000 } };
    private readonly StageDriver driver;

    public RivalSearchTests()
    {
        driver = server.StartClient();
        driver.WaitFor(() => UserManager.I.userData != null);
        // An empty race in a running event gives the status Active, in which the page offers the
        // rivals to choose from.
        Tell(new(), ZeduRovodiStatus.Active);
        ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
        driver.Run(1);
        driver.Click(driver.Stage.Root.FindAll<Pressable>().First(static button => button.Find<Locale>()?.LocaleTag == "RIVAL_CAT"));
        driver.Click(Find("RIVAL_FOR_CAT")!);
        WaitForQuestion(1);
    }

    public void Dispose()
    {
        // The client goes first, so that it does not see its server vanish while still running.
        driver.Dispose();
        server.Dispose();
    }

    /// <summary>Its news may come twice, or as part of others, and the page may have been closed meanwhile.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ARaceThatHasBegunShowsItself(bool isClosed)
    {
        if (isClosed)
            ModalManager.I.CloseModalByName(ModalNames.ZeduRovodiMainPopUp);
        Tell(MakeRace(secondsLeft: 100), ZeduRovodiStatus.Playing);
        // The same news again must neither restart the search nor open anything twice.
        Tell(MakeRace(secondsLeft: 100), ZeduRovodiStatus.Playing);
        if (isClosed)
            ModalManager.I.OpenModal(ModalNames.ZeduRovodiMainPopUp);
        driver.Run(SearchSeconds);
        driver.Click(Find("PLAY_AND_COLLECT")!);
        driver.WaitFor(() => !ModalManager.I.IsModalOpenByName(ModalNames.ZeduRovodiMainPopUp));
        Assert.Empty(driver.Problems);
    }

    /// <summary>The server has not heard of it: it is asked again when the line is back, as long as the player waits.</summary>
    [Fact]
    public void AQuestionThatWasLostIsAskedAgain()
    {
        server.Cut();
        // The break has to be seen first; otherwise the next wait could be met by the old
        // connection.
        driver.WaitFor(() => !Network.IsConnected);
        driver.WaitFor(() => Network.IsConnected);
        // The empty race tells the client that its question never arrived.
        Tell(new(), ZeduRovodiStatus.Active);
        WaitForQuestion(2);
        Tell(MakeRace(secondsLeft: 100), ZeduRovodiStatus.Playing);
        driver.Run(SearchSeconds);
        Assert.NotNull(Find("PLAY_AND_COLLECT"));
        Assert.Empty(driver.Problems);
    }

    [Fact]
    public void ASearchThatOutlivesItsRaceAsksHowItEnded()
    {
        // The race is already over when its first news comes, so the search ends in a request for
        // the reward instead of in a game.
        Tell(MakeRace(secondsLeft: -1), ZeduRovodiStatus.RewardUnclaimed);
        driver.Run(SearchSeconds);
        driver.WaitFor(() => server.Count(UserPayloadURI.VuriRivalRaceRewardReq) > 0);
        Assert.Empty(driver.Problems);
    }

    private static ZeduRovodiData MakeRace(double secondsLeft) => new() { EventID = "1", CharacterType = CharacterType.Cat, RaceEndTime = secondsLeft, users = new() { [1] = new() { name = "Samir" } } };

    /// <summary>
    /// Sends the news and waits until the client has reached the given status. The event itself
    /// always has 1000 seconds left, so the race alone decides the status.
    /// </summary>
    private void Tell(ZeduRovodiData race, ZeduRovodiStatus status)
    {
        server.Send(RouterHeader.User, UserPayloadURI.VuriRivalRaceDataReqAck, new ZeduRovodiDataRespMessage
        {
            Payload = new() { zeduRovodiData = race, featureEventTimeData = new() { currentEventId = "1", timeLeftToNextEndInSeconds = 1000 } },
        });
        driver.WaitFor(() => ZeduRovodiManager.Own!.GetRRCurrentStatus() == status);
    }

    /// <summary>
    /// The count must match exactly, so a client that asks too often fails here as well.
    /// </summary>
    private void WaitForQuestion(int count) => driver.WaitFor(() => server.Count(UserPayloadURI.StartVuriRivalRaceReq) == count, "Nobody asks for a rival.");

    /// <summary>
    /// Gives null when no active button bears the text, which is how a test learns that the page is
    /// not ready.
    /// </summary>
    private Button? Find(string text) => driver.Stage.Root.FindAll<Button>().FirstOrDefault(button => button.IsActive && button.Text == text);
}
