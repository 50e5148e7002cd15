/*
 * Takes a room code and joins the private room that it names. Each edit runs the text through one
 * check, FindProblem, whose answer sets both the message below the field and whether the button
 * can be pressed. Button and field submit lead to the same method, which checks again, closes the
 * modal and only then joins. Closing raises an event at which the matching screen opens its own
 * buttons again.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Table;

/// <summary>Asks for the code of a friend's private room, and goes there. It is opened with the stake that the player sees; for more he is not let in.</summary>
public sealed class JoinRoomModal : SlidingPopup
{
    private const int ROOMCODE_LENGTH = 7;
    /// <summary>
    /// Seconds in which the message widens, and then shrinks back, after a refused entry.
    /// </summary>
    private const float Wider = .15f, Back = .1f;

    private readonly RoomCodeField input = new()
    {
        Name = "RoomCode",
        Grow = 1,
        Height = 72,
        Align = Align.Center,
        Style = Styles.Title with { Spacing = 4 },
        CharacterLimit = ROOMCODE_LENGTH,
        WholeNumbers = true,
    };
    private readonly Locale errorMessage = new() { Style = Styles.Label with { Color = Palette.Garnet200 }, Align = Align.Center, MinHeight = 26 };
    private readonly Button enterBtn = new("ENTER_ROOM") { Name = "EnterRoom", Format = ButtonSize.Large };

    protected override void Build()
    {
        Children.Add(container = new SheetFrame
        {
            Children =
            {
                new Locale("JOIN_ROOM") { Style = Styles.Title, Align = Align.Center },
                new Row { Height = 72, Padding = (18, 0), Surface = new WellSurface(18), Children = { input } },
                errorMessage,
                enterBtn,
            },
        });
        input.Changed += _ => OnValueChanged();
        input.Submitted += _ => OnEnterBtnPressed();
        enterBtn.Clicked += OnEnterBtnPressed;
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.DisableStart] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        input.Text = "";
        OnValueChanged();
        // Replaces the CODE_EMPTY_ERR that OnValueChanged has just set: a freshly opened form
        // hints at digits before it complains.
        errorMessage.SetLocaleText("CODE_ONLY_NUM");
        Stage.Input.SetFocus(input);
    }

    public override void CloseModal()
    {
        base.CloseModal();
        // OnClickJoin on the matching screen closed the ways to a friend when it opened this
        // modal; this event gives them back.
        EventManager.I.TriggerEvent(EventType.UpdatePrivateModeElements);
    }

    private void OnValueChanged()
    {
        var problem = FindProblem(input.Text);
        errorMessage.SetLocaleText(problem);
        errorMessage.Color = input.Text == "" ? Palette.Mist200 : null;
        enterBtn.Interactable = problem == "";
    }

    /// <summary>
    /// Returns the locale key of the first problem, or "" for a code that may be sent. The order
    /// decides the message: "12a" gives CODE_ONLY_NUM although it is also too short, "4820" gives
    /// 7DIGIT_CODE, and "4820917" passes.
    /// </summary>
    private static string FindProblem(string code) =>
        code == "" ? "CODE_EMPTY_ERR"
        : !StringHelper.AreAllCharsNumericals(code) ? "CODE_ONLY_NUM"
        : code.Length != ROOMCODE_LENGTH ? "7DIGIT_CODE"
        : "";

    private void OnEnterBtnPressed()
    {
        var code = input.Text;
        // The field can submit while the button is disabled, so the check is made here too. A
        // refusal only makes the message swell.
        if (FindProblem(code) != "")
        {
            new Sequence()
                .Append(errorMessage.ScaleTo(new Vector2(1.2f, 1), Wider).With(Eases.OutBack))
                .Append(errorMessage.ScaleTo(1, Back).With(Eases.OutBack));
            return;
        }
        CloseModal();
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        // Opened without data, as the catalog's sample does, the modal passes a stake of 0.
        PrivateGame.Join(code, (ModalData as ModalData<long>)?.value ?? 0);
        FirebaseManager.LogEvent("private_join_click");
    }

    /// <summary>A player who has been sent a link may paste it where the code belongs.</summary>
    private sealed class RoomCodeField : TextField
    {
        /// <summary>
        /// A link is followed at once and never reaches the field; other text is pasted as usual
        /// and then checked like typed text.
        /// </summary>
        protected override void Paste(string text)
        {
            if (ShareLink.IsIn(text))
                Stage.Machine.FollowLink(text);
            else
                base.Paste(text);
        }
    }
}
