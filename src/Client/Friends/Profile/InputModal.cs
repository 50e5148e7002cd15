/*
 * Lets the player type a name, checks it at every change and saves it when he presses the button
 * or submits the field. Check writes its verdict into enterBtn.Interactable, and Enter goes by
 * that alone, so both ways of saving obey the same rule. Initialize fills in the present name, and
 * ShowDone then selects it for typing over.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Asks the player for his name.</summary>
public sealed class InputModal : BaseModal
{
    private readonly TextField input = new() { Style = Styles.Label with { Size = 24, LineHeight = 30 }, Height = 64, Grow = 1, CharacterLimit = PlayerName.Longest };
    private readonly Locale errorMessage = new() { Style = Styles.Small with { Color = Ui.Art.Palette.Garnet200 }, Align = Align.Center, MinHeight = 24 };
    private readonly Button enterBtn = new("SAVE") { Name = "Save", Height = 68, MinWidth = 280 };

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale("CHANGE_NAME") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center },
                new Row { Height = 64, Padding = (18, 0), Surface = new WellSurface(16), Children = { input } },
                errorMessage,
                new DialogButtons { Children = { enterBtn } },
            },
        });
        input.Changed += _ => Check();
        input.Submitted += _ => Enter();
        enterBtn.Clicked += Enter;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        input.Placeholder = LocaleManager.I.GetLocaleString("ENTER_NAME");
        input.Text = UserManager.I.userData?.name ?? "";
        // Stands after the text is filled in: the present name would count as SAME_NAME, but the
        // dialog should open without a complaint and with nothing to save yet.
        errorMessage.SetLocaleText("");
        enterBtn.Interactable = false;
    }

    public override void ShowDone()
    {
        base.ShowDone();
        input.Focus();
        input.SelectAll();
    }

    private void Check()
    {
        // FindFault comes first, so SAME_NAME is told only of a name without another fault. Blanks
        // at the ends make no new name: " Ana " equals "Ana".
        var error = PlayerName.FindFault(input.Text) ?? (input.Text.Trim() == UserManager.I.userData?.name ? "SAME_NAME" : null);
        errorMessage.SetLocaleText(error ?? "");
        enterBtn.Interactable = error == null;
    }

    private void Enter()
    {
        // Submitting from the field gets here even while the button is off. The message then
        // springs from 1.2 times its width back to normal, and the dialog stays open.
        if (!enterBtn.Interactable)
        {
            errorMessage.Scale = new Vector2(1.2f, 1);
            errorMessage.ScaleTo(1, .25f).With(Eases.OutBack);
            return;
        }
        UserManager.I.ChangeName(input.Text.Trim());
        CloseModal();
    }
}
