using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>Those who watch a game: others at the user's table, and the user at theirs.</summary>
public sealed class Watching(GameManager manager)
{
    private readonly List<Spectator> spectators = [];

    /// <summary>Everybody who watches the present game, the user included.</summary>
    public IReadOnlyList<Spectator> Spectators => spectators;

    public event Action? Changed;

    internal void Add(Spectator spectator)
    {
        spectators.RemoveAll(other => other.userId == spectator.userId);
        spectators.Add(spectator);
        Changed?.Invoke();
    }

    internal void Remove(Spectator spectator)
    {
        if (spectators.RemoveAll(other => other.userId == spectator.userId) > 0)
            Changed?.Invoke();
    }

    /// <summary>Whoever comes or goes is told at once, so the list of those who are there does not wait for the board either.</summary>
    internal void Take(object record)
    {
        switch (record)
        {
            case RoomCheckAck answer: Set(answer.spectators); break;
            case AddSpectatorAck answer: Set(answer.spectators); break;
            case SpectatorRoomJoinAck answer: Set(answer.spectators); break;
            case RoomJoinAck _: Set(null); break;
        }
    }

    internal void Set(IEnumerable<Spectator>? present)
    {
        spectators.Clear();
        spectators.AddRange(present ?? []);
        Changed?.Invoke();
    }

    internal void Join()
    {
        manager.gameState = GameState.Joining;
        manager.SendUnnumbered(new SpectatorRoomJoinMessage { Payload = new SpectatorRoomJoin { RoomID = manager.gameConfiguration!.roomId } }, GamePayloadURI.SpectatorRoomJoin);
    }

    /// <summary>A VIP game shows.</summary>
    internal void OnJoined(SpectatorRoomJoinAck ack)
    {
        ModalManager.I.CloseLoaderModal();
        if (ack.errorCode != 0 || ack.roomInfo is not { } room)
        {
            GameManager.Tell("UNABLE_TO_RECONN", GetRefusal(ack.errorCode), () => manager.MoveToLobby());
            return;
        }
        manager.gameState = ack.gameState;
        var config = manager.gameConfiguration!;
        config.playerCount = ack.playerCount;
        config.gameMode = room.gameMode;
        config.gameType = room.gameType;
        config.roomType = room.roomType;
        config.matchType = room.matchType;
        config.suiteType = room.suiteType;
        config.roomCost = room.roomCost;
        config.isDoublingDisabled = ack.isDoublingDisabled;
        Watch(config, game => game.Init(ack));
        manager.matchingScreen?.OnSpectatorRoomJoinAck(ack);
        manager.ResumePlay(ack.gameEnd);
        manager.lastGameConfiguration = config;
    }

    internal void Watch(GameConfiguration config, Action<GameData> fill)
    {
        manager.RestartCount();
        config.isSpectator = true;
        manager.gameData = new GameData(config);
        fill(manager.gameData);
        manager.RememberRoom();
        manager.gameEngine!.Initialize();
        manager.gameBoard!.Initialize();
        manager.SetReadQueue(true);
        // From now on the user is one of them.
        Changed?.Invoke();
    }

    /// <summary>True when the question whether to leave has no place: nothing is lost by not watching any more.</summary>
    internal bool Stop(GameConfiguration config, Action? callback)
    {
        if (manager.series == null)
        {
            manager.gameQuitCallback = callback;
            manager.SendMessageToRouter(new SpectatorQuitMessage { Payload = new SpectatorQuit { RoomID = config.roomId } }, GamePayloadURI.SpectatorQuit);
            return true;
        }
        manager.SendMessageToRouter(new RemoveSpectatorMessage(), GamePayloadURI.RemoveSpectator);
        // The user still sits in the tournament, and leaves it for the challenge.
        return !manager.challengeAccepted;
    }

    internal void OnStopped()
    {
        if (!manager.challengeAccepted)
        {
            manager.MoveToLobby();
            return;
        }
        manager.RunQuitCallback();
        manager.matchingScreen?.ShowPrivateModeElements(false);
    }

    internal static string GetRefusal(int errorCode) => errorCode switch
    {
        4 => "WAIT_GAME_START",
        5 => "GAME_ALREADY_OVER",
        _ => "NOT_ABLE_TO_GAME_CONN",
    };
}
