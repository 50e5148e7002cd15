using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// In a private game the screen is the room in which the user waits for a friend.
public sealed partial class MatchingScreen
{
    private bool IsPrivate => gameConfiguration is { gameMode: GameMode.Private };

    /// <summary>A certain friend was challenged, by the user or the other way round.</summary>
    private bool IsChallenge => gameConfiguration?.IsPrivateChallengeToFriend() == true;

    /// <summary>The server lets nobody else into the room.</summary>
    private bool IsForOneFriend => gameConfiguration is { challengedGameCode: not "" };

    /// <summary>A user who was challenged waits for nobody.</summary>
    private bool IsFriendAwaited => IsChallenge && gameConfiguration!.challengedGameCode != UserManager.I.userData?.gameCode;

    /// <summary>The ways to a friend are closed while another one is taken.</summary>
    public void ShowPrivateModeElements(bool show)
    {
        privateRoom.Buttons.TakesInput = show;
        Stage.Tweens.KillAll(privateRoom.Buttons);
        privateRoom.Buttons.FadeTo(show ? 1 : 0, AppearSeconds);
    }

    /// <summary>The user does not want to wait any longer.</summary>
    public void OnClose()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (handover.Value.continueDisappearing || isFound)
        {
            Debug.Log("can't close, disappearing");
            return;
        }
        ShowPrivateModeElements(false);
        if (!IsChallenge || !Manager.GameQuit(() => handover.Value.continueDisappearing = true))
            LeaveSearch();
    }

    /// <summary>The friend has not come. Another one may.</summary>
    public void StartNewPrivateGame() => PrivateGame.StartPrivateGame();

    public void OnChallengeReject()
    {
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "UNABLE_TO_CONN",
            message = "FRIEND_REJECTED_CHALLENGE",
            greenBtnName = "OKAY",
            greenBtnAction = static _ => ModalManager.I.CloseCommonModal(),
        });
        StartNewPrivateGame();
    }

    private void AddWaysToFriends()
    {
        privateRoom.Buttons.Children.Add(new Button("JOIN_ROOM", OnClickJoin) { Name = "JoinRoom", Kind = ButtonKind.Second, Grow = 1 });
        if (PrivateGame.CanInvite)
            privateRoom.Buttons.Children.Add(inviteButton);
    }

    /// <summary>The opponent is not known yet.</summary>
    private void ShowPrivateRoom()
    {
        privateRoom.Active = IsPrivate;
        if (!IsPrivate)
            return;
        if (IsChallenge && Profiles.I?.FindFriend(gameConfiguration!.challengedGameCode) is { } friend)
            oppoCard.Initialise(friend, bet: 0);
        else
            oppoCard.ProfileHolder.Player = "?";
        privateRoom.Alpha = 1;
        privateRoom.Code = Manager.gameData?.roomId;
        privateRoom.WaitForFriend(IsForOneFriend, IsFriendAwaited, 0);
        inviteButton.Active = !IsForOneFriend;
        privateRoom.Buttons.Alpha = 0;
        privateRoom.Buttons.TakesInput = false;
    }

    private void OnClickJoin()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        ShowPrivateModeElements(false);
        ModalManager.I.OpenModal(ModalNames.JoinRoomModal, new ModalData<long>(gameConfiguration!.roomCost));
    }

    private void OnClickInvite()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        ModalManager.I.OpenModal(ModalNames.AllFriendsModal);
        FirebaseManager.LogEvent("private_play_click");
    }

    /// <summary>The server has opened the room, or tells of it again.</summary>
    private void EnterPrivateRoom(float challengeExpireInSec)
    {
        if (!IsPrivate || isFound)
            return;
        privateRoom.Code = Manager.gameData?.roomId;
        privateRoom.WaitForFriend(IsForOneFriend, IsFriendAwaited, challengeExpireInSec);
        ShowPrivateModeElements(true);
    }
}
