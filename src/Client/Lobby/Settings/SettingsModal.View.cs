/*
 * Lays out the settings page from what features have registered in the catalog, and writes the
 * player's data into it. Build makes the nodes and, with MakeGroup, fills switches, links and the
 * row fields. Initialize works through those same fields, so Build has to run first; it sets
 * toggles and visibility, then calls ShowChoices and ShowPlayer. ShowChoices runs again when the
 * language, name or country changes.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Lobby;

public sealed partial class SettingsModal
{
    private static readonly TextStyle groupTitle = Styles.Label with { Color = Palette.Mist200 };

    /// <summary>
    /// Filled by MakeGroup. Initialize sets each row and toggle from it, and Update reads it again
    /// for the switches with a StateElsewhere.
    /// </summary>
    private readonly List<(SettingsSwitch Setting, Node Row, Toggle Toggle)> switches = [];
    private readonly PairList<SettingsLink, Button> links = new();
    private readonly Label playerName = new() { Style = Styles.Body }, country = new() { Style = Styles.Body }, language = new() { Style = Styles.Body };
    /// <summary>
    /// Null until MakeGroup comes to the General group, and ShowChoices uses both without a check.
    /// The language row needs no field, as nothing here hides it.
    /// </summary>
    private Node nameRow = null!, countryRow = null!;
    private readonly Label gameCode = new() { Style = Styles.Label };
    private readonly Button signOut = new("SIGN_OUT", SignOut) { Name = "SignOut", Kind = ButtonKind.Quiet, Height = 60, Grow = 1, Icon = Icons.Logout };
    private readonly FacebookLoginBtn account = new() { Height = 60 };
    private readonly AppleBtn apple = new() { Height = 60 };
    private readonly Button deleteAccount = new("DELETE_ACCOUNT", OnAccountDelete) { Name = "DeleteAccount", Kind = ButtonKind.Quiet, Format = ButtonSize.Small };
    private readonly Row aboutGame = new() { Justify = Align.Center, Gap = 8 };
    private readonly Row playerNumber = new() { Gap = 10, Justify = Align.Center };

    protected override void Build()
    {
        isFullScreenModal = true;
        var addresses = DeviceManager.Addresses;
        Surface = NightRoom.Plain;
        var page = new BookColumn { Padding = (24, 12, 24, 24), Gap = 12, Align = Align.Stretch };
        foreach (var group in Enum.GetValues<SettingsGroup>())
            page.Children.Add(MakeGroup(group));
        // Uses the enum value as an index among the children: Sound 0, Game 1, General 2. This
        // holds only while the groups are added first, in enum order, and each adds exactly one
        // child, even when it has no rows.
        page.Second = page.Children[(int)SettingsGroup.General];
        // Without a support address the button is inactive, and OpenContact relies on that: it
        // uses the address without a null check.
        page.Children.Add(new Row
        {
            Gap = 16,
            Padding = (0, 20, 0, 12),
            Children = { new Button("SUPPORT", OpenContact) { Kind = ButtonKind.Second, Height = 60, Grow = 1, Icon = Icons.Chat, Active = !string.IsNullOrEmpty(addresses.support) }, signOut },
        });
        page.Children.Add([account, apple]);
        playerNumber.Children.Add(new Locale("PLAYER_NUMBER") { Style = Styles.Small });
        playerNumber.Children.Add(gameCode);
        playerNumber.Children.Add(new IconButton(Icons.ContentCopy, CopyGameCode) { Name = "Copy", Size = new Vector2(44) });
        page.Children.Add(playerNumber);
        page.Children.Add(new Row { Justify = Align.Center, Children = { deleteAccount } });
        page.Children.Add(new Row
        {
            Justify = Align.Center,
            Gap = 16,
            Children = { Link("PRIVACY_POLICY", addresses.privacy), Link("TERMS_OF_SERVICE", addresses.terms), Link("PARTNER_POLICY", addresses.partners) },
        });
        page.Children.Add(aboutGame);
        aboutGame.Children.Add([Link("HOME_PAGE", addresses.home), Link("COMMUNITY_PAGE", addresses.community), Link("PHOTO_PAGE", addresses.photos)]);
        // Links about the game join the home, community and photo pages; each other one gets a
        // centred row of its own. Initialize hides the shared row when nothing in it is active.
        foreach (var link in Stage.Catalog.All<SettingsLink>().Select(static entry => entry.Value))
        {
            var button = new Button(link.Title, link.Open) { Name = link.Title, Kind = ButtonKind.Quiet, Format = ButtonSize.Small };
            links.Add(link, button);
            if (link.IsAboutGame)
                aboutGame.Children.Add(button);
            else
                page.Children.Add(new Row { Justify = Align.Center, Children = { button } });
        }
        if (Launch.Current.ServerName is { } server)
            page.Children.Add(new Locale("SERVER_NAME", ("HOST", server)) { Style = Styles.Small, Align = Align.Center });
        page.Children.Add(new Locale("VERSION_NUM", ("NMBR", DeviceManager.GetAppVersion())) { Style = Styles.Small, Align = Align.Center });
        Children.Add(container = new Book
        {
            CatchesPointer = true,
            Children =
            {
                new ScrollArea { Left = 0, Right = 0, Top = 92, Bottom = 0, Content = page },
                new PageHead("SETTINGS", CloseModal),
            },
        });
    }

    /// <summary>
    /// A missing or empty address gives an inactive button instead of none, so callers needn't
    /// check, and the click handler can count on having an address.
    /// </summary>
    private static Button Link(string title, string? page) =>
        new(title, () => DeviceManager.OpenLink(page!)) { Name = title, Kind = ButtonKind.Quiet, Format = ButtonSize.Small, Active = !string.IsNullOrEmpty(page) };

    private Column MakeGroup(SettingsGroup group)
    {
        var rows = new ListPanel();
        foreach (var setting in Stage.Catalog.All<SettingsSwitch>().Select(static entry => entry.Value).Where(setting => setting.Group == group))
        {
            var toggle = new Toggle { Name = setting.Key };
            // The new value is ignored. Turn works out the state itself, from StateElsewhere or
            // the stored preference, so the toggle is only the trigger.
            toggle.Changed += _ => Turn(setting);
            var row = new ListRow { Title = setting.Title, Detail = setting.Note, Picture = Sign(setting.Icon), Children = { toggle } };
            switches.Add((setting, row, toggle));
            rows.Children.Add(row);
        }
        if (group == SettingsGroup.General)
        {
            rows.Children.Add(nameRow = new ChoiceRow("NAME", Icons.Account, playerName, ModalNames.InputModal));
            rows.Children.Add(countryRow = new ChoiceRow("COUNTRY", Icons.Flag, country, ModalNames.SelectCountryModal));
            rows.Children.Add(new ChoiceRow("LANGUAGE", Icons.Translate, language, ModalNames.SelectLanguageModal));
        }
        // A group without rows still returns a column, only an inactive one, because Build finds
        // General by its index. Rows that Initialize hides later count here all the same. The
        // title key comes from the enum name: Game gives SETTINGS_GAME.
        return new Column
        {
            Gap = 12,
            Align = Align.Stretch,
            Active = rows.Children.Count > 0,
            Children = { new Locale($"SETTINGS_{group}".ToUpperInvariant()) { Style = groupTitle }, rows },
        };
    }

    private void ShowChoices()
    {
        var user = UserManager.I.userData;
        nameRow.Active = countryRow.Active = user != null;
        playerName.Text = user?.name ?? "";
        country.Text = CountryNames.Find(user?.countryCode);
        var code = LocaleManager.I.GetCurrLangStr();
        // Codes are compared without regard to case, so en-us finds en-US. With no list, or no
        // native name, the bare code is shown.
        language.Text = ConfigManager.I.GetConfig<LanguageConfig>().languages?
            .FirstOrDefault(entry => string.Equals(entry.code, code, StringComparison.OrdinalIgnoreCase)).nativeName ?? code;
    }

    /// <summary>
    /// Initialize passes canSignOut as false without a player and during a game, which hides all
    /// four account buttons. The player number only needs a player, so it stays visible in a game.
    /// </summary>
    private void ShowPlayer(UserData? user, bool canSignOut)
    {
        playerNumber.Active = user != null;
        gameCode.Text = user?.gameCode ?? "";
        deleteAccount.Active = canSignOut;
        // Both must be set before signOut, which reads their Active. A Facebook connection hides
        // signOut only while the Facebook button itself is shown, and the same goes for Apple.
        account.Active = canSignOut && FacebookLoginBtn.IsUseful;
        apple.Active = canSignOut && AppleLoginManager.IsSupported;
        // One of them signs the player out.
        signOut.Active = canSignOut && !(account.Active && UserManager.I.IsFbConnected(checkUser: true)) && !(apple.Active && UserManager.I.IsAppleConnected(checkUser: true));
    }

    /// <summary>A glyph in a small well, before a row.</summary>
    private static Node Sign(Picture icon) => new()
    {
        Size = new Vector2(46),
        Surface = new WellSurface(),
        Children = { new Sprite(icon) { Size = new Vector2(26), Tint = Palette.Brass300 } },
    };

    /// <summary>A row that leads to a list of its own.</summary>
    private sealed class ChoiceRow : ListRow, IClickable
    {
        private readonly string modal;

        /// <summary>
        /// The modal owns the label passed as present, so ShowChoices can change its text later
        /// without touching the row.
        /// </summary>
        public ChoiceRow(string title, Picture icon, Node present, string modal)
        {
            this.modal = modal;
            Name = title;
            Title = title;
            Picture = Sign(icon);
            CatchesPointer = true;
            Children.Add(present);
            Children.Add(new Sprite(Icons.ChevronRight) { Size = new Vector2(28), Tint = Palette.Mist200 });
        }

        public void OnClick(PointerEvent pointer)
        {
            AudioManager.I.PlayClickEffect();
            ModalManager.I.OpenModal(modal);
        }
    }
}
