using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using SkiaSharp;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The player's level, how far it is to the next one, and what a game has added. Where nothing else is told it is a card that says what the next
/// level opens.
/// </summary>
internal sealed class LevelProgress : Row
{
    public const float RowHeight = 48, CardHeight = 104;

    private const float FillSeconds = .6f, FlipSeconds = .35f;

    private readonly LevelPlate level = new() { Height = 40, MinWidth = 54, LetterSize = 21 };
    private readonly ExperienceBar bar = new() { Grow = 1 };
    private readonly Label gain = new() { Style = Styles.Heading with { Size = 24, LineHeight = 30, Color = Palette.Jade300, HardShadow = new(Palette.Night950.Faded(.55f), 2) }, RightToLeft = false };
    private readonly Sprite thing = new() { Size = 1.1f * new Vector2(84, 76) };
    private readonly Locale name = new() { Style = Styles.Label, Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly Locale opensAt = new() { Style = Styles.Label with { Color = Palette.Brass300 } };
    private readonly Row header, measure = new() { Gap = 14, Grow = 1 };
    private int shownLevel;

    public LevelProgress()
    {
        header = new Row { Gap = 12, Children = { name, opensAt } };
        measure.Children.Add([bar, gain]);
        Children.Add([level, thing, new Column { Grow = 1, Gap = 9, Align = Align.Stretch, Children = { header, measure } }]);
    }

    /// <summary>What the next level opens, if that has a thing in the lobby.</summary>
    public static FeatureType FindNext() => FeatureManager.I.GetFeaturesUnlockedAtLevel(UserManager.I.GetCurrentLevel() + 1)
        .Find(static feature => FeatureManager.I.IsRegistered(feature) && PictureOf(feature)?.StartsWith("lobby/", StringComparison.Ordinal) == true);

    /// <summary>What has multiplied the experience stands at the row's end.</summary>
    public Node? Mark
    {
        get;
        set
        {
            field?.Destroy();
            field = value;
            if (value != null)
                Children.Add(value);
        }
    }

    /// <param name="next">Makes it a card; <see cref="FeatureType.None"/> leaves it a plain row.</param>
    public void Dress(FeatureType next)
    {
        var isCard = next != FeatureType.None;
        Height = isCard ? CardHeight : RowHeight;
        Surface = isCard ? new CardSurface() : null;
        Padding = isCard ? (16, 0, 20, 0) : default;
        Gap = isCard ? 16 : 14;
        level.Active = !isCard;
        thing.Active = header.Active = isCard;
        if (!isCard)
            return;
        thing.PictureName = PictureOf(next);
        name.SetLocaleText(FeatureManager.I.GetFeatureTitle(next));
        opensAt.SetLocaleText("LEVEL_NUM", ("NMBR", UserManager.I.GetCurrentLevel() + 1));
    }

    public void Show(long xp)
    {
        var now = bar.Show(xp);
        if (now == shownLevel)
            return;
        shownLevel = now;
        level.Text = $"{now}";
    }

    /// <summary>Tells the new experience when a level is reached.</summary>
    public Action<long>? Rises { get; set; }

    /// <summary>Fills the bar, over the end of a level and on if need be.</summary>
    public Tween Add(long before, int added)
    {
        shownLevel = 0;
        Show(before);
        gain.Text = "";
        return Tween.Run(FillSeconds, t =>
        {
            var former = shownLevel;
            Show(before + (long)(added * t));
            if (shownLevel == former)
                return;
            Flip();
            Rises?.Invoke(before + added);
        }).OnStart(() => gain.Text = added > 0 ? $"+{NumberFormatter.ToSimpleK(added)}" : "").For(this);
    }

    private void Flip()
    {
        level.Scale = new Vector2(1, 0);
        level.ScaleTo(1, FlipSeconds).With(Eases.Spring);
    }

    private static string? PictureOf(FeatureType feature) => FeatureManager.I.GetFeatureRefs(feature)?.FeatureSprite;

    private sealed record CardSurface : Surface
    {
        private static readonly PanelSurface panel = new();

        public override float Bleed => panel.Bleed;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            panel.Draw(canvas, box);
            canvas.Edge(box, panel.Radius, 2, new SKColor(0xFFF0BE55).Faded(.6f));
        }
    }
}
