using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>Private games between friends: how they are invited to, and how one game is left for another.</summary>
internal static class Challenges
{
    /// <summary>Whether this program knows the kind of private game that an invitation is for.</summary>
    private static bool CanJoin(GameType gameType, GameMode gameMode, RoomType roomType) =>
        gameMode == GameMode.Private && (gameType != GameType.Dudar || roomType > RoomType.None);

    /// <summary>Invites the friend that the private room was made for. However often that happens, it counts once in a game.</summary>
    public static void Invite(GameSession game)
    {
        if (game.State != GameState.Matching)
            return;
        var config = game.Configuration;
        game.Line.Send(new GameInviteMessage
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
        if (!game.Data.AddChallengeInfo(config.challengedGameCode, config.challengedFbID))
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
    public static void Accept(GameManager manager, GameConfiguration config)
    {
        if (!config.isSpectator && UserManager.I.userData is { } user
            && !user.IsGoldSufficient(config.GetBetOption().betAmount, config.gameMode, config.roomType, config.suiteType))
        {
            ModalManager.I.OpenFloatMessage("NOT_ENOUGH_GOLD");
            return;
        }
        if (!CanJoin(config.gameType, config.gameMode, config.roomType))
        {
            ToastManager.I.ShowUpgrade();
            return;
        }
        if (manager.Session is { } game && MustLeaveFirst(game))
        {
            game.Leaving.IsForChallenge = true;
            if (!game.Leaving.Begin(Begin))
            {
                game.Leaving.IsForChallenge = false;
                ModalManager.I.OpenFloatMessage("NOT_ABLE_TO_GAME_CONN");
                return;
            }
        }
        else
            Begin();
        EventManager.I.TriggerEvent(EventType.PrivateChallengeAccepted);

        void Begin()
        {
            EventManager.I.TriggerEvent(EventType.DisableStart);
            EventManager.I.TriggerEvent(EventType.AbortMatching);
            // The friend sits at the table already, so nobody is searched for. But a user who waits in a room of his own sees there how the two meet.
            config.showMatchingScreen = ScreenState.I.IsMatching;
            manager.Init(config);
        }
    }

    /// <summary>Waiting alone in a private room can be given up without a question.</summary>
    public static bool MustLeaveFirst(GameSession? game)
    {
        if (game == null)
            return false;
        if (game.Series is { } series)
            return !series.IsOver;
        return game.State is not (GameState.InActive or GameState.Over)
            && (game.Configuration.gameMode != GameMode.Private || game.State is GameState.Active or GameState.Toss || game.Configuration.IsPrivateChallengeToFriend());
    }
}
