/*
 * Lays out the page of the packs and sets it up for choosing and for waiting. Build makes the
 * container that the constructor fills, so it has to run first. Choose calls ShowPacks, and so
 * does an album update while moment is Choosing; Open calls ShowWaiting, which holds until the
 * answer starts Reveal. Places on the cloth are the middles of nodes, which PlaceAt turns into
 * Left and Top.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Cards;

namespace Ruzizezare.Client.Cards;

public sealed partial class PackModal
{
    private const float ClothShare = .4f, FootShare = .75f;

    /// <summary>The middle of the cloth, and where the torn pack lies.</summary>
    private static readonly Vector2 middle = new(320, 512), tornPlace = new(320, 881);

    private static readonly TextStyle titleStyle = Styles.Display with { Size = 46, LineHeight = 56 };

    private readonly Locale title = new() { Style = titleStyle, Left = 88, Right = 88, Top = 26, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly IconButton back;
    private readonly Node cloth = new() { Left = 0, Right = 0, Height = 1136 }, cards = new() { Inset = 0 };
    private readonly PackButton[] packs;
    private readonly Sprite tornBack = new() { Size = new Vector2(164, 171) }, tornFront = new() { Size = new Vector2(164, 171) };
    private readonly StarMeter stars = new() { Start = 72, End = 72 };
    private readonly TapArea tap;
    private readonly TapHint hint = new(Prefs.CCPackFtueShown);
    private readonly Locale goOn = new("CONTINUE") { Style = Styles.Small, Left = 24, Right = 24, Align = Align.Center };

    public PackModal()
    {
        // packs[i] has type i + 1; Reveal counts on this order when it looks up the chosen pack.
        packs = [.. Enumerable.Range(1, AlbumLimits.PackTypes).Select(type => new PackButton(type, Open))];
        foreach (var (pack, place) in packs.Zip(PipPlaces.Of(packs.Length)))
            PlaceAt(pack, middle + place);
        PlaceAt(tornBack, tornPlace);
        PlaceAt(tornFront, tornPlace);
        // Later children lie over earlier ones: the cards come between the torn back and the torn
        // front, so they seem to rise out of the pack.
        cloth.Children.Add([new Sprite("cards/cloth-tall") { Left = 26, Top = 120, Size = new Vector2(588, 790) }, .. packs, tornBack, cards, tornFront]);
        back = new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = 24, Top = 24 };
        tap = new TapArea(GoOn) { Inset = 0, Name = "Go on" };
        container.Children.Add([
            cloth.At(0, ClothShare), title, stars.At(1004, FootShare), goOn.At(1090, FootShare), back, tap, hint,
            new HotKey(Key.Enter, Key.Space) { Buttons = { tap, packs[4], packs[3], packs[2], packs[1], packs[0] } },
        ]);
    }

    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node { Inset = 0, CatchesPointer = true, Surface = new CardTable() });
    }

    private void ShowPacks()
    {
        // Counts types, not packs: three packs of one type still give OPEN_PACKS, one each of two
        // types gives CHOOSE_PACK.
        title.SetLocaleText(packs.Count(static pack => Album.GetUnopenedCardPackCountForPackType(pack.Type) > 0) > 1 ? "CHOOSE_PACK" : "OPEN_PACKS");
        // PutAway only fades the dealt cards, so they are removed here before the next choice.
        cards.Children.Clear();
        back.Active = true;
        tap.Active = goOn.Active = tornBack.Active = tornFront.Active = false;
        stars.Show(Album.Stars);
        foreach (var pack in packs)
            pack.Show(Album.GetUnopenedCardPackCountForPackType(pack.Type));
        // The highest type that invites a click gets the hand; PointAt shows nothing once Learn
        // has stored this event's key.
        if (packs.LastOrDefault(static pack => pack.InvitesClick) is { } best)
            hint.PointAt(best, CardCollectionManager.Own!.EventId);
    }

    private void ShowWaiting(int type)
    {
        foreach (var pack in packs)
            pack.Wait(isChosen: pack.Type == type);
    }

    /// <summary>Puts the middle of a node there, on the cloth.</summary>
    private static void PlaceAt(Node node, Vector2 place) => (node.Left, node.Top) = (place.X - node.Width / 2, place.Y - node.Height / 2);

    private sealed class TapArea : Pressable
    {
        public TapArea(Action tapped)
        {
            CatchesPointer = true;
            Sound = null;
            Clicked += tapped;
        }

        /// <summary>
        /// It has no look of its own that hovering or pressing could change.
        /// </summary>
        protected override void Refresh()
        {
        }
    }
}
