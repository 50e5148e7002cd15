/*
 * Shows lamp, text and factor on a card that opens the boost's modal on a click. Build lays out
 * the nodes, while Refresh decides whether the card is visible and fills it. The class listens to
 * no event itself, so its owner must call Refresh after a change.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Progress;

/// <summary>How bright the lamp is now, on a card that leads to all about the boost.</summary>
public sealed class XpBoostRow : Node, IClickable
{
    private const float LampSize = .68f;

    private readonly BoostLamp lamp = new(LampSize) { Start = 4, Top = -30 };
    private readonly Locale detail = new() { Style = Styles.Small, MaxLines = 2, Balances = true };
    private readonly Label factor = new() { Style = Styles.Title with { Color = Palette.Sky300 } };

    protected override void Build()
    {
        Height = 104;
        CatchesPointer = true;
        Surface = new PanelSurface();
        Children.Add(new Row
        {
            Inset = 0,
            Gap = 14,
            Padding = (92, 0, 16, 0),
            Children =
            {
                new Column { Grow = 1, Align = Align.Start, Children = { new Locale("XP_BOOST") { Style = Styles.Label, MaxLines = 1 }, detail } },
                factor,
                new Sprite(Icons.ChevronRight) { Size = new Vector2(30), Tint = Palette.Mist200 },
            },
        });
        // The lamp belongs to the card and not to the inner row, whose left padding of 92 leaves
        // room for it.
        Children.Add(lamp);
    }

    public void Refresh()
    {
        // IsXpBoostEventActive tests the unlocking itself; the test here also hides the card when
        // a super boost runs while the feature is locked.
        Active = FeatureManager.I.IsFeatureUnlocked(FeatureType.XP_BOOST) && XpBoostLooks.Boost is { } present && (present.IsSuperBoostActive() || present.IsXpBoostEventActive());
        XpBoostLooks.Show(lamp, factor, detail);
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        XpBoostLooks.Open();
    }
}
