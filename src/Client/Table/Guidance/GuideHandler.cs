using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Table;

/// <summary>
/// The hand that shows what to do: it taps on a place, or takes a checker from one place to another. A feature that wants it says so by event;
/// every scene in which that happens has one.
/// </summary>
public sealed partial class GuideHandler : BaseComponent, IFurniture
{
    private const float MoveSeconds = .8f, FadeSeconds = .2f, Pause = .5f, FirstPause = .3f;

    private readonly PointingHand handGuide = new();
    private readonly Sprite token = new("checker/ivory") { Size = new Vector2(2 * BoardPlan.CheckerRadius), Alpha = .7f };
    private readonly Node canvasGroup = new() { Size = PointingHand.UsualSize, Active = false };
    private Tween? guideSequence;
    private bool guideAllowedOnModal;

    /// <summary>What the hand shows at the moment; null while it is away.</summary>
    private EventDataGuide? shown;
    private DeskPlan? desk;

    /// <summary>Where the hand taps on a button, and leaves its text to be read. At the foot of the window it taps higher, to be seen whole.</summary>
    public static Vector2 BesideTextOf(Node button)
    {
        var (middle, foot) = (button.WorldPosition, -button.Stage.Size.Y / 2);
        return new(middle.X + Math.Min(84, .3f * button.Width), Math.Max(middle.Y - 8, foot + PointingHand.UsualSize.Y));
    }

    protected override void Build()
    {
        Inset = 0;
        KeepsDirection = true;
        canvasGroup.IsMagnified = true;
        canvasGroup.Pivot = handGuide.Pivot;
        (token.Left, token.Top) = (PointingHand.Fingertip.X - BoardPlan.CheckerRadius, PointingHand.Fingertip.Y - BoardPlan.CheckerRadius);
        canvasGroup.Children.Add(token);
        canvasGroup.Children.Add(handGuide);
        Children.Add(canvasGroup);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.ShowFTUE] = ShowGuide;
        eventsToListen[EventType.HideFTUE] = _ => HideGuide();
        eventsToListen[EventType.TriggerGuide] = TriggerInactivityGuide;
        eventsToListen[EventType.UntriggerGuide] = UntriggerInactivityGuide;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Stage.Resized += BeginAnew;
    }

    protected override void OnDisable()
    {
        Stage.Resized -= BeginAnew;
        base.OnDisable();
        HideGuide();
    }

    protected override void Update()
    {
        if (guideSequence != null && !guideAllowedOnModal && ModalManager.I.IsModalOpen())
            HideGuide();
    }

    /// <summary>The hand is as large as the checkers that it moves.</summary>
    void IFurniture.TakePlace(DeskPlan? plan)
    {
        desk = plan;
        BeginAnew();
    }

    /// <summary>Where its way lies now.</summary>
    private void BeginAnew()
    {
        if (shown is not { } wish)
            return;
        HideGuide();
        if (wish.FindPlaces == null)
            return;
        (wish.startPosition, wish.endPosition) = wish.FindPlaces();
        ShowGuide(wish);
    }

    private void ShowGuide(EventData? data)
    {
        var wish = (EventDataGuide)data!;
        if (guideSequence != null || wish.tapCount <= 0)
            return;
        guideAllowedOnModal = wish.GuideAllowdOnModal;
        // A hand that belongs to no tutorial only points: a new level or a reward need not wait for it.
        ScreenState.I.RunningTutorial = wish.tutorialType == TutorialType.None ? null : wish.tutorialType.ToString();
        Stage.Tweens.KillAll(canvasGroup);
        shown = wish;
        GuideUser(wish, wish.tapCount);
    }

    /// <summary>Shows the way once, and then as often as is left.</summary>
    private void GuideUser(EventDataGuide wish, int times)
    {
        var (start, end) = (wish.startPosition, wish.endPosition);
        var isWay = Vector2.DistanceSquared(start, end) > 1e-10f;
        var fades = wish.handFtueAnimType == HandFtueAnimType.oldAnim;
        canvasGroup.Active = true;
        canvasGroup.Scale = new Vector2(desk != null && start.X + desk.Width / 2 <= desk.Board.Right && start.X + desk.Width / 2 >= desk.Board.Left ? desk.BoardScale : 1);
        canvasGroup.WorldPosition = start;
        canvasGroup.Alpha = fades ? 0 : 1;
        token.Active = false;

        var steps = new Sequence().Wait(FirstPause);
        if (fades)
            steps.Append(canvasGroup.FadeTo(1, .1f)).Append(Press(1.1f, .167f)).Append(Press(.95f, .133f)).Append(Press(1, .1f));
        else
            steps.Append(Press(1.1f, .2f)).Append(Press(.85f, .5f)).Append(Press(1, .3f));
        if (isWay)
            steps.Call(() => token.Active = true)
                .Append(Tween.Run(MoveSeconds, t => canvasGroup.WorldPosition = Vector2.Lerp(start, end, t)).With(Eases.InOutQuad).For(canvasGroup));
        if (fades)
            steps.Append(canvasGroup.FadeTo(0, FadeSeconds));
        guideSequence = steps.Wait(Pause).Call(() =>
        {
            guideSequence = null;
            if (times > 1)
                GuideUser(wish, times - 1);
        }).For(this);
    }

    private Tween Press(float scale, float seconds) => handGuide.ScaleTo(scale, seconds);

    private void HideGuide()
    {
        guideSequence?.Kill();
        guideSequence = null;
        shown = null;
        if (!canvasGroup.Active)
            return;
        canvasGroup.FadeOutAndDeactivate(FadeSeconds);
        ScreenState.Instance?.RunningTutorial = null;
    }
}
