using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;

namespace Ruzizezare.Client.Lobby;

/// <summary>Shows where won gold and gems go: the header comes down over any screen, they fly into it, and it leaves again.</summary>
public sealed class HudAnimModal : BaseModal
{
    private const float ShowTime = .5f, HideTime = .45f, DeltaToHide = 200;

    private readonly Headup headup = new() { Left = 24, Right = 24, Top = 20 };
    private Tween? slide;
    private Action? callback;
    private int currentAnimCount;   // flights that have not arrived

    protected internal override bool PassesBy => true;

    protected override void Build() => Children.Add(container = new Node
    {
        Left = 0,
        Right = 0,
        // The upper edge stays out of sight while the header swings in.
        Top = -40,
        Height = 172,
        TakesInput = false,
        Surface = new PanelSurface(24),
        Children = { new Node { Left = 0, Right = 0, Top = 40, Bottom = 0, Children = { headup } } },
    });

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        var flights = (HudAnimModalData)data!;
        callback += flights.callback;
        var won = flights.won.Where(static flight => flight.grant > 0).ToArray();
        currentAnimCount += won.Length;
        foreach (var kind in won.GroupBy(static flight => flight.type))
            headup.InitializeLocally(kind.Key, kind.Sum(static flight => flight.grant));
        foreach (var flight in won)
        {
            flight.callback += Arrive;
            headup.ShowConsumableAnim(flight, this);
        }
    }

    public override void Show()
    {
        Active = true;
        slide?.Kill();
        container.Shift = new Vector2(0, DeltaToHide);
        slide = container.ShiftTo(Vector2.Zero, ShowTime).With(Eases.OutQuad);
    }

    public override void Hide()
    {
        slide?.Kill();
        slide = container.ShiftTo(new Vector2(0, DeltaToHide), HideTime).With(Eases.OutQuad).OnDone(HideDone);
    }

    public override void HideDone()
    {
        LeaveLayer();
        container.Shift = Vector2.Zero;
        var done = callback;
        callback = null;
        done?.Invoke();
        EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
    }

    private void Arrive()
    {
        if (--currentAnimCount == 0)
            CloseModal();
    }
}
