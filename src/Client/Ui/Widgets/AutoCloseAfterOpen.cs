namespace Ruzizezare.Client.Ui;

/// <summary>Hides its parent a while after each time it shows.</summary>
public sealed class AutoCloseAfterOpen : Node
{
    private TimedCall? closing;

    public float CloseAfterTime { get; init; } = 1.5f;

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable() => closing = After(CloseAfterTime, () => Parent!.Active = false);

    protected override void OnDisable() => closing!.Cancel();
}
