using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

// The search is given up.
public sealed partial class MatchingScreen
{
    /// <summary>The user does not want to wait any longer.</summary>
    public void OnCancel()
    {
        if (cancelButton is { Active: true, Interactable: true })
            LeaveSearch();
    }

    private void LeaveSearch()
    {
        cancelButton.Interactable = false;
        handover.Value.continueDisappearing = true;
        if (Manager.gameState == GameState.InActive)
            OnCancelConfirm();
        else
            Manager.SendGameQuit();
    }

    public void OnCancelConfirm()
    {
        StopMoving();
        AudioManager.I.StopEffectInLoop();
        handover.Value.continueSearching = false;
        handover.Value.continueDisappearing = true;
        var isInLobby = Board == null;
        // From the table the way leads through the lobby's own screen, which looks the same by then.
        movement = new Sequence()
            .Append(furniture.FadeTo(0, AppearSeconds))
            .Join(userCard.FadeTo(0, AppearSeconds))
            .Join(oppoCard.FadeTo(0, AppearSeconds))
            .Join(pot.FadeTo(0, AppearSeconds))
            .Call(() =>
            {
                Manager.MoveToLobby(loadScene: !isInLobby);
                if (isInLobby)
                    Disappear();
            });
        movement.For(this);
    }

    /// <summary>Fades away and leaves the lobby to the user.</summary>
    private void Disappear()
    {
        handover.Value.continueDisappearing = false;
        if ((gameConfiguration ?? Manager.lastGameConfiguration) is { } config)
            ShowArena(config);
        furniture.Alpha = userCard.Alpha = oppoCard.Alpha = pot.Alpha = 0;
        ShowScreen(true);
        // From now on clicks are for the lobby.
        page.TakesInput = false;
        WaitlistManager.I.tempPause = true;
        movement = new Sequence().Append(page.FadeTo(0, AppearSeconds)).Call(() =>
        {
            ShowScreen(false);
            EventManager.I.TriggerEvent(EventType.DisappearAnimationIsOver);
        });
        movement.For(this);
    }

    /// <summary>The button, or Escape.</summary>
    public void Cancel()
    {
        if (!page.TakesInput)
            return;
        if (IsPrivate)
            OnClose();
        else
            OnCancel();
    }

    /// <summary>Escape in the lobby. The table has a handler of its own.</summary>
    private sealed class MatchingBackHandler(MatchingScreen screen) : BackHandler
    {
        protected override void GoBack() => screen.Cancel();
    }
}
