using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

public sealed partial class UndoHandler
{
    private const float undoAnimationDuration = .15f, PopSeconds = .3f, OpenScale = 1.08f, InfoStays = 3;

    private readonly ToolButton undoBtn = new("RE_ROLL", new DicePair()) { LooksOff = true };
    private readonly CountdownEdge timerImage = new() { Active = false };
    private readonly GemPrice undoCost = new() { Active = false };
    private Tween? growth;
    private readonly Locale words = new() { Style = Styles.Tip };

    /// <summary>Explains the button, or draws the eye to it. It needs more room than the button has.</summary>
    public readonly Tip tooltip;

    public UndoHandler()
    {
        tooltip = new Tip { Active = false, Children = { words } };
        undoBtn.Inset = 0;
        undoBtn.Clicked += OnUndoPressed;
        Children.Add(undoBtn);
        Children.Add(timerImage);
        Children.Add(undoCost);
        Children.Add(new BgToolTipHandler(tooltip, this));
    }

    public bool IsLarge { set => undoBtn.IsLarge = value; }

    /// <summary>Other than the buttons beside it, it takes gems.</summary>
    public override double? TimeToNotice => .5;

    /// <summary>The next roll costs more, and between two of them a click only explains them.</summary>
    public override object? Meaning => timerRunning ? undoCharge : null;

    /// <summary>Whether the game has re-rolls at all. New players see the button only while it does something.</summary>
    public void ShowUndoHandler(bool show) => Active = show && (timerRunning || Manager.gameConfiguration is not { IsOnboardingMode: true });

    private void ShowOpen()
    {
        Active = true;
        undoBtn.LooksOff = false;
        timerImage.Active = undoCost.Active = true;
        timerImage.Share = 1;
        if (isAdBasedReRoll)
            undoCost.ShowAdvert();
        else
            undoCost.Show(undoCharge, FreeReRolls);
        CloseTooltip();
        Swell(OpenScale, PopSeconds, Eases.OutBack);
    }

    private void ShowClosed()
    {
        undoBtn.LooksOff = true;
        timerImage.Active = false;
        ShowFreeReRolls();
        CloseTooltip();
        Swell(1, undoAnimationDuration, Eases.OutQuad);
        ShowUndoHandler(Active);
    }

    /// <summary>Between the turns it shows what the user still has for nothing.</summary>
    private void ShowFreeReRolls()
    {
        undoCost.Active = FreeReRolls > 0;
        undoCost.Show(0, FreeReRolls);
    }

    private void Swell(float scale, float seconds, Ease ease)
    {
        growth?.Kill();
        growth = this.ScaleTo(scale, seconds).With(ease);
    }

    private void ShowRerollNudge()
    {
        rerollNudgeShown = true;
        OpenTooltip(Manager.gameEngine!.CanSwitchTurn() ? "REROLL_NUDGE_1" : "REROLL_NUDGE_2", timerDuration - 2 * PopSeconds);
    }

    private void ExplainReRolls()
    {
        var wasOpen = tooltip.Active;
        CloseTooltip();
        if (!wasOpen)
            OpenTooltip("REROLL_INFO", InfoStays);
    }

    private void OpenTooltip(string tag, float seconds)
    {
        words.SetLocaleText(tag, ("XYZ", undoLeft));
        AnimationManager.I.ToggleTooltip(tooltip, seconds, PopSeconds);
        tooltip.PointAt(undoCost.Active ? undoCost : this);
    }

    private void CloseTooltip()
    {
        if (tooltip.Active)
            AnimationManager.I.ToggleTooltip(tooltip, 0, PopSeconds);
    }
}
