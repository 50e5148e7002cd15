namespace Ruzizezare.Client.Ui;

/// <summary>
/// Turns what it holds like a wheel of fortune. It starts at once, runs for as long as the result is not known, and then comes to rest on it.
/// Segment 0 is under the pointer while the wheel is not turned, and each further one a segment counterclockwise.
/// </summary>
public class WheelController : Node
{
    private const float FullTurn = 360;

    private float spinSpeed;
    private int targetSegment;
    private bool slowingDown;
    private Tween? landing;
    private Action? onHalt;

    public int segments { get; init; } = 6;
    public bool isClockwise { get; init; } = true;

    /// <summary>Degrees a second, gained and lost in each second.</summary>
    public float spinAcceleration { get; init; } = 200;
    public float spinDeceleration { get; init; } = 100;

    /// <summary>Degrees a second.</summary>
    public float maxWheelSpinSpeed { get; init; } = 600;

    /// <summary>Below this speed the wheel glides to where it has to stop.</summary>
    public float idleStoppingSpeed { get; init; } = 75;

    public bool IsWheelSpinning { get; private set; }

    public void SpinWheel()
    {
        if (IsWheelSpinning)
            return;
        IsWheelSpinning = true;
        slowingDown = false;
        spinSpeed = 0;
    }

    /// <summary>Lets the wheel slow down and stop on a segment. The callback runs when it rests, and never for a wheel that does not turn.</summary>
    public void InitiateWheelHalt(int desiredSegment, Action? postHaltCallBack = null)
    {
        if (!IsWheelSpinning)
        {
            Debug.LogError("Trying to stop wheel when its not moving");
            return;
        }
        onHalt = postHaltCallBack;
        if (targetSegment != desiredSegment)
            landing?.Kill();
        targetSegment = desiredSegment;
        slowingDown = true;
    }

    protected override void Update()
    {
        if (!IsWheelSpinning || IsLanding)
            return;
        var time = Stage.Delta;
        if (slowingDown && spinSpeed <= idleStoppingSpeed)
        {
            Land();
            return;
        }
        spinSpeed = slowingDown
            ? Math.Max(idleStoppingSpeed, spinSpeed - spinDeceleration * time)
            : Math.Min(maxWheelSpinSpeed, spinSpeed + spinAcceleration * time);
        Rotation += (isClockwise ? -spinSpeed : spinSpeed) * time;
    }

    protected override void OnDisable()
    {
        // A wheel that is landing lands unseen; any other stops where it is.
        if (!IsLanding)
            IsWheelSpinning = false;
        base.OnDisable();
    }

    private bool IsLanding => landing is { IsPlaying: true };

    /// <summary>Less than a turn, beginning at the speed that the wheel has.</summary>
    private void Land()
    {
        var from = Turned(Rotation);
        var to = FullTurn / segments * targetSegment;
        if (isClockwise && from < to)
            from += FullTurn;
        else if (!isClockwise && to < from)
            to += FullTurn;
        // The curve begins at twice its average speed.
        landing = Tween.Value(from, to, idleStoppingSpeed / 2, angle => Rotation = angle).AtSpeed().For(this).OnDone(() =>
        {
            Rotation = Turned(to);
            IsWheelSpinning = false;
            onHalt?.Invoke();
        });
    }

    private static float Turned(float angle) => (angle % FullTurn + FullTurn) % FullTurn;
}
