using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

public sealed partial class LobbyShelf
{
    /// <summary>From the top of the things to the line on which they stand.</summary>
    public const float Foot = ShelfThing.Foot;

    /// <summary>So many beside the column make it worth while to put the centrepiece between them.</summary>
    private const int LeastBeside = 4;

    private const int PlacesInColumn = 7, MostWithGaps = 5;
    private const float PlaceWidth = ShelfThing.PlaceWidth, Gap = 12, GapBeside = 16, CenterpieceFrom = 24, Clearance = 18, FadeSeconds = .18f;
    private const float Letters = 16, LettersBeside = 17.5f;

    private readonly Node things = new() { Inset = 0 }, keepers = new() { Inset = 0 };
    private readonly AllThings cabinet = new() { Name = "All" };

    /// <summary>Whether the centrepiece stands between the things.</summary>
    public bool IsBesideCenterpiece => HasCenterpiece && PlacesBeside >= LeastBeside;

    protected override void Build()
    {
        Left = Right = 0;
        Height = ShelfThing.PlaceHeight;
        things.Children.Add(cabinet);
        Children.Add([new ShelfBoard { Top = Foot - ShelfBoard.AboveFoot }, things, keepers]);
    }

    internal void Arrange()
    {
        if (!IsOnStage)
            return;
        var (shown, leadsToAll) = plan.Fit(IsBesideCenterpiece ? 2 * PlacesBeside : PlacesInColumn, introduced);
        foreach (var (name, button) in buttons)
            button.Active = shown.Contains(name);
        Node[] places = [.. shown.Select(Find), .. leadsToAll ? new Node[] { cabinet } : []];
        cabinet.Active = leadsToAll;
        foreach (var (number, place) in places.Index())
            place.Start = IsBesideCenterpiece ? StartBeside(number, isLast: place == cabinet) : StartInColumn(number, places.Length);
        WriteWords();
        CountOutOfSight();
    }

    private void WriteWords()
    {
        ShelfThing[] shown = [.. things.Children.Where(static place => place.Active).OrderBy(static place => place.Start)
            .Select(static place => place is BaseFeatureButton button ? button.Face : (ShelfThing)place)];
        ShelfThing.Write(shown, IsBesideCenterpiece ? LettersBeside : Letters, IsBesideCenterpiece ? GapBeside : GapFor(shown.Length));
    }

    /// <summary>Several things may change at once.</summary>
    private void WriteWordsSoon()
    {
        CancelCalls(nameof(WriteWords));
        After(0, WriteWords, nameof(WriteWords));
    }

    private static float GapFor(int count) => count > MostWithGaps ? 0 : Gap;

    private static float StartInColumn(int number, int count)
    {
        var gap = GapFor(count);
        return (ViewFit.Width - count * (PlaceWidth + gap) + gap) / 2 + number * (PlaceWidth + gap);
    }

    /// <summary>In turn at the start and at the end, from the middle outwards: a narrower window only drops the outer ones.</summary>
    private static float StartBeside(int number, bool isLast)
    {
        var step = PlaceWidth + GapBeside;
        return isLast || number % 2 == 1
            ? ViewFit.Width - CenterpieceFrom + Clearance + (isLast ? PlacesBeside - 1 : number / 2) * step
            : CenterpieceFrom - Clearance - PlaceWidth - number / 2 * step;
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
