namespace Ruzizezare.Client.Ui;

/// <summary>Keeps a tooltip open until the player taps anywhere else.</summary>
public class BgToolTipHandler(Node tooltip, params Node[] ignorable) : Node
{
    public void ToggleTooltip() => SetToolTip(!tooltip.Active);

    public void SetToolTip(bool enabled) => tooltip.Active = enabled;

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable() => Stage.Input.PointerPressed += OnPress;

    protected override void OnDisable() => Stage.Input.PointerPressed -= OnPress;

    /// <summary>What opens the tooltip also closes it by itself, and must not be beaten to it.</summary>
    private void OnPress(Node? pressed)
    {
        if (pressed == null || !pressed.IsInside(tooltip) && !ignorable.Any(pressed.IsInside))
            SetToolTip(false);
    }
}
