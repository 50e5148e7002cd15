/*
 * Checks the state of a game outside the choice of moves: start boards, toss and rolls, the end
 * and its statistics, and filling a game from a server's records. Most tests build a board with
 * Start or SetUp, change it through the game's own methods and compare a few fields as one tuple.
 * Where seats could differ, a test runs for both, with Place translating between a player's places
 * and the point indices of the board. Checkers left out of a set-up count as borne off.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using static Ruzizezare.Rules.Tests.TestGame;

namespace Ruzizezare.Rules.Tests;

public class GameDataTests
{
    [Fact]
    public void StartBoardsAreMirroredAndComplete()
    {
        // 167 pips are 2 x 24 + 5 x 13 + 3 x 8 + 5 x 6. PipsOf also demands the same sum from both
        // seats.
        int[] pips = [PipsOf(player => BoardData.PlaceTokens(player, RoomType.Classic)), PipsOf(player => BoardData.PlaceTokens(player, RoomType.Hypergammon))];
        Assert.Equal([167, 69], pips);
        for (int phase = 1; phase <= 3; phase++)
            for (int seat = 0; seat < 2; seat++)
            {
                var player = new PlayerInfo { index = seat };
                BoardData.PlaceTokensByFtuePhase(player, phase);
                Assert.Equal(15, player.tokens!.Length);
                // Phases 1 and 2 begin with nothing borne off; in phase 3 seat 0 has 13 entries in
                // the bearing order and seat 1 has 10.
                Assert.Equal(phase < 3 ? 0 : seat == 0 ? 13 : 10, player.initialBearingTokensOrder!.Count);
            }

        static int PipsOf(Action<PlayerInfo> place)
        {
            int[] pips = [.. new[] { 0, 1 }.Select(seat =>
            {
                // Each seat gets a game of its own, and AddPlayer turns the plain record into the
                // player who can count pips.
                var player = new PlayerInfo { index = seat, id = "x" };
                place(player);
                return new GameData(new GameConfiguration()).AddPlayer(player)!.GetPipCount();
            })];
            Assert.Equal(pips[0], pips[1]);
            return pips[0];
        }
    }

    [Theory]
    [InlineData(WinType.Normal, new[] { 24 }, 14)]   // one of the loser's checkers is off
    [InlineData(WinType.Gammon, new[] { 18, 1 }, 15)]
    [InlineData(WinType.Ruzizezare, new[] { 19, 1 }, 15)]   // still in the winner's home
    [InlineData(WinType.Ruzizezare, new[] { Bar, 1 }, 15)]
    public void ABigWinDependsOnWhatTheLoserLeftBehind(WinType winType, int[] loserPlaces, int loserCheckers)
    {
        // The rest of the loser's checkers go to 7, outside both homes, so only the listed places
        // decide. A checker on 18 makes a gammon, while 19 is already in the winner's home. In the
        // first case one checker is off, and that outweighs the one on 24.
        int[] loser = [.. loserPlaces, .. Enumerable.Repeat(7, loserCheckers - loserPlaces.Length)];
        for (int seat = 0; seat < 2; seat++)
        {
            var game = SetUp(seat, [1], [.. loser.Select(Place.ForOpponent)], [1]);
            // Before the last checker leaves there is no winner, and the win type reads Normal
            // even though the loser's checkers already stand as they will at the end.
            Assert.Equal((-1, WinType.Normal), (game.GetWinner(), game.GetWinType(seat)));
            Assert.NotNull(game.MoveToken(seat, 0, [1], Place.ToPoint(seat, 1)));
            Assert.Equal((seat, winType), (game.GetWinner(), game.GetWinType(seat)));
            Assert.Equal(1, game.GetGameEnd(seat).ranks![seat]);
        }
    }

    [Fact]
    public void WhoeverRunsOutOfTimeLoses()
    {
        var game = Start();
        // The board is still at its start, so the state of seat 1 alone decides the game.
        game.GetPlayer(1)!.playerState = PlayerState.TimeOut;
        Assert.Equal((0, WinType.Normal), (game.GetWinner(), game.GetGameEnd(0).winType));
    }

    /// <summary>In the player's own career and on the card that the table shows.</summary>
    [Theory]
    [InlineData(GameMode.Public, RoomType.Hypergammon, 1, 0, 1)]
    [InlineData(GameMode.Private, RoomType.Classic, 0, 1, 0)]
    [InlineData(GameMode.Puzzles, RoomType.Classic, 0, 0, 0)]
    public void AWinCountsWhereItWasWon(GameMode mode, RoomType room, int inPublic, int inPrivate, int shortGames)
    {
        var game = Start(room);
        game.gameConfig.gameMode = mode;
        var (winner, loser) = (game.GetPlayer(0)!, game.GetPlayer(1)!);
        (winner.rank, loser.rank) = (1, 2);
        (winner.playerStat, loser.playerStat) = (new() { coins = 1000 }, new() { coins = 1000, winStreak = 4 });
        var result = new GameEnd { winType = WinType.Gammon, coinsWon = 180, coinsLost = 20 };
        var career = new GameStat();
        // A puzzle raises gamesWon but neither the public nor the private count, and only the
        // short room raises hypergammonGamesPlayed.
        career.Count(game.gameConfig, winner, result, hasWon: true);
        Assert.Equal((1, inPublic, inPrivate, shortGames, 180), (career.gamesWon, career.twoGamesWon, career.privateGamesWon, career.hypergammonGamesPlayed, career.totalEarnings));

        game.UpdatePlayerStatsOnGameEnd(result, new ClassicBetConfig());
        // The coins follow the result and not the empty bet table: 1000 + 180 = 1180 here, and
        // 1000 - 20 = 980 for the loser, whose streak of 4 falls to 0. `is var` matches whatever
        // it is given and serves to name the statistics within the expression.
        Assert.Equal((1, inPublic, inPrivate, 1, 1180), winner.playerStat is var won ? (won.gamesWon, won.twoGamesWon, won.privateGamesWon, won.gammonWins, won.coins) : default);
        Assert.Equal((1, 0, 0, 980), loser.playerStat is var lost ? (lost.gamesPlayed, lost.gamesWon, lost.winStreak, lost.coins) : default);
    }

    [Fact]
    public void ThreeCheckersEndTheShortGame()
    {
        var game = SetUp(0, [1], [], [1], RoomType.Hypergammon);
        // Place 1 of seat 0 is point 23. The other two of the three checkers are off already, so
        // this move completes the game.
        game.MoveToken(0, 0, [1], 23);
        Assert.Equal(PlayerState.Completed, game.GetPlayer(0)!.playerState);
    }

    /// <summary>Hits send checkers back to where they began.</summary>
    [Fact]
    public void ALongGameHasBegunWhereverItsCheckersStand()
    {
        var game = Start();
        Assert.True(game.HasHardlyBegun);
        // Nothing has moved, so the turn counts alone make the difference.
        game.GetPlayer(0)!.turnCount = game.GetPlayer(1)!.turnCount = 9;
        Assert.False(game.HasHardlyBegun);
    }

    [Fact]
    public void TheFirstRollOnTheDeviceRepeatsTheToss()
    {
        var game = Start();
        game.StartToss(new Toss { dices = [2, 5] });
        // The second toss replaces the first instead of adding to it.
        game.StartToss(new Toss { dices = [3, 6] });
        Assert.Equal((3, 6, PlayerState.Toss), (game.GetToss(0), game.GetToss(1), game.GetPlayer(1)!.playerState));
        var random = new Random(1);
        game.StartGame(new GameStart { activeIndex = 1 });
        // The player who begins gets his own die first: seat 1 tossed 6 and seat 0 tossed 3.
        Assert.Equal([6, 3], game.GetNextRolls(1, random));
        game.SwitchTurn(new TurnSwitch { activeIndex = 0 });
        // Once the turn has passed, rolls are random again. A toss that still repeated would give
        // one distinct roll in 50, not more than 10.
        Assert.True(Enumerable.Range(0, 50).Select(_ => string.Join(' ', game.GetNextRolls(1, random))).Distinct().Count() > 10);
    }

    [Fact]
    public void ADoubleIsDealtAsFourDiceByServersAndMadeFourOnTheDevice()
    {
        var game = Start();
        game.StartGame(new GameStart { activeIndex = 1, dices = [4, 4] });
        // RollDice returns the two dice as dealt, while rolledDices holds the four that can be
        // played.
        Assert.Equal([4, 4], game.RollDice(1));
        Assert.Equal([4, 4, 4, 4], game.GetPlayer(1)!.rolledDices);

        game = Start(isRemoteGame: true);
        game.SwitchTurn(new TurnSwitch { activeIndex = 0, dices = [4, 4, 4, 4] });
        // A remote game is dealt all four, which must not be doubled once more to eight.
        Assert.Equal(4, game.RollDice(0).Count);
        Assert.Equal([4, 4, 4, 4], game.GetPlayer(0)!.rolledDices);
    }

    [Fact]
    public void AGameRebuiltFromItsRecordsIsTheSame()
    {
        var game = SetUp(1, [Bar, 13, 6, 6], [20, 20, 24], [5, 1, 2]);
        // Entering with a 1 leads to 24 and hits the single checker there, so the records have to
        // carry a hit and a checker on the bar.
        Assert.NotNull(game.MoveToken(1, 0, [1], -1));
        game.isUserGoldZero = false;
        var copy = new GameData(game.gameConfig);
        copy.Init(new RoomCheckAck
        {
            activeIndex = 1,
            players = [.. game.GetPlayers().Select(player => player.GetPlayerInfo())],
            previousMoves = [.. game.previousMovesData],
        });
        // Runs after Init, which brings in the players and their checkers.
        copy.InitPointsData();
        foreach (var player in game.GetPlayers())
            copy.GetPlayer(player.index)!.killCount = player.killCount;   // not part of the records
        Assert.Equal(Describe(game), Describe(copy));
        // Taking the move back works in the copy because previousMoves came along with the
        // records.
        Assert.NotNull(copy.ReverseMove());
    }

    [Theory]
    [InlineData(new[] { 1 }, new[] { 2, 1 }, true)]
    [InlineData(new[] { 1, 6 }, new[] { 1, 6 }, true)]
    [InlineData(new[] { 3, 3, 2, 1 }, new[] { 3, 3, 3, 3 }, true)]
    [InlineData(new[] { 5, 6 }, new[] { 6, 4 }, false)]
    [InlineData(new[] { 1, 1, 1 }, new[] { 6, 5 }, false)]
    public void ARollThatWinsIsKnown(int[] own, int[] dice, bool wins) => Assert.Equal(wins, SetUp(1, own, [6], dice).GetPlayer(1)!.HasWinningRoll());

    [Fact]
    public void ARematchKeepsNothingOfTheGameBefore()
    {
        var game = SetUp(0, [13], [], [5]);
        game.StartToss(new Toss { dices = [1, 2] });
        game.GetPlayer(0)!.rolledDices.Add(5);
        // Leaves a move in the history, so that the null from ReverseMove below shows that Init
        // emptied it.
        Assert.NotNull(game.MoveToken(0, 0, [5], 11));
        game.isUserGoldZero = game.isDoubleActive = true;
        var players = Start().GetPlayers().Select(player => player.GetPlayerInfo()).ToArray();
        game.Init(new RoomJoinAck { players = players });
        Assert.Equal((-1, false, false), (game.activeIndex, game.isUserGoldZero, game.isDoubleActive));
        Assert.Empty(game.tosses);
        Assert.Null(game.ReverseMove());
    }

    [Theory]
    [InlineData(TournamentState.Matching, TournamentStatus.Qualifier, "b d")]
    [InlineData(TournamentState.Qualifier, TournamentStatus.Qualifier, "b d")]
    [InlineData(TournamentState.Qualifier, TournamentStatus.Final, "b c")]
    [InlineData(TournamentState.Finals, TournamentStatus.Final, "b c")]
    [InlineData(TournamentState.Over, TournamentStatus.Final, "")]
    public void ATournamentSeatsTheTableOfTheLocalPlayer(TournamentState state, TournamentStatus own, string seated)
    {
        var game = new GameData(new GameConfiguration { matchType = MatchType.Tournament, isRemoteGame = true });
        game.Init(new RoomCheckAck
        {
            matchType = MatchType.Tournament,
            tournamentState = state,
            players =
            [
                new() { id = "a", index = 0, tournamentStatus = TournamentStatus.Out, playerType = PlayerType.Remote },
                new() { id = "c", index = 1, tournamentStatus = TournamentStatus.Final, playerType = PlayerType.Remote },
                new() { id = "b", index = 2, tournamentStatus = own, playerType = PlayerType.Self },
                new() { id = "d", index = 3, tournamentStatus = TournamentStatus.Qualifier, playerType = PlayerType.Remote },
            ],
        });
        // The opponent is whoever shares the local player's own status, even while the
        // tournament's state still says Qualifier. Player a is out and gets no seat, and once the
        // tournament is over nobody does.
        Assert.Equal(seated, string.Join(' ', game.GetPlayers().Select(player => player.id)));
        if (seated != "")
            Assert.Equal((0, 1), (game.selfIndex, game.GetSelfPlayer()!.roomIndex));
    }
}
