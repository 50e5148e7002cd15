/*
 * Shows the contact's portrait and name with two ways on: write at once, or leave other details in
 * OthersContactModal. Writing first asks the server through the base class; the chat opens when a
 * successful answer arrives, and the thanks follow half a second later.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Friends;

/// <summary>Introduces the player's personal contact. He writes to him at once, or says how he wants to be reached.</summary>
public sealed class WhatsappContactModal : RMRequestModal
{
    private const float SecondsBeforeThanks = .5f;

    private readonly Avatar portrait = new() { Size = new Vector2(148) };
    private readonly Label name = new() { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center, MaxLines = 1, Ellipsis = true };
    private readonly Button writeBtn = new("RM_WHATSAPP") { Name = "WhatsApp", Format = ButtonSize.Large, Icon = Icons.Chat };

    protected override Button AskingButton => writeBtn;

    protected override void Build()
    {
        Children.Add(container = new DialogFrame
        {
            Closes = CloseModal,
            Children =
            {
                new Row { Justify = Align.Center, Children = { portrait } },
                name,
                new Locale("RM_TITLE") { Style = Styles.Label, Align = Align.Center },
                new Locale("RM_OFFER") { Style = Styles.Body, Align = Align.Center, Balances = true },
                new Column { Gap = 14, Padding = (0, 16, 0, 0), Align = Align.Stretch, Children = { writeBtn, new Button("RM_OTHER", OnOther) { Name = "Other", Kind = ButtonKind.Second } } },
            },
        });
        // This wish carries no address: it tells the server that the player chose to write
        // himself.
        writeBtn.Clicked += () => Ask(new() { WhatsappClicked = true });
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // Read at each opening, since the contact may have changed; without one, the name is
        // empty.
        var person = RmManager.Own?.RMDetails;
        name.Text = portrait.Player = person?.RmName ?? "";
        portrait.SetAvatar(null, person?.RmProfileUrl);
        // A contact whose number holds no digit cannot be written to, so just the other way
        // remains.
        writeBtn.Active = RmManager.Own?.CanChat == true;
        RmManager.Report("pop-up_surface", "rm_info");
    }

    /// <summary>
    /// Replaces the base version, which would thank at once. RmManager has already withdrawn the
    /// offer by now, but keeps the contact's details, so the number and name are still there for
    /// the chat.
    /// </summary>
    protected override void OnRequestSuccess()
    {
        // From now on he is met elsewhere.
        ResourceDownloader.I.CleanupUrl(RmManager.Own?.RMDetails?.RmProfileUrl);
        RmManager.Own?.OpenChat();
        // Thank also closes this modal, so it stays up until the delay is over.
        After(SecondsBeforeThanks, Thank);
    }

    private void OnOther()
    {
        RmManager.Report("pop-up_click", "others");
        CloseModal();
        ModalManager.I.OpenModal(ModalNames.RelationshipManagerOthersModal);
    }
}
