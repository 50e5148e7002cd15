using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

/// <summary>Those who watch a game: others at the user's table, and the user at theirs.</summary>
internal sealed class Watching(GameSession game)
{
    private readonly List<Spectator> spectators = [];

    /// <summary>All who watch the game, the user included.</summary>
    public IReadOnlyList<Spectator> Spectators => spectators;

    public void Add(Spectator spectator)
    {
        spectators.RemoveAll(other => IsSame(other, spectator));
        spectators.Add(spectator);
        game.Manager.TellSpectators();
    }

    public void Remove(Spectator spectator)
    {
        if (spectators.RemoveAll(other => IsSame(other, spectator)) > 0)
            game.Manager.TellSpectators();
    }

    /// <summary>A server may name a watcher by one of his two ids alone.</summary>
    private static bool IsSame(Spectator one, Spectator other) =>
        !string.IsNullOrEmpty(one.userId) && one.userId == other.userId || !string.IsNullOrEmpty(one.gameCode) && one.gameCode == other.gameCode;

    /// <summary>Watchers who come or go are told of at once, so the list of those who are there does not wait for the board either.</summary>
    public void Take(object record)
    {
        switch (record)
        {
            case RoomCheckAck answer: Set(answer.spectators); break;
            case AddSpectatorAck answer: Set(answer.spectators); break;
            case SpectatorRoomJoinAck answer: Set(answer.spectators); break;
            case RoomJoinAck _: Set(null); break;
        }
    }

    public void Set(IEnumerable<Spectator>? present)
    {
        spectators.Clear();
        spectators.AddRange(present ?? []);
        game.Manager.TellSpectators();
    }

    public void Join()
    {
        game.State = GameState.Joining;
        game.Manager.SendUnnumbered(new SpectatorRoomJoinMessage { Payload = new SpectatorRoomJoin { RoomID = game.Configuration.roomId } }, GamePayloadURI.SpectatorRoomJoin);
    }

    /// <summary>A VIP game shows.</summary>
    public void OnJoined(SpectatorRoomJoinAck ack)
    {
        ModalManager.I.CloseLoaderModal();
        if (ack.errorCode != 0 || ack.roomInfo is not { } room)
        {
            game.Tell("UNABLE_TO_RECONN", GetRefusal(ack.errorCode), game.MoveToLobby);
            return;
        }
        game.State = ack.gameState;
        game.Configuration.Take(ack, room);
        Watch(data => data.Init(ack));
        game.Search?.OnSpectatorRoomJoinAck(ack);
        game.CatchingUp.GoOn(ack.gameEnd);
        game.Manager.lastGameConfiguration = game.Configuration;
    }

    public void Watch(Action<GameData> fill)
    {
        game.Line.Restart();
        var config = game.Configuration;
        config.isSpectator = true;
        game.Data = new GameData(config);
        fill(game.Data);
        UnfinishedGame.Remember(game.Data.roomId, config.suiteType);
        game.Engine.Initialize();
        game.Board.Initialize();
        game.Line.Read(true);
        // From now on the user is one of them.
        game.Manager.TellSpectators();
    }

    public void Stop()
    {
        if (game.Series == null)
            game.Line.Send(new SpectatorQuitMessage { Payload = new SpectatorQuit { RoomID = game.Configuration.roomId } }, GamePayloadURI.SpectatorQuit);
        else
            game.Line.Send(new RemoveSpectatorMessage(), GamePayloadURI.RemoveSpectator);
    }

    public void OnStopped()
    {
        if (!game.Leaving.IsForChallenge)
        {
            game.MoveToLobby();
            return;
        }
        game.Leaving.GoOn();
        game.Search?.ShowPrivateModeElements(false);
    }

    public static string GetRefusal(WatchError error) => error switch
    {
        WatchError.NotBegun => "WAIT_GAME_START",
        WatchError.GameOver => "GAME_ALREADY_OVER",
        _ => "NOT_ABLE_TO_GAME_CONN",
    };
}
