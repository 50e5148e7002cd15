/*
 * Runs a token race and a rival race side by side for one player. The first test plays a scripted
 * game and compares the marks on the checkers with the scores that client and server arrive at.
 * The second changes the player's avatar and checks that the names of his rivals stay as they
 * were. Both begin the races through the client's managers and go on only when each manager
 * reports its race as running.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Leagues;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class RaceGameTests
{
    /// <summary>
    /// Keys of the two races in the unlock table. Both tests set them to level 1, so that a new
    /// player can enter at once.
    /// </summary>
    private const int TokenRace = 13, RivalRace = 22;

    /// <summary>He bears off two checkers with medals, and wins while the opponent has all of his with paws on the board.</summary>
    [Fact]
    public async Task AGameCountsInBothRacesAndEverybodyCountsTheSame()
    {
        // The seed and the scripted dice make the game run the same way each time, and the exact
        // scores below depend on that.
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            IsDevelopment = true,
            DiceScript = [6, 1, 2, 1, 6, 5],
            Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [TokenRace] = 1, [RivalRace] = 1 } }],
        });
        var cable = new Cable(server);
        var view = new ServerView(server);
        using var player = new TablePlayer(cable, seed: 1);
        player.Ask(static () =>
        {
            LiveOpsRaceManager.Own!.StartRace(Stage.Current.Root, static () => { });
            ZeduRovodiManager.Own!.StartRace(CharacterType.Dog, Stage.Current.Root, static () => { });
            return true;
        });
        player.WaitFor(static () => LiveOpsRaceManager.Own!.IsLiveOpsRaceActive && ZeduRovodiManager.Own!.Data.RaceEndTime > 0, "for both races to begin");
        player.Ask(static () =>
        {
            // The races have put up their own pages by now, which would lie over the table.
            Client.Ui.ModalManager.I.CloseAllModals();
            GameManager.I.Init(LastCheckers.OpenGame(6, 6));
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        // Two of his checkers carry the token race's mark and three of the opponent's carry the
        // rival race's. The same figures must come back as scores: 2 for those he bears off, 3 for
        // those still on the board when he wins.
        Assert.Equal((2, 3), player.Look(static game => (Count(game.GetSelfPlayer()!, TokenSpecialAttribute.LiveOpsRace), Count(game.GetOpponentPlayer()!, TokenSpecialAttribute.ZeduRovodi))));
        while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
            player.PlayOn();
        player.WaitFor(static () => Stage.Current.Root.Find<GameEndScreen>() is { Active: true }, "for the result");
        player.WaitFor(static () => LiveOpsRaceManager.Own!.Data.raceScore == 2 && ZeduRovodiManager.Own!.Data.RaceScore == 3, "to know the scores");
        // Change serves here only to read: it hands back the two scores from the server's own
        // records, after the client has shown the same.
        Assert.Equal((2, 3), view.Change(player.Device, static (books, account) => (books.Read<TokenRaceRecord>(account).Score, books.Read<RivalRaceRecord>(account).Score)));
        Assert.Empty(player.Problems);
    }

    [Fact]
    public async Task TheOthersRaceOnWhenThePlayerTakesAnotherFace()
    {
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Tables = [new UnlockLevelConfig { version = 9, UnlockLevels = new() { [TokenRace] = 1, [RivalRace] = 1 } }] });
        using var player = new TablePlayer(server, seed: 1);
        player.Do(static () =>
        {
            LiveOpsRaceManager.Own!.StartRace(Stage.Current.Root, static () => { });
            ZeduRovodiManager.Own!.StartRace(CharacterType.Dog, Stage.Current.Root, static () => { });
        });
        player.WaitFor(static () => LiveOpsRaceManager.Own!.IsLiveOpsRaceActive && ZeduRovodiManager.Own!.Data.RaceEndTime > 0, "for both races to begin");
        var before = GetRivals();
        foreach (var face in new[] { "faces/marco", "faces/amara" })
        {
            player.Do(() =>
            {
                UserManager.I.SetAndUpdateAvatar(face);
                LiveOpsRaceManager.Own!.AskForData();
                ZeduRovodiManager.Own!.AskForData();
            });
            // Leaves time for the answers to both questions. Without it the comparison could look
            // at the data from before the new face.
            player.Live(1);
            Assert.Equal(before, GetRivals());
        }

        // The rival's name comes first, then the token racers in their listed order. The arrays
        // are compared item by item, so a mere change of order fails too.
        string[] GetRivals() => player.Ask(static () => (string[])[ZeduRovodiManager.Own!.GetOpponentProfile().name!, .. LiveOpsRaceManager.Own!.Data.raceUsersInfo!.Select(static racer => racer.name!)]);
    }

    private static int Count(PlayerData player, TokenSpecialAttribute mark) => player.tokenData.Count(token => token.HasTokenAttribute(mark));
}
