/*
 * Lays an icon and a translated caption side by side; a click plays the click sound and then runs
 * the action given to the constructor.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>One thing to do in the menu of the table.</summary>
internal sealed class MenuItem : Row, IClickable, IHoverable
{
    private readonly Sprite glyph;
    private readonly Locale caption;
    private readonly Action clicked;

    public MenuItem(string text, Picture icon, Action clicked)
    {
        this.clicked = clicked;
        Children.Add(glyph = new Sprite(icon) { Size = new Vector2(26), Tint = Palette.Mist200 });
        Children.Add(caption = new Locale(text) { Style = Styles.Label });
    }

    public void OnClick(PointerEvent pointer)
    {
        AudioManager.I.PlayClickEffect();
        // The menu is not closed here: the action has to do that itself, as the handlers in
        // GameHud do.
        clicked();
    }

    public void OnHover(bool inside)
    {
        glyph.Tint = inside ? Palette.Brass200 : Palette.Mist200;
        // Null leaves the caption without a colour of its own, while the glyph needs its resting
        // tint again.
        caption.Color = inside ? Palette.Brass200 : null;
    }

    protected override void Build()
    {
        Height = 60;
        Gap = 16;
        Padding = (16, 0);
        CatchesPointer = true;
    }
}
