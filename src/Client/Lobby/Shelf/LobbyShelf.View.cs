/*
 * Places the things on the shelf and has their captions written. Arrange asks the plan what fits,
 * switches buttons on or off and spreads the chosen ones in one centred row, or in two halves
 * beside the centrepiece when the window is wide. The captions and the cabinet's count come last,
 * as both read which buttons are active.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

public sealed partial class LobbyShelf
{
    /// <summary>From the top of the things to the line on which they stand.</summary>
    public const float Foot = ShelfThing.Foot;

    /// <summary>So many beside the column make it worth while to use the whole window, and to put the centrepiece between them.</summary>
    private const int LeastBeside = 4;

    private const int PlacesInColumn = 7, MostWithGaps = 5;
    private const float PlaceWidth = ShelfThing.PlaceWidth, Gap = 12, GapBeside = 16, CenterpieceFrom = 24, Clearance = 18, FadeSeconds = .18f;
    private const float Letters = 16, LettersBeside = 17.5f;

    private readonly Node things = new() { Inset = 0 }, keepers = new() { Inset = 0 };
    private readonly AllThings cabinet = new() { Name = "All" };

    /// <summary>Whether the centrepiece stands between the things.</summary>
    public bool IsBesideCenterpiece => HasCenterpiece && IsWide;

    private static bool IsWide => PlacesBeside >= LeastBeside;

    protected override void Build()
    {
        Left = Right = 0;
        Height = ShelfThing.PlaceHeight;
        things.Children.Add(cabinet);
        Children.Add([new ShelfBoard { Top = Foot - ShelfBoard.AboveFoot }, things, keepers]);
    }

    internal void Arrange()
    {
        // HasCenterpiece may be set before the shelf is on stage; Open arranges it again.
        if (!IsOnStage)
            return;
        var (shown, leadsToAll) = plan.Fit(IsWide ? 2 * PlacesBeside : PlacesInColumn, introduced);
        foreach (var (name, button) in buttons)
            button.Active = shown.Contains(name);
        // Find makes a button when it is first needed, so buttons may still be missing in the loop
        // above. The cabinet goes last.
        Node[] places = [.. shown.Select(Find), .. leadsToAll ? new Node[] { cabinet } : []];
        cabinet.Active = leadsToAll;
        foreach (var (number, place) in places.Index())
            place.Start = IsBesideCenterpiece ? StartBeside(number, places.Length) : StartInRow(number, places.Length);
        WriteWords();
        CountOutOfSight();
    }

    private void WriteWords()
    {
        // Sorted by place, because the children lie in the order they were made, with the cabinet
        // first although it stands last.
        ShelfThing[] shown = [.. things.Children.Where(static place => place.Active).OrderBy(static place => place.Start)
            .Select(static place => place is BaseFeatureButton button ? button.Face : (ShelfThing)place)];
        ShelfThing.Write(shown, IsWide ? LettersBeside : Letters, GapFor(shown.Length));
    }

    /// <summary>Several things may change at once.</summary>
    private void WriteWordsSoon()
    {
        // Dropping the pending call first makes one rewrite out of many changes.
        CancelCalls(nameof(WriteWords));
        After(0, WriteWords, nameof(WriteWords));
    }

    /// <summary>
    /// In the narrow column, six or seven places give up their gaps to find room.
    /// </summary>
    private static float GapFor(int count) => IsWide ? GapBeside : count > MostWithGaps ? 0 : Gap;

    private static float StartInRow(int number, int count)
    {
        var gap = GapFor(count);
        return (ViewFit.Width - count * (PlaceWidth + gap) + gap) / 2 + number * (PlaceWidth + gap);
    }

    /// <summary>The same row, which has parted in its middle.</summary>
    private static float StartBeside(int number, int count)
    {
        // Rounds up, so an odd place goes to the left: of 7, numbers 0 to 3 give -4 to -1, and 4
        // to 6 give 0 to 2. The nearest on the left ends at 6 and the nearest on the right starts
        // at the width less 6, each 18 clear of the centrepiece.
        var fromMiddle = number - (count + 1) / 2;
        return (fromMiddle < 0 ? CenterpieceFrom - Clearance + GapBeside : ViewFit.Width - CenterpieceFrom + Clearance) + fromMiddle * (PlaceWidth + GapBeside);
    }

    /// <summary>The way to the cabinet, with what waits there.</summary>
    private sealed class AllThings : ShelfThing
    {
        protected override void Build()
        {
            base.Build();
            Title = "ALL";
            Children.Insert(OnTheGlow, new Node { Start = 14, Top = 12, Size = new Vector2(56), Surface = IconButton.AtRest, Children = { new Sprite(Icons.ViewGrid) { Size = new Vector2(28), Tint = Palette.Mist200 } } });
            Clicked += static () => ModalManager.I.OpenModal(nameof(CabinetModal));
        }
    }
}
