/*
 * Shows one GameToastParams at a time as a banner that slides in from the side, waits for an
 * answer or a timeout, and slides out again. Build makes the nodes once; Initialize fills them
 * from the toast's data and starts the timeout, and Show and Hide run the slides. ToastManager
 * keeps the toast in its queue while it shows, so an answer removes it there, and so does
 * OnDisable for every other way of closing. The layout follows the place that ModalManager finds,
 * checked again on each update.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using SkiaSharp;

namespace Ruzizezare.Client.Ui;

/// <summary>A player who wants something, on a banner over whatever screen is there.</summary>
public sealed class GameToast : BaseModal
{
    /// <summary>A player who clicks where it has just come meant what was there before.</summary>
    private const float AnswersAfter = .6f;

    /// <summary>
    /// Seconds, except SealFrom, which is a scale. The seal waits .37, so it lands after the .25 of
    /// the entry, and has settled at .51.
    /// </summary>
    private const float EnterSeconds = .25f, LeaveSeconds = .2f, SealAfter = .37f, SealSeconds = .14f, SealFrom = 1.3f;

    private readonly Avatar profile = new() { Width = 60, Height = 60 };
    private readonly Sprite seal = new("vip/seal") { Size = new Vector2(36), Left = 38, Top = 34 };
    private readonly Label challengerName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true };
    private readonly Locale message = new() { Style = Styles.Small with { Color = Styles.Body.Color }, MaxLines = 2 };
    private readonly Label stakeText = new() { Style = Styles.Small };
    private Row stake = null!;
    private readonly Button redBtn = new() { Kind = ButtonKind.Quiet, Format = ButtonSize.Small };
    private readonly Button greenBtn = new() { Kind = ButtonKind.Price, Format = ButtonSize.Small };
    private readonly Row answers = new() { Gap = 20 };
    private Row who = null!;
    /// <summary>
    /// The place last laid out for; null means the banner spans the top of the screen, with the
    /// answers beside the text.
    /// </summary>
    private SKRect? place;
    private GameToastParams? currParams;
    private TimedCall? autoHide;

    protected internal override bool PassesBy => true;

    protected override void Build()
    {
        stake = new Row { Gap = 5, Children = { new Sprite("coin") { Size = new Vector2(20) }, stakeText } };
        who = new Row
        {
            Gap = 20,
            Children = { new Node { Size = profile.Size, Children = { profile, seal } }, new Column { Grow = 1, Align = Align.Start, Children = { challengerName, message, stake } } },
        };
        Children.Add(container = new Column
        {
            Padding = (14, 10, 14, 10),
            Gap = 12,
            Align = Align.Stretch,
            Surface = new ToastSurface(),
            CatchesPointer = true,
            Children = { who },
        });
        TakePlace(null);
        answers.Children.Add([redBtn, greenBtn]);
        // Attached once, but currParams is read at the click, so a toast initialized later gets
        // its own action.
        greenBtn.Clicked += () => Answer(greenBtn, currParams!.greenBtnAction);
        redBtn.Clicked += () => Answer(redBtn, currParams!.redBtnAction);
    }

    /// <summary>The window may be dragged at any moment, and a game may end.</summary>
    protected override void Update()
    {
        // Compared first, so that the nodes are laid out again only when the place has really
        // changed.
        if (ModalManager.I.FindToastPlace() is var there && there != place)
            TakePlace(there);
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.CloseToast] = CloseOnResponse;
    }

    public override void Initialize(ModalData? data)
    {
        currParams = (GameToastParams)data!;
        profile.Player = challengerName.Text = currParams.playerName;
        profile.SetAvatar(currParams.avatarId, currParams.profilePicUrl);
        profile.SetFrame(currParams.frameID);
        message.SetLocaleText(currParams.message);
        stake.Active = currParams.betAmount > 0;
        stakeText.Text = NumberFormatter.ToSimpleK(currParams.betAmount);
        DressAs(currParams.type);
        redBtn.Text = currParams.redBtnName;
        greenBtn.Text = currParams.greenBtnName != "" ? currParams.greenBtnName : "OKAY";
        redBtn.Active = currParams.redBtnName != "";
        // One answer always shows: with neither name given, green appears as OKAY; with only red
        // named, green stays hidden.
        greenBtn.Active = currParams.greenBtnName != "" || !redBtn.Active;
        if (currParams.type != ToastType.None)
            AudioManager.I.PlayEffect(currParams.type == ToastType.GameInvite ? AudioClipNames.challenge : AudioClipNames.swoosh);
        // A timer left from earlier data would close the new toast too soon. With autoHideTime 0
        // none is started.
        autoHide?.Cancel();
        if (currParams.autoHideTime > 0)
            autoHide = After(currParams.autoHideTime, CloseModal);
    }

    public override void Show()
    {
        Active = true;
        TakePlace(ModalManager.I.FindToastPlace());
        hideSeq?.Kill();
        container.Shift = Outside;
        showSeq = new Sequence().Join(container.ShiftTo(Vector2.Zero, EnterSeconds).With(Eases.OutBack));
        // Input is off for .6 seconds from the start of the slide, which is .35 beyond its end.
        container.TakesInput = false;
        After(AnswersAfter, () => container.TakesInput = true, nameof(AnswersAfter));
    }

    public override void Hide()
    {
        showSeq?.Kill();
        hideSeq?.Kill();
        hideSeq = new Sequence().Join(container.ShiftTo(Outside, LeaveSeconds).With(Eases.InBack)).Call(HideDone);
    }

    public override void HideDone()
    {
        autoHide?.Cancel();
        LeaveLayer();
    }

    // However it goes, a toast that is gone is no longer the first in the queue.
    protected override void OnDisable()
    {
        base.OnDisable();
        // Null if the toast is disabled before Initialize. After an answer the toast has already
        // left the queue, and removing it twice does no harm.
        if (currParams != null)
            ToastManager.Instance?.RemoveToast(currParams);
    }

    /// <summary>What friends want comes as a letter, and a challenge has a seal on it.</summary>
    private void DressAs(ToastType type)
    {
        var isLetter = type is ToastType.GameInvite or ToastType.Status or ToastType.BuddyRequest;
        container.Surface = isLetter ? new LetterSurface() : new ToastSurface();
        challengerName.Color = isLetter ? LetterSurface.Ink : null;
        message.Color = stakeText.Color = isLetter ? LetterSurface.PaleInk : null;
        redBtn.Kind = isLetter ? ButtonKind.Second : ButtonKind.Quiet;
        seal.Active = type == ToastType.GameInvite;
        // Set back on each Initialize, since an earlier invitation leaves the seal visible at
        // scale 1. It stays unseen until SealAfter, then shrinks from 1.3 to 1.
        seal.Scale = new Vector2(SealFrom);
        seal.Alpha = 0;
        if (seal.Active)
            new Sequence().Wait(SealAfter).Call(() => seal.Alpha = 1).Append(seal.ScaleTo(1, SealSeconds).With(Eases.OutBack)).For(seal);
    }

    /// <summary>Where there is less room than a page has across, the answers stand below.</summary>
    private void TakePlace(SKRect? there)
    {
        place = there;
        Put(container, there);
        (there == null ? who : container).Children.Add(answers);
        // Below the text the two buttons share the banner's width; beside it they keep their own,
        // leaving the rest to the text column.
        redBtn.Grow = greenBtn.Grow = there == null ? 0 : 1;
    }

    /// <summary>Takes a banner to the place of toasts.</summary>
    public static void Put(Node banner, SKRect? there)
    {
        (banner.Top, banner.Left) = (there?.Top ?? 16, there?.Left ?? 24);
        (banner.Right, banner.Width) = there is { } box ? (float.NaN, box.Width) : (24, float.NaN);
    }

    /// <summary>
    /// A whole stage width sideways, to the left in a mirrored layout; Show starts here and Hide
    /// ends here.
    /// </summary>
    private Vector2 Outside => new(IsMirrored ? -Stage.Size.X : Stage.Size.X, 0);

    private void Answer(Button button, Action<Button>? action)
    {
        // The toast is closed and out of the queue before the action runs, so the action may queue
        // another with the same uniqueId, which AddNew would otherwise refuse. A button without an
        // action just closes.
        CloseModal();
        ToastManager.I.RemoveToast(currParams!);
        action?.Invoke(button);
    }

    /// <summary>The matter was settled somewhere else.</summary>
    private void CloseOnResponse(EventData? data)
    {
        data.GetValue(out string uniqueId);
        // Concerns the toast on screen; ToastManager hears the same event and drops those still
        // waiting.
        if (uniqueId == currParams?.uniqueId)
            CloseModal();
    }
}
