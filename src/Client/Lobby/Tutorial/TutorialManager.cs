using System.Collections;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// Leads a new player through his first game: three positions, fixed dice, and one checker at a time that may move. Board and rules are the
/// ordinary ones; the board asks here what the lesson allows.
/// </summary>
public sealed partial class TutorialManager : Singleton<TutorialManager>, ILesson
{
    private const int User = 0, Trainer = 1;
    private const double FirstPause = .1, TimeToReadAim = 4.57, TimeOfPraise = 1, TimeToReadBlock = 4, TimeBeforeRoll = 2, TimeToSeeWin = .6;
    private const int HandTaps = 10_000;

    private static readonly GameConfiguration tutorialGameConfig = new()
    {
        gameMode = GameMode.Offline,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
        isTutorial = true,
    };

    private GameBoard board = null!;
    private FtueScreen ftueScreen = null!;
    private bool isTutorialStarted, isTurnDone;
    private int phase = 1;

    /// <summary>What is counted when the player leaves now.</summary>
    private string leavingEvent = "";

    private static GameManager Manager => GameManager.I;

    /// <summary>Sits the player down at the table of the tutorial's scene.</summary>
    public void Init(GameBoard board, FtueScreen screen)
    {
        this.board = board;
        board.Lesson = this;
        ftueScreen = screen;
        isTutorialStarted = isTurnDone = false;
        phase = playerMove = 1;
        leavingEvent = "tut_skip_1";
        Manager.Reload();
        Manager.gameConfiguration = tutorialGameConfig;
        AudioManager.I.PlayGameSceneBGM();
        Manager.BoardLoaded(board);
        foreach (var player in MakePlayers())
            Manager.AddPlayer(player);
        // The lesson ends with its scene.
        screen.StartRoutine(Teach());
    }

    /// <summary>The player wants to learn.</summary>
    public void StartTutorial()
    {
        if (OnboardingManager.I.ShowOnboardingFlow())
            SkipTutorialAndStartBetGame(fromPopup: false);
        else
            isTutorialStarted = true;
    }

    /// <summary>The player has ended his turn.</summary>
    public void HandleDoneClick() => isTurnDone = true;

