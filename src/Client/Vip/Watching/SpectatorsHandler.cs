using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Vip;

/// <summary>Who looks on at a game: the first of them, and how many more there are. They sit in a box at the foot of the table; those who
/// play need that place for their buttons, and see only the faces.</summary>
internal sealed class SpectatorsHandler : BaseComponent, IFurniture
{
    private const int Places = 5;
    private const float FaceSize = 74, FirstPlace = 114, PlaceWidth = 86, RiseSeconds = .26f, SinkSeconds = .2f, BoxHeight = 176, PageWidth = 640;

    private const float SmallFace = 48;

    private readonly Node box = new() { Left = 0, Right = 0, Top = 0, Height = BoxHeight };
    private readonly Node faces = new() { Left = 0, Right = 0, Top = 0, Height = 64, Clips = true };
    private readonly WatcherFaces small = new();
    private readonly Row smallPlace;
    private readonly Sprite[] sides = [Rail(-PageWidth), Rail(PageWidth)];
    private readonly Label more = new() { Style = Styles.Number };
    private readonly Row moreBadge;
    private readonly Dictionary<string, Node> seats = [];

    public SpectatorsHandler()
    {
        IsMagnified = true;
        moreBadge = new Row { Size = new Vector2(66), Start = FirstPlace + Places * PlaceWidth, Top = 4, Justify = Align.Center, Surface = new PanelSurface(33), Children = { more } };
        faces.Children.Add(new Sprite("vip/icon/watch") { Size = new Vector2(78, 64), Start = 20, Top = 2 });
        faces.Children.Add(moreBadge);
        box.Children.Add([faces, Rail(0), .. sides]);
        Children.Add([box, smallPlace = new Row { Left = 0, Right = 0, Justify = Align.Center, Children = { small } }]);
    }

    /// <summary>Under a page the curtain reaches both edges of the window; in the column it is as wide as that.</summary>
    void IFurniture.TakePlace(DeskPlan? desk)
    {
        foreach (var side in sides)
            side.Active = desk == null;
        if (desk == null)
        {
            (Left, Size, Scale) = (0, new Vector2(PageWidth, BoxHeight), Vector2.One);
            this.At(990, .9f);
            Children.Add(smallPlace);
            (smallPlace.Top, smallPlace.Bottom) = (104, float.NaN);
            small.Format = (4, 32);
            return;
        }
        // It grows from its middle.
        var scale = desk.Column.Width / PageWidth;
        Scale = new Vector2(scale);
        this.In(SKRect.Create(desk.Column.MidX - PageWidth / 2, desk.Column.Bottom - BoxHeight / 2 * (1 + scale), PageWidth, BoxHeight));
        // The faces stand between the players, on whatever is there already.
        Stage.Root.Find<DeskMiddle>()?.Children.Insert(0, smallPlace);
        (smallPlace.Top, smallPlace.Bottom) = (float.NaN, 0);
        small.Format = (Places, SmallFace);
    }

    private static Sprite Rail(float left) => new("vip/theatre") { Size = new Vector2(PageWidth, BoxHeight), Left = left, Top = 4 };

    protected override void OnEnable()
    {
        base.OnEnable();
        GameManager.I.SpectatorsChanged += Show;
        Show();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        GameManager.Instance?.SpectatorsChanged -= Show;
    }

    private void Show()
    {
        IReadOnlyList<Spectator> watchers = GameManager.I is { gameConfiguration: not null, Kind.CanBeWatched: true } game ? game.Spectators : [];
        var isAmongThem = GameManager.I.gameConfiguration is { isSpectator: true };
        box.Active = isAmongThem && watchers.Count > 0;
        small.Show(isAmongThem ? [] : watchers);
        var seated = watchers.Take(Places).Select(static (watcher, place) => (Id: watcher.userId ?? "", watcher, place)).ToList();
        foreach (var id in seats.Keys.Except(seated.Select(static seat => seat.Id)).ToList())
        {
            if (seats.Remove(id, out var gone))
                gone.ShiftTo(new Vector2(0, -FaceSize), SinkSeconds).OnDone(gone.Destroy);
        }
        foreach (var (id, watcher, place) in seated)
            Seat(id, watcher, place);
        moreBadge.Active = watchers.Count > Places;
        more.Text = $"+{watchers.Count - Places}";
    }

    /// <summary>A newcomer rises behind the rail; the watchers who sit there already move up.</summary>
    private void Seat(string id, Spectator watcher, int place)
    {
        if (!seats.TryGetValue(id, out var face))
        {
            var picture = new ProfileHolder(FaceSize) { HasLevel = false, Top = 0 };
            picture.Initialise(watcher.ToCard());
            faces.Children.Add(seats[id] = face = picture);
            face.Shift = new Vector2(0, -FaceSize);
            face.ShiftTo(Vector2.Zero, RiseSeconds);
        }
        face.Start = FirstPlace + place * PlaceWidth;
    }
}
