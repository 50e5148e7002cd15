/*
 * Shows the lobby's things sorted onto boards, one for each CabinetRow. Build makes only the fixed
 * frame; Initialize clears the boards and fills them anew from LobbyThings at each opening. Each
 * row is an InnerBoard with a ThingRow over it, both placed from one running foot line. ThingRow
 * scrolls sideways and shows its arrows as needed, while Wood and LampLight paint the background.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>Everything that the lobby has, on four boards. Here each thing keeps its place.</summary>
public sealed class CabinetModal : BaseModal
{
    private const float FromTop = 232, FromTopInWideWindow = 210, FrameWidth = 592, FrameHeight = 610, FirstFoot = 142, Gap = 10;
    private const float ComeSeconds = .26f, ComesFrom = 120, Letters = 15;

    /// <summary>The lower boards say how long a thing stays.</summary>
    private const float Pitch = 128, PitchWithTimes = 146;

    private readonly Node boards = new() { Inset = 0 };

    protected override void Build() => Children.Add(container = new Node
    {
        Size = new Vector2(FrameWidth, FrameHeight),
        Top = FromTop,
        CatchesPointer = true,
        Surface = new BrassSurface(28),
        Children =
        {
            new Node { Inset = 3, Surface = new LampLight() },
            boards,
            new Locale("ALL") { Style = Styles.Heading, Start = 24, Top = 14 },
            new DialogFrame.Cross(CloseModal) { Name = "Close", Top = 4, End = 8 },
        },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        container.Top = Stage.Side > 0 ? FromTopInWideWindow : FromTop;
        boards.Children.Clear();
        // A lookup gives an empty sequence for a row without things, so its board is still drawn,
        // just bare.
        var things = LobbyThings.Look(Stage.Catalog).ToLookup(static thing => thing.Thing.Row);
        var foot = FirstFoot;
        foreach (var row in Enum.GetValues<CabinetRow>())
        {
            var hasTimes = row >= CabinetRow.Events;
            boards.Children.Add(new InnerBoard(hasTimes) { Left = 3, Right = 3, Top = foot - InnerBoard.AboveFoot });
            // Starts above the foot line by a thing's own foot and the padding over it, so that
            // the things stand on the line. The Select is lazy: buttons are made as the row adds
            // them, and a second walk over it would make a second set.
            boards.Children.Add(new ThingRow(things[row].Select(thing => MakeButton(thing))) { Top = foot - ShelfThing.Foot - ThingRow.RoomAbove });
            // The step belongs to the board just placed: from a foot at 142 the next is at 270, or
            // at 288 after the events.
            foot += row == CabinetRow.Events ? PitchWithTimes : Pitch;
        }
        foreach (var row in boards.Children.OfType<ThingRow>())
            ShelfThing.Write([.. row.FindAll<BaseFeatureButton>().Select(static button => button.Face)], Letters, Gap);
    }

    /// <summary>It comes down from the shelf.</summary>
    public override void Show()
    {
        base.Show();
        // Whatever sequence showSeq still holds is stopped first, or it would go on moving the
        // same container. Scale, alpha and shift are then set by hand, since a stopped sequence
        // may leave them halfway.
        showSeq?.Kill();
        container.Scale = Vector2.One;
        container.Alpha = 0;
        container.Shift = new Vector2(0, ComesFrom);
        showSeq = new Sequence().Join(container.ShiftTo(Vector2.Zero, ComeSeconds)).Join(container.FadeTo(1, ComeSeconds)).Join(Darken(1, ComeSeconds)).Call(ShowDone);
    }

    private BaseFeatureButton MakeButton(ThingState thing)
    {
        var button = new BaseFeatureButton(thing.Name, thing.Thing, isInCabinet: true);
        // What it opens lies over the lobby, not over a dialog.
        button.Opened += CloseModal;
        return button;
    }

    /// <summary>As many things as there are. What is too much for the board can be pushed along it, and an arrow says so. It stands on the frame, where it covers no thing.</summary>
    private sealed class ThingRow : Node
    {
        public const float RoomAbove = 22;
        /// <summary>
        /// ArrowPlace is -23: the row begins 3 inside the frame, so an arrow 40 wide has its middle
        /// on the frame's outer edge. A push moves the strip by three things with their gaps.
        /// </summary>
        private const float RoomBelow = 14, FadeAtMore = 6, ArrowSize = 40, ArrowPlace = -3 - ArrowSize / 2, PushedBy = 3 * (ShelfThing.PlaceWidth + Gap);

        private readonly ScrollArea strip;
        private readonly IconButton back, on;

        public ThingRow(IEnumerable<BaseFeatureButton> things)
        {
            (Left, Right, Height) = (3, 3, RoomAbove + ShelfThing.PlaceHeight + RoomBelow);
            strip = new ScrollArea { Inset = 0, Horizontal = true, FadeLength = FadeAtMore, Content = new Row { Gap = Gap, Padding = (16, RoomAbove, 16, RoomBelow), Children = { things } } };
            back = new IconButton(Icons.ChevronLeft, () => Push(-PushedBy)) { Name = "Back", Size = new Vector2(ArrowSize), Start = ArrowPlace, Top = RoomAbove + 20 };
            on = new IconButton(Icons.ChevronRight, () => Push(PushedBy)) { Name = "More", Size = new Vector2(ArrowSize), End = ArrowPlace, Top = RoomAbove + 20 };
            Children.Add([strip, back, on]);
        }

        protected override void Update()
        {
            // The margin of 1 hides an arrow when the offset is a fraction short of the end. With
            // a MaxOffset of 100, back shows above 1 and on below 99; with 0 neither shows.
            back.Active = strip.Offset > 1;
            on.Active = strip.Offset < strip.MaxOffset - 1;
        }

        private void Push(float way) => strip.ScrollTo(strip.Offset + way);
    }

    private sealed class InnerBoard : Node
    {
        /// <summary>
        /// The board begins this far above the foot line. Its top face is 8 deep, so things stand
        /// on that face, 2 short of its front edge.
        /// </summary>
        public const float AboveFoot = 6;

        public InnerBoard(bool hasTimes)
        {
            // The 22 is Wood's Depth of 8 plus its Shadow of 14, which leaves a front of 46 or 28.
            // They must change together.
            Height = (hasTimes ? 46 : 28) + 22;
            Surface = new Wood();
        }
    }

    private sealed record Wood : Surface
    {
        private const float Depth = 8, Shadow = 14;

        private static readonly SKColor dark = new(0xFF03050E);

        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            var front = box.Bottom - Shadow;
            canvas.Box(box with { Top = front }, 0, Fill.Down(dark.Faded(.6f), dark.Faded(0)));
            canvas.Box(box with { Bottom = box.Top + Depth }, 0, Fill.Down(0xFF3A2010, 0xFF85522C));
            canvas.Box(new SKRect(box.Left, box.Top + Depth, box.Right, front), 0, Fill.Down(0xFF5C3419, 0xFF492814, 0xFF2A150A));
            // Drawn after both faces because it covers their seam, from 1 above to 1.5 below. The
            // paler line then goes over its upper part.
            canvas.Box(new SKRect(box.Left, box.Top + Depth - 1, box.Right, box.Top + Depth + 1.5f), 0, 0xFFF0BE55);
            canvas.Box(new SKRect(box.Left, box.Top + Depth - 1, box.Right, box.Top + Depth), 0, 0xFFFFF0C0);
        }
    }

    /// <summary>Lit from above, and darker towards its foot.</summary>
    private sealed record LampLight : Surface
    {
        /// <summary>
        /// The frame's 28 less the inset of 3, so that the corners run parallel.
        /// </summary>
        private const float Radius = 25;

        public override float Bleed => 0;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            var (light, shade) = (new SKColor(0xFF7F9DF5), new SKColor(0xFF080E22));
            canvas.Box(box, Radius, Fill.Radial(.5f, -.06f, .6f, (0, light.Faded(.34f)), (1, light.Faded(0))));
            canvas.Box(box, Radius, Fill.Down((0, shade.Faded(0)), (.4f, shade.Faded(0)), (1, shade.Faded(.5f))));
        }
    }
}
