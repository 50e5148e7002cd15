using System.Numerics;

namespace Ruzizezare.Client.Core;

public enum HandFtueAnimType
{
    oldAnim = 1,
    newAnim = 2,
}

/// <summary>Asks for the hand that shows what to do: it goes from one place to the other, so many times.</summary>
public sealed class EventDataGuide : EventData
{
    public TutorialType tutorialType;
    public Vector2 startPosition, endPosition;

    /// <summary>Finds both places again after the window has changed. Without it the hand goes then.</summary>
    public Func<(Vector2 Start, Vector2 End)>? FindPlaces
    {
        get;
        init
        {
            field = value;
            if (value != null)
                (startPosition, endPosition) = value();
        }
    }
    public int tapCount;
    public HandFtueAnimType handFtueAnimType = HandFtueAnimType.oldAnim;
    public bool GuideAllowdOnModal;
}
