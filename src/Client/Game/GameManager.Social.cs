using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>One line of a game's chat.</summary>
public sealed record GameChatLine(string Message, string? Name, int Index, bool IsOwn);

// Talk between the players, friends and those who watch.
public sealed partial class GameManager
{
    /// <summary>The chat of this game, newest first.</summary>
    public List<GameChatLine> ChatLines { get; } = [];

    /// <summary>A friend's challenge was accepted, and the present game is left for it.</summary>
    public bool challengeAccepted { get; private set; }

    public void Chat(Chat chat)
    {
        if (gameBoard == null || FindSpeaker(chat.activeIndex) is not { } speaker)
            return;
        string text = chat.isQuickChat ? LocaleManager.I.GetLocaleString(chat.message ?? "") : chat.message ?? "";
        ChatLines.Insert(0, new GameChatLine(text, speaker.name, speaker.index, speaker.index == gameData!.GetSelfIndex()));
        gameBoard.NewMessage(text, speaker.index);
        EventManager.I.TriggerEvent(EventType.OnChatMsg, speaker.index);
    }

    public void Emoji(Emoji emoji)
    {
        if (FindSpeaker(emoji.activeIndex) != null)
            gameBoard?.NewEmoji(emoji.emoji, emoji.activeIndex);
    }

    public void Gift(GiftPayload gift)
    {
        if (gift.giftId != null)
            gameBoard?.NewGift(gift.giftId, gift.sender, gift.receiver);
    }

    /// <summary>Invites the friend that the private room was made for.</summary>
    public void OnChallengeFriend(GameConfiguration config)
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
                synergyScore = config.synergyScore,
                synergyRank = config.synergyRank,
            },
        }, GamePayloadURI.GameInvite);
    }

    /// <summary>Joins a friend's private game, after leaving the present one if there is one.</summary>
    public void OnAcceptPrivateChallenge(GameConfiguration config)
    {
        if (config.gameMode != GameMode.Private || config.gameType == GameType.Dudar && config.roomType == RoomType.None)
        {
            ToastManager.I.ShowUpgrade();
            return;
        }
        ToastManager.I.Pause();
        challengeAccepted = true;
        if (!MustLeaveFirst())
            Begin();
        else if (!GameQuit(Begin))
        {
            challengeAccepted = false;
            ToastManager.I.Resume();
            ModalManager.I.OpenFloatMessage("NOT_ABLE_TO_GAME_CONN", 1.5f);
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

    public void RejectPrivateChallenge(string roomId) =>
        SendUnnumbered(new RejectChallengeMessage { Payload = new RejectPrivateChallenge { rejectedRoomID = roomId } }, GamePayloadURI.RejectPrivateChallenge);

    private void OnRematch(Rematch answer)
    {
        if (gameState == GameState.Over && !gameData!.IsPuzzlesGame)
            gameEndScreen?.OnRematchResponse(answer);
    }

    private void JoinAsSpectator()
    {
        gameState = GameState.Joining;
        SendUnnumbered(new SpectatorRoomJoinMessage { Payload = new SpectatorRoomJoin { RoomID = gameConfiguration!.roomId } }, GamePayloadURI.SpectatorRoomJoin);
    }

    private void OnSpectatorRoomJoinAck(SpectatorRoomJoinAck ack)
    {
        if (ack.errorCode != 0 || ack.roomInfo is not { } room)
        {
            Tell("UNABLE_TO_RECONN", ack.errorCode switch { 4 => "WAIT_GAME_START", 5 => "GAME_ALREADY_OVER", _ => "NOT_ABLE_TO_GAME_CONN" }, () => MoveToLobby());
            return;
        }
        SetReadQueue(true);
        gameState = ack.gameState;
        var config = gameConfiguration!;
        config.isSpectator = true;
        config.playerCount = ack.playerCount;
        config.gameMode = room.gameMode;
        config.gameType = room.gameType;
        config.roomType = room.roomType;
        config.matchType = room.matchType;
        config.suiteType = room.suiteType;
        config.roomCost = room.roomCost;
        config.isDoublingDisabled = ack.isDoublingDisabled;
        gameData = new GameData(config);
        gameData.Init(ack);
        RememberRoom();
        gameEngine!.Initialize();
        gameBoard!.Initialize();
        gameBoard.ResetGifts();
        EventManager.I.TriggerEventNew(EventType.OnVipSpectatorRoomJoinAck, ack);
        ResumePlay(ack.gameEnd);
        lastGameConfiguration = config;
    }

    private void OnSpectatorQuitAck()
    {
        if (challengeAccepted)
            RunQuitCallback();
        else
            MoveToLobby();
    }

    private bool MustLeaveFirst() => gameConfiguration is { } current && gameState is not (GameState.InActive or GameState.Over)
        && (current.gameMode != GameMode.Private || gameState is GameState.Active or GameState.Toss || current.IsPrivateChallengeToFriend());

    /// <summary>The player on a seat, unless the user has muted him.</summary>
    private PlayerData? FindSpeaker(int index) =>
        gameData?.GetPlayer(index) is { } player && GamePrefs.GetInt(Prefs.ChatBlock + player.gameCode) == 0 ? player : null;
}
