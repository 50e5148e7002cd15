using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Enter presses a dialog's main button, if there is just one. A dialog with a <see cref="HotKey"/> of its own for it knows better.</summary>
internal sealed class MainKey(BaseModal dialog) : Node
{
    /// <summary>Before that, the key was meant for what the dialog has just covered.</summary>
    private const double ReadingTime = .5;

    private double opened;

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable()
    {
        opened = Stage.RealTime;
        Stage.Input.KeyPressed += OnKey;
    }

    protected override void OnDisable() => Stage.Input.KeyPressed -= OnKey;

    private void OnKey(Key key, KeyModifiers held)
    {
        if (key != Key.Enter || Stage.RealTime - opened < ReadingTime || held != KeyModifiers.None || Stage.Input.KeyRepeats || Stage.Input.Focus is { TakesText: true } || dialog.FindAll<HotKey>().Any(static other => other.Takes(Key.Enter)))
            return;
        if (dialog.FindAll<Button>().Where(static button => button is { IsActive: true, Kind: ButtonKind.Main }).ToArray() is [{ InvitesClick: true } main] && Stage.Input.IsWithinReach(main))
            main.Press();
    }
}
