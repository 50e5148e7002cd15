using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>One of the two players when a game has ended: the face, crowned if it has won, and the figures that the game has changed.</summary>
/// <param name="isUser">The user's own side of the screen.</param>
public sealed class GameEndPlayerProfile(bool isUser) : Node, IClickable
{
    private const float WordsWidth = 168, NameWidth = 136, WideWordsWidth = 240, WideGap = 20, MarkSide = 46;

    private static readonly TextStyle name = Styles.Label.OnPicture(), wideName = Styles.Heading.OnPicture() with { Size = 30, LineHeight = 38 };

    private readonly Sprite winnerRibbon = new();
    private readonly Label playerName = new() { MaxLines = 1, Ellipsis = true };
    private readonly Row figures = new() { Gap = 12 };
    private readonly Column words = new();
    private readonly Row marks = new() { Height = MarkSide };
    private int playerIndex;

    /// <summary>The face. It comes from the table.</summary>
    public Avatar ProfileHolder { get; } = new();

    /// <summary>All that the table did not show there.</summary>
    internal IReadOnlyList<Node> Additions => [winnerRibbon, words, marks];

    /// <summary>Tells the player's seat.</summary>
    public event Action<int>? Clicked;

    public void OnClick(PointerEvent pointer) => Clicked?.Invoke(playerIndex);

    /// <param name="isNamed">Other than at a table that people share, the user need not be told his own name.</param>
    /// <param name="hasLevel">Only a server knows it.</param>
    internal void Show(PlayerData player, bool isWinner, bool isNamed, bool hasLevel, IReadOnlyList<EndFigure> changed, IEnumerable<Node> nodes)
    {
        playerIndex = player.index;
        ProfileHolder.Show(player);
        if (hasLevel)
            ProfileHolder.ShowLevel(player.xp);
        else
            ProfileHolder.Level = 0;
        winnerRibbon.Active = isWinner;
        winnerRibbon.PictureName = player.IsVip ? "Sprites/Crowns/vip_crown" : "Sprites/Crowns/gold_crown";
        playerName.Text = isNamed ? player.name ?? "" : LocaleManager.I.GetLocaleString("YOU");
        figures.Children.Clear();
        // Two totals have no room under a name.
        figures.Children.Add([.. changed.Select(figure => new FigureRow(figure, hasTotal: changed.Count == 1))]);
        marks.Children.Clear();
        marks.Children.Add([.. nodes]);
    }

    /// <summary>In a narrow window the words stand under the face, in a wide one beside it, outwards.</summary>
    internal void TakePlace(float size, bool isWide)
    {
        Size = ProfileHolder.Size = new Vector2(size);
        winnerRibbon.Size = new Vector2(.62f, .62f * 96 / 120) * size;
        (winnerRibbon.Left, winnerRibbon.Top) = (.19f * size, -.35f * size);
        playerName.Style = isWide ? wideName : name;
        foreach (var row in figures.Children.OfType<FigureRow>())
            row.IsWide = isWide;
        words.Align = !isWide ? Align.Center : isUser ? Align.End : Align.Start;
        words.Width = isWide ? WideWordsWidth : WordsWidth;
        playerName.MaxWidth = isWide ? WideWordsWidth : NameWidth;
        words.Top = isWide ? size / 2 - 34 : size + 13;
        words.Start = !isWide ? (size - WordsWidth) / 2 : isUser ? -WideGap - WideWordsWidth : size + WideGap;
        marks.Start = isUser ? -MarkSide / 4 : size - .75f * MarkSide;
        marks.Top = size - MarkSide;
    }

    protected override void Build()
    {
        CatchesPointer = true;
        words.Children.Add([playerName, figures]);
        Children.Add([ProfileHolder, winnerRibbon, words, marks]);
    }

    private sealed class FigureRow : Row
    {
        private static readonly TextStyle style = (Styles.Label with { Size = 18 }).OnPicture() with { Color = Palette.Mist200 };

        private readonly Sprite picture;
        private readonly Label total = new() { RightToLeft = false }, change = new() { RightToLeft = false };

        public FigureRow(EndFigure figure, bool hasTotal)
        {
            Gap = 5;
            Children.Add([picture = new Sprite(figure.Picture), total, change]);
            total.Text = figure.Total.ToString("N0", CultureInfo.CurrentCulture);
            total.Active = hasTotal || figure.Change == 0;
            change.Text = $"{(figure.Change > 0 ? "+" : "−")}{Math.Abs(figure.Change)}";
            change.Active = figure.Change != 0;
            change.Color = figure.Change > 0 ? Palette.Jade300 : null;
        }

        public bool IsWide
        {
            set
            {
                picture.Size = new Vector2(value ? 25 : 22);
                total.Style = change.Style = style with { Size = value ? 21 : 18 };
            }
        }
    }
}
