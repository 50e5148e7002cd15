/*
 * Shows the number of keys gained, with a sound, and closes after CLOSE_AFTER. Initialize must be
 * given a ModalData<int>; null or another type throws.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Coop;

/// <summary>Tells of ammo that did not come from a game, and goes by itself.</summary>
public sealed class CoOpEventAmmoPopup : BaseModal
{
    private const float CLOSE_AFTER = 1.5f;

    private readonly Locale ammoCount = new() { Style = Styles.Display with { LineHeight = 72 }, Align = Align.Center, MaxLines = 1, Shrinks = true };

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        ammoCount.SetLocaleText("BB_KEYS_NUM", ("NMBR", ((ModalData<int>)data!).value));
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
        // Drops the closing planned by an earlier Initialize. Shown again after 1.0, the popup
        // closes at 2.5 and not already at 1.5.
        CancelAllCalls();
        After(CLOSE_AFTER, CloseModal);
    }

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Shines = true,
        Padding = (32, 96, 32, 40),
        Children =
        {
            new Sprite("events/icons/key") { Top = -108, Size = new Vector2(196), IgnoreLayout = true },
            ammoCount,
            new Locale("YOURS_ONCE") { Style = Styles.Body, Align = Align.Center, Balances = true },
        },
    });
}
