/*
 * Registers gallery samples for the lesson's welcome, its running table and its end, so that each
 * can be seen without playing up to it.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Client.Lobby;

/// <summary>The first lesson in the gallery. Its table needs some seconds: --after 8.</summary>
internal sealed class TutorialSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("tutorial/welcome", static modals => modals.OpenFtueWelcomeModal());
        catalog.Sample("tutorial/lesson", static () =>
        {
            var scene = new FtueScene();
            // Does what the Learn button does: Teach opens the welcome once the board is laid out,
            // and then waits until StartTutorial is called.
            scene.After(4, static () =>
            {
                ModalManager.I.CloseTopModal();
                TutorialManager.I.StartTutorial();
            });
            return scene;
        });
        catalog.Sample("tutorial/end", static () => new FantasticPopup(static () => { }) { Inset = 0, Surface = new TableCloth() });
    }
}
