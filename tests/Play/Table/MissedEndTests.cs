/*
 * Checks what a player reads in the lobby when his game ended without him, and that he reads it
 * one time. Each test starts a program on the shared data folder, brings a game to its end in its
 * own way, and mostly closes the program before the result is seen. A later program on the same
 * folder stands for the same player coming back. ReadsOnce then checks the words, the OKAY that
 * settles them, and the silence afterwards, also in yet another program.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>Whoever comes back after his stake is gone reads why, and reads it once.</summary>
public sealed class MissedEndTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each case, so cases do not share a folder. Within a case it
    /// is what ties one program to the next.
    /// </summary>
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory();

    public void Dispose() => folder.Delete(recursive: true);

    [Fact]
    public async Task WhoeverGivesUpOnASilentLineAndClosesTheProgramReadsWhatItHasCost()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        var cable = new Cable(server);
        using (var player = SitDown(cable))
        {
            // The line stays silent for nine seconds and the program is closed after about one, so
            // he gets no answer to his quitting before he is gone.
            cable.Route.MuteUntil = cable.Route.Now + TimeSpan.FromSeconds(9);
            player.Do(static () => GameManager.I.GameQuit());
            player.ClickButton("QUIT");
            player.Live(1);
        }
        // Twenty seconds outlast the silence, so the server has ended the game by the time he
        // comes back.
        cable.World.Pass(TimeSpan.FromSeconds(20));
        ReadsOnce(server, "You have given up the game. You lost 100 gold.");
    }

    /// <summary>The program comes to rest as soon as there is no game to wait for. So the result is on its way, and he does not see it.</summary>
    [Fact]
    public async Task WhoeverPutsTheWindowAwayAndClosesItThereReadsHowHisGameHasEnded()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using (var player = SitDown(server))
        {
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for his time to run out");
            // A tenth of a second is too short for the result to be seen. A longer wait here would
            // test something else.
            player.Live(.1);
        }
        ReadsOnce(server, "Your time ran out, so your opponent has won. You lost 100 gold.");
    }

    /// <summary>Or while the board still shows the last moves. The server knows that the result has come, and by the next evening the table is gone.</summary>
    [Theory]
    [InlineData(true, true, "You won it. The gold is in your purse.")]
    [InlineData(true, false, "Your opponent bore off every checker. You lost 200 gold.")] // he has taken a double
    [InlineData(false, true, "You won it. The gold is in your purse.")]
    [InlineData(false, false, "Your opponent bore off every checker. You lost 200 gold.")]
    public async Task WhoeverClosesTheProgramAsTheResultComesDoesNotReadThatHeWasAway(bool isShown, bool wins, string words)
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true });
        using (var player = new TablePlayer(server, seed: 1, dataFolder: folder.FullName))
        {
            // With one checker on place 1 any roll bears it off, so whoever has it wins on his
            // first turn. The loser's checkers stand too far away to get there first.
            player.Do(() => GameManager.I.Init(wins ? LastCheckers.OpenGame(1) : LastCheckers.LostGame()));
            player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
            // The two cases stop at different clocks. If the result is to be shown, the client's
            // own state decides; if not, the server's room does, which ends while the client still
            // plays the last moves.
            while (isShown ? player.Ask(static () => GameManager.I.gameState != GameState.Over) : !server.Get<Matchmaker>().FindRooms(server.Get<OpenGame>()).Single().HasEnded)
                player.PlayOn();
            player.Live(isShown ? .5 : .1);
            // Guards the setup: if the client were already over in the second case, or not yet in
            // the first, the test would prove nothing about its case.
            Assert.Equal(isShown, player.Ask(static () => GameManager.I.gameState == GameState.Over));
        }
        // Three minutes are enough for the table to be cleared, so the words have to come from
        // what the server has kept.
        World.Of(server).Pass(TimeSpan.FromMinutes(3));
        ReadsOnce(server, words);
    }

    [Fact]
    public async Task WhoeverLeavesTheResultAtOnceHasSeenIt()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using var player = SitDown(server);
        player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for his time to run out");
        // The condition acts as well as asks: on each look it presses Escape if the end screen is
        // active, until the lobby is there.
        player.WaitFor(static () =>
        {
            if (Stage.Current.Root.Find<GameEndScreen>() is { IsActive: true })
                Stage.Current.Input.KeyDown(Key.Escape);
            return Stage.Current.Scenes.ActiveName == SceneNames.Home;
        }, "for the lobby");
        // The ten seconds give a late message time to turn up before its absence is checked.
        player.Live(10);
        Assert.False(player.Reads("Your time ran out, so your opponent has won. You lost 100 gold."));
    }

    /// <summary>Another dialog there leads him through a new sign-in.</summary>
    [Fact]
    public async Task WhoeverHasToSignInAgainBeforeHeHasReadItReadsItAfterThat()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        // The empty body is the point: he sits down, the game begins, and his program is closed at
        // once. The game goes on at the server until his time is up.
        using (SitDown(server))
        {
        }
        World.Of(server).Until(() => server.Get<Matchmaker>().FindRooms(server.Get<OpenGame>()).All(static room => room.HasEnded), "the end of his game");
        using (var player = StartProgram(server))
        {
            player.WaitFor(static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "for the lobby");
            // This dialog is in the way, so the missed result has to queue in the waitlist. The
            // wait below makes sure that it is queued before the new sign-in starts.
            player.Do(static () => ModalManager.I.OpenGameQuit());
            player.WaitFor(static () => WaitlistManager.I.GetCountByType(WaitlistType.GameEndScreen) > 0, "for the server's answer");
            player.Do(static () =>
            {
                // Reloading the user and going through the loading scene must not lose the queued
                // result, which he has not read yet.
                UserManager.I.Reload();
                Stage.Current.Scenes.Load(SceneNames.Loading);
            });
            player.WaitToRead("Your time ran out, so your opponent has won. You lost 100 gold.");
        }
    }

    /// <summary>As long as the table is there, it is to tell him, and the lobby says nothing.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task WhoeverComesBackAsHisTableIsClearedReadsOnceHowHisGameHasEnded(bool isClearedBefore)
    {
        const string Words = "Your time ran out, so your opponent has won. You lost 100 gold.";
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1 });
        using (SitDown(server))
        {
        }
        // Either the table is gone before he starts his program, or the game is over and its room
        // still stands, to be cleared while his program is running.
        World.Of(server).Until(() => isClearedBefore ? IsCleared() : server.Get<Matchmaker>().FindRooms(server.Get<OpenGame>()).All(static room => room.HasEnded), "the end of his game");
        using var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName);
        // Returns at once in the first case. The lobby is loaded only after this, so in both cases
        // it opens without a table.
        player.WaitFor(IsCleared, "for the table to be cleared");
        player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        player.WaitToRead(Words);
        player.ClickButton("OKAY");
        player.Live(10);
        Assert.False(player.Reads(Words));

        bool IsCleared() => server.Get<Matchmaker>().FindRooms(server.Get<OpenGame>()).Count == 0;
    }

    private TablePlayer SitDown(Cable cable)
    {
        var player = new TablePlayer(cable, seed: 1, dataFolder: folder.FullName);
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        return player;
    }

    /// <summary>
    /// The first program reads the words, confirms them and stays ten seconds to see that they do
    /// not return. The second shows that the confirmation outlives the program.
    /// </summary>
    private void ReadsOnce(GameServer server, string words)
    {
        using (var player = StartProgram(server))
        {
            player.WaitToRead(words);
            player.ClickButton("OKAY");
            player.Live(10);
            Assert.False(player.Reads(words));
        }
        using (var player = StartProgram(server))
        {
            player.Live(10);
            Assert.False(player.Reads(words));
        }
    }

    /// <summary>
    /// Goes straight to the lobby, where the words are expected. The folder makes him the same
    /// player, though the seed differs from that of SitDown.
    /// </summary>
    private TablePlayer StartProgram(GameServer server)
    {
        var player = new TablePlayer(server, seed: 2, dataFolder: folder.FullName);
        player.Do(static () => Stage.Current.Scenes.Load(SceneNames.Home));
        return player;
    }
}
