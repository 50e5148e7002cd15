namespace Ruzizezare.Client.Ui;

public static class Swipe
{
    /// <summary>The way that a drag went on the whole. A slanting one counts as upright.</summary>
    public static SwipeDirection DirectionOf(PointerEvent pointer)
    {
        var way = pointer.Place - pointer.PressPlace;
        if (Math.Abs(way.X) > Math.Abs(way.Y))
            return way.X > 0 ? SwipeDirection.SlideRight : SwipeDirection.SlideLeft;
        return way.Y < 0 ? SwipeDirection.SlideUp : SwipeDirection.SlideDown;
    }
}
