/*
 * Builds the tabs of the collection, one for dice and one for boards. The base class lays out a
 * picture above a scrolling list and refreshes both; its subclasses say which sections there are,
 * what is in use, how the picture shows it and what a click on a card opens. Refresh runs when the
 * shelf is enabled and on the events each subclass listens to, and ends with Changed, so that
 * listeners can read the new Count. Equipping only sends a request; the display follows with a
 * later refresh. The user data must be loaded before a refresh.
 */
using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>One tab of the collection: at the head what the player uses, below it all there is.</summary>
internal abstract class CollectionShelf : BaseComponent
{
    private readonly Node hero = new() { Left = 24, Right = 24, Top = 0, Surface = new PanelSurface(26), Clips = true, ClipRadius = 26 };
    private readonly Locale title = new() { Style = Styles.Title.OnPicture(), Shrinks = true, MaxLines = 1 };
    private readonly Button plain = new() { Kind = ButtonKind.Second, Height = 60 };
    private readonly DynamicScrollView list = new() { Left = 0, Right = 0, Bottom = 0, Gap = 14, Padding = (24, 18, 24, 24), FadeLength = 18 };

    protected CollectionShelf(float heroHeight, string plainText)
    {
        Inset = 0;
        // UsualHeight is assigned before HeroHeight, and that order matters: the setter is
        // virtual, and the one in DiceShelf compares with UsualHeight. It also touches a field of
        // the subclass, which works because C# runs field initializers of a subclass before the
        // base constructor.
        HeroHeight = UsualHeight = heroHeight;
        plain.Text = plainText;
        plain.Clicked += UsePlain;
        Children.Add([list, hero]);
    }

    /// <summary>How high the picture at the head is on a page of its own.</summary>
    public float UsualHeight { get; }

    public virtual float HeroHeight
    {
        get => hero.Height;
        // The list begins where the picture ends, so both change together.
        set => hero.Height = list.Top = value;
    }

    /// <summary>How many the player has, of how many that show.</summary>
    public (int Owned, int All) Count { get; private set; }

    public event Action? Changed;

    public void Refresh()
    {
        var sections = GetSections();
        var items = sections.SelectMany(static section => section.Items).ToArray();
        // Counts across all sections. Until the first refresh it stays at 0 of 0.
        Count = (items.Count(static item => item.IsOwned), items.Length);
        var current = GetCurrent();
        title.SetLocaleText(current.Name);
        // Going back to the plain one is offered only while something else is in use.
        plain.Active = !IsPlain(current);
        ShowCurrent(current);
        // The place in the list is kept over SetData, so that news arriving while the player
        // scrolls does not move him.
        var place = list.Offset;
        list.SetData(sections.SelectMany(section => MakeRows(section, items)));
        list.Offset = place;
        // Comes last, because listeners read Count.
        Changed?.Invoke();
    }

    /// <summary>The words and the button, over the picture.</summary>
    protected void AddWords(Node picture)
    {
        hero.Children.Add(picture);
        hero.Children.Add(new Row
        {
            Left = 24,
            Right = 24,
            Bottom = 12,
            Height = 72,
            Gap = 16,
            Children = { new Column { Grow = 1, Align = Align.Start, Children = { title, new Locale("IN_USE") { Style = Styles.Small.OnPicture() } } }, plain },
        });
    }

    protected abstract CollectionSection[] GetSections();

    protected abstract Collectible GetCurrent();

    protected abstract void ShowCurrent(Collectible current);

    protected abstract bool IsPlain(Collectible current);

    protected abstract void UsePlain();

    /// <summary>
    /// The item clicked, with the items of all sections in the order they show, for leafing
    /// through.
    /// </summary>
    protected abstract void Open(Collectible item, IReadOnlyList<Collectible> all);

    protected override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    /// <summary>
    /// Each section is cut into rows by itself, so a new one starts on a new row: sections of 4 and
    /// 2 items give rows of 3, 1 and 2.
    /// </summary>
    private IEnumerable<BaseScrollData> MakeRows(CollectionSection section, IReadOnlyList<Collectible> all)
    {
        if (section.Heading != "")
            yield return new CollectionHeadingData(section.Heading);
        foreach (var row in section.Items.Chunk(CollectionRowData.Columns))
            yield return new CollectionRowData(row, item => Open(item, all));
    }
}

