using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>Enter presses a dialog's main button, if there is just one, and not as soon as it has come. A dialog with a <see cref="HotKey"/> of its own for it knows better.</summary>
internal sealed class MainKey(BaseModal dialog) : Node
{
    private RestingHand? hand;

    protected override void Build() => IgnoreLayout = true;

    protected override void OnEnable()
    {
        hand = new RestingHand(Stage);
        Stage.Input.KeyPressed += OnKey;
    }

    protected override void OnDisable() => Stage.Input.KeyPressed -= OnKey;

    protected override void Update() => hand!.Look(FindMain());

    private void OnKey(Key key, KeyModifiers held)
    {
        if (key != Key.Enter || held != KeyModifiers.None || Stage.Input.KeyRepeats || Stage.Input.Focus is { TakesText: true } || dialog.FindAll<HotKey>().Any(static other => other.Takes(Key.Enter)))
            return;
        var main = FindMain();
        hand!.Look(main);
        if (main is { InvitesClick: true, CostsMoney: false } && Stage.Input.IsWithinReach(main) && hand.Press())
            main.Press();
    }

    private Button? FindMain() => dialog.FindAll<Button>().Where(static button => button is { IsActive: true, Kind: ButtonKind.Main }).ToArray() is [var main] && Stage.Input.IsSeen(main) ? main : null;
}
