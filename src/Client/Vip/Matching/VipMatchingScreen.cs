using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Vip;

/// <summary>
/// The curtain between the VIP rooms and a table. It shows who plays for how much, and lets a host wait for his challenger. The lobby has one and the
/// table has one; the second goes on where the first had to stop.
/// </summary>
public sealed partial class VipMatchingScreen : BaseComponent, IMatchingScreen
{
    private static readonly StageLocal<Handover> handover = new(static () => new Handover());

    private readonly GameBoard? board;   // the lobby has none
    private GameConfiguration? gameConfiguration;
    private bool isFound;
    private Sequence? movement;

    /// <summary>What the screen of the next scene has to go on with.</summary>
    private sealed class Handover
    {
        public bool continueSearching, continueDisappearing;

        public bool hasMet;

        /// <summary>Whom the player goes to; of a game that he watches, both.</summary>
        public PlayerMiniInfo? hostInfo, opponentInfo;
    }

    private static GameManager Manager => GameManager.I;

    /// <summary>Says who is met behind the curtain. A host meets no opponent yet.</summary>
    public static void SetPlayers(PlayerMiniInfo? host, PlayerMiniInfo? opponent) => (handover.Value.hostInfo, handover.Value.opponentInfo) = (host, opponent);

    /// <summary>The last wait at a table has ended with a game.</summary>
    public static bool HasMet => handover.Value.hasMet;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnVipBetViewersUpdate] = data =>
        {
            data.GetValue(out int count);
            ShowViewers(count);
        };
        eventsToListen[EventType.HideMatchingScreen] = _ => ShowScreen(false);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (handover.Value.continueSearching)
            ContinueSearching();
        else if (handover.Value.continueDisappearing)
            ContinueDisappearing();
        else
            ShowScreen(false);
    }

    private void ShowScreen(bool show)
    {
        if (!show)
        {
            StopMoving();
            handover.Value.continueSearching = false;
            if (page.Active)
                ScreenState.I.IsMatching = WaitlistManager.I.tempPause = false;
        }
        page.Active = show;
        page.TakesInput = true;
        if (show)
            ScreenState.I.IsMatching = true;
    }

    /// <summary>False without a game to show.</summary>
    private bool Initialize()
    {
        gameConfiguration = Manager.gameConfiguration;
        if (gameConfiguration == null)
        {
            ShowScreen(false);
            return false;
        }
        StopMoving();
        ShowScreen(true);
        ShowPlayers(gameConfiguration, handover.Value.hostInfo, handover.Value.opponentInfo);
        return true;
    }

    public void StartSearching()
    {
        // The search for another game may have begun behind the rooms, and would go on at this table.
        EventManager.I.TriggerEvent(EventType.HideMatchingScreen);
        if (!Initialize())
            return;
        ModalManager.I.CloseAllModals();
        (handover.Value.continueSearching, handover.Value.hasMet) = (true, false);
        movement = Appear().Call(Manager.SwitchToGameScene);
        movement.For(this);
    }

    public void ContinueSearching()
    {
        handover.Value.continueSearching = handover.Value.continueDisappearing = false;
        // On the way to the table the other one may leave again.
        if (isFound && Manager.gameData?.GetOpponentPlayer() != null || !Initialize())
            return;
        curtain.Close();
        ShowFurniture();
        UpdatePlayers();
    }

    public void OnRoomJoinAck(RoomJoinAck answer)
    {
        ContinueSearching();
        WaitForChallenger(answer.challengeExpireInSec, answer.betViewersCount);
    }

    public void OnRoomCheckAck(RoomCheckAck answer) => WaitForChallenger(answer.challengeExpireInSec, answer.betViewersCount);

    public void UpdatePlayers()
    {
        // The way to the table has begun, or the player has just turned back.
        if (isFound || !page.Active || handover.Value.continueDisappearing || Manager.gameData is not { } game || gameConfiguration is not { isSpectator: false } config)
            return;
        foreach (var player in game.GetPlayers())
            (player.index == game.GetSelfIndex() ? selfProfile : opponentProfile).Initialise(player.GetPlayerMiniInfo(), config.roomCost);
        if (game.GetPlayers().Count() == 2)
            OnMatchFound();
    }

    private void OnMatchFound()
    {
        isFound = handover.Value.hasMet = true;
        // The toss waits until both sit at the table.
        Manager.SetReadQueue(false);
        AudioManager.I.PlayEffect(AudioClipNames.match);
        WaitlistManager.I.tempPause = true;
        movement = LeaveFurniture(withPlayers: false).Call(GoToTable);
        movement.For(this);
    }

    private void GoToTable()
    {
        if (board == null || Manager.gameData is not { } game)
            return;
        board.ShowBoardPlacement(showAgain: true);
        movement = new Sequence().Append(curtain.OpenSlowly());
        foreach (var player in game.GetPlayers())
            movement.Join(board.SitDown(player, (player.index == game.GetSelfIndex() ? selfProfile : opponentProfile).ProfileHolder));
        movement.Call(static () => Manager.OnMatchFound(withSound: false)).For(this);
    }

    /// <summary>A player who watches sees a game that goes on behind the curtain.</summary>
    public void OnSpectatorRoomJoinAck(SpectatorRoomJoinAck answer)
    {
        if (!page.Active)
            return;
        StopMoving();
        AudioManager.I.PlayEffect(AudioClipNames.match);
        movement = LeaveFurniture(withPlayers: true).Append(curtain.OpenSlowly()).Call(() => ShowScreen(false));
        movement.For(this);
    }

    private static void OnClose()
    {
        if (!ModalManager.I.CanShowNetworkError(checkRouter: true))
            Manager.SendGameQuit();
    }

    /// <summary>The wait is over without a game. From the lobby the way leads back to the room of the tables.</summary>
    public void OnCancelConfirm()
    {
        StopMoving();
        if (!page.Active)
        {
            Manager.MoveToLobby();
            return;
        }
        handover.Value.continueDisappearing = true;
        movement = LeaveFurniture(withPlayers: true).Call(() => Manager.MoveToLobby(loadScene: board != null));
        if (board == null)
            movement.Call(ContinueDisappearing);
        movement.For(this);
    }

    private void ContinueDisappearing()
    {
        handover.Value.continueDisappearing = false;
        ShowScreen(true);
        // From now on clicks are for the lobby.
        page.TakesInput = false;
        furniture.Alpha = selfProfile.Alpha = opponentProfile.Alpha = 0;
        curtain.Close();
        movement = new Sequence().Append(curtain.OpenSlowly()).Call(() => ShowScreen(false));
        movement.For(this);
    }

    private void StopMoving()
    {
        movement?.Kill();
        movement = null;
        if (isFound)
            board?.Restore();
        isFound = false;
    }
}