    /// <summary>Ends the lesson, learned or not, and begins a real game, or leads to the first simplified games of those who play them.</summary>
    public void SkipTutorialAndStartBetGame(bool fromPopup)
    {
        ftueScreen.StopAllRoutines();
        EventManager.I.TriggerEvent(EventType.UntriggerGuide);
        FirebaseManager.LogEvent(leavingEvent);
        Network.SendMessageToRouter(new FTUEDataMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.FtueStat,
            Payload = new FTUEData { TutStart = isTutorialStarted ? 1 : 0, TutEnd = IsLearned ? 1 : 0 },
        });
        RememberAsSeen();
        // A player who wants to learn does so in the first games, if there are any. And without a connection a search for an opponent would not
        // even hear that the player gives it up.
        if (OnboardingManager.I.ShowOnboardingFlow() && !fromPopup || !Network.IsConnected)
        {
            Manager.MoveToLobby();
            return;
        }
        if (OnboardingManager.I.ShowOnboardingFlow())
            OnboardingManager.I.SkipOnboarding();
        // A friend waits for the player, not a stranger.
        if (WaitlistManager.I.GetCountByType(WaitlistType.Invitation) > 0)
        {
            Manager.MoveToLobby();
            return;
        }
        // The lesson's checkers lie there until the next game has a table, and belong to no game any more.
        if (Manager.gameData is { activeIndex: >= 0 and var active })
            board.EndTurn(active, onRoomCheck: true);
        Manager.Reload();
        Manager.Init(new GameConfiguration
        {
            gameMode = GameMode.Public,
            gameType = GameType.Dudar,
            roomType = RoomType.Classic,
            roomCost = GameStakes.GetLowestBet(),
            isRemoteGame = true,
        });
    }

    private IEnumerator Teach()
    {
        yield return Wait.Until(() => board.IsLaidOut);
        ModalManager.I.OpenFtueWelcomeModal();
        ftueScreen.EnableSkipButton(true);
        yield return Wait.Until(() => isTutorialStarted);

        yield return Wait.Seconds(FirstPause);
        Say("FTUE_CHECKERS");
        ftueScreen.ToggleArrow(true);
        leavingEvent = "tut_skip_3";
        yield return Wait.Seconds(TimeToReadAim);
        ftueScreen.ToggleArrow(false);
        Say("FTUE_TOSS");
        Manager.StartToss(new Toss { dices = [3, 1] });
        leavingEvent = "tut_skip_2";

        yield return TurnEnd();
        FirebaseManager.LogEvent("tut_sec5_2");
        Praise("FTUE_AWESOME", "FTUE_DID_GREAT");
        leavingEvent = "tut_skip_6";
        yield return Wait.Seconds(TimeOfPraise);
        yield return NextPhase(2, [2, 1]);

        yield return TurnEnd();
        Praise("FTUE_SAFE", "FTUE_OPPO_TURN");
        leavingEvent = "tut_skip_10";
        yield return Wait.Seconds(TimeOfPraise);
        yield return TrainerTurn([6, 5]);
        yield return NextPhase(3, [1, 4]);

        yield return Wait.Until(() => IsLearned);
        yield return Wait.Until(() => !board.isTokenMoving);
        yield return Wait.Seconds(TimeToSeeWin);
        ftueScreen.EnableSkipButton(false);
        ftueScreen.TogglePopUp(PopupTypeEnum.FantasticPopup, true);
    }

    private Wait TurnEnd()
    {
        isTurnDone = false;
        return Wait.Until(() => isTurnDone);
    }

    /// <summary>Another position, and the user's roll in it.</summary>
    private IEnumerator NextPhase(int next, int[] dices)
    {
        board.EndTurn(Manager.gameData!.activeIndex, onRoomCheck: false);
        phase = next;
        Manager.gameData = new GameData(tutorialGameConfig) { activeIndex = User };
        foreach (var player in MakePlayers())
            Manager.gameData.AddPlayer(player);
        Manager.gameEngine!.Initialize();
        Say("FTUE_NEW_POSITION");
        board.Rearrange();
        yield return Wait.Seconds(TimeBeforeRoll);

        Manager.TurnSwitch(new TurnSwitch { activeIndex = User, dices = dices });
        ftueScreen.LowerPrompts();
        Say("FTUE_ROLL");
        PointAt(board.GetPlayerHandler(User).RollButton);
        yield return Wait.Until(() => Manager.gameData.GetActivePlayer() is { playerState: PlayerState.TokenMove });
        ftueScreen.TogglePopUp(PopupTypeEnum.MoveOneDice, false);
        FirebaseManager.LogEvent(phase == 2 ? "tut_sec6_2" : "tut_sec12_1");
        leavingEvent = phase == 2 ? "tut_skip_7" : "tut_skip_12";
    }

    /// <summary>The trainer rolls in vain: his checker cannot come in.</summary>
    private IEnumerator TrainerTurn(int[] dices)
    {
        Manager.TurnSwitch(new TurnSwitch { activeIndex = Trainer, dices = dices });
        Manager.DiceRoll(new DiceRoll { activeIndex = Trainer });
        yield return Wait.Until(() => !board.GetPlayerHandler(Trainer).IsRollAnimationRunning());
        ftueScreen.TogglePopUp(PopupTypeEnum.TokenBlocked, true);
        leavingEvent = "tut_skip_11";
        yield return Wait.Seconds(TimeToReadBlock);
        ftueScreen.TogglePopUp(PopupTypeEnum.TokenBlocked, false);
    }

    private IEnumerable<PlayerInfo> MakePlayers()
    {
        for (var seat = User; seat <= Trainer; seat++)
        {
            var player = new PlayerInfo
            {
                index = seat,
                id = seat == User ? "0" : "1",
                name = LocaleManager.I.GetLocaleString(seat == User ? "YOU" : "FTUE_TRAINER"),
                avatarID = seat == User ? UserManager.I.userData?.avatarID : "faces/automaton",
                playerType = seat == User ? PlayerType.Self : PlayerType.Remote,
            };
            BoardData.PlaceTokensByFtuePhase(player, phase);
            yield return player;
        }
    }

    private void Say(string text)
    {
        ftueScreen.UpdatePromptPoppup(text);
        ftueScreen.TogglePopUp(PopupTypeEnum.MoveOneDice, true);
    }

    private void Praise(string title, string text)
    {
        ftueScreen.UpdatePromptPoppup(text, title);
        ftueScreen.TogglePopUp(PopupTypeEnum.TitleTextPrompt, true);
    }

    /// <summary>The hand taps on a button.</summary>
    private static void PointAt(Node button) => EventManager.I.TriggerEvent(EventType.ShowFTUE, new EventDataGuide
    {
        tutorialType = TutorialType.RollButtonFtue,
        FindPlaces = () => (GuideHandler.BesideTextOf(button), GuideHandler.BesideTextOf(button)),
        tapCount = HandTaps,
    });

    private static void RememberAsSeen()
    {
        GamePrefs.SetBool(Prefs.SkippedGamePlayFTUE, true);
        GamePrefs.Flush();
    }
}
