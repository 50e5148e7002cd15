using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What is left of a game: how it was won, and in figures what it was like or what it has changed. A feature that has something to tell of
/// a game adds a <see cref="Figure"/>.
/// </summary>
internal sealed class GameEndSummary : Column
{
    /// <summary>Names a win that counts for more.</summary>
    private readonly Locale winType = new() { Style = Styles.Label with { Color = new SKColor(0xFF3A1D08) } };
    private readonly Row winTypeRibbon;
    private readonly Locale reason = new() { Style = Styles.Body, Align = Align.Center };
    private readonly Row figures = new() { Align = Align.Start };

    public GameEndSummary()
    {
        Padding = (22, 24);
        Gap = 16;
        Align = Align.Stretch;
        Surface = new PanelSurface();
        winTypeRibbon = new Row { Top = -18, Height = 36, Padding = (20, 0), IgnoreLayout = true, Surface = new RibbonSurface(RibbonKind.Value), Children = { winType } };
        Children.Add([reason, figures, LevelProgress, winTypeRibbon]);
    }

    public LevelProgress LevelProgress { get; } = new();

    public IEnumerable<Figure> Figures => figures.Children.OfType<Figure>();

    public void Clear() => figures.Children.Clear();

    public void SetReason(string text, params (string Search, string Replace)[] values) => reason.SetLocaleText(text, values);

    /// <summary>An empty text stands for a plain win.</summary>
    public void SetWinType(string text)
    {
        winTypeRibbon.Active = text != "";
        winType.SetLocaleText(text);
    }

    public void Add(Figure figure) => figures.Children.Add(figure);
}
