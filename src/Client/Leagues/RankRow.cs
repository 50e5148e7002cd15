/*
 * Lays out one line of a ranking and fills it from a leaderboard member. The constructor builds
 * the tree of nodes once, the init properties may then rearrange it, and Show writes a member into
 * the same nodes, so that one row can be shown again with another player. RankColor and RankText
 * write to the label that Show fills too, so they must be set after it. RankMedal switches itself
 * on or off by the rank it is given, and Count is a small figure with a picture, built apart from
 * the row.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>A ranked player: place, face, name with level, country. What he has done stands at the end. The player's own row is lit.</summary>
internal sealed class RankRow : Row
{
    /// <summary>
    /// Must not exceed the number of inks in RankMedal, which takes its ink by rank.
    /// </summary>
    private const int Medals = 3;

    private static readonly TextStyle nameStyle = Styles.Label with { Size = 19, LineHeight = 25 };
    private static readonly TextStyle rankStyle = Styles.Number with { Cut = FontCut.SemiCondensed };
    private static readonly TextStyle countryStyle = Styles.Small with { Size = 16, LineHeight = 21 };

    private readonly Label rank = new() { Style = rankStyle, MaxLines = 1, Shrinks = true };
    private readonly RankMedal medal = new();
    private readonly ProfileHolder picture = new(54) { HasLevel = false, CanBlock = false };
    private readonly Label name = new() { Style = nameStyle, MaxLines = 1, Ellipsis = true, MaxWidth = 200 };
    private readonly SmallLevel level = new();
    private readonly Sprite flag = new() { Size = new Vector2(24, 16) };
    private readonly Label country = new() { Style = countryStyle, MaxLines = 1, Ellipsis = true, MaxWidth = 190 };
    /// <summary>
    /// Kept as fields because Under moves things between them after the constructor has run.
    /// </summary>
    private readonly Row nameRow, lowerRow;

    /// <param name="ends">What stands behind the country.</param>
    public RankRow(params Node[] ends)
    {
        Inset = 0;
        Padding = (14, 0, 18, 0);
        Gap = 12;
        Children.Add(
        [
            new Node { Size = new Vector2(44), Children = { medal, new Row { Inset = 0, Justify = Align.Center, Children = { rank } } } },
            picture,
            new Column
            {
                Grow = 1,
                Align = Align.Start,
                Children =
                {
                    (nameRow = new Row { Gap = 8, Children = { name, level } }),
                    (lowerRow = new Row { Gap = 7, Children = { flag, country } }),
                },
            },
        ]);
        // They come after the column that grows, which takes up the free width and so pushes them
        // to the end of the row.
        Children.Add(ends);
    }

    /// <summary>The best three have a medal in place of the number.</summary>
    public bool HasMedals { get; init; }

    /// <summary>Takes the place of the country; the flag then stands beside the name.</summary>
    public Node Under
    {
        // An init accessor runs after the constructor, so both rows are already filled here. The
        // country label leaves the tree, though Show goes on writing to it.
        init
        {
            nameRow.Children.Add(flag);
            lowerRow.Children.Clear();
            lowerRow.Children.Add(value);
        }
    }

    /// <summary>
    /// Show sets this colour itself, so a colour given before Show is lost.
    /// </summary>
    public SKColor RankColor { set => rank.Color = value; }

    /// <summary>Another way to write the rank.</summary>
    public string RankText { set => rank.Text = value; }

    public void Show(LeaderboardMember member, bool isOwn)
    {
        // With medals on, rank 3 gets a medal and rank 4 a number. A rank of 0 or less falls
        // outside the range and is written as a number too.
        var hasMedal = HasMedals && member.rank is >= 1 and <= Medals;
        // 0 switches the medal off; medal and number share one square, so just one of them may be
        // active.
        medal.Rank = hasMedal ? member.rank : 0;
        rank.Active = !hasMedal;
        rank.Text = $"{member.rank}";
        rank.Color = isOwn ? Palette.Ivory100 : Palette.Mist200;
        // The player's own level, picture and country come from his loaded user data, not from the
        // leaderboard's entry. The entry serves as long as no user data is there. The rank is the
        // entry's in both cases.
        var card = isOwn && UserManager.I.userData is { } user ? user.GetPlayerMiniInfo() : member.GetPlayerMiniInfo();
        picture.Initialise(card);
        // The own row says "you" in the player's language; a member without a name gets an empty
        // label.
        name.Text = isOwn ? LocaleManager.I.GetLocaleString("YOU") : member.name ?? "";
        level.Text = $"{ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(card.xp)}";
        // Without a country code flag and name both go, so that a row shown again does not keep
        // the last player's country.
        flag.Active = country.Active = !string.IsNullOrEmpty(card.countryCode);
        flag.PictureName = flag.Active ? Flag.NameOf(card.countryCode) : null;
        country.Text = CountryNames.Find(card.countryCode);
        country.Color = isOwn ? Palette.Mist200 : Palette.Mist300;
        // Null takes the light away again when a row that was the player's own is given to someone
        // else.
        Surface = isOwn ? OwnSurface.One : null;
    }

    /// <summary>The level beside a name: small, so that the name comes first.</summary>
    private sealed class SmallLevel : Row
    {
        private readonly Label number = new() { Style = new TextStyle { Size = 15, LineHeight = 20, Weight = 800, Color = Palette.Brass100 } };

        public string Text { set => number.Text = value; }

        protected override void Build()
        {
            (Height, MinWidth, Padding, Justify, Surface) = (22, 30, (6, 0), Align.Center, new Plate());
            Children.Add(number);
        }

        private sealed record Plate : Surface
        {
            /// <summary>
            /// The rim is drawn 1.5 beyond the box, which this has to cover.
            /// </summary>
            public override float Bleed => 2;

            public override void Draw(SKCanvas canvas, SKRect box)
            {
                // The rim's corner is 8.5, the plate's 7 plus the 1.5 it is wider, so that the rim
                // stays equally thick round the corners.
                canvas.Box(SKRect.Inflate(box, 1.5f, 1.5f), 8.5f, new SKColor(0xFFC98A28));
                canvas.Box(box, 7, Fill.Down(new SKColor(0xFF2D4279), new SKColor(0xFF121D45)));
            }
        }
    }

    private sealed record OwnSurface : Surface
    {
        /// <summary>
        /// It holds no state of its own, so rows can share one.
        /// </summary>
        public static readonly OwnSurface One = new();

        private const float Radius = 16;

        /// <summary>
        /// Room outside the box for the blurred glow, which would otherwise be cut at the row's
        /// edge.
        /// </summary>
        public override float Bleed => 24;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // From back to front: the glow, the filled body over it, then the light inside and the
            // edge.
            canvas.Box(box, Radius, Palette.Brass300.Faded(.22f), blur: 10);
            canvas.Box(box, Radius, Fill.Down(new SKColor(0xFF3A549F), new SKColor(0xFF283C78)));
            canvas.Inner(box, Radius, 3, Palette.Brass100.Faded(.3f));
            canvas.Edge(box, Radius, 2, Palette.Brass300);
        }
    }
}

/// <summary>The medal of one of the best three.</summary>
internal sealed class RankMedal : Node
{
    /// <summary>
    /// The ink of the number for ranks 1, 2 and 3 in this order; a rank above 3 would reach past
    /// the end.
    /// </summary>
    private static readonly SKColor[] onMetal = [0xFF5A2E06, 0xFF2C4179, 0xFF4A1F0C];

    private readonly Sprite metal = new() { Inset = 0 };
    private readonly Label number = new() { Style = new TextStyle { Size = 21, LineHeight = 26, Weight = 800 } };

    public RankMedal()
    {
        Size = new Vector2(44);
        Children.Add([metal, new Row { Inset = 0, Justify = Align.Center, Children = { number } }]);
    }

    /// <summary>0 for none.</summary>
    public int Rank
    {
        set
        {
            // At 0 the node goes off and keeps its old picture and number, which the next rank
            // above 0 overwrites.
            Active = value > 0;
            if (!Active)
                return;
            // The rank is part of the picture's name: 2 gives "modes/ranks/2". A picture is
            // therefore needed for each rank that may get a medal.
            metal.PictureName = string.Create(CultureInfo.InvariantCulture, $"modes/ranks/{value}");
            (number.Text, number.Color) = ($"{value}", onMetal[value - 1]);
        }
    }
}

/// <summary>A figure with its picture before it.</summary>
internal sealed class Count : Row
{
    private readonly Label number;

    public Count(string picture, Vector2 size, TextStyle style)
    {
        (Gap, Justify) = (6, Align.End);
        // The label is stored while the list is being built, so that Text can reach it later.
        Children.Add([new Sprite(picture) { Size = size }, number = new Label { Style = style }]);
    }

    public string Text { set => number.Text = value; }
}
