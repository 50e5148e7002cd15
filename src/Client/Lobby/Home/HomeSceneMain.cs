using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>The scene between games. A game that was cut short is looked for first, and gone back into if it still runs; else the lobby shows.</summary>
public sealed class HomeSceneMain : Scene
{
    private const float MostSecondsForAnswer = 10;

    /// <summary>Whoever plays on at once does not wait until the shelf has said what his last game has brought.</summary>
    private const int OverTips = 70;

    private readonly HomeScene lobby = new() { Active = false };
    private readonly Column search = new()
    {
        Gap = 20,
        Active = false,
        Children = { new Spinner { Width = 64, Height = 64 }, new Locale("LOOKING_FOR_GAME") { Style = Styles.Label } },
    };

    private bool isShown;

    /// <summary>The player may go straight back to a table, and see the lobby only afterwards.</summary>
    internal bool IsLookingForGame => search.Active;

    protected override void Build()
    {
        base.Build();
        Surface = NightRoom.Lobby;
        Children.Add(lobby);
        Children.Add(search);
        Children.Add(new GuideHandler());
        Children.Add(new HomeBackHandler());
        foreach (var extra in ScreenExtras.MakeAll(Stage.Catalog))
            Children.Add(extra);
        Children.Add(new KindScreens<IMatchingScreen>(new MatchingScreen(), static kind => kind.MakeMatchingScreen(board: null)) { Layer = OverTips });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Stage.TimeScale = 1;
        UnseenEnd.TellInLobby();
        CheckForGameContinuation();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        StopLooking();
    }

    private void CheckForGameContinuation()
    {
        if (!UnfinishedGame.IsKnown)
            HomeSceneRequired();
        else if (Network.IsCutOff)
        {
            // Whoever has given up a game for want of a line need not wait here, too.
            Network.RouterJoinAckHandler += LookAgain;
            HomeSceneRequired();
        }
        else
        {
            search.Active = true;
            LookForGame();
        }
    }

    private void LookAgain()
    {
        StopLooking();
        if (UnfinishedGame.IsKnown && GameManager.I.gameState == GameState.InActive)
            LookForGame();
    }

    /// <summary>The answer counts however late it comes: the player's time runs at that table. On a line that breaks it never comes.</summary>
    private void LookForGame()
    {
        Network.RoomCheckAckHandler += RoomCheckAckHandler;
        Network.RouterJoinAckHandler += LookAgain;
        Network.SendMessageToRouter(new RoomCheckMessage
        {
            RouterHeader = RouterHeaderOfGame,
            PayloadURI = GamePayloadURI.RoomCheck,
            Payload = new RoomCheck { roomId = UnfinishedGame.Room, tournamentId = UnfinishedGame.Series },
        });
        After(MostSecondsForAnswer, HomeSceneRequired, nameof(HomeSceneRequired));
    }

    private void StopLooking()
    {
        Network.RoomCheckAckHandler -= RoomCheckAckHandler;
        Network.RouterJoinAckHandler -= LookAgain;
    }

    private void RoomCheckAckHandler(RoomCheckAck answer)
    {
        CancelCalls(nameof(HomeSceneRequired));
        StopLooking();
        // The player has grown tired of waiting, and is on the way to a table. There the server tells him of this game, too.
        if (GameManager.I.gameConfiguration != null)
            return;
        if (answer.errorCode != 0 || answer.gameState == GameState.Over)
        {
            UnfinishedGame.Forget(withSeries: true);
            // The opponent still looks at the result, and may wait for another game.
            if (answer.gameEnd is { isRematchEnabled: true })
                Network.SendMessageToRouter(new RematchMessage { RouterHeader = RouterHeaderOfGame, PayloadURI = GamePayloadURI.Rematch, Payload = new Rematch { message = "OPPONENT_LEFT" } });
            HomeSceneRequired();
            // The table may have been cleared since the lobby's news left it to tell him how his game has ended.
            if (answer.errorCode == Absence.GameOver)
                UserManager.I.AskForNews(UserPayloadURI.LobbyInfoGet, PayloadSender.RequestLobbyInfoGet);
            if (!string.IsNullOrEmpty(answer.errorMessage))
                ModalManager.I.TellInLobby("UNABLE_TO_RECONN", answer.errorMessage);
            else if (answer.gameEnd?.ranks != null && answer.players?.FirstOrDefault(static player => player.playerType == PlayerType.Self) is { } self)
            {
                var opponent = answer.players.FirstOrDefault(player => player.index == (self.index ^ 1));
                UnseenEnd.Keep(answer.gameEnd, self.index, opponent?.playerState ?? PlayerState.Active);
                UnseenEnd.TellInLobby();
            }
            return;
        }
        if (UnfinishedGame.IsGivenUp && answer is { gameState: GameState.Matching, tournamentState: TournamentState.None or TournamentState.Matching })
        {
            CallOff(answer.roomId);
            return;
        }
        GameManager.I.Reconnect(answer);
    }

    /// <summary>Ends the search for an opponent, and looks what has become of it: a game may have begun by then.</summary>
    private void CallOff(string? room)
    {
        Network.SendMessageToRouter(new GameQuitMessage { RouterHeader = RouterHeaderOfGame, PayloadURI = GamePayloadURI.QuitGame, Table = room, Payload = new GameQuit() });
        LookForGame();
    }

    private static string RouterHeaderOfGame => GameKinds.Of(new GameConfiguration { isRemoteGame = true, suiteType = (SuiteType)GamePrefs.GetInt(Prefs.SuiteType) }).RouterHeader;

    private void HomeSceneRequired()
    {
        search.Active = false;
        if (isShown)
            return;
        isShown = true;
        if (!OnboardingManager.I.ShowOnboardingFlow())
        {
            lobby.Active = true;
            return;
        }
        OnboardingMainUI? firstGames = null;
        Children.Insert(0, firstGames = new OnboardingMainUI(() =>
        {
            firstGames!.Destroy();
            lobby.Active = true;
        }));
    }
}

/// <summary>Escape in the lobby leads back to its home page, and from there out of the program.</summary>
public sealed class HomeBackHandler : BackHandler
{
    protected override void GoBack() => EventManager.I.TriggerEvent(EventType.BackButtonPressedLobby);
}
