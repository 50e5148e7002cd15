using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// Private games between friends.
public sealed partial class GameManager
{
    private const float MessageStays = 1.5f;

    /// <summary>The user has accepted a friend's challenge, and leaves the present game for it. No toast comes between.</summary>
    public bool challengeAccepted
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                ToastManager.I.Pause();
            else
                ToastManager.I.Resume();
        }
    }

    /// <summary>Whether this program knows the kind of private game that somebody invites to.</summary>
    public static bool CanJoin(GameType gameType, GameMode gameMode, RoomType roomType) =>
        gameMode == GameMode.Private && (gameType != GameType.Dudar || roomType > RoomType.None);

    /// <summary>The player has something to lose elsewhere: a game, or the search for one. Waiting alone in a room of his own is neither.</summary>
    public bool IsInGame => MustLeaveFirst() || gameState == GameState.InActive && GamePrefs.GetString(Prefs.RoomId) != "";

    /// <summary>Invites the friend that the private room was made for. It counts once in a game, however often he is invited.</summary>
    private void OnChallengeFriend(GameConfiguration config)
    {
        if (gameState != GameState.Matching)
            return;
        SendMessageToRouter(new GameInviteMessage
        {
            Payload = new GameInvite
            {
                type = "game-invite",
                fbid = config.challengedFbID,
                gameCode = config.challengedGameCode,
                synergyScore = string.IsNullOrEmpty(config.synergyRank) ? null : config.synergyScore,
                synergyRank = string.IsNullOrEmpty(config.synergyRank) ? null : config.synergyRank,
            },
        }, GamePayloadURI.GameInvite, RouterHeader.Game);
        if (!gameData!.AddChallengeInfo(config.challengedGameCode, config.challengedFbID))
            return;
        Network.SendMessageToRouter(new BuddyChallengeInfoMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.ChallengeGameBuddy,
            Payload = new BuddyChallengeInfo { inviteCount = 1 },
        });
        UserManager.I.userData?.TellDeed(QuestType.ChallengeGameBuddy, 1);
    }

    /// <summary>Joins a friend's private game, after leaving the present one if there is one.</summary>
    public void OnAcceptPrivateChallenge(GameConfiguration config)
    {
        if (!config.isSpectator && UserManager.I.userData is { } user
            && !user.IsGoldSufficient(config.GetBetOption().betAmount, config.gameMode, config.roomType, config.suiteType))
        {
            ModalManager.I.OpenFloatMessage("NOT_ENOUGH_GOLD", MessageStays);
            return;
        }
        if (!CanJoin(config.gameType, config.gameMode, config.roomType))
        {
            ToastManager.I.ShowUpgrade();
            return;
        }
        challengeAccepted = true;
        if (!MustLeaveFirst())
            Begin();
        else if (!GameQuit(Begin))
        {
            challengeAccepted = false;
            ModalManager.I.OpenFloatMessage("NOT_ABLE_TO_GAME_CONN", MessageStays);
            return;
        }
        EventManager.I.TriggerEvent(EventType.PrivateChallengeAccepted);

        void Begin()
        {
            EventManager.I.TriggerEvent(EventType.AbortMatching);
            Init(config);
            challengeAccepted = false;
        }
    }

    public void RejectPrivateChallenge(string roomId) => SendUnnumbered(
        new RejectChallengeMessage { Payload = new RejectPrivateChallenge { rejectedRoomID = roomId } }, GamePayloadURI.RejectPrivateChallenge, RouterHeader.Game);

    private bool MustLeaveFirst()
    {
        if (gameConfiguration is not { } current)
            return false;
        if (series != null)
            return !series.IsOver;
        return gameState is not (GameState.InActive or GameState.Over)
            && (current.gameMode != GameMode.Private || gameState is GameState.Active or GameState.Toss || current.IsPrivateChallengeToFriend());
    }
}
