using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>The first lesson, and the hand that shows the way.</summary>
internal sealed class TutorialContent : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Add<SceneSource>(SceneNames.Ftue, static () => new FtueScene());
        catalog.Modal<WelcomeFtueModal>(ModalNames.WelcomeFtueModal);
    }
}
