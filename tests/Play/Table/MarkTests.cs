/*
 * Drives a scripted game from a player's seat to check that marks on checkers, the flying counter
 * and the meter agree with what the server pays. Two pairs of content are plugged in:
 * BerriesOnServer with Berries, and CupsOnServer with Cups. The server half adds its data to the
 * start, the turn and, for berries, the end of the game, and the client half registers in the
 * catalog how that data is shown. Both tests go through SitDown, which opens a board with three
 * checkers left, and through Move, which clicks a checker by its place.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Table;

/// <summary>A feature that lives in this file alone brings marks and a meter to the table.</summary>
public class MarkTests
{
    /// <summary>
    /// The score that the client shows before this game, so the counter has to read 8, 9 and 10 as
    /// the three checkers go off.
    /// </summary>
    private const int ScoreBefore = 7;
    private const TokenSpecialAttribute Berry = (TokenSpecialAttribute)9;

    /// <summary>The last medal flies when the game is over already, and the result waits for it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task MedalsAreCountedAsTheirCheckersAreBorneOff(bool isCounterLostInFlight)
    {
        await using var server = await World.StartAsync(Settings, typeof(BerriesOnServer));
        var cable = new Cable(server);
        var berries = new Berries();
        using var player = SitDown(cable, berries);
        // OpenGame(6, 6, 1) leaves three checkers on the board, and those are the ones expected to
        // carry the mark. The opponent's carry none.
        Assert.Equal((3, 0), player.Look(static game => (CountMarked(game.GetSelfPlayer()!), CountMarked(game.GetOpponentPlayer()!))));
        player.WaitToRead("0/2");

        // He bears one off, takes it back, and does it again: it counts once.
        Move(player, 6);
        WaitToCount(1);
        player.ClickButton("REDO");
        // Twelve checkers were borne off from the start, so a goalCount of 12 means that the move
        // is undone. The wait for isTokenMoving lets the checker land before it is clicked again.
        player.WaitFor(static () => GameManager.I.gameData!.GetSelfPlayer()!.goalCount == 12 && !GameManager.I.gameBoard!.isTokenMoving, "to have it back");
        Assert.Equal(["off", "back"], player.Ask(() => berries.News.ToArray()));
        Move(player, 6);
        WaitToCount(1);

        // What was missed comes back with the line, and the counter goes on from there.
        var before = player.Look(static game => game);
        // The turn is still open here. The wait below compares gameData with the one held before
        // the cut, because the state alone could still read Active from before the line broke.
        cable.Cut();
        player.WaitFor(() => GameManager.I.gameData != before && GameManager.I.gameState == GameState.Active, "to come back");
        // CountMarked ignores where a checker stands, so the one that is borne off still counts
        // and the number stays 3.
        Assert.Equal(3, player.Look(static game => CountMarked(game.GetSelfPlayer()!)));
        Move(player, 1);
        // Reading 9 and not 8 shows that the first checker was still counted after the line came
        // back.
        WaitToCount(2);
        player.ClickButton("DONE");
        // The balance began at 40, and BerriesOnServer awards 5 for a turn of more than one move.
        // Two checkers are off, which fills the first step of the meter, so it starts again at
        // 0/2.
        player.WaitToRead("45");
        player.WaitToRead("0/2");

        // The last one ends the game.
        if (isCounterLostInFlight)
            player.See<MarkCounter, bool>(static counter =>
            {
                // Takes the counter away .4 seconds after it is toggled, while the medal is in
                // flight. The result must come up all the same.
                counter.Toggled += () => counter.After(.4, () => counter.Active = false);
                return true;
            });
        while (!player.Ask(static () => GameManager.I.gameState == GameState.Over))
            player.PlayOn();
        // With the counter gone there is no label to read, so only the other case can wait for 10.
        if (!isCounterLostInFlight)
            WaitToCount(3);
        // The third checker is the first of the second step, which runs from 2 to 4.
        player.WaitToRead("1/2");
        player.WaitFor(static () => Find<GameEndScreen>().Active, "for the result");
        Assert.Equal(3, player.Ask(static () => GameManager.I.lastGameEnd!.seasonPoints));
        Assert.Empty(player.Problems);

        // The counter may have gone again by the time that anybody looks.
        void WaitToCount(int more) => player.WaitFor(() => Find<MarkCounter>().FindAll<Label>().Any(label => label.Text == $"{ScoreBefore + more}"), $"to count {more}");
    }

    [Fact]
    public async Task WhoeverLandsOnAmmoHasItAtTheEndOfHisTurn()
    {
        await using var server = await World.StartAsync(Settings, typeof(CupsOnServer));
        using var player = SitDown(server, new Cups());
        player.WaitToRead("0/8");
        Assert.True(player.SeesPicture("events/tokens/cup"));
        // The 6 bears this checker off. The 1 is left for the next one, which goes from place 6 to
        // place 5.
        Move(player, 6);
        // The other die leads to the cup.
        Move(player, 6);
        player.WaitFor(static () => GameManager.I.gameData!.IsAmmoReadyToPick(Place.ToPoint(0, 5)), "to land");
        player.ClickButton("DONE");
        player.WaitToRead("3/8");
        player.WaitFor(static () => !Stage.Current.Root.FindAll<Sprite>().Any(static sprite => sprite.PictureName == "events/tokens/cup"), "for the cup to go");
        Assert.Empty(player.Problems);
    }

    /// <summary>
    /// The script fixes the rolls, and the tests rely on the first being 6 and 1: with it a checker
    /// leaves from place 6, and another leaves from place 1 or steps from 6 to 5.
    /// </summary>
    private static ServerSettings Settings => new() { Seed = 1, IsDevelopment = true, DiceScript = [6, 1, 2, 1, 6, 5] };

    /// <summary>
    /// Takes a Cable so that a test can cut the line later. A server can be passed as well, since
    /// it converts. The caller disposes of the player.
    /// </summary>
    private static TablePlayer SitDown(Cable server, IContent feature)
    {
        var player = new TablePlayer(server, seed: 1, feature);
        player.Ask(static () =>
        {
            GameManager.I.Init(LastCheckers.OpenGame(6, 6, 1));
            return true;
        });
        player.WaitFor(static () => GameManager.I.gameState == GameState.Active, "for the game to begin");
        return player;
    }

    /// <summary>Moves a checker by the largest die.</summary>
    private static void Move(TablePlayer player, int place) => player.Click<TokenHandler>(token =>
        token is { IsMovable: true, PlayerIndex: 0 } && GameManager.I.gameData!.GetPlayer(0)!.tokenData[token.TokenIndex].Place == place, $"the checker on {place}");

    private static T Find<T>() where T : Node => Stage.Current.Root.Find<T>()!;

    private static int CountMarked(PlayerData player) => player.tokenData.Count(static token => token.HasTokenAttribute(Berry));

    /// <summary>Marks all checkers of a player, pays for every one that he bears off, and tells at the end how many there were.</summary>
    private sealed class BerriesOnServer : IGameStartPart, IGameTurnPart, IGameEndPart
    {
        public void AddTo(GameExtras extras, PlayedGame game, Books books) => extras.Mark(Berry, 15);

        /// <summary>
        /// Counts the checkers borne off in this turn, but the award depends on the number of
        /// moves. The first turn has two moves that both bear off: 2 picked and 5 awarded.
        /// </summary>
        public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books) =>
            news.ammoDelta = new() { [(int)AmmoType.ReroZurer] = new() { ammoPicked = moves.Count(static move => move.toBearingOff), ammoRewardAwarded = moves.Count > 1 ? 5 : 0 } };

        public void AddTo(GameEnd result, FinishedGame game, Books books) => result.seasonPoints = game.GetMarked(Berry).Count(static token => token.state == TokenState.BearingOff);
    }

    private sealed class Berries : IContent
    {
        /// <summary>
        /// Keeps the order of the calls, so that the test can tell a checker taken back from one
        /// that was never counted.
        /// </summary>
        public List<string> News { get; } = [];

        public void AddTo(Catalog catalog)
        {
            catalog.CheckerMark(Berry, new()
            {
                Picture = static () => "modes/tokens/plane",
                Score = static () => ScoreBefore,
                BorneOff = _ => News.Add("off"),
                TakenBack = _ => News.Add("back"),
            });
            // The steps end at 2 and 4 checkers, each worth 5. The number borne off picks the
            // step, so 1 shows as 1/2, 2 as 0/2 and 3 as 1/2.
            catalog.Meter("berries", order: 1, static game => new AmmoMeter("modes/tokens/car", AmmoType.ReroZurer, game, static borneOff => MeterStep.In(new() { [2] = 5, [4] = 5 }, borneOff)) { Balance = 40 });
        }
    }

    private sealed class Cups : IContent
    {
        /// <summary>
        /// The remainder makes the meter start over at each eighth piece: 3 pieces show as 3/8, and
        /// 8 would show as 0/8.
        /// </summary>
        public void AddTo(Catalog catalog) => catalog.Meter("cups", order: 1, static game => new AmmoMeter("events/icons/dice", AmmoType.ReroZurer, game, static pieces => new(pieces % 8, 8, Reward: 5)) { Balance = 0 });
    }

    /// <summary>Lays a cup on the player's fifth point.</summary>
    private sealed class CupsOnServer : IGameStartPart, IGameTurnPart
    {
        private static readonly int point = Place.ToPoint(0, 5);

        public void AddTo(GameExtras extras, PlayedGame game, Books books) =>
            extras.AmmoPieces = new() { [point] = [new() { pointIndex = point, ammoType = AmmoType.ReroZurer, units = 3 }] };

        public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books)
        {
            // Remove is reached only if a move of this turn ends on the point, and it fails once
            // the cup is gone. So the cup is paid for once, and a turn that passes it by leaves it
            // there.
            if (moves.All(static move => move.end != point) || !game.Extras.AmmoPieces.Remove(point))
                return;
            news.ammoDataChange = new() { [point] = [new() { pointIndex = point, ammoType = AmmoType.ReroZurer, units = 3, collected = true }] };
            news.ammoDelta = new() { [(int)AmmoType.ReroZurer] = new() { ammoPicked = 3 } };
        }
    }
}
