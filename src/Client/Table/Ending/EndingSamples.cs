/*
 * Fills the gallery with invented ends of games. Each sample is a SampleEnd node whose init
 * properties choose the winner, the kind of win and the mode. When it starts, it puts a made-up
 * user, configuration and game into the shared managers, builds a GameEnd to match, lets Prepare
 * change that and hands it to a GameEndScreen. News takes another path: AddTo registers makers for
 * it, which answer only to results that Fill has marked.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>Ends of games on a server, in the gallery. They take some seconds to tell everything: --after 8.</summary>
internal sealed class EndingSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sample("ending/won", static () => new SampleEnd());
        catalog.Sample("ending/gammon", static () => new SampleEnd { WinType = WinType.Gammon });
        // Prepare replaces the win worked out before: coinsWon becomes the 250 that was paid, so
        // the user only gets his stake back.
        catalog.Sample("ending/nothing-to-win", static () => new SampleEnd { HasGivenUp = true, Prepare = static (_, result) => (result.stakeBack, result.coinsWon) = (StakeBack.Gold, result.paid) });
        catalog.Sample("ending/lost", static () => new SampleEnd { Winner = 1 });
        catalog.Sample("ending/lost-ticket", static () => new SampleEnd { Winner = 1, Prepare = static (_, result) => result.paid = 0 });
        catalog.Sample("ending/lost-gammon", static () => new SampleEnd { Winner = 1, WinType = WinType.Gammon });
        catalog.Sample("ending/full", static () => new SampleEnd { Prepare = Fill });
        catalog.Sample("ending/lost-full", static () => new SampleEnd { Winner = 1, Prepare = Fill });
        // Each registration looks at the result it is given and returns null unless the marker is
        // there, which keeps the invented news out of the other samples.
        foreach (var (place, make) in invented.Index())
            catalog.GameEndNews($"sample-{place}", place, game => game.Result.roomSummary == Full ? make(game.HasWon) : null);
        // The screen counts the level up from the user's xp less that of the game, so 300 out of
        // 900 starts it at 600, where the usual 20 would start it at 880.
        catalog.Sample("ending/level", static () => new SampleEnd { Prepare = static (_, result) => result.xp = 300 });
        catalog.Sample("ending/device", static () => new SampleEnd { Winner = 1, IsRemote = false });
        catalog.Sample("ending/watched", static () => new SampleEnd { Winner = 1, IsWatched = true });
        // A private game costs nothing here, so paid is 0 and both amounts are worked out from 0.
        catalog.Sample("ending/private", static () => new SampleEnd { Mode = GameMode.Private });
    }

    /// <summary>
    /// Fill writes it to roomSummary and AddTo compares it there; if the two differed, the full
    /// samples would show no invented news.
    /// </summary>
    private const string Full = "sample";

    /// <summary>What a player may hear who takes part in everything.</summary>
    private static readonly Func<bool, EndNews?>[] invented =
    [
        static hasWon => new("quests")
        {
            State = hasWon ? NewsState.Ready : NewsState.Plain,
            Title = hasWon ? "Win 3 games" : "Bear off 30 checkers",
            Have = 29,
            Of = 30,
            Prize = new Sprite("coin") { Size = new(34) },
            Action = hasWon ? new EndAction("TAKE_IT", static button => button.Settle()) { Kind = Ui.Components.ButtonKind.Price }.With("coin", 600) : null,
        },
        static hasWon => hasWon ? new("album") { State = NewsState.Ready, Title = "Card pack", Action = new("OPEN_IT", static _ => { }) } : null,
        static hasWon => new("league-3") { State = hasWon ? NewsState.New : NewsState.Plain, Gain = hasWon ? "▲7" : "▼2", Title = "From place 12 to 5", Detail = "The first 5 go up to Diamond" },
        static _ => new("rival") { Gain = "+3", Title = "Rival race", Have = 9, Of = 10 },
        static _ => new("season") { Gain = "+15", Title = "SEASON_PASS", Have = 640, Of = 1000 },
        static _ => new("dice") { Gain = "+3", Title = "Dice pass" },
        static _ => new("propeller") { Gain = "+1", Title = "Propellers" },
        static _ => new("tower") { Gain = "+2", Title = "Lighthouse" },
        static _ => new("island") { Gain = "+4", Title = "Fortune Island" },
    ];

    private static void Fill(UserData user, GameEnd result) => result.roomSummary = Full;

    internal sealed class SampleEnd : Node
    {
        private readonly GameEndScreen screen = new();

        /// <summary>
        /// Seat of the winner: 0 is the user, 1 the opponent. Left out it is 0, so a sample shows a
        /// won game unless it says otherwise.
        /// </summary>
        public int Winner { get; init; }
        public WinType WinType { get; init; }
        public GameMode Mode { get; init; } = GameMode.Public;

        public bool IsRemote { get; init; } = true;
        public bool IsWatched { get; init; }

        /// <summary>The game was not played to its end.</summary>
        public bool HasGivenUp { get; init; }

        /// <summary>Lets a feature add its part.</summary>
        public Action<UserData, GameEnd> Prepare { get; init; } = static (_, _) => { };

        protected override void Build()
        {
            Inset = 0;
            Surface = new TableCloth();
            Children.Add(screen);
        }

        protected override void OnStart()
        {
            UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 12500, xp = 900, gameStat = new() { gamesPlayed = 9, winStreak = Winner == 0 ? 3 : 0 }, trophyData = new() { IsTrophyRoadEnabled = true, Trophy = 2088, MaxTrophyReached = 2088 } });
            var config = new GameConfiguration { gameMode = Mode, roomType = RoomType.Classic, roomCost = Mode == GameMode.Private ? 0 : 250, isRemoteGame = IsRemote, isSpectator = IsWatched };
            var game = new GameData(config);
            (GameManager.I.gameConfiguration, GameManager.I.gameData) = (config, game);
            foreach (var (seat, name) in new[] { "Leyla", "Marco" }.Index())
            {
                var player = new PlayerInfo { id = name, index = seat, name = name, xp = 900 * (seat + 1), avatarID = $"faces/{name.ToLowerInvariant()}", playerType = seat == 0 ? PlayerType.Self : PlayerType.Remote, trophyData = new() { Trophy = 2064 + 30 * seat } };
                // A game given up gets its checkers by room type alone. Otherwise all 15 stand on
                // one point per seat and their state tells them apart: the winner's are all borne
                // off, while the loser has borne off 9 and keeps 6 in state 0.
                if (HasGivenUp)
                    BoardData.PlaceTokens(player, RoomType.Classic);
                else
                    BoardData.PlaceTokens(player, [.. Enumerable.Repeat(Rules.Place.ToPoint(seat, 1), 15)], [.. Enumerable.Range(0, 15).Select(checker => seat == Winner || checker < 9 ? (int)TokenState.BearingOff : 0)]);
                game.AddPlayer(player)!.rank = seat == Winner ? 1 : 2;
            }
            game.InitPointsData();
            // coinsLost holds only what goes beyond the stake, which paid covers: a lose amount of
            // 500 at a cost of 250 would leave 250. The screen has the loser pay coins first only
            // if this is above 0 and the win is not a normal one.
            var result = new GameEnd
            {
                gameEndMessage = "WELL_DONE",
                ranks = Winner == 0 ? [1, 2] : [2, 1],
                winScores = Winner == 0 ? [1, 0] : [0, 1],
                winType = WinType,
                paid = config.roomCost,
                coinsWon = config.GetWinAmount(config.roomCost, WinType),
                coinsLost = config.GetLoseAmount(config.roomCost, WinType) - config.roomCost,
                xp = 20,
                seasonPoints = 15,
                trophyDelta = new() { Trophy = Winner == 0 ? 6 : -2 },
                isRematchEnabled = true,
            };
            // Runs after all amounts are set and before the screen gets the result. A sample can
            // override any of them, but nothing is worked out again: clearing paid leaves
            // coinsLost as it was.
            Prepare(UserManager.I.userData, result);
            screen.Initialize(result);
        }
    }
}
