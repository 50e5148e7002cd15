/*
 * Checks how the client opens, keeps, loses and regains its line to the server, and what it tells
 * the player meanwhile. A ScriptedServer plays the other end: it notes what it hears, counts
 * connections, and sends, falls silent or cuts the line on command. Two clocks are at work:
 * WaitFor and Linger let real time pass for the sockets, while driver.Frame(1) and Run move the
 * stage's time on, so that timeouts of many seconds cost little. Waits for a new line therefore
 * ask for the number of connections as well as for Network.IsConnected, which may still be true of
 * the old one.
 */
using System.Net.Security;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Security.Cryptography.X509Certificates;
using System.Text;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Session;

public sealed class ConnectionTests : IDisposable
{
    /// <summary>
    /// Each test has its own server, as xUnit makes a new instance of the class for each. One test
    /// disposes it early, so Dispose has to bear a second call.
    /// </summary>
    private readonly ScriptedServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void OnlyTheJoinMessageGoesOutBeforeTheServerAnswers()
    {
        // With TakesIn off the server accepts the connection but does not answer the join by
        // itself. The test sends JoinAck when it wants to, which keeps the time before it open for
        // inspection.
        server.TakesIn = false;
        using var driver = server.StartClient();
        driver.WaitFor(() => server.Count(RouterHeader.Join) == 1);
        Assert.Equal((DeviceManager.GetDeviceId(), 154), (server.Find<RouterJoinMessage>().Payload!.deviceId, server.Find<RouterJoinMessage>().Payload!.clientVersion));
        // Neither the heartbeat nor the request below may draw anything from the client yet. They
        // are not made up for later either: the list at the end has no SeasonPassData and just one
        // heartbeat, the one answered after JoinAck.
        server.Send(RouterHeader.Heartbeat);
        PayloadSender.Send(UserPayloadURI.SeasonPassData, new EmptyRequest());
        driver.Linger();
        Assert.False(Network.IsConnected);

        var wasConnected = false;
        // Whoever listens for the ack may rely on the state: the connection already counts as
        // open, and the request for the user has not reached the server yet.
        Network.RouterJoinAckHandler += () => wasConnected = Network.IsConnected && server.Count(UserPayloadURI.UserGet) == 0;
        server.Send(RouterHeader.JoinAck);
        driver.WaitFor(() => server.Count(UserPayloadURI.UserGet) == 1);
        Assert.True(wasConnected);
        server.Send(RouterHeader.Heartbeat);
        // A heartbeat stands in Heard as an empty text.
        driver.WaitFor(() => server.Heard.Last() == "");
        Assert.Equal([RouterHeader.Join, UserPayloadURI.UserGet, ""], server.Heard);
    }

