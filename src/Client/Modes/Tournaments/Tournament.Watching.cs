using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

// The other games of the tournament, which whoever is not playing can watch.
public sealed partial class Tournament
{
    /// <summary>Another game of the tournament shows.</summary>
    private void OnWatching(AddSpectatorAck ack)
    {
        ModalManager.I.CloseLoaderModal();
        if (ack.errorCode != 0)
        {
            GameManager.Tell("UNABLE_TO_RECONN", Watching.GetRefusal(ack.errorCode), static () => { });
            return;
        }
        manager.gameState = ack.gameState;
        var config = manager.gameConfiguration!;
        config.playerCount = ack.playerCount;
        config.gameMode = ack.gameMode;
        config.gameType = ack.gameType;
        config.roomType = ack.roomType;
        config.matchType = ack.matchType;
        config.suiteType = ack.suiteType;
        config.roomCost = ack.roomCost;
        manager.watching.Watch(config, game => game.Init(ack));
        Bracket?.Active = false;
        if (manager.gameState is not (GameState.Toss or GameState.Active))
            return;
        if (ack.tossIndex is >= 0 and <= 2 && ack.tosses is { } tosses && tosses.Length >= 2 * ack.tossIndex + 2)
            manager.StartToss(new Toss { dices = tosses[(2 * ack.tossIndex)..(2 * ack.tossIndex + 2)] });
        else
            manager.RestartTurn();
    }

    /// <summary>The user no longer watches the other game of his tournament.</summary>
    private void OnWatched(RemoveSpectatorAck ack)
    {
        manager.SetReadQueue(false);
        EventManager.I.TriggerEvent(EventType.RemoveSpectateEvent);
        bool isTournament = ack.matchType == MatchType.Tournament;
        if (ack.errorCode != 0)
        {
            GameManager.Tell("ERROR", ack.errorMessage ?? "", () =>
            {
                if (isTournament)
                    ReturnFromWatching();
                else
                    manager.MoveToLobby();
            });
            return;
        }
        manager.RestartCount();
        manager.gameConfiguration!.isSpectator = false;
        tournamentState = ack.tournamentState;
        manager.gameState = GameState.InActive;
        if (!isTournament || tournamentState == TournamentState.Over)
        {
            manager.MoveToLobby();
            return;
        }
        if (ack.selfRemove)
            manager.winlossIndicator?.Active = false;
        if (tournamentState == TournamentState.Finals)
            Bracket?.ToggleFinalSpectatorIcon(true);
        ReturnFromWatching();
    }

    private void ReturnFromWatching()
    {
        manager.watching.Set(null);
        Bracket?.Active = true;
        manager.SetReadQueue(true);
    }
}
