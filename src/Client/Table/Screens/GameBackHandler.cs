using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Table;

/// <summary>Escape at the table closes the menu, ends a talk or a search, or else asks whether the user wants to leave.</summary>
public sealed class GameBackHandler(GameHud hud, ChatUI chat, MatchingScreen search) : BackHandler
{
    protected override void OnStart()
    {
        base.OnStart();
        Stage.TimeScale = 1;
    }

    protected override void GoBack()
    {
        if (hud.isMenuOpen)
            hud.ToggleBurgerMenu();
        else if (chat.IsOpen)
            chat.Close();
        else if (search.IsOpen)
            search.Cancel();
        else
            GameManager.I.GameQuit();
    }
}
