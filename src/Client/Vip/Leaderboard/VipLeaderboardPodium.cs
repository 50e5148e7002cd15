/*
 * Sets up three fixed places, each with a drum, a picture and a name, and fills them by rank each
 * time Show is called. The places are built once and stay; Show only switches pictures and names
 * on or off and, if asked, starts the entrance. Third, second and first place rise one after the
 * other, and the wreath of the first follows them.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Vip;

namespace Ruzizezare.Client.Vip;

/// <summary>The last week's best three on their drums, the first in laurel. A place that no player won stays free.</summary>
internal sealed class VipLeaderboardPodium : Node
{
    private const float RiseSeconds = .4f, RisesApart = .16f, RiseWay = 130, WreathSeconds = .6f, NameWidth = 192;

    private readonly Sprite wreath = new("vip/wreath") { Size = new Vector2(240), Left = 200, Top = 86 };
    private readonly Podium[] places =
    [
        new(1, new(220, 254), new(320, 270), 130, 452),
        new(2, new(40, 295), new(128, 324), 104, 438),
        new(3, new(424, 311), new(512, 340), 104, 438),
    ];

    protected override void Build()
    {
        Size = new Vector2(640, 490);
        KeepsDirection = true;
        // The first place is added last to lie over its neighbours: its wreath spans 200 to 440,
        // and so reaches 16 over the second drum, which ends at 216, and 16 over the third, which
        // begins at 424.
        Children.Add(places[1]);
        Children.Add(places[2]);
        Children.Add(places[0]);
        // Index 1 is between the drum and the picture, so the wreath lies behind the face. It
        // depends on the order in which the constructor of Podium adds its children.
        places[0].Children.Insert(1, wreath);
    }

    /// <param name="enters">The places rise, the first one last.</param>
    public void Show(IReadOnlyDictionary<int, VipLeaderboardMemberData> best, bool enters)
    {
        foreach (var place in places)
        {
            // A rank that is missing gives null, which leaves the drum without picture and name.
            place.Show(best.GetValueOrDefault(place.Rank));
            if (!enters)
                continue;
            (place.Alpha, place.Shift) = (0, new Vector2(0, -RiseWay));
            // The waits are 0 for the third, .16 for the second and .32 seconds for the first. The
            // place is seen in full after half the rise.
            new Sequence().Wait((places.Length - place.Rank) * RisesApart)
                .Append(place.ShiftTo(Vector2.Zero, RiseSeconds).With(Eases.OutBack)).Join(place.FadeTo(1, RiseSeconds / 2)).For(place);
        }
        if (!enters)
            return;
        (wreath.Alpha, wreath.Scale) = (0, new Vector2(1.25f));
        // Begins at .48 seconds, while the first place is still rising until .72, so the two
        // movements run into each other.
        new Sequence().Wait(places.Length * RisesApart).Append(wreath.ScaleTo(1, WreathSeconds).With(Eases.OutBack)).Join(wreath.FadeTo(1, WreathSeconds / 2)).For(wreath);
    }

    private sealed class Podium : Node
    {
        private static readonly AvatarRim[] rims = [AvatarRim.Violet, AvatarRim.Silver, AvatarRim.Bronze];

        private readonly ProfileHolder picture;
        private readonly PlayerName name = new() { MostWidth = NameWidth - 40 };

        /// <param name="seat">The foot of the picture, in its middle.</param>
        public Podium(int rank, Vector2 drum, Vector2 seat, float pictureSize, float nameTop)
        {
            (Rank, Left, Right, Top, Bottom) = (rank, 0, 0, 0, 0);
            // The seat is turned into the upper left corner: for the first place, 320 - 65 = 255
            // and 270 - 130 = 140.
            picture = new ProfileHolder(pictureSize) { HasLevel = false, HasFrame = false, CanBlock = false, Rim = rims[rank - 1], Left = seat.X - pictureSize / 2, Top = seat.Y - pictureSize };
            Children.Add(
            [
                new Drum { Rank = rank, Left = drum.X, Top = drum.Y },
                picture,
                new Row { Left = seat.X - NameWidth / 2, Width = NameWidth, Top = nameTop, Justify = Align.Center, Children = { name } },
            ]);
        }

        public int Rank { get; }

        public void Show(VipLeaderboardMemberData? member)
        {
            // Set both ways, so a place that was free before is filled again when a later answer
            // has a player for it.
            picture.Active = name.Active = member != null;
            if (member == null)
                return;
            picture.Initialise(member.ToCard());
            name.Show(member.ToCard());
        }
    }
}

/// <summary>The place of one of the best three, with its number: walnut in a metal hoop.</summary>
internal sealed class Drum : Node
{
    /// <summary>
    /// In the order of the ranks, from 1. Middle is the height at which the number is centred,
    /// measured from the top of the drum.
    /// </summary>
    private static readonly (Vector2 Size, float Middle, TextGradient Metal)[] places =
    [
        (new(200, 194), 122, new((.2f, 0xFFFFF3B8), (.6f, 0xFFF2AC2A), (1, 0xFF9C560A))),
        (new(176, 142), 93, new((.2f, 0xFFFFFFFF), (.6f, 0xFFB5C4E2), (1, 0xFF5A6C96))),
        (new(176, 126), 85, new((.2f, 0xFFFFE0C2), (.6f, 0xFFC47B4B), (1, 0xFF6E3517))),
    ];

    public int Rank
    {
        set
        {
            // Only 1 to 3 have an entry; any other rank throws here. The children are cleared
            // below, so setting the rank again replaces the drum and does not add a second one.
            var (size, middle, metal) = places[value - 1];
            Size = size;
            Children.Clear();
            Children.Add(
            [
                new Sprite($"vip/drum/{value}") { Inset = 0 },
                new Row
                {
                    Left = 0,
                    Right = 0,
                    Top = middle - 30,
                    Height = 60,
                    Justify = Align.Center,
                    Children = { new Label($"{value}") { Style = new TextStyle { Size = 46, LineHeight = 60, Weight = 800, Gradient = metal, HardShadow = new(Palette.Walnut800, 2) } } },
                },
            ]);
        }
    }
}
