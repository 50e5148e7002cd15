using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>
/// A carousel that turns by itself, from the last page to the first again. A hand on it postpones the next turn, and so does a button that waits for
/// an answer: with its page the only sign of it would be gone.
/// </summary>
public sealed class TurningCarousel(float secondsAPage) : BaseCarousel
{
    private float waited;

    protected override void Update()
    {
        base.Update();
        waited = IsDragged ? 0 : waited + Stage.Delta;
        if (waited < secondsAPage)
            return;
        waited = 0;
        if (PageCount < 2 || this.FindAll<Pressable>().Any(static button => button.Waits))
            return;
        // The player has not asked for it, and need not hear it.
        playSoundOnSlide = false;
        GoTo((currentIndex + 1) % PageCount);
    }
}
