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
        catalog.Sample("ending/lost", static () => new SampleEnd { Winner = 1 });
        catalog.Sample("ending/lost-gammon", static () => new SampleEnd { Winner = 1, WinType = WinType.Gammon });
        catalog.Sample("ending/private", static () => new SampleEnd { Mode = GameMode.Private });
    }

    internal sealed class SampleEnd : Node
    {
        private readonly GameEndScreen screen = new();

        public int Winner { get; init; }
        public WinType WinType { get; init; }
        public GameMode Mode { get; init; } = GameMode.Public;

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
            UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 12500, xp = 900, gameStat = new() { gamesPlayed = 9, winStreak = Winner == 0 ? 3 : 0 }, trophyData = new() { IsTrophyRoadEnabled = true } });
            var config = new GameConfiguration { gameMode = Mode, roomType = RoomType.Classic, roomCost = Mode == GameMode.Private ? 0 : 250, isRemoteGame = true };
            var game = new GameData(config);
            (GameManager.I.gameConfiguration, GameManager.I.gameData) = (config, game);
            foreach (var (seat, name) in new[] { "Leyla", "Marco" }.Index())
            {
                var player = new PlayerInfo { id = name, index = seat, name = name, avatarID = $"faces/{name.ToLowerInvariant()}", playerType = seat == 0 ? PlayerType.Self : PlayerType.Remote, trophyData = new() { Trophy = 64 + 30 * seat } };
                BoardData.PlaceTokens(player, RoomType.Classic);
                game.AddPlayer(player)!.rank = seat == Winner ? 1 : 2;
            }
            game.InitPointsData();
            var result = new GameEnd
            {
                gameEndMessage = "WELL_DONE",
                ranks = Winner == 0 ? [1, 2] : [2, 1],
                winScores = Winner == 0 ? [1, 0] : [0, 1],
                winType = WinType,
                coinsWon = config.GetWinAmount(config.roomCost, WinType),
                coinsLost = config.GetLoseAmount(config.roomCost, WinType) - config.roomCost,
                xp = 20,
                seasonPoints = 15,
                trophyDelta = new() { Trophy = Winner == 0 ? 6 : -2 },
                isRematchEnabled = true,
            };
            Prepare(UserManager.I.userData, result);
            screen.Initialize(result);
        }
    }
}
