using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Store;

/// <summary>The name of a section. A click on it says what the goods are for.</summary>
internal sealed class SectionHead : Row, IClickable
{
    private const float TipStays = 4, TipWidth = 380;

    private readonly Locale title;
    private readonly string? purpose;
    private Tip? tip;

    public SectionHead(StoreSection section)
    {
        Padding = (8, 14, 8, 0);
        Gap = 10;
        Children.Add(title = new Locale(section.Title) { Style = Styles.Heading });
        purpose = section.Purpose;
        if (purpose == null)
            return;
        CatchesPointer = true;
        Children.Add(new Sprite(Icons.InformationOutline) { Name = "Info", Size = new Vector2(24), Tint = Palette.Mist300 });
    }

    void IClickable.OnClick(PointerEvent pointer) => ShowTooltip();

    /// <summary>Opens the tip, or closes it.</summary>
    internal void ShowTooltip()
    {
        if (tip == null)
        {
            tip = new Tip { Active = false, Width = TipWidth, Children = { new Locale(purpose!) { Style = Styles.Tip, Grow = 1, Balances = true } } };
            // Within the part that scrolls it would be cut off.
            FindParent<StoreItem>()!.Children.Add(tip);
            Children.Add(new BgToolTipHandler(tip, this));
        }
        AnimationManager.I.ToggleTooltip(tip, TipStays);
        tip.PointAt(title);
    }

    /// <summary>The page may be laid out anew meanwhile.</summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        tip?.Destroy();
    }
}
