using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Platform;

public sealed class AnnouncementModalData : ModalData
{
    public string Title = "", Description = "", OkBtnText = "";
    public bool CanClose;
    public long Gold;
}

/// <summary>A word from the people who keep the server. Some have to be heeded: they stay until the scene changes.</summary>
public sealed class AnnouncementModal : BaseModal
{
    private readonly Locale title = new() { Style = Styles.Title with { Size = 32, LineHeight = 38 }, Align = Align.Center };
    private readonly Locale description = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly Letter letter = new() { FadeLength = 24 };
    private readonly Button okBtn = new() { Height = 68, MinWidth = 280 };
    private DialogButtons buttons = null!;
    private AnnouncementModalData? unread;

    protected override void Build()
    {
        letter.Content = new Column { Gap = 14, Align = Align.Stretch, Children = { title, description } };
        Children.Add(container = new DialogFrame { Picture = "announcement/letter", Children = { letter, (buttons = new DialogButtons { Children = { okBtn } }) } });
        okBtn.Clicked += CloseModal;
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (data is not AnnouncementModalData announcement)
            return;
        // The server's own warnings come as keys, the keeper's words as they are.
        title.SetLocaleText(announcement.Title);
        description.SetLocaleText(announcement.Description, announcement.Gold == 0 ? [] : [("NMBR", NumberFormatter.ToSimpleK(announcement.Gold))]);
        letter.Offset = 0;
        okBtn.Text = announcement.OkBtnText;
        buttons.Active = announcement.CanClose;
        stubborn = !announcement.CanClose;
        unread = announcement.CanClose ? announcement : null;
    }

    public override void CloseModal()
    {
        unread = null;
        base.CloseModal();
    }

    /// <summary>A player who is led back to his game has not read it: the dialog goes with the lobby.</summary>
    protected override void OnDestroy()
    {
        if (unread != null)
            AnnouncementManager.OpenInLobby(unread);
        base.OnDestroy();
    }

    /// <summary>A long one scrolls, so that the button below it stays in sight.</summary>
    private sealed class Letter : ScrollArea
    {
        private const float MostHeight = 600;

        protected override Vector2 MeasureContent(float available) => Vector2.Min(base.MeasureContent(available), new(available, MostHeight));
    }
}
