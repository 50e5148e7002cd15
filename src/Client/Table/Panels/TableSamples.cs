/*
 * Registers samples of the table with the gallery's catalog. AddTo hands over functions that make
 * nodes, so a sample is built only when its function is called. Several go through SampleTable,
 * whose callback changes the game and board it is given; SamplePlayers lays out two panels without
 * a board, and SampleGame starts a game through GameManager. Samples write to shared singletons
 * such as GameManager.I, and the panels read from there, so that state has to be set before a
 * panel's Initialize.
 */
using System.Collections;
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>The table and its parts in the gallery. Games need some seconds to begin: --after 9.</summary>
internal sealed class TableSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        // Sixteen moments of one throw, four to a row. Dividing by 15f, not 16, gives the first
        // die a Progress of 0, in the hand, and the last exactly 1, at rest; the sixth, at 5 / 15
        // = .33, has just passed the first touch at .3.
        catalog.Sample("table/throw", () => new Grid
        {
            Width = 592,
            Columns = 4,
            CellHeight = 180,
            Children =
            {
                from moment in Enumerable.Range(0, 16)
                select new TumblingDie { Width = BoardPlan.DieSize, Height = BoardPlan.DieSize, Value = 5, RestAngle = -8, From = new(20, 30), Progress = moment / 15f },
            },
        });
        catalog.Sample("table/game", () => new SampleGame());
        catalog.Sample("table/won", () => new SampleGame { Winner = 0 });
        catalog.Sample("table/lost", () => new SampleGame { Winner = 1 });
        catalog.Sample("table/players", () => new SamplePlayers());
        catalog.Sample("table/line lost", static () => new SampleTable(static (game, board) =>
        {
            var opponent = game.GetPlayer(0)!;
            (opponent.name, opponent.countryCode, opponent.RatingData) = ("Konstantina Pappas", "GR", new() { Rating = 1482 });
            (opponent.customBoardSkinID, opponent.gameCode) = ("1", "ABCDEFG");
            // Initialize copies the name and other details into the panel, so the player is
            // changed before it. It also ends with ShowAway(false), so showing him as away has to
            // come after.
            board.GetPlayerHandler(0).Initialize(opponent);
            board.GetPlayerHandler(1).RoomAtEnd = 84; // as with a meter
            board.GetPlayerHandler(0).ShowAway(true);
        }));
        catalog.Sample("table/boards", static () => new SampleTable(static (game, board) =>
        {
            // Initialize reads the shared configuration and the player at the time of the call, so
            // both are changed first.
            GameManager.I.gameConfiguration!.gameMode = GameMode.Public;
            game.GetPlayer(0)!.customBoardSkinID = "Jade";
            board.GetPlayerHandler(0).Initialize(game.GetPlayer(0)!);
            board.GetPlayerHandler(0).After(.2f, board.GetPlayerHandler(0).PointAtBoards);
        }));
        catalog.Sample("table/sparks", static () => new SampleTable(static (game, board) =>
        {
            // The panel takes its dice set from diceID in Initialize. Only then is the event
            // raised, which the panels answer with OnDouble.
            game.GetPlayer(1)!.diceID = "18";
            board.GetPlayerHandler(1).Initialize(game.GetPlayer(1)!);
            EventManager.I.TriggerEvent(EventType.TriggerProfileGameAnimation, 1);
        }));
        catalog.Sample("table/request", static () => new SampleTable(static (_, _) => ModalManager.I.OpenModal(ModalNames.GameToast, new GameToastParams
        {
            uniqueId = "sample",
            type = ToastType.BuddyRequest,
            playerName = "Bartholomew",
            message = "ADD_BUDDY",
            greenBtnName = "ACCEPT",
            redBtnName = "REJECT",
        })));
        AddPrompt("bar", static board => board.GetPointHandler(5)!.WorldPosition);
        AddPrompt("button", static board => board.actions.doneButton.WorldPosition);
        catalog.Sample("table/exit", static () => new SampleTable(static (game, _) =>
        {
            game.gameConfig.roomCost = 100;
            // Both buttons do no more than close the popup, so QUIT ends no game here.
            ModalManager.I.OpenModal(ModalNames.ExitPopup, new CommonModalParams
            {
                heading = "QUIT_QUES",
                message = "LOSE_YOUR_GOLD",
                greenBtnName = "NO",
                greenBtnAction = static _ => ModalManager.I.CloseModalByName(ModalNames.ExitPopup),
                redBtnName = "QUIT",
                redBtnAction = static _ => ModalManager.I.CloseModalByName(ModalNames.ExitPopup),
            });
            EventManager.I.TriggerEventNew(EventType.OnReceivePredictWinType, new PredictWinType { winType = WinType.Gammon, penaltyAmount = 100 });
        }));
        catalog.ModalSample("table/rules", modals => modals.OpenRulesModal());

        // The place depends on the board, so find can run only inside the callback. It is called
        // once for PromptPos and also passed on as FindPlace, which works the place out anew at
        // each call and so follows a part that has moved.
        void AddPrompt(string place, Func<GameBoard, Vector2> find) => catalog.Sample($"table/prompt {place}", () => new SampleTable((_, board) =>
            EventManager.I.TriggerEvent(EventType.ShowInGamePrompt, new InGamePromptsHandler.InGamePromptData
            {
                PromptPos = find(board),
                FindPlace = () => find(board),
                PromptLocaleTag = "FTUE_BLOCKED_MSG",
                ShowArrow = true,
                CustomDisappearTime = 60,
            })));
    }

    /// <summary>The panels of a game on a server, where there is more to tell. The user has just earned something.</summary>
    private sealed class SamplePlayers : Node
    {
        private readonly PlayerHandler user = new(isNear: true), opponent = new(isNear: false);

        protected override void Build()
        {
            Inset = 0;
            Children.Add(new Node { Inset = 0, Surface = new TableCloth() });
        }

        protected override void OnStart()
        {
            Children.Add(opponent);
            Children.Add(user);
            // A panel shows purse, level, flag and medal from the player's data only if
            // isRemoteGame is set.
            var config = new GameConfiguration { gameMode = GameMode.Public, roomType = RoomType.Classic, isRemoteGame = true };
            // A streak shows only if IsWinStreakOn is set and the mode is not Private.
            var game = new GameData(config) { IsWinStreakOn = true };
            var (manager, vip) = (GameManager.I, new VipData { VipExpireTime = 1 });
            (manager.gameConfiguration, manager.gameData) = (config, game);
            // For the user's own panel, UpdateCoins prefers the gold in userData to the player's
            // coins, so this has to be in place before Initialize.
            UserManager.I.userData = new UserData(new() { gems = 50, xp = 1_000_000 });
            // A league tier alone brings no medal: the league feature must be unlocked, and the
            // level worked out from xp must reach its unlock level.
            user.Initialize(game.AddPlayer(new() { id = "1", index = 0, name = "Leyla", countryCode = "TR", coins = 12500, xp = 900, CurrentLeagueTier = LeagueTierType.Gold })!);
            // Being Remote, this player is not the user, so his streak is shown and his purse is
            // hidden outside a VIP room. A streak of 7 is below 10 but reaches 5, which picks the
            // middle colour of the flame.
            opponent.Initialize(game.AddPlayer(new()
            {
                id = "2",
                index = 1,
                playerType = PlayerType.Remote,
                name = "Bartholomew Featherstonehaugh",
                countryCode = "GB",
                xp = 4000,
                vipData = vip,
                CurrentLeagueTier = LeagueTierType.Silver,
                playerStats = new() { winStreak = 7 },
            })!);
            // Must follow Initialize, which makes the streak badge active; without that its tip
            // does not open. Each tip opened here also counts towards the three that the game
            // shows unasked.
            opponent.StartGame();
            opponent.ShowAway(true);
            user.ShowXpAnim(3, default);
            user.ShowEarned("shared/season/point", "SP", 2, new Vector2(100, 0));
        }
    }

    /// <summary>Begins a game against the computer and, if asked to, ends it at once.</summary>
    private sealed class SampleGame : Node
    {
        /// <summary>
        /// The seat that wins. With null the game simply goes on.
        /// </summary>
        public int? Winner { get; init; }

        protected override void Build() => Inset = 0;

        protected override void OnStart()
        {
            GameManager.I.Init(new GameConfiguration
            {
                gameMode = GameMode.Public,
                gameType = GameType.Dudar,
                roomType = RoomType.Classic,
                againstAI = true,
                playerNames = ["Leyla", "Computer"],
            });
            // The game's own scene takes the place of this one.
            if (Winner is { } winner)
                GameManager.I.StartRoutine(Finish(winner));
        }

        private static IEnumerator Finish(int winner)
        {
            // GameEnd needs the game's data and a game under way, so the routine waits for the
            // Active state rather than for a fixed time.
            yield return Wait.Until(() => GameManager.I.gameState == GameState.Active);
            GameManager.I.GameEnd(GameManager.I.gameData!.GetGameEnd(winner));
        }
    }
}
