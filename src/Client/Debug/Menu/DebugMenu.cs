/*
 * Lists the testers' tools as buttons in one dialog: some open another modal by name, others clear
 * stored data or begin again as a new guest. Build makes the dialog, and Initialize brings its
 * changing parts in line with the session. The Entry helper that takes a modal's name wraps it in
 * an action and leaves the rest to the other one.
 */
using System.Globalization;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Debugging;

/// <summary>The way to all that testers can do.</summary>
public sealed class DebugMenu : BaseModal
{
    private const string DownloadFolder = "download";

    private readonly Button server = Entry("", ModalNames.CustomIPHandler), customUpdate = Entry("Custom update", ModalNames.CustomUpdateModal),
        newGuest = Entry("Begin as a new guest", SettingsModal.OnUserReset);
    private readonly SwitchRow frameRate = new(DebugPrefs.UseCustomFPS);

    protected override void Build() => Children.Add(container = new DialogFrame
    {
        Width = 420,
        Gap = 8,
        Closes = CloseModal,
        Children =
        {
            new Label("Debug") { Style = Styles.Heading, Align = Align.Center },
            Entry("Options", ModalNames.DebugOptionsModal),
            server,
            customUpdate,
            newGuest,
            Entry("Notification test", nameof(TestNotificationModal)),
            Entry("Clear settings", ClearPrefs),
            Entry("Clear downloads", ClearPersistantData),
            frameRate,
            new Label(VersionText) { Style = Styles.Small, Align = Align.Center },
        },
    });

    /// <summary>The version that players see, the build, which this platform does not count, and the version that the server knows.</summary>
    private static string VersionText => string.Create(CultureInfo.InvariantCulture, $"{DeviceManager.GetAppVersion()}() cv:{DeviceManager.ClientVersion}");

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The button is made with an empty title, because the host is read only here, at each
        // opening.
        server.Text = $"Server: {NetworkManager.GetHost()}";
        // Without user data these two stay disabled while the rest of the menu works. The check is
        // made only here, so a sign-in while the menu is open shows at the next Initialize.
        customUpdate.Interactable = newGuest.Interactable = UserManager.I.userData != null;
        frameRate.Refresh();
    }

    private static Button Entry(string title, string modal) => Entry(title, () => ModalManager.I.OpenModal(modal));

    private static Button Entry(string title, Action clicked) => new(title, clicked) { Name = title, Kind = ButtonKind.Second, Height = 56 };

    private static void ClearPrefs()
    {
        GamePrefs.DeleteAll();
        GamePrefs.Flush();
        ModalManager.I.OpenFloatMessage("Prefs cleared");
    }

    private static void ClearPersistantData()
    {
        // This names only the download folder; the settings are left to ClearPrefs.
        LocalFile.DeleteFolder(DownloadFolder);
        ModalManager.I.OpenFloatMessage($"Data cleared from {Launch.Current.DataFolder}/{DownloadFolder}/");
    }
}
