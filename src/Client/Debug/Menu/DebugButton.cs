/*
 * Puts a small tab at the top edge that opens DebugMenu when clicked. Build sets its size, label
 * and click action, and Refresh picks a new Tab surface whenever the pressed or hovered state is
 * to be shown.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Debugging;

/// <summary>A small tab at the upper edge that opens the testers' tools. A build for players has none.</summary>
public sealed class DebugButton : Pressable
{
    protected override void Build()
    {
        Name = "Debug";
        Active = DeviceManager.IsDevBuild;
        (Width, Height, Top) = (78, 24, 0);
        CatchesPointer = true;
        Children.Add(new Label("debug") { Style = Styles.Small with { Size = 14, LineHeight = 18 } });
        Clicked += static () => ModalManager.I.OpenModal(nameof(DebugMenu));
    }

    protected override void Refresh() => Surface = new Tab(IsPressed || IsHovered);

    private sealed record Tab(bool IsLit) : Surface
    {
        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            canvas.ClipRect(box);
            // Raising the top by 12 after the clip is set leaves the upper corners outside it, so
            // the tab looks joined to the screen's edge.
            box.Top -= 12;
            canvas.Box(box, 12, (IsLit ? Palette.Night600 : Palette.Night800).Faded(.85f));
        }
    }
}
