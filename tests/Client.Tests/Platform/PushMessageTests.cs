/*
 * Plays push messages into a client that is signed in to a scripted server, and checks whether
 * they lead into a room, ask by a toast, or are passed over. EnterLobby starts the client and can
 * hand over messages before the sign-in is through. Later ones come in two ways: OpenMessage takes
 * the text of a message the player has tapped, AddMessage one that arrives while he plays. The
 * results are GameManager's gameConfiguration and the labels that ShownTexts finds.
 */
using System.Text;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Tests.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Tests.Platform;

/// <summary>What a message does that found the player away from the game.</summary>
public sealed class PushMessageTests : IDisposable
{
    /// <summary>
    /// Invitations are measured against these two values: one sent by user 1 is the player's own,
    /// and one with another gameCode is meant for somebody else.
    /// </summary>
    private readonly ScriptedServer server = new() { User = new UserPayload { userId = "1", gameCode = "ME" } };

    public void Dispose() => server.Dispose();

    /// <summary>
    /// The messages come as a function so that they are built after the client has started, because
    /// their expiry is reckoned from ClockTime at that moment.
    /// </summary>
    private StageDriver EnterLobby(Func<PayloadObject[]>? before = null)
    {
        var driver = server.StartClient();
        _ = PushMessages.I;
        foreach (var message in before?.Invoke() ?? [])
            PushMessages.I.AddMessage(new(message));
        // The messages above are already waiting when the user data arrives, so they can be judged
        // by user and game code only from here on.
        driver.WaitFor(() => UserManager.I.userData != null);
        driver.Stage.Scenes.Show(new Scene(), "HomeScene");
        ScreenState.I.OnHomePage = true;
        driver.Run(.1);
        return driver;
    }

    /// <summary>
    /// A good invitation with a minute to run, which change may then spoil. The id is made from the
    /// room, so invitations to different rooms do not pass for the same message.
    /// </summary>
    private static PayloadObject Invite(string room, Action<PayloadObject>? change = null)
    {
        var invite = new PayloadObject
        {
            type = PushType.GameInvite,
            id = $"{room.GetHashCode(StringComparison.Ordinal)}",
            expiry = $"{ClockTime.UnixTimeNow + 60}",
            roomId = room,
            gameMode = "3",
            gameType = "1",
            roomType = "1",
            name = "Leyla",
            userId = "2",
        };
        change?.Invoke(invite);
        return invite;
    }

    private static string TextOf(PayloadObject message) => Encoding.UTF8.GetString(WireCodec.Write(message));

    private static IEnumerable<string> ShownTexts(StageDriver driver)
    {
        // A toast takes a moment to appear. Without an active one the result is empty, not null.
        driver.Run(2);
        return driver.Stage.Root.Find<GameToast>() is { IsActive: true } toast ? toast.FindAll<Label>().Select(static label => label.Text) : [];
    }

    /// <summary>They come while the game still starts.</summary>
    [Fact]
    public void AMessageThatIsOverBrokenOrForAnotherKeepsNoneOfThoseBehindItAway()
    {
        // Six messages that must not be shown stand ahead of the good one; an expiry equal to the
        // present second counts as over. The name Valida tells the last from the others, which all
        // would show Leyla.
        using var driver = EnterLobby(static () =>
        [
            Invite("over", static invite => invite.expiry = $"{ClockTime.UnixTimeNow}"),
            Invite("incomplete", static invite => invite.expiry = ""),
            Invite("no number", static invite => invite.roomType = "classic"),
            Invite("for another", static invite => invite.gameCode = "YOU"),
            Invite("my own", static invite => invite.userId = "1"),
            new() { type = "?", id = "1", expiry = "1" },
            Invite("valid", static invite => invite.name = "Valida"),
        ]);
        Assert.Contains("Valida", ShownTexts(driver));
        Assert.Null(GameManager.I.gameConfiguration);
    }

    [Fact]
    public void WhoComesByAnInvitationIsLedIntoItsRoomAndTheNextOneAsksAgain()
    {
        using var driver = EnterLobby();
        // Opened by the player himself, the invitation needs no further question. The second
        // merely arrives, so it must leave the first room in place.
        driver.Stage.Machine.OpenMessage(TextOf(Invite("first")));
        Assert.Equal("first", GameManager.I.gameConfiguration?.roomId);
        PushMessages.I.AddMessage(new(Invite("second")));
        Assert.Equal("first", GameManager.I.gameConfiguration?.roomId);
    }

    [Fact]
    public void AnUnfinishedGameComesBeforeAnInvitation()
    {
        using var driver = EnterLobby();
        // A saved room id takes away the direct way in: the invitation is not lost, but has to ask
        // by a toast like any other.
        GamePrefs.SetString(Prefs.RoomId, "unfinished");
        driver.Stage.Machine.OpenMessage(TextOf(Invite("other")));
        Assert.Null(GameManager.I.gameConfiguration);
        Assert.Contains("Leyla", ShownTexts(driver));
    }

    [Fact]
    public void AMessageThatIsNoneHarmsNothing()
    {
        using var driver = EnterLobby();
        // Cut off, empty, of the wrong type, or with null where text belongs. Neither an exception
        // nor an entry at error level may come of it.
        foreach (var text in new[] { "{", "{}", """{"TY":5}""", """{"TY":null,"ID":"1","EX":"1"}""", """{"TY":"game-invite","ID":"1","EX":null,"NM":null}""" })
            driver.Stage.Machine.OpenMessage(text);
        Assert.DoesNotContain(driver.Stage.Log.Entries, static entry => entry.Level == LogLevel.Error);
    }
}
