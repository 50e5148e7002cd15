using Ruzizezare.Engine;

namespace Ruzizezare.Engine.Tests;

public class LabelTests
{
    private static readonly TextStyle Body = new() { Size = 20, LineHeight = 28 };

    [Fact]
    public void TextWrapsInsideItsParentAndKeepsItsOwnWidthOtherwise()
    {
        using var driver = new StageDriver();
        var label = new Label("Find an opponent") { Style = Body };
        var column = driver.Add(new Column { Left = 0, Top = 0, Width = 500, Align = Align.Start, Children = { label } });
        Assert.Equal(28, label.Height);
        Assert.InRange(label.Width, 140, 200);
        column.Width = 120;
        Assert.Equal(56, label.Height);
        Assert.InRange(label.Width, 60, 120);
        label.Text = "Go";
        Assert.Equal(28, label.Height);
    }
}
