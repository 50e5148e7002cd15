/*
 * Registers gallery samples of the first screen, the lobby and its dialogs. Each delegate puts the
 * managers into the state it needs and then returns a node or opens a modal. The managers are
 * shared between samples, so most samples call SignIn first, which replaces the player with a
 * fresh one. GoTo serves samples that need the lobby opened at a certain page, with an optional
 * action to follow.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

/// <summary>The first screen, the lobby and what opens over them, in the gallery.</summary>
internal sealed class LobbySamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Sample("lobby/splash", static () => new LoadingScene());
        catalog.Sample("lobby/start", static () =>
        {
            // The task comes from a source that nobody completes, so the server's address stays
            // pending and the screen remains in its waiting state.
            Launch.Current = Launch.Current with { Server = new TaskCompletionSource<Uri>().Task };
            UserManager.I.hideSplash = true;
            GamePrefs.SetBool(Prefs.FirstLogin, false);
            return new LoadingScene();
        });
        catalog.Sample("lobby/home", static () =>
        {
            SignIn();
            return new HomeSceneMain();
        });
        catalog.Sample("lobby/short-game", static () =>
        {
            SignIn();
            GameManager.I.lastGameConfiguration = new() { roomType = RoomType.Hypergammon };
            return new HomeSceneMain();
        });
        catalog.Sample("lobby/locked", static () =>
        {
            SignIn();
            // Has to follow SignIn, which replaces the whole user data and would drop a flag set
            // before it.
            UserManager.I.userData!.showIncreasingBetOrder = 1;
            return new HomeSceneMain();
        });
        // One sample for each pair: profile/name, for example, opens InputModal. The lambda cannot
        // be static, as it captures the modal's name.
        foreach (var (name, modal) in new[] { ("name", ModalNames.InputModal), ("country", ModalNames.SelectCountryModal), ("avatar", ModalNames.SelectAvatarModal) })
            catalog.ModalSample($"profile/{name}", modals =>
            {
                SignIn();
                modals.OpenModal(modal);
            });
        catalog.ModalSample("lobby/gains", static modals =>
        {
            SignIn();
            modals.OpenHudAnimModal([new EventDataCurrency { type = GameCurrencyType.Gold, grant = 1500 }, new EventDataCurrency { type = GameCurrencyType.Gem, grant = 20 }], deltaXp: 60, skippable: true);
        });
        catalog.ModalSample("lobby/settings", static modals =>
        {
            SignIn();
            const string host = "https://example.org";
            // Written into the config object before the dialog opens, so that the dialog has
            // addresses to read.
            ConfigManager.I.GetConfig<AppConfig>().addresses = new() { game = host, privacy = host, terms = host, support = "help@example.org", partners = host, home = host, community = host, photos = host };
            modals.OpenSettingsModal();
        });
        // The mode's name is put in lower case for the key, which gives lobby/stake-public and
        // lobby/stake-private.
        foreach (var mode in new[] { GameMode.Public, GameMode.Private })
            catalog.ModalSample($"lobby/stake-{mode}".ToLowerInvariant(), modals =>
            {
                SignIn();
                UserManager.I.userData!.showIncreasingBetOrder = 1;
                modals.OpenBetScreenModal(mode);
            });
        // Needs no SignIn: this is the dialog as opened from the first screen, before there is a
        // player.
        catalog.ModalSample("lobby/offline", static modals => modals.OpenBetScreenOfflineModal(GameMode.Public, isLogin: true));
    }

    /// <summary>The lobby, in which the player has gone to one of its pages.</summary>
    /// <param name="then">What the player does there.</param>
    internal static Node GoTo(PageType page, Action? then = null) => new Visit(page, then);

    /// <summary>
    /// A scene with the lobby's surface and a TableManager, which is told to open the page once the
    /// scene has started.
    /// </summary>
    private sealed class Visit(PageType page, Action? then) : Scene
    {
        protected override void Build()
        {
            base.Build();
            Surface = NightRoom.Lobby;
            Children.Add(new TableManager());
        }

        protected override void OnStart()
        {
            base.OnStart();
            // The zero delay takes the page change out of OnStart itself. The action runs in the
            // same callback right after Open, so it finds the page already asked for.
            After(0, () =>
            {
                // Single throws unless there is exactly one TableManager among the children; Build
                // adds it.
                Children.OfType<TableManager>().Single().Open(page);
                then?.Invoke();
            });
        }
    }

    /// <summary>
    /// Makes a new player at each call, so changes that an earlier sample made to the user data are
    /// gone. The player holds one classic ticket for a bet of 250, and the season's end is a fixed
    /// 18 times ONE_DAY, not read from a clock.
    /// </summary>
    internal static void SignIn() => UserManager.I.userData = new UserData(new UserPayload
    {
        name = "Leyla",
        countryCode = "TR",
        avatarId = "faces/leyla",
        gameCode = "7KQ2MDXA",
        coins = 128450,
        gems = 340,
        xp = 130,
        betTickets = new() { [250] = new() { classic = 1 } },
        experimentData = new() { [Experiment.BetLevelLock] = 1 },
        seasonPassData = new() { seasonNumber = 1, seasonEndTime = 18 * ClockTime.ONE_DAY },
    });
}
