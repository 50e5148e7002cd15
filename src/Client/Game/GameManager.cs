using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>
/// Holds the present game and leads from one to the next. A screen that wants a game says
/// <c>GameManager.I.Init(new GameConfiguration { … })</c>. What the game does by itself, its <see cref="GameSession"/> does; the manager hands
/// on to it, and without a game nothing happens.
/// </summary>
public sealed class GameManager : Singleton<GameManager>
{
    private GameSession? session;
    private GameResult last = new();

    /// <summary>The present game, for what belongs to it: its series, and what features remember of it.</summary>
    internal GameSession? Session => session is { IsAlive: true } ? session : null;

    /// <summary>Of the present game. Another one takes its place, and stands ready to be filled.</summary>
    public GameConfiguration? gameConfiguration
    {
        get => Session?.Configuration;
        set
        {
            if (value == null)
                Drop();
            else
                Open(value);
        }
    }

    public GameConfiguration? lastGameConfiguration;   // of the last game that was played

    public GameData? gameData
    {
        get => Session?.Data;
        set => Session!.Data = value!;
    }

    public RuzizezareEngine? gameEngine => Session?.Engine;

    /// <summary>Only against the computer.</summary>
    public RuzizezareAI? gameAI => Session?.AI;

    /// <summary>While the game scene is there.</summary>
    public IGameBoard? gameBoard
    {
        get => Session?.Table.Board;
        set => Session!.Table.Board = value;
    }

    public GameState gameState => Session?.State ?? GameState.InActive;

    /// <summary>Of the present game.</summary>
    public GameKind Kind => GameKinds.Of(gameConfiguration);

    /// <summary>What the present game is part of; mostly it stands for itself.</summary>
    public IGameSeries? series => Session?.Series;

    public IGameEndScreen? gameEndScreen => KindScreens<IGameEndScreen>.Find(Stage.Scenes.Active, Kind);
    public IMatchingScreen? matchingScreen => KindScreens<IMatchingScreen>.Find(Stage.Scenes.Active, Kind);

    /// <summary>The last result on a server.</summary>
    public GameEnd? lastGameEnd => last.End;

    /// <summary>The user's rank in the last game on a server, 1 for a win; 0 as long as the next one runs.</summary>
    public int LastRank => last.Rank;

    /// <summary>The user has accepted a friend's challenge, and leaves the present game for it.</summary>
    public bool challengeAccepted => Session?.Leaving.IsForChallenge == true;

    /// <summary>A message is ready for the server. The connection listens here.</summary>
    public event Action<WireMessage>? Sending;

    /// <summary>A game begins. The player may have waited for it for a while, with the window put away.</summary>
    public event Action? GameBegun;

    /// <summary>The turn has passed. Features read from it what the finished turn has earned them.</summary>
    public event Action<TurnSwitch>? TurnSwitched;

    /// <summary>The points hold other items of features than before. The features that lay them there show them.</summary>
    public event Action? AmmoChanged;

    /// <summary>A gift flies from one player to another. The feature that has pictures of gifts shows it.</summary>
    public event Action<GiftPayload>? GiftReceived;

    /// <summary>The line of a seated player is gone (false) or back (true), while the game goes on.</summary>
    public event Action<int, bool>? PlayerCameOrWent;

    public event Action? SpectatorsChanged;

    protected override void OnCreate()
    {
        base.OnCreate();
        Sending += Network.SendMessageToRouter;
        UserManager.I.Reloading += () =>
        {
            Reload();
            lastGameConfiguration = null;
        };
    }

