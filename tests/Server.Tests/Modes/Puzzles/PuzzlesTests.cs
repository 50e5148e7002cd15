/*
 * Plays the puzzles mode over a real connection against a server made for each test, from the
 * first refused join to the paid reward. Rise lifts the account to the level the mode asks for, so
 * it must come after the player has entered and before he joins. WinAsync and ClaimAsync then
 * drive one game or one claim, and Wish builds the join request. The tests about the end of an
 * event move a Calendar that the server uses as its clock.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Modes.Puzzles;

public class PuzzlesTests
{
    /// <summary>
    /// The first picture, stage 0, has four pieces and pays 1500 gold when all four are won.
    /// </summary>
    private const int Tiles = 4, Prize = 1500;

    [Fact]
    public async Task EachPictureIsFreedPieceByPieceAndPaidForOnce()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        Assert.Equal(JoinError.NotNow, (await player.JoinAsync(Wish(0, 0))).errorCode); // not at his level
        Rise(server);
        Assert.Equal(JoinError.NotNow, (await player.JoinAsync(Wish(1, 0))).errorCode); // not before the first picture is free
        Assert.Equal(1, (await ClaimAsync(player, stage: 0)).Error);

        // A loss leaves the piece where it is.
        await player.JoinAsync(Wish(0, 0));
        // The quit must wait for the start of the game, so that it counts as a played and lost
        // game. It shows up later as a playCount of 2 for tile 0: this loss and the win after it.
        await player.ExpectAsync<GameStartMessage>();
        await player.SendAsync(new GameQuitMessage { PayloadURI = GamePayloadURI.QuitGame, Payload = new() });
        await player.ExpectAsync<GameQuitMessage>();
        for (var tile = 0; tile < Tiles; tile++)
            await WinAsync(player, new() { stageID = 0, tileID = tile });
        Assert.Equal(JoinError.NotNow, (await player.JoinAsync(Wish(0, 2))).errorCode); // won already

        // The coins are read after the games, so the difference checked below is the reward alone.
        // Signing in also renews player.User, which the next lines read.
        var before = (await player.SignInAsync()).coins;
        Assert.Equal((0, 3), (player.User.puzzlesData!.lastPlayedStageIndex, player.User.puzzlesData.lastCompletedTileIndex));
        Assert.Equal(2, player.User.puzzlesData.stages![0].tiles![0].playCount);
        Assert.Equal(9, player.User.puzzlesData.stages[2].tiles!.Count);
        // If no payload came, default gives (0, 0), which differs from (0, Prize), so the
        // assertion fails instead of passing by accident.
        Assert.Equal((0, Prize), await ClaimAsync(player, stage: 0) is { } paid ? (paid.Error, paid.stageCompleteRewards![0].gold) : default);
        Assert.Equal(1, (await ClaimAsync(player, stage: 0)).Error);
        Assert.Equal(before + Prize, (await player.SignInAsync()).coins);
        Assert.Equal(JoinError.None, (await player.JoinAsync(Wish(1, 0))).errorCode);
    }

    [Fact]
    public async Task WhatIsNotClaimedInTimeIsPaidAtTheNextSignIn()
    {
        var calendar = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = calendar });
        using var player = await Player.EnterAsync(server, "device");
        Rise(server);
        // Finishes the stage without playing it; the answer has to show each tile of stage 0 as
        // completed.
        await player.SendAsync(new CustomUpdateMessage { PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { completePuzzlesStage = true } }, RouterHeader.User);
        Assert.True((await player.ExpectAsync<CustomUpdateMessage>()).Payload!.puzzlesData!.stages![0].tiles!.Values.All(static tile => tile.isCompleted));
        var before = (await player.SignInAsync()).coins;

        // On day 6 the event is over and the next has not begun: no time is left to an end, but
        // some to a start.
        calendar.Days = 6;
        await player.SignInAsync(); // the answer gets lost with the line
        var user = await player.SignInAsync();
        Assert.Equal((before + Prize, Prize), (user.coins, user.puzzlesData!.puzzlesPendingRewards![0].gold));
        Assert.Equal((0, true), (user.puzzlesData.featureEventTimeData!.timeLeftToNextEndInSeconds, user.puzzlesData.featureEventTimeData.timeLeftToNextStartInSeconds > 0));
        // A request sent after the sign-in tells the server that its answer has arrived. Only then
        // does the pending reward vanish from the next answer; the coins were booked once, however
        // often it was shown.
        await player.SendAsync(UserPayloadURI.LobbyInfoGetReq, RouterHeader.User);
        user = await player.SignInAsync();
        Assert.Equal((before + Prize, 0), (user.coins, user.puzzlesData!.puzzlesPendingRewards!.Count));

        // By day 8 a new event runs. Progress starts afresh with -1 as the last stage, and the old
        // prize is not paid again.
        calendar.Days = 8;
        user = await player.SignInAsync();
        Assert.Equal((before + Prize, -1), (user.coins, user.puzzlesData!.lastPlayedStageIndex));
    }

    [Theory]
    [InlineData(6)] // nothing runs
    [InlineData(8)] // the next event does
    public async Task WhoeverStaysHearsWhatWasPaidWhenTheEventEnded(int days)
    {
        var calendar = new Calendar();
        await using var server = await World.StartAsync(Quick.Settings with { Clock = calendar });
        using var player = await Player.EnterAsync(server, "device");
        Rise(server);
        await player.SendAsync(new CustomUpdateMessage { PayloadURI = UserPayloadURI.CustomDataUpdate, Payload = new() { completePuzzlesStage = true } }, RouterHeader.User);
        calendar.Days = days;
        // The same request is sent twice without a new sign-in: the first answer reports 1500, the
        // second nothing.
        foreach (var paid in (int[])[Prize, 0])
        {
            await player.SendAsync(UserPayloadURI.PuzzlesData, RouterHeader.User);
            Assert.Equal(paid, (await player.ExpectAsync<PuzzlesDataMessage>()).Payload!.puzzlesPendingRewards!.Sum(static reward => reward.gold));
        }
    }

    private static void Rise(GameServer server) =>
        server.Accounts.Change(static books => books.Change<Profile>(books.FindByDevice("device")!.Id, static profile => profile.Xp = 1_000_000));

    private static async Task WinAsync(Player player, PuzzlesGameConfig place)
    {
        var joined = await player.JoinAsync(Wish(place.stageID, place.tileID));
        Assert.Equal((JoinError.None, place.tileID), (joined.errorCode, joined.puzzlesGameConfig!.tileID));
        // The player sits at index 0. If the opponent begins, a roll sent before the turn switch
        // would come out of turn.
        if ((await player.ExpectAsync<GameStartMessage>()).Payload!.activeIndex != 0)
            await player.ExpectAsync<TurnSwitchMessage>();
        await player.SendAsync(new DiceRollMessage { PayloadURI = GamePayloadURI.DiceRoll, Payload = new DiceRoll() });
        await player.ExpectAsync<GameEndMessage>();
    }

    private static async Task<PuzzlesRewardClaimData> ClaimAsync(Player player, int stage)
    {
        await player.SendAsync(new PuzzlesRewardsClaimRequestMessage { PayloadURI = UserPayloadURI.ClaimPuzzlesRewards, Payload = new() { StageID = stage } }, RouterHeader.User);
        return (await player.ExpectAsync<PuzzlesRewardClaimAck>()).Payload!;
    }

    /// <summary>With his only checker before the goal, the player wins as soon as it is his turn.</summary>
    private static RoomJoin Wish(int stage, int tile)
    {
        // The empty board is replaced at once by the setup string, which leaves the player a
        // single checker to bear off.
        var wish = Quick.OnBoard([], []);
        (wish.gameMode, wish.puzzlesGameConfig, wish.initialBoardSetup) = (GameMode.Puzzles, new() { stageID = stage, tileID = tile }, "1 / 24*5");
        return wish;
    }
}
