using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Ui;

/// <summary>What the common dialog asks. A button that has no name, or nothing to do, does not show.</summary>
public class CommonModalParams : ModalData
{
    public Action<Button>? greenBtnAction, redBtnAction;
    public string greenBtnName = "", redBtnName = "", heading = "", message = "";

    /// <summary>Neither Escape nor a tap beside it closes the dialog.</summary>
    public bool stubborn;

    /// <summary>What the red button does cannot be undone: garnet takes the main place.</summary>
    public bool isDestructive;

    /// <summary>Runs when the player closes the dialog without an answer.</summary>
    public Action? cancelAction;

    /// <summary>Runs when the question is over, with an answer or without: another may take its place, and a new scene takes all away.</summary>
    public Action? Over;
}

/// <summary>One question, one or two buttons. They do not close the dialog by themselves: their actions do.</summary>
public class CommonModal : BaseModal
{
    private const float MainShare = 1.25f, LoneWidth = 280;

    protected readonly Locale heading = new() { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center };
    protected readonly Locale message = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    protected readonly Button redBtn = new() { Kind = ButtonKind.Second, Height = 68 };
    protected readonly Button greenBtn = new() { Kind = ButtonKind.Main, Height = 68 };
    protected CommonModalParams currOptions = new();
    private DialogButtons buttons = null!;

    protected override void Build()
    {
        Children.Add(container = new DialogFrame { Children = { heading, message, (buttons = new DialogButtons { Children = { redBtn, greenBtn } }) } });
        redBtn.Clicked += () => Press(redBtn, ref currOptions.redBtnAction);
        greenBtn.Clicked += () => Press(greenBtn, ref currOptions.greenBtnAction);
    }

    public override void Initialize(ModalData? data)
    {
        EndQuestion();
        currOptions = (CommonModalParams)data!;
        stubborn = currOptions.stubborn;
        heading.SetLocaleText(currOptions.heading);
        message.SetLocaleText(currOptions.message);
        redBtn.Text = currOptions.redBtnName;
        greenBtn.Text = currOptions.greenBtnName;

        redBtn.Active = currOptions.redBtnAction != null && currOptions.redBtnName != "";
        greenBtn.Active = currOptions.greenBtnName != "" ? !redBtn.Active || currOptions.greenBtnAction != null : !redBtn.Active && !stubborn;
        buttons.Active = redBtn.Active || greenBtn.Active;
        Arrange();
    }

    public override void CloseModal()
    {
        var cancelled = currOptions.cancelAction;
        base.CloseModal();
        cancelled?.Invoke();
    }

    public override void Hide()
    {
        base.Hide();
        EndQuestion();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        EndQuestion();
    }

    private void EndQuestion()
    {
        var over = currOptions.Over;
        currOptions.Over = null;
        over?.Invoke();
    }

    /// <summary>The main button stands at the end, and is a little wider.</summary>
    private void Arrange()
    {
        var (main, other) = currOptions.isDestructive ? (redBtn, greenBtn) : (greenBtn, redBtn);
        main.Kind = currOptions.isDestructive ? ButtonKind.Destructive : ButtonKind.Main;
        other.Kind = ButtonKind.Second;
        buttons.Children.Add(main);
        Fit(other, main.Active, 1);
        Fit(main, other.Active, MainShare);
    }

    /// <summary>Two buttons share the dialog's width; one stands in the middle.</summary>
    private static void Fit(Button button, bool hasNeighbour, float share)
    {
        button.Grow = hasNeighbour ? share : 0;
        button.MinWidth = hasNeighbour ? 0 : LoneWidth;
    }

    /// <summary>An impatient second press must not answer twice.</summary>
    private static void Press(Button button, ref Action<Button>? action)
    {
        var once = action;
        action = null;
        once?.Invoke(button);
    }
}
