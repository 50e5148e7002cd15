using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What is left of a game: how it was won, and in figures what it was like or what it has changed. A feature that has something to tell of
/// a game adds a <see cref="Figure"/>.
/// </summary>
internal sealed class GameEndSummary : Column
{
    private static readonly TextStyle onBrass = Styles.Label with { Color = new SKColor(0xFF3A1D08) };

    /// <summary>Names a win that counts for more.</summary>
    private readonly Locale winType = new() { Style = onBrass };
    private readonly Label multiplier = new() { Style = onBrass with { Weight = 800 } };
    private readonly Row winTypeRibbon;
    private readonly Label reason = new() { Style = Styles.Body, Align = Align.Center };
    private readonly Row figures = new() { Align = Align.Start };

    public GameEndSummary()
    {
        Padding = (22, 24);
        Gap = 16;
        Align = Align.Stretch;
        Surface = new PanelSurface();
        winTypeRibbon = new Row { Top = -18, Height = 36, Padding = (20, 0), Gap = 8, IgnoreLayout = true, Surface = new RibbonSurface(RibbonKind.Value), Children = { winType, multiplier } };
        Children.Add([reason, figures, LevelProgress, winTypeRibbon]);
    }

    public LevelProgress LevelProgress { get; } = new();

    public IEnumerable<Figure> Figures => figures.Children.OfType<Figure>();

    public void Clear() => figures.Children.Clear();

    public void SetReason(string text) => reason.Text = text;

    /// <summary>An empty text stands for a plain win.</summary>
    /// <param name="stakes">So many stakes the loser has paid.</param>
    public void SetWinType(string text, int stakes)
    {
        winTypeRibbon.Active = text != "";
        winType.SetLocaleText(text);
        multiplier.Active = stakes > 1;
        multiplier.Text = $"×{stakes}";
    }

    public void Add(Figure figure) => figures.Children.Add(figure);
}
