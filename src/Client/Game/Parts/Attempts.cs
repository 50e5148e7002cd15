using System.Collections;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Game;

/// <summary>Asks the server for something until it answers. After the fifth time in vain the player decides.</summary>
internal sealed class Attempts(GameSession game)
{
    private const int Most = 5;
    private const double AnswerTime = 5;

    private Routine? trying;
    private bool asksPlayer;

    /// <summary>All were in vain, and the player has been told so.</summary>
    public bool HaveFailed => asksPlayer;

    /// <param name="state">How the game stands until there is an answer.</param>
    public void Begin(GameState state, Action ask, string heading, string message)
    {
        End();
        trying = game.StartRoutine(Try());

        IEnumerator Try()
        {
            game.State = state;
            for (int attempt = 0; attempt < Most; attempt++)
            {
                ask();
                yield return Wait.Seconds(AnswerTime);
                if (game.State != state)
                    yield break;
            }
            if (state == GameState.Joining && game.Leaving.IsSent)
                GiveUp(isJoining: true); // he wants in no more, and nothing is left to try
            else
                AskPlayer(heading, message, state == GameState.Joining, () => Begin(state, ask, heading, message));
        }
    }

    /// <summary>The player has decided, or the server has answered after all.</summary>
    public void End()
    {
        trying?.Stop();
        if (!asksPlayer)
            return;
        asksPlayer = false;
        ModalManager.I.CloseCommonModal();
    }

    private void AskPlayer(string heading, string message, bool isJoining, Action tryAgain)
    {
        asksPlayer = true;
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = heading,
            message = message,
            stubborn = true,
            greenBtnName = "TRY_AGAIN",
            greenBtnAction = _ => tryAgain(),
            redBtnName = "CANCEL",
            redBtnAction = _ => GiveUp(isJoining),
        });
    }

    public void GiveUp(bool isJoining)
    {
        End();
        var (room, series) = (UnfinishedGame.Room, UnfinishedGame.Series);
        game.MoveToLobby();
        // The lobby finds out whether the server has let the player in, and leads him back to a game that goes on without him.
        if (isJoining)
            UnfinishedGame.RememberGivingUp(game.Configuration.suiteType);
        else if (!game.Configuration.isSpectator)
        {
            UnfinishedGame.Remember(room, game.Configuration.suiteType);
            UnfinishedGame.RememberSeries(series);
        }
    }
}
