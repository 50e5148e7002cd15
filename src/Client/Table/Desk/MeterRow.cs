using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>
/// What features count during a game stands beside the user's panel, in a wide window on top of it. The meters take any width; the panel and all
/// above it make room as soon as there are some.
/// </summary>
public sealed class MeterRow(PlayerHandler user) : Row, IFurniture
{
    public const float NarrowHeight = 92, DeskHeight = 88;
    private const float Share = 96, MostRoom = 2 * Share, NarrowGap = 8, DeskGap = 12, AbovePanel = 16;

    private bool isDesk;

    /// <summary>Meters came or went.</summary>
    internal event Action? Changed;

    internal int Count { get; private set; }

    /// <summary>Makes those of the present game anew. Who looks on, or plays without a server, has none.</summary>
    internal void Begin()
    {
        foreach (var meter in Children.ToArray())
            meter.Destroy();
        if (GameManager.I is { gameConfiguration: { isRemoteGame: true, isSpectator: false }, gameData: { } game })
            Children.Add(MeterCatalog.Make(Stage, game));
    }

    internal void OnGameOpened()
    {
        foreach (var meter in Children.OfType<Meter>())
            meter.OnGameOpened();
    }

    /// <summary>All fill at once, while medals are counted, too. The result waits for them.</summary>
    internal void OnGameEnd()
    {
        if (GameManager.I is not { gameConfiguration: { isRemoteGame: true, isSpectator: false }, lastGameEnd: { } result })
            return;
        WaitlistManager.I.AddNewWaitlist(new(WaitlistType.GameEndScreen, () =>
        {
            foreach (var meter in Children.OfType<Meter>().ToArray())
                meter.OnGameEnd(result);
        })
        {
            requirement = new() { checkNoModal = true, checkNoAd = true, Patience = 0 },
        });
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        user.Resized += StandOnPanel;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        GameManager.I.AmmoChanged += Begin;
    }

    protected override void OnDisable()
    {
        GameManager.Instance?.AmmoChanged -= Begin;
        base.OnDisable();
    }

    void IFurniture.TakePlace(DeskPlan? desk)
    {
        isDesk = desk != null;
        Gap = isDesk ? DeskGap : NarrowGap;
        Align = Align.Stretch;
        if (isDesk)
            StandOnPanel();
        else
        {
            this.Across(0, NarrowHeight).At(876, .58f);
            Left = float.NaN;
            End = 16;
        }
        Fit();
    }

    protected override void ArrangeChildren()
    {
        Fit();
        base.ArrangeChildren();
    }

    private void StandOnPanel()
    {
        if (isDesk)
            this.Across(user.PanelTop - AbovePanel - DeskHeight, DeskHeight);
    }

    private void Fit()
    {
        var count = Children.Count(static meter => meter.Active);
        // More than two share the room of two, or the name could not be read beside them.
        var room = isDesk ? 0 : Math.Min(count * Share, MostRoom);
        if (!isDesk)
            Width = Math.Max(0, room - NarrowGap);
        foreach (var meter in Children)
            meter.Grow = 1;
        if (count == Count && user.RoomAtEnd == room)
            return;
        Count = count;
        user.RoomAtEnd = room;
        Changed?.Invoke();
    }
}
