/*
 * Keeps the list of those who watch the present game, and lets the user watch a game himself. A
 * VIP game is entered with JoinAsSpectator and shown by OnSpectatorRoomJoinAck, another game of a
 * tournament by AddSpectatorAck; both fill gameConfiguration first and then build the game in
 * Watch. StopWatching asks the server to let the user go, and the matching answer leads to the
 * lobby, to a challenge or back to the tournament screen. The way out depends on challengeAccepted
 * and on the tournament's state.
 */
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Game;

// Those who watch a game: others at the user's table, and the user at theirs.
public sealed partial class GameManager
{
    private readonly List<Spectator> spectators = [];

    /// <summary>Everybody who watches the present game, the user included.</summary>
    public IReadOnlyList<Spectator> Spectators => spectators;

    /// <summary>
    /// Carries no data: listeners read Spectators again, which is the same list object throughout,
    /// changed in place.
    /// </summary>
    public event Action? SpectatorsChanged;

    private void SpectatorAdd(Spectator spectator)
    {
        // Whoever is already listed under this userId is replaced, so a repeated arrival gives one
        // entry, now at the end.
        spectators.RemoveAll(other => other.userId == spectator.userId);
        spectators.Add(spectator);
        SpectatorsChanged?.Invoke();
    }

    private void SpectatorRemove(Spectator spectator)
    {
        // An unknown userId changes nothing and raises no event.
        if (spectators.RemoveAll(other => other.userId == spectator.userId) > 0)
            SpectatorsChanged?.Invoke();
    }

    /// <summary>Whoever comes or goes is told at once, so the list of those who are there does not wait for the board either.</summary>
    private void TakeSpectators(object record)
    {
        switch (record)
        {
            case RoomCheckAck answer: SetSpectators(answer.spectators); break;
            case AddSpectatorAck answer: SetSpectators(answer.spectators); break;
            case SpectatorRoomJoinAck answer: SetSpectators(answer.spectators); break;
            // A game the user joins as a player starts with an empty list; records not named here
            // leave the list alone.
            case RoomJoinAck _: SetSpectators(null); break;
        }
    }

    private void SetSpectators(IEnumerable<Spectator>? present)
    {
        // The list is emptied before present is read, so present must not be this very list. Null
        // leaves it empty.
        spectators.Clear();
        spectators.AddRange(present ?? []);
        SpectatorsChanged?.Invoke();
    }

    private void JoinAsSpectator()
    {
        // While the state is Joining, GameQuit returns false, so the user cannot leave before the
        // answer is here.
        gameState = GameState.Joining;
        SendUnnumbered(new SpectatorRoomJoinMessage { Payload = new SpectatorRoomJoin { RoomID = gameConfiguration!.roomId } }, GamePayloadURI.SpectatorRoomJoin);
    }

    /// <summary>A VIP game shows.</summary>
    private void OnSpectatorRoomJoinAck(SpectatorRoomJoinAck ack)
    {
        ModalManager.I.CloseLoaderModal();
        // An answer without roomInfo counts as refused even when its errorCode is 0, as there
        // would be nothing to show.
        if (ack.errorCode != 0 || ack.roomInfo is not { } room)
        {
            Tell("UNABLE_TO_RECONN", GetWatchingRefusal(ack.errorCode), () => MoveToLobby());
            return;
        }
        gameState = ack.gameState;
        var config = gameConfiguration!;
        config.playerCount = ack.playerCount;
        config.gameMode = room.gameMode;
        config.gameType = room.gameType;
        config.roomType = room.roomType;
        config.matchType = room.matchType;
        config.suiteType = room.suiteType;
        config.roomCost = room.roomCost;
        config.isDoublingDisabled = ack.isDoublingDisabled;
        Watch(config, game => game.Init(ack));
        EventManager.I.TriggerEventNew(EventType.OnVipSpectatorRoomJoinAck, ack);
        ResumePlay(ack.gameEnd);
        lastGameConfiguration = config;
    }

