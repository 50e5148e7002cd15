/*
 * Gives the gallery pages for modals: each page is a full-size backdrop node that, once started,
 * hands the ModalManager to the sample's callback, which opens the modal over it.
 */
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Ui.Gallery;

public static class ModalSamples
{
    /// <summary>Adds a page that shows what this opens, over a screen.</summary>
    public static void ModalSample(this Catalog catalog, string name, Action<ModalManager> open) => catalog.Sample(name, () => new Screen(open));

    private sealed class Screen(Action<ModalManager> open) : Node
    {
        protected override void Build()
        {
            Inset = 0;
            Surface = new PlaceRoom("harbour", 0xFF081B3D);
        }

        protected override void OnStart()
        {
            base.OnStart();
            open(ModalManager.I);
        }
    }
}
