/*
 * Plays the server's part in a game of two: it keeps its own GameData, lets a bot play one seat
 * and judges what the client sends for the other. The constructor hooks Receive to GameManager's
 * Sending, so the stage must be running by then and the room must exist before the client joins. A
 * join leads to Toss and Begin, after which BeginTurn, Roll, PlayOn, MoveBot and SwitchTurn carry
 * the game on through Later until the state is Over. Answers go out through Send, which numbers
 * them and delivers them on the stage's clock.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Client.Tests.Game;

/// <summary>
/// The other end of the line: a room with one bot for the client under test. Everything goes through the codec, and the line may lose
/// messages for a while.
/// </summary>
internal sealed class TestRoom
{
    /// <summary>
    /// The root of the stage's tree. Its timers move only when the driver lets time pass, so the
    /// room never runs ahead of the client.
    /// </summary>
    private readonly Node clock;
    private readonly Random random;
    private readonly GameData game = new(new GameConfiguration { isRemoteGame = true, gameMode = GameMode.Public, roomType = RoomType.Classic });
    private readonly int userSeat;
    /// <summary>
    /// The number of the last message sent, by which the client can tell that one is missing.
    /// </summary>
    private int sequence;
    private GameState state = GameState.Matching;

    public TestRoom(Stage stage, int seed)
    {
        clock = stage.Root;
        random = new Random(seed);
        // The seat is the first draw from the seed and the dice follow, so another draw before or
        // between them changes the game that a seed stands for.
        userSeat = random.Next(2);
        for (int seat = 0; seat < 2; seat++)
        {
            var player = new PlayerInfo { index = seat, id = $"player {seat}", name = $"Player {seat}", coins = 1000, playerStats = new() };
            BoardData.PlaceTokens(player, RoomType.Classic);
            game.AddPlayer(player);
        }
        game.InitPointsData();
        GameManager.I.Sending += message => Receive(WireCodec.ReadMessage(WireCodec.Write(message), Sender.Client));
    }

    /// <summary>Nothing reaches the client while the line is cut.</summary>
    public bool IsCut { get; set; }

    /// <summary>Seconds that a returning player is told of: for the turn, and in reserve.</summary>
    public (float Turn, float Reserve) TimeLeft { get; set; } = (30, 0);

    /// <summary>
    /// Goes out in the answers to a join and to a check. The room's own game is created as Public
    /// whatever is set here.
    /// </summary>
    public GameMode Mode { get; init; } = GameMode.Public;

    /// <summary>An advert comes after every turn of the player.</summary>
    public bool ShowsAdverts { get; init; }

    /// <summary>What the pot would hold after a double; 0 where nobody may double.</summary>
    public long NextDoubleBet { get; init; }

    /// <summary>Seconds that an answer needs.</summary>
    public double Delay { get; set; } = 0.05;

    /// <summary>How many times faster than a real server it plays on: a client whose machine hesitates is as far behind.</summary>
    public double Pace { get; init; } = 1;

    /// <summary>What the client has sent.</summary>
    public List<string> Heard { get; } = [];

    /// <summary>What the client wanted and the game did not allow.</summary>
    public List<string> Refusals { get; } = [];

    public GameData Game => game;

    public void Send(string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI) = (RouterHeader.Game, uri);
        // Join and check answers carry the whole state and start the count anew at 1, so the
        // message after them has 2. A number is used up even when the line is cut, which leaves
        // the gap the client is to notice.
        message.Sequence = sequence = uri is GamePayloadURI.RoomJoinAck or GamePayloadURI.RoomCheckAck ? 1 : sequence + 1;
        // Written out now and not on delivery: the payload may hold lists of the running game,
        // which change before the delay is over.
        var sent = WireCodec.ReadMessage(WireCodec.Write(message), Sender.Server);
        // The cut is looked at when a message is sent. One that is already under way still
        // arrives.
        if (!IsCut)
            clock.After(Delay, () =>
            {
                UserManager.I.TakePurse(sent);
                GameManager.I.OnMessage(sent);
            });
    }

    private void Receive(WireMessage message)
    {
        // What is lost on the way does not appear in Heard.
        if (IsCut)
            return;
        Heard.Add(message.PayloadURI!);
        // Moves, rolls and the like count only in the user's own turn. Out of turn they fail their
        // guard and end in the default case as refusals.
        bool isUsersTurn = state == GameState.Active && game.activeIndex == userSeat;
        switch (message)
        {
            case RoomJoinMessage:
                Send(GamePayloadURI.RoomJoinAck, new RoomJoinAckMessage { Payload = new() { roomId = "room", coins = 1000, players = Cards, gameMode = Mode, gameType = GameType.Dudar, roomType = RoomType.Classic, matchType = MatchType.MatchMaking, maxUndoCost = 5, maxSameTurnUndoCount = 2 } });
                Later(1, Toss);
                break;
            case RoomCheckMessage:
                ShowState();
                break;
            case GameQuitMessage:
                // From here on Later drops the steps still waiting, so the bot does not play on
                // after the user has left.
                state = GameState.Over;
                Send(GamePayloadURI.QuitGameAck, new GameQuitMessage { Payload = new() { index = userSeat, gameEnd = game.GetGameEnd(1 - userSeat) } });
                break;
            case DiceRollMessage when isUsersTurn && game.GetActivePlayer()!.playerState == PlayerState.DiceRoll:
                Roll();
                break;
            case FetchDiceMessage when isUsersTurn:
                Send(GamePayloadURI.FetchDiceAck, new FetchDiceAckMessage { Payload = new() { activeIndex = userSeat, numDices = 2, dices = [.. game.GetActivePlayer()!.dices] } });
                break;
            case UndoMessage when isUsersTurn:
                int[] dice = Deal();
                game.UpdateDice(userSeat, dice);
                Send(GamePayloadURI.UndoAck, new UndoAckMessage { Payload = new() { activeIndex = userSeat, dices = dice, rolls = dice, numDices = dice.Length } });
                // Without the choice of yet another roll the client says nothing more.
                Roll();
                break;
            // Has to stand before the next case, which would play the forced move a second time.
            case TokenMoveMessage { Payload.autoMoved: true }:
                // The forced move was played here with the roll.
                break;
            // The guard itself makes the move. If the game does not allow it, MoveToken returns
            // null and the message falls through to the refusals.
            case TokenMoveMessage { Payload: { } move } when isUsersTurn && game.MoveToken(userSeat, move.tokenIndex, move.nums!, move.start) != null:
                PlayOn();
                break;
            case { PayloadURI: GamePayloadURI.RedoMove } when isUsersTurn && game.ReverseMove() != null:
                break;
            case { PayloadURI: GamePayloadURI.AllMovesDone } when isUsersTurn && !game.HasMoves(userSeat):
                // At the end of a turn both sides have played the same moves, so a difference is
                // caught here in the turn it arose and not at the end of the game.
                Assert.Equal(game.GetPosition(), GameManager.I.gameData!.GetPosition());
                SwitchTurn();
                break;
            default:
                Refusals.Add(message.PayloadURI!);
                // After a refusal the client gets the room's state, so that it can go on from the
                // right position.
                ShowState();
                break;
        }
    }

    /// <summary>
    /// The players as the user is to see them: his own seat is Self, the other Remote.
    /// </summary>
    private PlayerInfo[] Cards => [.. game.GetPlayers().Select(player =>
    {
        var card = player.GetPlayerInfo();
        card.playerType = player.index == userSeat ? PlayerType.Self : PlayerType.Remote;
        card.penaltyTimeLeft = TimeLeft.Reserve;
        return card;
    })];

    private void ShowState() => Send(GamePayloadURI.RoomCheckAck, new RoomCheckAckMessage
    {
        Payload = new()
        {
            roomId = "room",
            players = Cards,
            gameMode = Mode,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            matchType = MatchType.MatchMaking,
            gameState = state,
            activeIndex = game.activeIndex,
            turnTime = 30,
            timeLeft = TimeLeft.Turn,
            tosses = game.tosses,
            previousMoves = game.previousMovesData,
            gameEnd = state == GameState.Over ? game.GetGameEnd(game.GetWinner()) : null,
        },
    });

    private void Toss()
    {
        var toss = new Toss { dices = [random.RollDie(), random.RollDie()], isFirstToss = game.tosses.Count == 0 };
        state = GameState.Toss;
        game.StartToss(toss);
        Send(GamePayloadURI.Toss, new TossMessage { Payload = toss });
        // Equal dice decide nothing: 3 and 3 bring another toss a second later, 5 and 2 begin the
        // game.
        Later(1, toss.dices[0] == toss.dices[1] ? Toss : Begin);
    }

    private void Begin()
    {
        state = GameState.Active;
        // The higher toss begins, and both tossed dice are the first roll, the beginner's own in
        // front. With 2 for seat 0 and 5 for seat 1, seat 1 starts with 5 and 2.
        int first = game.GetToss(0) > game.GetToss(1) ? 0 : 1;
        var start = new GameStart { activeIndex = first, gameState = state, turnTime = 30, playerCount = 2, dices = [game.GetToss(first), game.GetToss(1 - first)] };
        game.StartGame(start);
        Send(GamePayloadURI.GameStart, new GameStartMessage { Payload = start });
        BeginTurn();
    }

    private void BeginTurn()
    {
        // A blocked player is passed over after a second. For the user nothing else is scheduled,
        // since the room waits for his message.
        if (game.IsPlayerBlocked(game.activeIndex))
            Later(1, SwitchTurn);
        else if (game.activeIndex != userSeat)
            Later(0.5, Roll);
    }

    private void Roll()
    {
        game.RollDice(game.activeIndex);
        // Only the bot's roll is announced, because the user's roll was his client's own doing.
        if (game.activeIndex != userSeat)
            Send(GamePayloadURI.DiceRoll, new DiceRollMessage { Payload = new() { activeIndex = game.activeIndex, numDices = 2 } });
        PlayOn();
    }

    private void PlayOn()
    {
        // Forced moves are played here without waiting for the client, which reports its own as
        // autoMoved.
        game.PlayForcedMoves(game.activeIndex);
        if (game.IsGameOver())
        {
            // Only the player on turn can have just finished, so the active seat is handed on as
            // the winner.
            state = GameState.Over;
            Send(GamePayloadURI.GameEnd, new GameEndMessage { Payload = game.GetGameEnd(game.activeIndex) });
        }
        else if (game.activeIndex != userSeat)
            Later(0.5, MoveBot);
        else if (!game.HasMoves(userSeat) && game.previousMovesData.Count == 0)
            Later(1, SwitchTurn);
    }

    private void MoveBot()
    {
        int bot = 1 - userSeat;
        // One move at a time: PlayOn comes back here after half a second, until no choice is left
        // and the turn passes on.
        if (new BotTurn(game, bot).ChooseByScore() is not { } choice)
        {
            SwitchTurn();
            return;
        }
        var move = game.MoveToken(bot, choice.TokenIndex, choice.Steps, choice.StartPointIndex)!;
        Send(GamePayloadURI.TokenMove, new TokenMoveMessage { Payload = move });
        PlayOn();
    }

    private void SwitchTurn()
    {
        // PlayOn takes an empty list to mean that nothing was moved in this turn, so the old moves
        // must go before the next one begins.
        game.previousMovesData.Clear();
        var turn = new TurnSwitch { activeIndex = 1 - game.activeIndex, dices = Deal(), turnCountActiveUser = 2, ShowIAAInTurn = ShowsAdverts, nextDoubleBet = NextDoubleBet };
        game.SwitchTurn(turn);
        Send(GamePayloadURI.TurnSwitch, new TurnSwitchMessage { Payload = turn });
        BeginTurn();
    }

    /// <summary>
    /// The state is looked at when the step is due, not when it is planned. A Pace of 4 turns one
    /// second into a quarter, but leaves the Delay of the answers alone.
    /// </summary>
    private void Later(double seconds, Action action) => clock.After(seconds / Pace, () =>
    {
        if (state != GameState.Over)
            action();
    });

    /// <summary>
    /// A double counts four times: 3 and 3 become four threes, 3 and 5 stay two dice.
    /// </summary>
    private int[] Deal()
    {
        int first = random.RollDie(), second = random.RollDie();
        return first == second ? [first, first, first, first] : [first, second];
    }
}
