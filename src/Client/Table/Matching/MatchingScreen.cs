using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Stands between the choice of a game on a server and the first look at the board: searches for an opponent, shows who was found, and
/// brings both to the table. The lobby has one and the table has one; the second goes on where the first had to stop. It lies over
/// everything else of its scene, so it comes last there.
/// </summary>
public sealed partial class MatchingScreen : BaseComponent, IMatchingScreen
{
    private static readonly StageLocal<Handover> handover = new(static () => new Handover());

    private GameConfiguration? gameConfiguration;

    /// <summary>Whom the user goes to; mostly that is not known yet.</summary>
    private PlayerMiniInfo? opponent;

    /// <summary>An opponent is there, and the way to the table has begun.</summary>
    private bool isFound;

    /// <summary>The movement that the screen as a whole is in.</summary>
    private Sequence? movement;

    /// <summary>What the screen of the next scene has to go on with.</summary>
    private sealed class Handover
    {
        public bool continueSearching, continueDisappearing;
    }

    public bool IsOpen => page.Active;

    /// <summary>The table that the players go to. The lobby has none.</summary>
    public GameBoard? Board { get; init; }

    private static GameManager Manager => GameManager.I;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.AbortMatching] = _ => AbortMatching();
        eventsToListen[EventType.UpdatePrivateModeElements] = _ => ShowPrivateModeElements(true);
        eventsToListen[EventType.DisableStart] = _ => ShowPrivateModeElements(false);
        eventsToListen[EventType.HideMatchingScreen] = _ => ShowScreen(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Board == null)
            page.Children.Add(new MatchingBackHandler(this));
        if (handover.Value.continueSearching)
            ContinueSearching();
        else if (handover.Value.continueDisappearing)
            Disappear();
        else
            ShowScreen(false);
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (Board == null)
            After(DrawsAheadAfter, DrawAhead);
    }

    /// <summary>Shows the user alone, before the search.</summary>
    public void Initialize(GameConfiguration? config)
    {
        if (config == null)
        {
            ShowScreen(false);
            Debug.Log("Game configuration is null");
            return;
        }
        StopMoving();
        gameConfiguration = config;
        config.matchMakingScreenCounter++;
        isFound = false;
        ShowArena(config);
        ShowUser(config);
        opponent = GameKinds.Of(config).GetOpponent(config);
        oppoCard.Initialise(opponent ?? new PlayerMiniInfo { frameID = "0" }, config.roomCost);
        oppoCard.SetRating(0);
        ShowAsSearching();
        UpdatePlayers();
    }

    public void ShowScreen(bool show)
    {
        if (!show)
        {
            StopMoving();
            AudioManager.I.StopEffectInLoop();
            WaitlistManager.I.tempPause = false;
            handover.Value.continueSearching = false;
        }
        page.Active = ScreenState.I.IsMatching = show;
        page.TakesInput = true;
    }

    private void ShowUser(GameConfiguration config)
    {
        if (UserManager.I.userData is not { } user)
            return;
        userCard.Initialise(user.GetPlayerMiniInfo(), config.roomCost);
        userCard.SetRating(GetShownRating(user.ratingData));
        (freeTicket.Text, freeFirstReroll.Text) = (LocaleManager.I.GetLocaleString("FREE_TICKET"), LocaleManager.I.GetLocaleString("FREE_FIRST_REROLL"));
        freeTicket.Active = user.HasTicketFor(config);
        freeFirstReroll.Active = user.IsFirstRerollFree(config.roomCost);
    }

    public void StartSearching()
    {
        // In the lobby the way to another kind of table may have begun, and its screen would cover this one there.
        if (Board == null)
            EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        Initialize(Manager.gameConfiguration);
        ShowScreen(true);
        handover.Value.continueSearching = true;
        FirebaseManager.LogEvent("matchmaking_screen_view");
        movement = Appear().Call(Manager.SwitchToGameScene);
        movement.For(this);
    }

    public void ContinueSearching()
    {
        // A player who wanted to leave when the line broke has to say so again.
        handover.Value.continueSearching = handover.Value.continueDisappearing = false;
        // Before the players are looked at: if both are there, the way to the table begins at once.
        ShowScreen(Manager.gameConfiguration != null);
        Initialize(Manager.gameConfiguration);
    }

    public void OnRoomJoinAck(RoomJoinAck answer)
    {
        handover.Value.continueDisappearing = handover.Value.continueSearching = false;
        Initialize(Manager.gameConfiguration);
        freeTicket.Active |= answer.isOnTicket; // it has left the purse
        EnterPrivateRoom(answer.challengeExpireInSec);
    }

    public void OnRoomCheckAck(RoomCheckAck answer)
    {
        freeTicket.Active |= answer.isOnTicket;
        EnterPrivateRoom(answer.challengeExpireInSec);
    }

    /// <summary>The user comes from another page of the table, and his face with him.</summary>
    internal void Welcome(Node face)
    {
        userCard.ProfileHolder.ComeFrom(face, WelcomeSeconds);
        // It stays below until the search covers it, or there would be none for a moment.
        face.Alpha = 1;
    }

    public void UpdatePlayers()
    {
        // An opponent who comes while the user leaves is not met any more.
        if (Manager.gameData is not { } game || gameConfiguration is not { } config || handover.Value.continueDisappearing)
            return;
        foreach (var player in game.GetPlayers())
        {
            var isSelf = player.index == game.GetSelfIndex();
            var card = isSelf ? userCard : oppoCard;
            card.Initialise(player.GetPlayerMiniInfo(), config.roomCost);
            card.SetRating(GetShownRating(player.RatingData));
            card.ProfileHolder.Show(player);
            card.ProfileHolder.ShowLevel(player.xp);
            if (!isSelf && !isFound)
                OnMatchFound();
        }
    }

    /// <summary>Not all players are told of ratings, and not in every game.</summary>
    private int GetShownRating(RatingData? rating) =>
        UserManager.I.userData is { UserRatingCohort: 1 } && gameConfiguration?.IsValidModeForRatingDisplay() == true ? (int)(rating?.Rating ?? 0) : 0;

    /// <summary>The player has accepted a friend's challenge elsewhere.</summary>
    private void AbortMatching()
    {
        if (gameConfiguration is null or { gameMode: GameMode.Private })
            return;
        ShowScreen(false);
    }

    private void StopMoving()
    {
        movement?.Kill();
        movement = null;
        RestoreTable();
    }
}
