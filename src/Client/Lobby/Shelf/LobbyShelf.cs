using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// The shelf across the lobby, with the things that matter now. While the player looks nothing changes its place: news only change badges and times.
/// What finds no room is in the cabinet, one click away.
/// </summary>
public sealed partial class LobbyShelf : BaseComponent
{
    private readonly Dictionary<string, BaseFeatureButton> buttons = [];
    private ShelfPlan plan = new([], 0);
    private string? introduced;
    private int placesBeside;

    /// <summary>Something stands on the middle of the shelf, so that there is only room beside it where the window is wide enough.</summary>
    public bool HasCenterpiece
    {
        get;
        set
        {
            field = value;
            Arrange();
        }
    }

    /// <summary>The window has become wider or narrower, and things have come or gone.</summary>
    public event Action? Arranged;

    /// <summary>How many things find room on each side of the column.</summary>
    public static int PlacesBeside => (int)((Stage.Current.Side - 14) / (PlaceWidth + GapBeside));

    /// <summary>The page opens: now the order is made.</summary>
    public void Open()
    {
        introduced = null;
        plan = new([.. LobbyThings.Look(Stage.Catalog)], UserManager.I.GetCurrentLevel());
        Arrange();
    }

    /// <summary>Where a thing stands now, or the way to it. Null while neither is in sight.</summary>
    public Node? PlaceOf(string name) =>
        buttons.TryGetValue(name, out var button) && button.IsActive ? button : cabinet.IsActive ? cabinet : null;

    protected override void OnCreate()
    {
        base.OnCreate();
        foreach (var (name, thing) in LobbyThings.InOrder(Stage.Catalog))
            if (thing.Keeper?.Invoke() is { } keeper)
            {
                keeper.Name = name;
                keepers.Children.Add(keeper);
            }
    }

    /// <summary>The window may grow and shrink while the column beside it stays as it is.</summary>
    protected override void Update()
    {
        if (placesBeside == PlacesBeside)
            return;
        placesBeside = PlacesBeside;
        Arrange();
        Arranged?.Invoke();
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        foreach (var change in LobbyThings.InOrder(Stage.Catalog).SelectMany(static entry => entry.Value.Changes).Distinct())
            eventsToListen[change] = _ => CountOutOfSight();
        eventsToListen[EventType.LocaleChange] = _ => WriteWordsSoon();
        eventsToListen[EventType.ShowFtueOfType] = data =>
        {
            data.GetValue(out int feature);
            if (LobbyThings.Look(Stage.Catalog).FirstOrDefault(thing => feature > 0 && (int)thing.Thing.Feature == feature)?.Name is { } name)
                Introduce(name);
        };
    }

    /// <summary>Whatever introduces itself stands on the shelf, and is lifted out of it there.</summary>
    private void Introduce(string name)
    {
        var stoodThere = buttons.GetValueOrDefault(name) is { Active: true };
        introduced = name;
        Arrange();
        var button = buttons[name];
        if (!stoodThere)
            button.FadeInAndActivate(FadeSeconds);
        button.ShowFTUE();
    }

    private BaseFeatureButton Find(string name)
    {
        if (buttons.TryGetValue(name, out var button))
            return button;
        things.Children.Add(buttons[name] = button = new BaseFeatureButton(name, Stage.Catalog.Find<LobbyThing>(name)!));
        button.Face.Recaptioned += WriteWordsSoon;
        // Its words are measured before the page is there.
        button.ShowState();
        return button;
    }

    private void CountOutOfSight() => cabinet.Count = LobbyThings.Look(Stage.Catalog)
        .Count(thing => thing.Waits > 0 && !(buttons.TryGetValue(thing.Name, out var button) && button.Active));
}
