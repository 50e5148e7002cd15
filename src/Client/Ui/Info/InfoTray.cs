using System.Numerics;

namespace Ruzizezare.Client.Ui;

/// <summary>A small tray of lamplit walnut, on which things are laid to show one step.</summary>
public sealed class InfoTray : Node
{
    protected override void Build()
    {
        Size = new Vector2(176, 116);
        Children.Add(new Sprite("shared/info/tray") { Inset = 0 });
    }
}
