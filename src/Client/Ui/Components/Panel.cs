namespace Ruzizezare.Client.Ui.Components;

/// <summary>A panel that holds its content in a column.</summary>
public class Panel : Column
{
    protected override void Build()
    {
        Surface = new PanelSurface();
        Padding = 16;
    }
}
