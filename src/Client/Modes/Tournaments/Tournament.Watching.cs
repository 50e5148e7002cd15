using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Modes.Tournaments;

// The other games of the tournament, which a user who is not playing can watch.
public sealed partial class Tournament
{
    /// <summary>Another game of the tournament shows.</summary>
    private void OnWatching(AddSpectatorAck ack)
    {
        ModalManager.I.CloseLoaderModal();
        if (ack.errorCode != 0)
        {
            // The final may have begun or ended meanwhile, and he looks at the board or reads the result.
            if (!IsOver && session.State is not (GameState.Toss or GameState.Active))
                session.Tell("UNABLE_TO_RECONN", Watching.GetRefusal(ack.errorCode), static () => { });
            return;
        }
        session.State = ack.gameState;
        session.Configuration.Take(ack);
        session.Watching.Watch(game => game.Init(ack));
        Bracket?.Active = false;
        if (session.State is not (GameState.Toss or GameState.Active))
            return;
        if (ack.tossIndex is >= 0 and <= 2 && ack.tosses is { } tosses && tosses.Length >= 2 * ack.tossIndex + 2)
            session.Play.Toss(new Toss { dices = tosses[(2 * ack.tossIndex)..(2 * ack.tossIndex + 2)] });
        else
            session.Play.RestartTurn();
    }

    /// <summary>The user no longer watches the other game of his tournament.</summary>
    private void OnWatched(RemoveSpectatorAck ack)
    {
        // That game has ended meanwhile. He may sit in his final, or read who has won it.
        if (!session.Configuration.isSpectator || IsOver)
            return;
        session.Line.Read(false);
        EventManager.I.TriggerEvent(EventType.RemoveSpectateEvent);
        bool isTournament = ack.matchType == MatchType.Tournament;
        if (ack.errorCode != 0)
        {
            session.Tell("ERROR", ack.errorMessage ?? "", () =>
            {
                if (isTournament)
                    ReturnFromWatching();
                else
                    session.MoveToLobby();
            });
            return;
        }
        session.Line.Restart();
        session.Configuration.isSpectator = false;
        tournamentState = ack.tournamentState;
        session.State = GameState.InActive;
        if (!isTournament || tournamentState == TournamentState.Over)
        {
            session.MoveToLobby();
            return;
        }
        if (ack.selfRemove)
            session.Table.Banner?.Active = false;
        if (tournamentState == TournamentState.Finals)
            Bracket?.ToggleFinalSpectatorIcon(true);
        ReturnFromWatching();
    }

    private void ReturnFromWatching()
    {
        session.Watching.Set(null);
        Bracket?.Active = true;
        session.Line.Read(true);
    }
}