    [Fact]
    public void APoliteFarewellIsNoticedAtOnce()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        server.SayGoodbye();
        // Measured in the stage's time. A line that merely falls silent is kept for 14 seconds and
        // more, so a new one within 5 can only come from the farewell itself.
        var before = driver.Stage.RealTime;
        driver.WaitFor(() => server.Connections == 2 && Network.IsConnected);
        Assert.InRange(driver.Stage.RealTime - before, 0, 5);
    }

    /// <summary>Nobody fills this machine's memory from outside.</summary>
    [Fact]
    public void AMessageWithoutAnEndBreaksTheConnection()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        // 17 << 20 is 17 MiB, sent as a piece of a message whose end never comes. The client must
        // not go on collecting, but drop the line and open another.
        server.SendPart(new byte[17 << 20]);
        driver.WaitFor(() => server.Connections == 2 && Network.IsConnected);
    }

    [Fact]
    public void TheServerLearnsTheLanguageAndThePlayerThatThereIsNoServer()
    {
        server.TakesIn = false;
        using var driver = server.StartClient();
        // The call does two things: it tells whether there is an error and opens the dialog for
        // it. Before JoinAck it returns true, afterwards false.
        Assert.True(ModalManager.I.CanShowNetworkError(checkRouter: true));
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        driver.WaitFor(() => server.Count(RouterHeader.Join) == 1);
        server.Send(RouterHeader.JoinAck);
        driver.WaitFor(() => Network.IsConnected);
        Assert.False(ModalManager.I.CanShowNetworkError(checkRouter: true));
        LocaleManager.I.UpdateCurrLang("TR");
        driver.WaitFor(() => server.Count(UserPayloadURI.UpdateLang) == 1);
        // The language was set as "TR" but goes out in lower case.
        Assert.Equal("tr", server.Find<UpdateLangMessage>().Payload!.language);
    }

    [Fact]
    public void NothingLeavesTheMachineInTheClear()
    {
        using var driver = new StageDriver();
        // GetResult on the awaiter throws the exception itself and not an AggregateException
        // around it, which Assert.Throws would not take, since it wants exactly the named type.
        var refusal = Assert.Throws<WebSocketException>(static () => new Route().OpenAsync(new Uri("ws://server.example/ws"), ServerTrust.Current, default).GetAwaiter().GetResult());
        Assert.Contains("has to begin with wss", refusal.Message, StringComparison.Ordinal);
    }

    /// <summary>Its keeper has to renew the certificate, or the player to set his clock. A stranger's is as good as none, however old it is.</summary>
    [Theory]
    [InlineData(true, "SERVER_OVERDUE")]
    [InlineData(false, "SERVER_UNKNOWN")]
    public void ACertificateThatHasRunOutIsNoStrangers(bool isRootKnown, string doubt)
    {
        using var driver = new StageDriver();
        using var rootKey = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var request = new CertificateRequest("CN=root", rootKey, HashAlgorithmName.SHA256);
        // Marks the root as an authority, so that it may sign the certificate below. No path
        // length is set.
        request.CertificateExtensions.Add(new X509BasicConstraintsExtension(certificateAuthority: true, false, 0, true));
        var now = DateTimeOffset.UtcNow;
        using var root = request.CreateSelfSigned(now.AddDays(-90), now.AddDays(90));
        using var key = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        // The period has to lie within the root's, or Create throws. It ended yesterday while the
        // root is valid for 90 more days, so only the server's own certificate has run out.
        using var own = new CertificateRequest("CN=play.example", key, HashAlgorithmName.SHA256).Create(root, now.AddDays(-80), now.AddDays(-1), [1]);
        // Only roots in CustomTrustStore are trusted. One in ExtraStore merely helps to build the
        // chain, so the two cases differ in trust alone and not in the certificates. Revocation is
        // not looked up, as nobody could answer for these.
        using var chain = new X509Chain { ChainPolicy = { TrustMode = X509ChainTrustMode.CustomRootTrust, RevocationMode = X509RevocationMode.NoCheck } };
        (isRootKnown ? chain.ChainPolicy.CustomTrustStore : chain.ChainPolicy.ExtraStore).Add(root);
        // The result is false in both cases and not needed. Build is called for the status it
        // leaves in the chain, from which the doubt is told.
        chain.Build(own);
        Assert.False(ServerTrust.Current.Accepts(this, own, chain, SslPolicyErrors.RemoteCertificateChainErrors));
        Assert.Equal(doubt, ServerTrust.Current.Doubt);
    }

    [Fact]
    public void ABadFrameCostsOnlyItself()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        // Each text fails at another step: no JSON at all, JSON that is no object, one cut off, a
        // header of the wrong type, a payload that is absent or of the wrong kind, and names
        // nobody knows. All are wrapped in Base64 properly; the frame after the loop fails even at
        // that.
        string[] texts = ["", "null", "[1]", "{\"RH\":", "{\"RH\":7}", "{\"RH\":null}", "{\"RH\":\"us\",\"PU\":\"UG\"}", "{\"RH\":\"us\",\"PU\":\"UG\",\"PY\":[]}",
            "{\"RH\":\"us\",\"PU\":\"SPD\",\"PY\":{\"set\":\"soon\"}}", "{\"RH\":\"ga\",\"PU\":\"TM\",\"PY\":{\"AI\":99}}", "{\"RH\":\"xx\",\"PU\":\"?\"}"];
        foreach (var text in texts)
            server.SendFrame(Encoding.UTF8.GetBytes(Convert.ToBase64String(Encoding.UTF8.GetBytes(text))));
        server.SendFrame("this is not Base64"u8.ToArray());
        // Frames of one connection arrive in order. Once the heartbeat is answered, all the bad
        // ones before it have been dealt with, and the checks below are not too early.
        server.Send(RouterHeader.Heartbeat);
        driver.WaitFor(() => server.Heard.Last() == "");
        Assert.True(Network.IsConnected);
        Assert.Equal(1, server.Connections);
        // The report names the message that could not be read but does not quote its content,
        // which could be something private.
        Assert.Contains(driver.Problems, problem => problem.Contains("SPD", StringComparison.Ordinal));
        Assert.DoesNotContain(driver.Problems, problem => problem.Contains("soon", StringComparison.Ordinal));
    }

    [Fact]
    public void AGameAsksForWhatNobodyCouldRead()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, isRemoteGame = true, showMatchingScreen = false });
        driver.WaitFor(() => server.Count(GamePayloadURI.RoomJoin) == 1);
        // The answer to RoomJoin has to come first, for only a game that has its room can notice
        // that one of its messages was lost.
        server.Send(RouterHeader.Game, GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage { Payload = new() { gameMode = GameMode.Public, gameType = GameType.Dudar } });
        driver.WaitFor(() => GameManager.I.gameState == GameState.Matching);
        // Base64 and JSON are in order here, but the payload does not fit the message. The game
        // cannot know what it missed, so it sends RoomCheck instead of going on as if nothing had
        // come.
        server.SendFrame(Encoding.UTF8.GetBytes(Convert.ToBase64String("{\"RH\":\"ga\",\"PU\":\"TS\",\"SQ\":2,\"PY\":{\"AI\":\"who\"}}"u8)));
        driver.WaitFor(() => server.Count(GamePayloadURI.RoomCheck) == 1);
    }

    [Fact]
    public void ALostConnectionComesBackWithGrowingPatience()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        // The server goes before the line is cut, so that no attempt in between can succeed.
        server.Dispose();
        server.Cut();
        var failures = 0;
        EventManager.I.StartListening(EventType.WebsocketError, _ => failures++);
        driver.WaitFor(() => failures == 2);
        double[] pauses = [.5, 1, 1.5, 2, 2.5, 3, 3, 3];
        // The pause grows by half a second with each failure and stops at 3. The first one listed
        // follows the second failure, hence i + 2.
        foreach (var (pause, former) in pauses.Select(static (pause, i) => (pause, i + 2)))
        {
            // For a pause of .5: the frame of .3 and the .05 of Linger make .35, and no new
            // failure may have come. Another .2 make .55, so the next attempt is due. WaitFor then
            // gives the socket the real time it needs to fail.
            driver.Frame(pause - .2);
            driver.Linger();
            Assert.Equal(former, failures);
            driver.Frame(.2);
            driver.WaitFor(() => failures == former + 1);
        }
    }

    [Fact]
    public void ASilentServerIsLeftAndWhatItStillSaysDoesNotCount()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        // The game's own speed has no say in it.
        driver.Stage.TimeScale = 5;
        // 14 seconds of silence are borne. Measured with the time scale of 5 they would be 70, and
        // the line would be lost long before.
        for (var second = 0; second < 14; second++)
            driver.Frame(1);
        Assert.True(Network.IsConnected);
        server.Send(RouterHeader.Heartbeat);
        driver.WaitFor(() => server.Heard.Last() == "");
        // The heartbeat has started the count anew: 28 seconds have passed in all, yet none of the
        // silences was longer than 14. The 5 seconds that follow make it 19, which is too long.
        for (var second = 0; second < 14; second++)
            driver.Frame(1);
        Assert.Equal(1, server.Connections);
        driver.Frame(5);
        driver.WaitFor(() => server.Connections == 2 && Network.IsConnected);

        // Goes out on the first connection, which the client has left. On the current one this
        // message would open a dialog and end all attempts, so neither may happen here.
        server.SendFrame(WireCodec.ToFrame(new WireMessage { RouterHeader = RouterHeader.ConnectionRefused }), connection: 0);
        driver.Linger();
        Assert.True(Network.IsConnected);
        Assert.False(ModalManager.I.IsModalOpen());
    }

    [Fact]
    public void ALineThatOpensVeryLateTakesThePlaceOfNoneThatWorks()
    {
        // Holds back the first opening until the test completes it. After 16 seconds the client
        // has stopped waiting for it and connects by another.
        var opening = new TaskCompletionSource();
        using var driver = server.StartClient(opening: opening.Task);
        for (var second = 0; second < 16; second++)
            driver.Frame(1);
        driver.WaitFor(() => Network.IsConnected);
        opening.SetResult();
        driver.WaitFor(() => server.Connections == 2);
        driver.Linger();
        Assert.True(Network.IsConnected);
        // The late line does reach the server, but only one join was ever sent: the client does
        // not introduce itself on a line it no longer needs.
        Assert.Equal(1, server.Count(RouterHeader.Join));
    }

    /// <summary>The line may only be slow, so it stays.</summary>
    [Fact]
    public void ThePlayerHearsOfASilenceBeforeTheLineIsGivenUp()
    {
        using var driver = server.StartClient();
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.WaitFor(() => Network.IsConnected);
        // The word to the player comes between 7.5 and 8.5 seconds of silence, well before the
        // line would be given up.
        driver.Run(7.5);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        driver.Run(1);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        Assert.Equal((true, 1), (Network.IsConnected, server.Connections));
    }

    [Fact]
    public void ARefusedClientStaysAway()
    {
        using var driver = server.StartClient();
        driver.WaitFor(() => Network.IsConnected);
        server.Send(RouterHeader.ConnectionRefused);
        driver.WaitFor(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        server.Cut();
        // Even an explicit call must not open a line after a refusal. The 30 seconds that follow
        // are far longer than the longest pause between attempts.
        Network.Connect();
        for (var second = 0; second < 30; second++)
            driver.Frame(1);
        Assert.Equal(1, server.Connections);
        // A game that waits for its server asks the player, too, but nothing else can help him.
        ModalManager.I.OpenNoNetworkModal("TRY_AGAIN");
        driver.Run(1);
        driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(static button => button.Text == "CLOSE"));
        Assert.True(driver.Stage.QuitRequested);
    }

    [Fact]
    public void ThePlayerHearsOfALongFailureAndOfItsEnd()
    {
        using var driver = server.StartClient();
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.WaitFor(() => Network.IsConnected);
        server.Cut();
        // A short break is mended without a dialog. Only the long one below, where the server
        // accepts lines but does not answer the join, brings one up, and JoinAck takes it away
        // again.
        driver.WaitFor(() => server.Connections == 2 && Network.IsConnected);
        Assert.False(ModalManager.I.IsModalOpen());

        server.TakesIn = false;
        for (var second = 0; second < 20; second++)
            driver.Frame(1);
        driver.WaitFor(() => server.Connections == 3);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        server.Send(RouterHeader.JoinAck);
        driver.WaitFor(() => Network.IsConnected);
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
    }

    /// <summary>Whoever has given up a game for want of a line comes to the lobby, where he could wait for goods or an opponent without knowing why none come.</summary>
    [Fact]
    public void WhereTheDialogOfAFailureIsGoneAWordStillTellsOfIt()
    {
        using var driver = server.StartClient();
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.WaitFor(() => Network.IsConnected);
        server.TakesIn = false;
        for (var second = 0; second < 20; second++)
            driver.Frame(1);
        driver.WaitFor(() => server.Connections == 2);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        Assert.False(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));

        // Showing a scene anew takes the dialog away while the failure goes on. The float message
        // takes over then; as long as the dialog stood, it was not shown beside it.
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        driver.Run(2);
        Assert.True(ModalManager.I.IsModalOpenByName(ModalNames.FloatMessage));
        server.Send(RouterHeader.JoinAck);
        driver.WaitFor(() => Network.IsConnected);
        driver.Run(1);
        Assert.False(ModalManager.I.IsModalOpen());
    }

    [Fact]
    public void NoSecretStandsInTheLog()
    {
        server.User = new UserPayload { userId = "u1", apid = "apple-identity", SessionID = "session-secret" };
        using var driver = server.StartClient(isDevelopment: true);
        GamePrefs.SetString(Prefs.Email, "player@example.org");
        GamePrefs.SetString(Prefs.PnToken, "push-secret");
        GamePrefs.SetString(Prefs.IDFA, "advertising-id");
        driver.WaitFor(() => UserManager.I.userData != null);
        var log = string.Join('\n', driver.Stage.Log.Entries.Select(static entry => $"{entry.Text} {entry.Error}"));
        // Shows that messages are logged at all, with the value masked. Without this line an empty
        // log would pass the checks below.
        Assert.Contains("\"pnt\":\"***\"", log);
        foreach (var secret in new[] { "apple-identity", "session-secret", "player@example.org", "push-secret", "advertising-id", DeviceManager.GetDeviceId() })
            Assert.DoesNotContain(secret, log);
    }
}
