using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

/// <summary>Escape at the table asks whether the user wants to leave.</summary>
public sealed class GameBackHandler : BackHandler
{
    protected override void OnStart()
    {
        base.OnStart();
        Stage.TimeScale = 1;
    }

    protected override void GoBack() => GameManager.I.GameQuit();
}
