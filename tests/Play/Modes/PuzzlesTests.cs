/*
 * Plays the puzzles event through a TablePlayer on a server with a small table of its own, in
 * which each of three pictures has one piece and a prize of 100 gold. Begin starts the game for a
 * picture's piece with one checker left, so a few moves free the picture. ClickUntil then goes
 * through the screens that follow. For the tests about the end of the event, ShortEvents speeds up
 * the periods, and BeginLastGame starts a game just before the event closes and returns just
 * after. What was paid is checked on the client and, in most tests, against the server's purse
 * too.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Modes.Puzzles;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Modes;

/// <summary>The puzzles event as a player sees it, from the first piece to the last picture.</summary>
public class PuzzlesTests
{
    /// <summary>
    /// Stages sets both the number of pictures in the table and the rounds of the loop. The table
    /// gives each picture the same prize, so the sum expected at the end is simply their product,
    /// 300 gold.
    /// </summary>
    private const int Stages = 3, Prize = 100;

    [Fact]
    public async Task EachPictureIsWonSeenAndPaidForOnce()
    {
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            IsDevelopment = true,
            Tables = [MakeTable()],
        });
        var cable = new Cable(server);
        using var player = new TablePlayer(cable, seed: 1);
        // Changes the server's books only. The client's copy doesn't follow by itself, so the same
        // experience is written into it next.
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(player.Device)!.Id, static profile => profile.Xp = 1_000_000));
        player.Ask(static () =>
        {
            UserManager.I.userData!.xp = 1_000_000;
            return true;
        });
        var before = player.Purse.Gold;
        for (var stage = 0; stage < Stages; stage++)
        {
            Begin(player, stage);
            // A lost game leaves the piece where it is, and can be played again at once.
            if (stage == 0)
            {
                // A lost game must leave the piece to be won. REMATCH starts the same game again,
                // and the loop below then plays that one to its end.
                player.Ask(static () =>
                {
                    GameManager.I.SendGameQuit();
                    return true;
                });
                player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the loss");
                ClickUntil(player, "REMATCH", static () => GameManager.I.gameState == GameState.Active);
            }
            // What was missed comes back with the line, also for which piece the game is.
            if (stage == 1)
                cable.Cut();
            while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
                player.PlayOn();
            ClickUntil(player, "CONTINUE", static () => ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesModal));
            // The same button text appears on the way from the result to the picture and again in
            // the event's window. This second round of clicks therefore ends with the claim in the
            // client's record, not with a window.
            ClickUntil(player, "CONTINUE", () => PuzzlesManager.Own!.AreStageRewardsClaimed(stage));
            // The server may say how it stands at any time, and nothing begins anew for it.
            player.Ask(static () =>
            {
                PuzzlesManager.AskForData();
                return true;
            });
            // Once a picture is paid for, the next one joins the pages: after stage 0 there are 2,
            // after stage 1 there are 3. The window must also take input again, or the next round
            // would begin while it still moves. The last stage has no successor and is handled
            // after the loop.
            if (stage < Stages - 1)
                ClickUntil(player, "CLAIM", () => Stage.Current.Root.Find<PuzzlesModal>()?.Find<PageArea>() is { TakesInput: true, PageCount: var pictures } && pictures == stage + 2);
        }
        // After the last picture there is no further page to turn to. CLAIM opens a closing
        // message instead, and its CONTINUE takes the event's window away as well.
        ClickUntil(player, "CLAIM", static () => ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesPopupModal));
        ClickUntil(player, "CONTINUE", static () => !ModalManager.I.IsModalOpenByName(ModalNames.PuzzlesModal));
        Assert.Equal(before + Stages * Prize, player.Purse.Gold);
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);
    }

    /// <summary>The event ends before the last piece is won. Nobody could claim the picture now, so it is paid without that.</summary>
    [Fact]
    public async Task APictureThatIsFreedAfterTheEventIsPaidForAtOnce()
    {
        await using var server = await World.StartAsync(ShortEvents);
        using var player = new TablePlayer(new Cable(server), seed: 1);
        var before = player.Purse.Gold;
        BeginLastGame(server, player);
        while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
            player.PlayOn();
        // Nothing has been clicked since the game ended, so the gold can only have come without a
        // claim. The wait looks at the client's own data, which shows that the news has reached it
        // too.
        player.WaitFor(() => UserManager.I.userData!.gold == before + Prize, "for the prize");
        // Makes sure that the test has met its case, and that the prize did not come while the
        // event was still open.
        Assert.False(player.Ask(static () => PuzzlesManager.Own!.IsPuzzlesEventActive));
        Assert.Equal(new ServerView(server).GetPurse(player.Device), player.Purse);
        Assert.Empty(player.Problems);
    }

    [Fact]
    public async Task WhoeverLosesAfterTheEventIsOfferedNoGameThatHeCannotPlay()
    {
        await using var server = await World.StartAsync(ShortEvents);
        using var player = new TablePlayer(new Cable(server), seed: 1);
        BeginLastGame(server, player);
        player.Do(static () => GameManager.I.SendGameQuit());
        // The buttons come some time after the end of the game. Only when CONTINUE can be clicked
        // does the missing REMATCH below mean anything.
        player.WaitFor(() => player.TryFind<Button>(static button => button is { Text: "CONTINUE", InvitesClick: true }), "for the result");
        Assert.False(player.TryFind<Button>(static button => button.Text == "REMATCH"));
    }

    [Fact]
    public async Task TheStakeHasLeftThePurseAtTheTableToo()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, IsDevelopment = true, Tables = [MakeTable("puzzles_250")] });
        using var player = new TablePlayer(new Cable(server), seed: 1);
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(player.Device)!.Id, static profile => profile.Xp = 1_000_000));
        var before = player.Purse.Gold;
        Begin(player, stage: 0);
        // Two things at once: the purse is 250 lower, and the lower sum can be read on the screen
        // during the game. The stake comes from the bet that is passed to MakeTable above, where
        // the other tests play for nothing.
        Assert.Equal((before - 250, true), (player.Purse.Gold, player.Reads($"{before - 250}")));
        Assert.Empty(player.Problems);
    }

    /// <summary>A week of them passes in so many seconds.</summary>
    private static ServerSettings ShortEvents => new() { Seed = 1, IsDevelopment = true, PeriodSpeed = TimeSpan.FromDays(7).TotalSeconds / 100, Tables = [MakeTable()] };

    /// <summary>The event ends while it is played.</summary>
    private static void BeginLastGame(GameServer server, TablePlayer player)
    {
        server.Accounts.Change(books => books.Change<Profile>(books.FindByDevice(player.Device)!.Id, static profile => profile.Xp = 1_000_000));
        // At the speed of ShortEvents a week of 604800 seconds takes 100, so this moment comes
        // round soon. The range leaves enough time to begin the game, and little to wait
        // afterwards.
        player.WaitFor(static () => PuzzlesManager.Own!.GetPuzzleEventEndsIn() is > 0 and < 5, "for the event's last seconds");
        Begin(player, stage: 0);
        // The order matters: the game has to begin while the event is open, and the caller may go
        // on only when it is closed. No move is made in between, so the piece cannot be won too
        // early.
        player.WaitFor(static () => !PuzzlesManager.Own!.IsPuzzlesEventActive, "for the event to end");
    }

    /// <summary>
    /// Takes only a button with exactly this text that can be clicked at this moment, and goes on
    /// until the condition holds. Several screens in a row may therefore use the same word.
    /// </summary>
    private static void ClickUntil(TablePlayer player, string text, Func<bool> isSo) =>
        player.ClickUntil<Button>(button => button.Text == text && button.InvitesClick, isSo, $"for what comes after {text}");

    private static void Begin(TablePlayer player, int stage)
    {
        player.Ask(() =>
        {
            // From the second picture on, the event's window is still open from the round before.
            // It has to go before the next game starts.
            ModalManager.I.CloseAllModals();
            GameManager.I.Init(MakeGame(stage));
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
    }

    /// <summary>Three pictures of one piece each.</summary>
    private static PuzzlesConfig MakeTable(string bet = "puzzles_free") => new()
    {
        version = 2,
        stagesInfo = Enumerable.Range(0, Stages).ToDictionary(static stage => stage, _ => new StagesInfo
        {
            rewardBgAddress = "places/garden",
            rewards = [new() { type = GameRewardType.Gold, gold = Prize }],
            tiles = new() { [0] = new() { BetID = bet } },
        }),
    };

    /// <summary>One checker is left to bear off.</summary>
    private static GameConfiguration MakeGame(int stage) => new GameConfiguration
    {
        gameMode = GameMode.Puzzles,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        isRemoteGame = true,
        isDoublingDisabled = true,
        showMatchingScreen = false,
        puzzlesGameConfig = new() { stageID = stage },
    }.WithLast(1);
}
