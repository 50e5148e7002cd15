namespace Ruzizezare.Client.Ui;

/// <summary>Gives Escape the meaning that it has on a screen, while the screen is there and no modal lies over it.</summary>
public abstract class BackHandler : Node
{
    /// <summary>What came last lies on top, but modals lie over all of it.</summary>
    protected override void OnEnable()
    {
        Stage.Input.BackHandlers.Add(OnBackKey);
        ModalManager.I.ComeFirstForBackKey();
    }

    protected override void OnDisable() => Stage.Input.BackHandlers.Remove(OnBackKey);

    protected abstract void GoBack();

    private bool OnBackKey()
    {
        GoBack();
        return true;
    }
}
