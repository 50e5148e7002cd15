/*
 * Checks the whole life of dice and boards: sale by season and price, rewards, what lies on the
 * table, and what happens when the player has everything already. Requests go through a connected
 * player, while the state a test needs is written straight into the accounts by Accounts.Change.
 * What was kept is read from a new sign in. A thing won twice turns into gems, and the tests
 * compare both the receipt and the balance.
 */
using System.Globalization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Cards;
using Ruzizezare.Server.Passes;
using Ruzizezare.Server.Progress;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Store;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Collections;

public sealed class CollectionTests
{
    /// <summary>
    /// 0 is success and 1 a refusal. The purchase of dice 1 for 60 gems is repeated while money,
    /// season and ownership change one after the other, so each refusal has a single cause and the
    /// steps can't change places.
    /// </summary>
    [Fact]
    public async Task DiceAreSoldAtTheTablesPriceOnceAndOnlyOwnOnesAreThrownAndShown()
    {
        var clock = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = clock });
        using var player = await Player.EnterAsync(server, "device");
        var (gems, tables) = (player.User.gems, server.Get<GameTables>());

        Assert.Equal(1, await EquipAsync("1"));
        Assert.Equal(1, await BuyAsync("1", gems: 1));   // a price that somebody made up
        Assert.Equal(1, await BuyAsync("3", gems: 0));   // not for sale
        Assert.Equal(1, await BuyAsync("1", gems: 60));   // more than he has
        server.Accounts.Change(books => books.Give(books.FindByGameCode(player.User.gameCode!)!.Id, gems: 100));
        Assert.Equal(1, await BuyAsync("1", gems: 60));   // to be won in this season
        clock.Days += 29;
        Assert.Equal(0, await BuyAsync("1", gems: 60));
        Assert.Equal(1, await BuyAsync("1", gems: 60));   // he has them already
        Assert.Equal(0, await EquipAsync("1"));
        // He has at least the 40 gems left of the 100, so it is the season that refuses him and
        // not the price.
        Assert.Equal(1, await BuyAsync("6", gems: 40));   // of a season to come
        // With the 29 days from before this makes 29 times the number of seasons, one whole round.
        clock.Days += 29 * (tables.GetConfig<SeasonPassConfig>().seasons!.Count - 1);
        Assert.Equal(0, await BuyAsync("6", gems: 40));   // all seasons have been, and the first one comes again

        await player.SendAsync(new DiceShowcaseMessage { PayloadURI = UserPayloadURI.UpdateDiceShowcase, Payload = new() { dice = ["7", "1"] } }, RouterHeader.User);
        // Dice 7 isn't his and leaves an empty place; 1 keeps the second place, and the third is
        // filled up with an empty one.
        Assert.Equal(["", "1", ""], (await player.ExpectAsync<DiceShowcaseMessage>()).Payload!.dice);

        var user = await player.SignInAsync();
        // Given 100, paid 60 and 40: the balance is back where it began.
        Assert.Equal((gems, "1"), (user.gems, user.diceID));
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

    /// <summary>Where something sold holds dice that the player has, gems take their place, and the receipt names them.</summary>
    [Fact]
    public async Task APlayerWhoHasEverythingIsSoldNothingTwice()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        var tables = server.Get<GameTables>();
        // Gives the player everything that a pack could hold: membership, dice 1 to 60 complete,
        // all boards of the table, all cards of his current album, the season pass and both royal
        // passes. A new kind of thing on sale that can be owned once would have to be added here.
        server.Accounts.Change(books =>
        {
            var account = books.FindByDevice("device")!.Id;
            Quick.MakeMember("device", books);
            books.Write(account, new OwnedCollections
            {
                Dice = Enumerable.Range(1, 60).ToDictionary(static dice => dice.ToString(CultureInfo.InvariantCulture), static _ => DiceData.ReturnCompleteDiceValue()),
                Boards = [.. tables.GetConfig<BoardSkinConfig>().Boards!.Keys],
            });
            // Open returns the album's record. The cards are put into it and it is written back,
            // which stores them.
            var album = server.Get<CardAlbums>().Open(account, books);
            foreach (var card in server.Get<CardAlbums>().GetTable(album.Number).Cards)
                album.Album.AddCard(card);
            books.Write(account, album);
            server.Get<SeasonPass>().Change(books, account, static pass => pass.IsBought = true);
            foreach (var pass in new AmmoPass[] { server.Get<ReroZurer>(), server.Get<VadavariRero>() })
                pass.Change(books, account, static record => record.Round.HasRoyalPass = true);
        });
        // A set, since one section can have several packs that may still be bought. Payments are
        // opened and not completed, so the loop gives him nothing and the packs don't influence
        // one another.
        var sold = new HashSet<StoreType>();
        foreach (var (section, pack) in tables.GetConfig<StoreConfig>().GetAllPacks())
            if ((await Buying.OpenPaymentAsync(player, pack.pkgId!)).ErrorCode == 0)
                sold.Add(section);
        // Sections whose packs are all refused are missing here. Order sorts by the enum's values,
        // so the expected list has to stand in that order too.
        Assert.Equal([StoreType.Gem, StoreType.Gold, StoreType.Boost, StoreType.Card], sold.Order());

        // The sale goes tier by tier, so the player is put at tier 11 before its pack is bought.
        server.Accounts.Change(static books => books.Change<EndlessSaleRecord>(books.FindByDevice("device")!.Id, static sale => sale.Tier = 11));
        await ExpectGemsAsync(async () => (await Buying.PurchaseAsync(server, player, "ruz_store_lantern11_4.99usd")).EverlastSaleTierRewards!);
        await ExpectGemsAsync(async () => (await Buying.PurchaseAsync(server, player, "ruz_store_welcome_2.99usd")).bngnRewards!);
        await ExpectGemsAsync(async () =>
        {
            // Enough points for tier 20, which is claimed next. The royal rewards of that tier
            // also need the royal pass from the preparation above.
            server.Accounts.Change(books => server.Get<ReroZurer>().Change(books, books.FindByDevice("device")!.Id, static pass => pass.Round.Points = 100_000));
            await player.SendAsync(new PassMessage<PassRewardsClaimRequest> { PayloadURI = PassAddresses.ReroZurer.Claim, Payload = new() { tier = 20 } }, RouterHeader.User);
            IPassRewardsClaimResponse answer = (await player.ExpectAsync<PassMessage<ReroZurerRewardsClaimResponse>>()).Payload!;
            // Single also checks that one claim, and no more, has succeeded.
            return answer.SuccessfulClaims!.Single().royalRewards!;
        });

        // Reads the balance, lets getAsync buy or claim, and reads it again. The receipt must hold
        // no dice or board and at least one reward of WonTwice.Gems, and the balance must grow by
        // exactly the gems on the receipt. Whatever else changes gems must therefore stay out of
        // getAsync.
        async Task ExpectGemsAsync(Func<Task<List<GameRewardsInfo>>> getAsync)
        {
            var before = (await player.SignInAsync()).gems;
            var given = await getAsync();
            Assert.DoesNotContain(given, static reward => reward.type is GameRewardType.Dice or GameRewardType.GameBoard);
            Assert.Contains(given, static reward => reward.gem == WonTwice.Gems);
            Assert.Equal(before + RewardLists.GetTotalGems(given), (await player.SignInAsync()).gems);
        }
    }

    /// <summary>
    /// Pays seven rewards in one list, of which the last three are owned by the time their turn
    /// comes.
    /// </summary>
    [Fact]
    public async Task WhatIsWonIsThereAndABoardLiesOnTheTableOnlyIfItIsTheirs()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        // The list is worked off in order: face 6 of dice 3 is a repetition because dice 3 came
        // whole at the beginning of the same list.
        var given = server.Accounts.Change(books => server.Get<RewardPayer>().Pay(books, books.FindByGameCode(player.User.gameCode!)!.Id,
        [
            new() { type = GameRewardType.Dice, diceInfo = new() { diceId = "3" } },
            new() { type = GameRewardType.DiceFace, diceInfo = new() { diceId = "7", diceFaceNumber = 4, quantity = 2 } },
            new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "Jade" } },
            new() { type = GameRewardType.Avatar, avatarId = "faces/zora" },
            // He has all of these.
            new() { type = GameRewardType.GameBoard, boardSkinInfo = new() { boardSkinId = "Jade" } },
            new() { type = GameRewardType.DiceFace, diceInfo = new() { diceId = "3", diceFaceNumber = 6, quantity = 1 } },
            new() { type = GameRewardType.Avatar, avatarId = "faces/zora" },
        ]));
        // Seven rewards in, seven out: the first four as they were, and gems in place of the
        // second Jade, the face of complete dice and the second avatar.
        Assert.Equal([GameRewardType.Dice, GameRewardType.DiceFace, GameRewardType.GameBoard, GameRewardType.Avatar, GameRewardType.Gem, GameRewardType.Gem, GameRewardType.Gem], given.Select(static reward => reward.type));
        Assert.Equal("Jade", await LayAsync(new() { boardId = "Jade" }));
        // He doesn't have Ivory, so the answer names Jade, which stays on the table.
        Assert.Equal("Jade", await LayAsync(new() { boardId = "Ivory" }));

        var user = await player.SignInAsync();
        // Dice 3 is whole with 6 faces; two pieces of face 4 open 1 face of dice 7.
        Assert.Equal(("Jade", 6, 1), (user.activeBoardId, DiceData.GetUnlockedFaceCount(user.diceData!["3"]), DiceData.GetUnlockedFaceCount(user.diceData["7"])));
        // Night was his before, and the second Jade adds no entry.
        Assert.Equal(["Night", "Jade"], user.boards!.Keys);

        // Whoever meets him sees it.
        using var friend = await Player.EnterAsync(server, "friend");
        var room = (await player.JoinAsync(Quick.PrivateGame())).roomId;
        // The board must also reach the others: it is read from the friend's answer, not from the
        // owner's.
        Assert.Contains("Jade", (await friend.JoinAsync(Quick.PrivateGame(room))).players!.Select(static seat => seat.customBoardSkinID));

        async Task<string?> LayAsync(ActivateBoardReq wish)
        {
            await player.SendAsync(new ActivateBoardReqMsg { PayloadURI = UserPayloadURI.ActivateBoard, Payload = wish }, RouterHeader.User);
            return (await player.ExpectAsync<ActivateBoardReqMsg>()).Payload!.boardId;
        }
    }
}
