/*
 * Checks with one connected player how dice and boards are bought, won, chosen and shown. The
 * local functions send one request and return what the answer says, an error number for dice or
 * the board that lies on the table. A new sign in at the end shows what the server has kept.
 * Seasons pass by moving the test's own clock.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Rewards;

namespace Ruzizezare.Server.Tests;

public sealed class CollectionTests
{
    /// <summary>
    /// In the answers 0 is success and 1 a refusal. The same purchase, dice 1 for 60 gems, is tried
    /// again and again while one condition changes at a time: money, season, ownership. The order
    /// of these steps matters.
    /// </summary>
    [Fact]
    public async Task DiceAreSoldAtTheTablesPriceOnceAndOnlyOwnOnesAreThrownAndShown()
    {
        var clock = new Calendar();
        await using var server = await GameServer.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var gems = player.User.gems;

        Assert.Equal(1, await EquipAsync("1"));
        Assert.Equal(1, await BuyAsync("1", gems: 1));   // a price that somebody made up
        Assert.Equal(1, await BuyAsync("3", gems: 0));   // not for sale
        Assert.Equal(1, await BuyAsync("1", gems: 60));   // more than he has
        // Now money is no reason to refuse, so the next refusal comes from the season.
        server.Accounts.Change(books => books.Give(books.FindByGameCode(player.User.gameCode!)!.Id, gems: 100));
        Assert.Equal(1, await BuyAsync("1", gems: 60));   // to be won in this season
        clock.Days += 29;
        Assert.Equal(0, await BuyAsync("1", gems: 60));
        Assert.Equal(1, await BuyAsync("1", gems: 60));   // he has them already
        Assert.Equal(0, await EquipAsync("1"));

        await player.SendAsync(new DiceShowcaseMessage { PayloadURI = UserPayloadURI.UpdateDiceShowcase, Payload = new() { dice = ["7", "1"] } }, RouterHeader.User);
        // Dice 7 isn't his, so its place is emptied, while 1 stays in the second place. Two
        // entries were sent and three come back, the last one empty.
        Assert.Equal(["", "1", ""], (await player.ExpectAsync<DiceShowcaseMessage>()).Payload!.dice);

        var user = await player.SignInAsync();
        // He was given 100 and paid 60 once, which leaves 40 more than at first; the refused
        // purchases cost nothing.
        Assert.Equal((gems + 40, "1"), (user.gems, user.diceID));
        Assert.Equal(["", "1", ""], user.showcaseDice);
        Assert.True(DiceData.IsComplete(user.diceData!["1"]));

        async Task<int> EquipAsync(string dice)
        {
            await player.SendAsync(new EquipDiceMessage { PayloadURI = UserPayloadURI.EquipDice, Payload = new() { diceID = dice } }, RouterHeader.User);
            return (await player.ExpectAsync<EquipDiceMessage>()).Payload!.error;
        }

        async Task<int> BuyAsync(string dice, long gems)
        {
            await player.SendAsync(new OldSeasonDicePurchaseMessage { PayloadURI = UserPayloadURI.PurchaseOldSeasonDice, Payload = new() { diceId = dice, gems = gems } }, RouterHeader.User);
            return (await player.ExpectAsync<OldSeasonDicePurchaseMessage>()).Payload!.error;
        }
    }

    [Fact]
    public async Task WhatIsWonIsThereAndABoardLiesOnTheTableOnlyIfItIsTheirs()
    {
        await using var server = await GameServer.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // Pays the rewards straight into the account, so no game has to be won first.
        server.Accounts.Change(books => server.Get<RewardPayer>().Pay(books, books.FindByGameCode(player.User.gameCode!)!.Id,
        [
            new() { type = GameRewardType.Dice, diceInfo = new() { diceId = "3" } },
            new() { type = GameRewardType.DiceFace, diceInfo = new() { diceId = "7", diceFaceNumber = 4, quantity = 2 } },
            new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "Jade" } },
            new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "Jade" } },
        ]));
        Assert.Equal("Jade", await LayAsync(new() { boardId = "Jade" }));
        // Ivory isn't his. The answer names the board that stays, not the one he wished for.
        Assert.Equal("Jade", await LayAsync(new() { boardId = "Ivory" }));

        var user = await player.SignInAsync();
        // Whole dice have 6 open faces. Of dice 7 he got two pieces of the same face, 4, which
        // opens 1 face and not 2.
        Assert.Equal(("Jade", 6, 1), (user.activeBoardId, DiceData.GetUnlockedFaceCount(user.diceData!["3"]), DiceData.GetUnlockedFaceCount(user.diceData["7"])));
        // Night was there before the rewards, and Jade, though paid twice, is listed once.
        Assert.Equal(["Night", "Jade"], user.boards!.Keys);

        // Whoever meets him sees it.
        using var friend = await Player.EnterAsync(server, "friend");
        var room = (await player.JoinAsync(Quick.PrivateGame())).roomId;
        // The friend needs the room's number to join, and finds the board in the list of players
        // that his own join returns.
        Assert.Contains("Jade", (await friend.JoinAsync(Quick.PrivateGame(room))).players!.Select(static seat => seat.customBoardSkinID));

        async Task<string?> LayAsync(ActivateBoardReq wish)
        {
            await player.SendAsync(new ActivateBoardReqMsg { PayloadURI = UserPayloadURI.ActivateBoard, Payload = wish }, RouterHeader.User);
            return (await player.ExpectAsync<ActivateBoardReqMsg>()).Payload!.boardId;
        }
    }
}
