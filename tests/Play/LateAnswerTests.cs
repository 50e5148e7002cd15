/*
 * Sends a seated player the answers to things he asked for in the lobby, and checks that none of
 * them opens a page over his game. The server's line to him is used to send most of them directly,
 * and one comes from a real request for a puzzle's reward. Afterwards he goes to the lobby, where
 * the pages that were held back must appear.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Coop;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Modes.Puzzles;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play;

/// <summary>What a player has asked for in the lobby is answered when he sits at a table, and his time runs.</summary>
public class LateAnswerTests
{
    /// <summary>
    /// The reward has to be counted at once, even at the table; only the pages about it wait.
    /// </summary>
    [Fact]
    public async Task NothingCoversTheTable()
    {
        var puzzles = new PuzzlesConfig { version = 2, stagesInfo = new() { [0] = new() { rewards = [new() { type = GameRewardType.Gold, gold = 100 }], tiles = new() { [0] = new() { BetID = "puzzles_free" } } } } };
        await using var server = await World.StartAsync(new ServerSettings { Seed = 1, Tables = [puzzles] });
        using var player = new TablePlayer(server, seed: 1);
        new ServerView(server).Change(player.Device, static (books, account) =>
        {
            books.Change<Server.Users.Profile>(account, static profile => profile.Xp = 1_000_000);
            // A puzzle that is won gives the later request something to claim, the 100 gold of the
            // table above.
            books.Change<PuzzlesRecord>(account, static record => record.Play(new(), isWon: true));
        });
        player.SitDown();
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game");
        // The account is looked up by device to find the connection, through which the test can
        // speak as the server.
        var line = server.Get<Clients>().Find(server.Accounts.Change(books => books.FindByDevice(player.Device)!.Id))!;
        line.Send(RouterHeader.User, UserPayloadURI.CoOpEventClaimFreeAmmoAck, new CoOpEventFreeAmmoClaimMessage { Payload = new() { FreeAmmoDelta = 5 } });
        line.Send(RouterHeader.User, UserPayloadURI.InitiatePurchase, new InitiatePurchaseResponseMessage { Payload = new() { PaymentID = "1", PaymentUrl = "https://localhost/pay" } });
        line.Send(RouterHeader.User, UserPayloadURI.PurchaseOldSeasonDice, new OldSeasonDicePurchaseMessage { Payload = new() { diceId = "1" } });
        line.Send(RouterHeader.User, UserPayloadURI.Purchase, new CompletePurchaseAckMessage { Payload = new() { errorCode = PurchaseError.Refused } });
        player.Ask(static () =>
        {
            new Request<PuzzlesRewardClaimData>(UserPayloadURI.ClaimPuzzlesRewards, new PuzzlesRewardsClaimRequestMessage { Payload = new() }) { IsRepeated = true }.Send();
            return true;
        });
        var gold = player.Purse.Gold;
        player.WaitFor(() => UserManager.I.userData!.gold == gold + 100, "for the picture's reward");
        // Gives a page that comes late another second to show itself.
        player.Live(1);
        // Nothing covers the screen, and the payment's address has not been opened on his machine
        // either.
        Assert.Equal((false, null), player.Ask(static () => (ModalManager.I.IsScreenCovered, Engine.Stage.Current.Machine.LastPage)));

        player.Ask(static () =>
        {
            GameManager.I.MoveToLobby();
            return true;
        });
        var told = new List<string>();
        // Notes which of these pages is open and then closes everything, so that the next one in
        // waiting can come. The wait ends when exactly four have been noted.
        player.WaitFor(() =>
        {
            told.AddRange(((string[])[ModalNames.RewardsClaimModal, ModalNames.CoOpEventAmmoPopup, ModalNames.CommonModal]).Where(ModalManager.I.IsModalOpenByName));
            ModalManager.I.CloseAllModals();
            return told.Count == 4;
        }, "to read at home what he has got");
        // Four pages of three kinds: one kind has come twice.
        Assert.Equal(3, told.Distinct().Count());
        Assert.Empty(player.Problems);
    }
}
