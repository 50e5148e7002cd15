/*
 * Shows a lamp as two stacked pictures: the bulb changes at once, while the light around it fades
 * over .3 s. IsLit sets both.
 */
namespace Ruzizezare.Client.Vip;

/// <summary>The green lamp over a table: it burns while a player waits there.</summary>
internal sealed class TableLamp : Node
{
    private const float FlickerSeconds = .09f, GrowSeconds = .3f;

    private readonly Sprite lamp = new("vip/lamp/off") { Inset = 0, Stretches = true }, light = new("vip/lamp/light") { Inset = 0, Stretches = true, Alpha = 0 };
    private bool isLit;

    public TableLamp() => Children.Add([light, lamp]);

    public bool IsLit
    {
        get => isLit;
        set
        {
            if (isLit == value)
                return;
            isLit = value;
            ShowBulb(value);
            light.FadeTo(value ? 1 : 0, GrowSeconds);
        }
    }

    /// <summary>Turns it on before the player's eyes.</summary>
    public void LightUp(float after)
    {
        // Cleared first, since the setter ignores an equal value and the final step would
        // otherwise leave the light as it is. LightUp(1) flashes at 1 s, goes dark at 1.09 and
        // stays lit from 1.18.
        IsLit = false;
        new Sequence().Wait(after).Call(() => ShowBulb(true)).Wait(FlickerSeconds).Call(() => ShowBulb(false)).Wait(FlickerSeconds).Call(() => IsLit = true).For(this);
    }

    private void ShowBulb(bool on) => lamp.PictureName = on ? "vip/lamp/on" : "vip/lamp/off";
}