internal sealed class DiceShelf : CollectionShelf
{
    /// <summary>
    /// Static fields are set in the order they are written, so usualSize has to stand before
    /// largeSize.
    /// </summary>
    private static readonly Vector2 usualSize = new(230, 184), largeSize = usualSize * 1.95f;

    private readonly DiceSparks sparks = new() { Inset = 24 };
    private readonly Sprite picture = new() { Size = usualSize, Top = 14 };

    public DiceShelf() : base(heroHeight: 236, "PLAIN_DICE")
    {
        picture.Children.Add(sparks);
        AddWords(new Node { Inset = 0, Children = { new Sprite("burst/lit") { Size = new Vector2(560), AnchoredPosition = new Vector2(0, 18), Alpha = .8f }, picture } });
    }

    /// <summary>In a higher picture the dice are larger, too.</summary>
    public override float HeroHeight
    {
        // Only the setter is replaced; reading still goes to the base class.
        set
        {
            base.HeroHeight = value;
            // Beside the boards the head is 412 high instead of 236. The picture then grows to
            // about 449 by 359 and, starting at 14, still ends above the lower edge.
            picture.Size = value > UsualHeight ? largeSize : usualSize;
        }
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        // Besides the dice in use, new faces and changed offers alter what the cards show.
        foreach (var news in new[] { EventType.DiceEquipped, EventType.OnDiceDataUpdated, EventType.OfferUpdated })
            eventsToListen[news] = _ => Refresh();
    }

    protected override CollectionSection[] GetSections() => CollectionLists.GetDice();

    protected override Collectible GetCurrent() => new DiceCollectible(Session.UserManager.I.userData!.GetDiceID(), null);

    protected override void ShowCurrent(Collectible current)
    {
        picture.PictureName = current.Picture;
        sparks.Accompany(current.Id);
    }

    protected override bool IsPlain(Collectible current) => current.Id == Session.UserData.PlainDice;

    protected override void UsePlain() => CollectionRequests.EquipDice(Session.UserData.PlainDice);

    /// <summary>
    /// Passes on the ids alone; the modal builds its dice from them again.
    /// </summary>
    protected override void Open(Collectible item, IReadOnlyList<Collectible> all) => ModalManager.I.OpenDiceFaceModal(item.Id, [.. all.Select(static dice => dice.Id)]);
}

internal sealed class BoardShelf : CollectionShelf
{
    private readonly TiltedBoard board = new() { Size = new Vector2(246, 300), Top = 16 };

    public BoardShelf() : base(heroHeight: 412, "PLAIN_BOARD") => AddWords(new Node { Inset = 0, Surface = new TableSurface(), Children = { board } });

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.UpdateCollectionsItemCard] = _ => Refresh();
    }

    protected override CollectionSection[] GetSections() => CollectionLists.GetBoards();

    /// <summary>
    /// No active board becomes an empty id, which IsPlain takes for the plain board, so the button
    /// for it is hidden.
    /// </summary>
    protected override Collectible GetCurrent() => new BoardCollectible(Session.UserManager.I.userData!.activeBoardId ?? "", null);

    protected override void ShowCurrent(Collectible current) => board.Picture = current.Picture;

    protected override bool IsPlain(Collectible current) => current.Id == "";

    protected override void UsePlain() => CollectionRequests.EquipDefaultBoard();

    /// <summary>The sale shows the board as well.</summary>
    protected override void Open(Collectible item, IReadOnlyList<Collectible> all)
    {
        // Only a board not yet owned, with a sale that can be opened, leads to the sale. Any other
        // opens the board modal, and the cast there needs GetBoards to yield nothing but
        // BoardCollectible.
        if (item is { IsOwned: false, Offer: { IsSale: true, Open: { } buy } })
            buy();
        else
            ModalManager.I.OpenBoardFaceModal((BoardCollectible)item);
    }
}