    /// <summary>Another game of the tournament shows.</summary>
    private void AddSpectatorAck(AddSpectatorAck ack)
    {
        ModalManager.I.CloseLoaderModal();
        if (ack.errorCode != 0)
        {
            // Unlike a refused VIP game this leads nowhere else: the user is still in his
            // tournament and only closes the dialog.
            Tell("UNABLE_TO_RECONN", GetWatchingRefusal(ack.errorCode), static () => { });
            return;
        }
        gameState = ack.gameState;
        var config = gameConfiguration!;
        config.playerCount = ack.playerCount;
        config.gameMode = ack.gameMode;
        config.gameType = ack.gameType;
        config.roomType = ack.roomType;
        config.matchType = ack.matchType;
        config.suiteType = ack.suiteType;
        config.roomCost = ack.roomCost;
        Watch(config, game => game.Init(ack));
        tournMatchingScreen?.Active = false;
        if (gameState is not (GameState.Toss or GameState.Active))
            return;
        // The dice of the tosses lie in one row, two for each toss. With tossIndex 1 the row needs
        // at least 4 entries, and entries 2 and 3 are shown. If the index is outside 0 to 2 or the
        // row is too short, the turn is started again instead.
        if (ack.tossIndex is >= 0 and <= 2 && ack.tosses is { } tosses && tosses.Length >= 2 * ack.tossIndex + 2)
            StartToss(new Toss { dices = tosses[(2 * ack.tossIndex)..(2 * ack.tossIndex + 2)] });
        else
            RestartTurn();
    }

    /// <summary>
    /// The order matters: isSpectator is set before GameData is built from the configuration, fill
    /// runs before RememberRoom reads the room from gameData, and the queue is read again only when
    /// engine and board are ready for its records.
    /// </summary>
    private void Watch(GameConfiguration config, Action<GameData> fill)
    {
        clientSeq = 1;
        config.isSpectator = true;
        gameData = new GameData(config);
        fill(gameData);
        RememberRoom();
        gameEngine!.Initialize();
        gameBoard!.Initialize();
        SetReadQueue(true);
    }

    /// <summary>True when the question whether to leave has no place: nothing is lost by not watching any more.</summary>
    private bool StopWatching(GameConfiguration config, Action? callback)
    {
        if (config.suiteType == SuiteType.Vip)
        {
            // Kept until OnSpectatorQuitAck, which runs it directly or by way of MoveToLobby.
            gameQuitCallback = callback;
            SendMessageToRouter(new SpectatorQuitMessage { Payload = new SpectatorQuit { RoomID = config.roomId } }, GamePayloadURI.SpectatorQuit);
            return true;
        }
        SendMessageToRouter(new RemoveSpectatorMessage(), GamePayloadURI.RemoveSpectator);
        // The user still sits in the tournament, and leaves it for the challenge.
        return !challengeAccepted;
    }

    private void OnSpectatorQuitAck()
    {
        // MoveToLobby runs the quit callback itself. With an accepted challenge the game is not
        // torn down here, so the callback is run below.
        if (!challengeAccepted)
        {
            MoveToLobby();
            return;
        }
        RunQuitCallback();
        matchingScreen?.ShowPrivateModeElements(false);
    }

    /// <summary>The user no longer watches the other game of his tournament.</summary>
    private void RemoveSpectatorAck(RemoveSpectatorAck ack)
    {
        // No further record is read while the view changes; ReturnFromWatching lets the queue go
        // on, after an error only once the user has closed the dialog.
        SetReadQueue(false);
        EventManager.I.TriggerEvent(EventType.RemoveSpectateEvent);
        bool isTournament = ack.matchType == MatchType.Tournament;
        if (ack.errorCode != 0)
        {
            Tell("ERROR", ack.errorMessage ?? "", () =>
            {
                if (isTournament)
                    ReturnFromWatching();
                else
                    MoveToLobby();
            });
            return;
        }
        clientSeq = 1;
        gameConfiguration!.isSpectator = false;
        tournamentState = ack.tournamentState;
        gameState = GameState.InActive;
        // There is a tournament screen to go back to only while the tournament is not over.
        if (!isTournament || tournamentState == TournamentState.Over)
        {
            MoveToLobby();
            return;
        }
        if (ack.selfRemove)
            winlossIndicator?.Active = false;
        if (tournamentState == TournamentState.Finals)
            tournMatchingScreen?.ToggleFinalSpectatorIcon(true);
        ReturnFromWatching();
    }

    private void ReturnFromWatching()
    {
        // These people watched the other game, not the user's own.
        SetSpectators(null);
        tournMatchingScreen?.Active = true;
        SetReadQueue(true);
    }

    /// <summary>
    /// The codes have their own meaning here: 4 is a game that has not started, while TakeRefusal
    /// reads 4 as a full room.
    /// </summary>
    private static string GetWatchingRefusal(int errorCode) => errorCode switch
    {
        4 => "WAIT_GAME_START",
        5 => "GAME_ALREADY_OVER",
        _ => "NOT_ABLE_TO_GAME_CONN",
    };
}
