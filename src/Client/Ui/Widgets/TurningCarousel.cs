namespace Ruzizezare.Client.Ui;

/// <summary>A carousel that turns by itself, from the last page to the first again. A hand on it postpones the next turn.</summary>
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
        if (PageCount < 2)
            return;
        // The player has not asked for it, and need not hear it.
        playSoundOnSlide = false;
        GoTo((currentIndex + 1) % PageCount);
    }
}