    protected override void Update()
    {
        if (UserManager.I.UncountedGame is { } game && Session?.AwaitsResultOf(game) != true)
            UserManager.I.AskForMissedGame();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.BuddyResponse] = data => Session?.Talk.OnBuddyResponse((EventDataBuddyResponse)data!);
    }

    // From one game to the next

    public void Init(GameConfiguration config)
    {
        Debug.Log($"GameManagerInit: {config}");
        config.matchMakingScreenCounter = 0;
        Open(config).Begin();
    }

    /// <summary>Enters a game that was left unfinished.</summary>
    public void Reconnect(RoomCheckAck answer)
    {
        var game = Open(new GameConfiguration
        {
            gameMode = answer.gameMode,
            gameType = answer.gameType,
            roomType = answer.roomType,
            matchType = answer.matchType,
            suiteType = answer.suiteType,
            roomCost = answer.roomCost,
            isRemoteGame = true,
        });
        game.Resume(showsSearch: answer.gameState == GameState.Matching && answer.gameMode != GameMode.Private, answer.gameState);
        game.Line.Enqueue(answer);
    }

    /// <summary>Gets ready for another game without going back to the lobby.</summary>
    public void Reload()
    {
        Drop();
        last = new();
    }

    /// <summary>Tears the game down and goes back to the lobby, or to the start if the user has not signed in.</summary>
    public void MoveToLobby(bool loadScene = true) => Leave(UserManager.I.userData == null ? SceneNames.Loading : loadScene ? SceneNames.Home : null);

    public void MoveToLogin() => Leave(SceneNames.Loading);

    private void Leave(string? scene)
    {
        var next = Session?.Leaving.TakeNext();
        // Who has played on the device while his line was silent may still sit at a table of the server.
        var mayBeAwaited = gameConfiguration is { isRemoteGame: false };
        lastGameConfiguration = gameConfiguration ?? lastGameConfiguration;
        // Without a result, what has come is the stake of a search. That shows at once, also where a reward still waits for the lobby.
        if (Session is { Configuration: { isRemoteGame: true, isSpectator: false }, Result.End: null } search)
        {
            UserManager.I.userData?.See(GameCurrencyType.Gold, search.Leaving.Stake);
            Purse.ShowAll();
        }
        Drop();
        UserManager.I.userData?.freeFirstRerollsBetAmount = -1;
        if (!mayBeAwaited)
            UnfinishedGame.Forget(withSeries: true);
        if (scene != null)
            Stage.Scenes.Load(scene);
        next?.Invoke();
    }

    /// <summary>Games that follow each other without a way back are played at the same table.</summary>
    private GameSession Open(GameConfiguration config)
    {
        var table = Session?.Table ?? new GameTable();
        series?.Hide();
        Drop();
        session = new GameSession(this, config, table);
        last = session.Result;
        Children.Add(session);
        return session;
    }

    private void Drop()
    {
        if (Session is not { } game)
            return;
        game.DestroyNow();
        SpectatorsChanged?.Invoke();
    }

    // What the present game is told

    /// <summary>Runs an action of the present game later. By then the game may be over or another one may run: nothing happens then.</summary>
    internal void Later(double seconds, Action action) => Session?.Later(seconds, action);

    /// <summary>The player sits at a table whose game, or series of games, is not over yet.</summary>
    public bool IsGameOn => Session is { IsOver: false };

    internal bool IsStillPlaying(GameData? game) => Session?.IsStillPlaying(game) == true;

    /// <summary>Enters the game scene. A rematch finds itself there already.</summary>
    public void SwitchToGameScene() => Session?.EnterTable();

    public void BoardLoaded(IGameBoard board) => Session?.OnBoardLoaded(board);

    public void AddPlayer(PlayerInfo player) => Session?.Seats.Add(player);

    /// <summary>Both players are known: the board shows them.</summary>
    public void OnMatchFound(bool withSound = true) => Session?.Seats.OnMatchFound(withSound);

    /// <summary>The toss of a game on the device is decided.</summary>
    public void OfflineGameStart(int activeIndex) => Session?.Device.Start(activeIndex);

    public void GameStart(GameStart start) => Session?.Play.Start(start);

    public void StartToss(Toss toss) => Session?.Play.Toss(toss);

    /// <summary>The board has shown who begins.</summary>
    public void OnTossDone() => Session?.Play.OnTossDone();

    /// <summary>Shows the roll of a player who does not roll on this board. Its dice came with the turn.</summary>
    public void DiceRoll(DiceRoll roll) => Session?.Play.Roll(roll);

    /// <summary>Plays a move that was not made on this board. The user's own go through <see cref="RuzizezareEngine.PlayToken"/>.</summary>
    public void TokenMove(TokenMove move) => Session?.Play.Move(move);

    public void TurnSwitch(TurnSwitch turn) => Session?.Play.SwitchTurn(turn);

    /// <summary>The user is done with the turn.</summary>
    public void OnTurnEnd() => Session?.Play.EndTurn();

    /// <summary>The same, when the board has no time left to show it.</summary>
    public void SendDone() => Session?.Play.SendDone();

    public void GameEnd(GameEnd result, bool fromRCA = false) => Session?.Ending.End(result, fromRCA);

    /// <summary>Other dice can be bought in this game.</summary>
    public bool HasReRolls => Session?.Stakes.HasReRolls == true;

    /// <summary>Whether the user cannot buy another roll in this game, or for this one roll.</summary>
    public bool IsUndoDisabled() => Session?.Stakes.IsUndoDisabled() != false;

    /// <summary>The user offers a double, accepts one, or refuses it with neither.</summary>
    public void SendDouble(bool offered = false, bool accepted = false) => Session?.Stakes.SendDouble(offered, accepted);

    public bool HasAmmo(AmmoType type) => gameData?.IsAmmoEnabledForGame(type) == true;

    /// <summary>An event of a feature has ended. If the present game counts for it, the player is told, and its items leave the board.</summary>
    public void EndEvent(string notice, Func<GameConfiguration, bool> counts, AmmoType ammo = AmmoType.None)
    {
        if (gameBoard == null || !counts(gameConfiguration!))
            return;
        ModalManager.I.OpenFloatMessage(notice);
        if (ammo == AmmoType.None)
            return;
        gameData!.RemoveAmmo(ammo);
        AmmoChanged?.Invoke();
    }

    // The line to the server

    public string GetRouterHeader() => Kind.RouterHeader;

    /// <summary>Sends a message of the game. A game on the device sends nothing.</summary>
    /// <param name="header">For what is no matter of VIP rooms, even if it comes from one.</param>
    public void SendMessageToRouter(WireMessage message, string payloadUri, string? header = null) => Session?.Line.Send(message, payloadUri, header);

    /// <summary>For the few messages that begin or refuse a game and are not part of one.</summary>
    internal void SendUnnumbered(WireMessage message, string payloadUri, string? header = null)
    {
        message.RouterHeader = header ?? GetRouterHeader();
        message.PayloadURI = payloadUri;
        FeatureLogger.Log(FeatureLogger.Feature.GameLoop, $"Sending message to router. endpoint: {payloadUri}, clientSeq: {message.Sequence}");
        Sending?.Invoke(message);
    }

    public void OnMessage(WireMessage message)
    {
        Session?.Line.Hear(message);
    }

    /// <summary>The board clears it when it starts an animation or waits for a player, and sets it again afterwards.</summary>
    public bool ReadQueue => Session?.Line.IsRead == true;

    public void SetReadQueue(bool read) => Session?.Line.Read(read);

    public void Enqueue(object record) => Session?.Line.Enqueue(record);

    /// <summary>Something was missed, or the board cannot follow: asks the server for the whole game.</summary>
    public void Reconnect() => Session?.CatchingUp.Begin();

    /// <summary>The connection is back.</summary>
    public void RouterJoinAckHandler() => Session?.CatchingUp.OnLineBack();

    /// <summary>Whether a game runs that needs the network; one that is over may count or not.</summary>
    public bool ShouldCheckNetwork(bool includeGameover) =>
        Session is { Configuration: { isRemoteGame: true, isTutorial: false } } game && !(includeGameover && game.IsOver);

    public override void OnApplicationResume(float resumedAfterSeconds) => Session?.CatchingUp.OnProgramBack();

    // Leaving, and challenges

    /// <summary>Leaves the game, after asking the user, if the user plays. The callback runs when the game has been left. False when the game
    /// cannot be left now.</summary>
    public bool GameQuit(Action? callback = null)
    {
        if (Session is { } game)
        {
            game.Leaving.ForgetChallenge();
            return game.Leaving.Begin(callback);
        }
        MoveToLobby();
        callback?.Invoke();
        return true;
    }

    /// <summary>Tells the server that the user leaves; on the device the game ends at once.</summary>
    public void SendGameQuit()
    {
        Session?.Leaving.ForgetChallenge();
        Session?.Leaving.Send();
    }

    /// <summary>The player has something to lose elsewhere: a game, or the search for one. Waiting alone in a private room is neither.</summary>
    public bool IsInGame => Challenges.MustLeaveFirst(Session) || gameState == GameState.InActive && UnfinishedGame.Room != "";

    /// <summary>Joins a friend's private game, after leaving the present one if there is one.</summary>
    public void OnAcceptPrivateChallenge(GameConfiguration config) => Challenges.Accept(this, config);

    public void RejectPrivateChallenge(string roomId) => SendUnnumbered(
        new RejectChallengeMessage { Payload = new RejectPrivateChallenge { rejectedRoomID = roomId } }, GamePayloadURI.RejectPrivateChallenge, RouterHeader.Game);

    // Talk

    /// <summary>The most characters of a line. What others send may be longer, and is cut.</summary>
    public const int ChatLimit = 100;

    /// <summary>The chat of this game, newest first.</summary>
    public List<GameChatLine> ChatLines => Session?.Talk.Lines ?? [];

    /// <summary>All who watch the present game, the user included.</summary>
    public IReadOnlyList<Spectator> Spectators => Session?.Watching.Spectators ?? [];

    public void Chat(Chat chat) => Session?.Talk.Chat(chat);

    public void Emoji(Emoji emoji) => Session?.Talk.Emoji(emoji);

    public void Gift(GiftPayload gift) => Session?.Talk.Gift(gift);

    /// <summary>Whether a player has declined the user's friend request.</summary>
    public bool IsBuddyRejected(string? gameCode) => Session?.Talk.IsBuddyRejected(gameCode) == true;

    // What the present game tells

    internal void TellBegun() => GameBegun?.Invoke();

    internal void TellTurn(TurnSwitch turn) => TurnSwitched?.Invoke(turn);

    internal void TellAmmo() => AmmoChanged?.Invoke();

    internal void TellGift(GiftPayload gift) => GiftReceived?.Invoke(gift);

    internal void TellPresence(PlayerInfo player) => TellPresence(player.index, player.playerState != PlayerState.Left);

    internal void TellPresence(int seat, bool isThere) => PlayerCameOrWent?.Invoke(seat, isThere);

    internal void TellSpectators() => SpectatorsChanged?.Invoke();
}
