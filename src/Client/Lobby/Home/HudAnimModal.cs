using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>Shows where won gold and gems go: the header comes down over any screen, they fly into it, and it leaves again.</summary>
public sealed class HudAnimModal : BaseModal
{
    private const float ShowTime = .5f, ReadTime = .5f, HideTime = .45f, DeltaToHide = 200;

    private readonly Headup headup = new() { Left = 24, Right = 24, Top = 20 };
    private readonly Node layer = new() { Inset = 0 };   // of what flies
    private readonly Button skipButton = new("SKIP") { Kind = ButtonKind.Quiet, Format = ButtonSize.Small, End = 16, Top = 148, Active = false };
    private Tween? slide;
    private Action? callback;
    private int currentAnimCount;   // flights that have not arrived

    protected internal override bool PassesBy => true;

    protected override void Build()
    {
        Children.Add(container = MakeHeader());
        container.Shift = new Vector2(0, DeltaToHide);
        Children.Add([layer, skipButton]);
        skipButton.Clicked += AbortAnimation;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.AbortHudAnimation] = _ => AbortAnimation();
    }

    private Node MakeHeader() => new()
    {
        Left = 0,
        Right = 0,
        // The upper edge stays out of sight while the header swings in.
        Top = -40,
        Height = 172,
        TakesInput = false,
        // In a wide window the page's own purse may stand beside this one. Half covered, it would show the same figure twice.
        Surface = new PanelSurface(24) { SpansWindow = true },
        Children = { new Node { Left = 0, Right = 0, Top = 40, Bottom = 0, Children = { headup } } },
    };

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        CancelCalls(nameof(CloseModal));
        var flights = (HudAnimModalData)data!;
        callback += flights.callback;
        skipButton.Active = flights.skippable;
        var won = flights.won.Where(static flight => flight.grant > 0).ToArray();
        currentAnimCount += won.Length;
        // They set out for where the header is on its way to.
        var shift = container.Shift;
        container.Shift = Vector2.Zero;
        foreach (var flight in won)
        {
            flight.callback += Arrive;
            headup.ShowConsumableAnim(flight, layer);
        }
        if (flights.deltaXp > 0)
        {
            currentAnimCount++;
            headup.InitializeLocally(flights.deltaXp);
            headup.AddXP(flights.deltaXp, flights.xpOriginPos, layer, Arrive);
        }
        container.Shift = shift;
    }

    /// <summary>Ends the flights: everything is there at once.</summary>
    public void AbortAnimation()
    {
        if (currentAnimCount == 0)
            return;
        layer.Children.Clear();
        headup.FinishFlights();
        AudioManager.I.StopEffect();
    }

    /// <summary>It comes from wherever it is: what is won meanwhile joins a purse that is down already.</summary>
    public override void Show()
    {
        Active = true;
        slide?.Kill();
        slide = container.ShiftTo(Vector2.Zero, ShowTime).With(Eases.OutQuad);
    }

    public override void Hide()
    {
        slide?.Kill();
        skipButton.Active = false;
        slide = container.ShiftTo(new Vector2(0, DeltaToHide), HideTime).With(Eases.OutQuad).OnDone(HideDone);
    }

    public override void HideDone()
    {
        LeaveLayer();
        var done = callback;
        callback = null;
        done?.Invoke();
    }

    private void Arrive()
    {
        if (--currentAnimCount > 0)
            return;
        skipButton.Active = false;
        After(ReadTime, CloseModal, nameof(CloseModal));
    }
}
