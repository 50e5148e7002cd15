/*
 * A form with phone, email and Telegram, of which one filled field will do. Initialize empties it
 * at each opening. OnSubmit trims the entries and lets FindFault judge them, then either shows the
 * fault as a floating message or hands the wish to the base class, which sends it, rests the
 * button and thanks the player on success.
 */
using System.Text.RegularExpressions;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>Asks where the player's personal contact reaches him. One way is enough.</summary>
public sealed partial class OthersContactModal : RMRequestModal
{
    private readonly PhoneNumberLayout phone = new();
    private readonly TextField email = NewField(), telegram = NewField();
    private readonly Button submitBtn = new("RM_SUBMIT") { Name = "Submit", Height = 68, MinWidth = 280 };

    /// <summary>
    /// The base class disables this button during a request, so a double press does not send twice
    /// at once.
    /// </summary>
    protected override Button AskingButton => submitBtn;

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Locale("RM_OTHER") { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center, MaxLines = 1, Shrinks = true },
                new Locale("RM_OTHER_INFO") { Style = Styles.Body, Align = Align.Center, Balances = true },
                phone,
                Well(email),
                Well(telegram),
                new DialogButtons { Children = { submitBtn } },
            },
        });
        submitBtn.Clicked += OnSubmit;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        phone.Setup();
        // Entries from an earlier opening must not come back.
        email.Text = telegram.Text = "";
        email.Placeholder = LocaleManager.I.GetLocaleString("RM_EMAIL");
        telegram.Placeholder = "Telegram";
        RmManager.Report("pop-up_surface", "rm_submit");
    }

    /// <summary>The key of what is wrong; null if the contact can reach the player.</summary>
    public static string? FindFault(string email, string phone, string telegram) =>
        email + phone + telegram == "" ? "RM_OTHER_ERR_EMPTY" : email != "" && !MailAddress.IsMatch(email) ? "RM_OTHER_ERR_EMAIL" : null;

    [GeneratedRegex(@"^[a-zA-Z0-9._%+-]+@[a-zA-Z0-9.-]+\.[a-zA-Z]{2,}\z")]
    private static partial Regex MailAddress { get; }

    private void OnSubmit()
    {
        // Trimming comes before the check, so a field of blanks counts as empty. The phone code is
        // left out of the check: a code without a number is no way to reach the player. A filled
        // phone or Telegram field does not excuse a malformed email.
        var (mail, number, id) = (email.Text.Trim(), phone.PhoneNumber.Trim(), telegram.Text.Trim());
        if (FindFault(mail, number, id) is { } fault)
            ModalManager.I.OpenFloatMessage(fault);
        else
            Ask(new() { Email = mail, PhoneExtension = phone.PhoneCode, Phone = number, TelegramId = id });
    }

    private static TextField NewField() => new() { Style = Styles.Label, Height = 60, Grow = 1, CharacterLimit = 100 };

    private static Row Well(TextField field) => new() { Height = 60, Padding = (16, 0), Surface = new WellSurface(), Children = { field } };
}
