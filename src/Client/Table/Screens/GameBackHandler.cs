using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

/// <summary>Escape at the table ends a talk or a search, or else asks whether the user wants to leave.</summary>
public sealed class GameBackHandler(ChatUI chat, MatchingScreen search) : BackHandler
{
    protected override void OnStart()
    {
        base.OnStart();
        Stage.TimeScale = 1;
    }

    protected override void GoBack()
    {
        if (chat.IsOpen)
            chat.Close();
        else if (search.IsOpen)
            search.Cancel();
        else
            GameManager.I.GameQuit();
    }
}
