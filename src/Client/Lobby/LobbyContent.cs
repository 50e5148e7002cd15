/*
 * Fills the catalog with the lobby's scenes, pages, modals, pictures, tiles, settings and
 * surfaces. Most entries are handed over as delegates, so their nodes are made and the managers
 * are read when an entry is used, not while AddTo runs. AddTo registers the scenes, pages and
 * modals itself and leaves tiles, settings and surfaces to three helpers. The names and keys given
 * here are what other code looks the entries up by, so both sides have to change together.
 */
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Art.Places;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using SkiaSharp;

namespace Ruzizezare.Client.Lobby;

/// <summary>The scenes and modals between the program's start and a game.</summary>
internal sealed class LobbyContent : IContent
{
    /// <summary>A player who has played more games has found the way.</summary>
    private const int LastGameWithHand = 3;

    public void AddTo(Catalog catalog)
    {
        // The delegate makes a new scene at each call, so nothing kept in a scene's fields
        // outlasts a visit.
        catalog.Add<SceneSource>(SceneNames.Loading, static () => new LoadingScene());
        catalog.Add<SceneSource>(SceneNames.Home, static () => new HomeSceneMain());
        catalog.Add("cabinet", new KnownPlaces(static all => LobbyThings.InOrder(all).Select(static entry => entry.Key)));
        catalog.LobbyPage(new(PageType.HomePage, Icons.DiceMultiple, "PLAY", static () => new HomePage()));
        // The page is needed as soon as there is an event at all, but the count takes only those
        // that wait for something: with Waits of 0, 2 and 1 it is 2. FindChanges, unlike the two
        // delegates before it, is called right here while the catalog is filled.
        catalog.LobbyPage(new(PageType.EventsPage, Icons.CalendarStar, "EVENTS", static () => new EventsLayer())
        {
            IsNeeded = static () => LobbyEvent.All().Any(),
            Count = static () => LobbyEvent.All().Count(static entry => entry.Waits > 0),
            Changes = LobbyEvent.FindChanges(),
        });
        catalog.Modal<BetScreenModal>(ModalNames.BetScreen);
        catalog.Modal<BetScreenOfflineModal>(ModalNames.BetScreenOffline);
        // Registered under the name of its class, unlike the other modals here, which take theirs
        // from ModalNames; renaming the class therefore changes the key.
        catalog.Modal<CabinetModal>(nameof(CabinetModal));
        catalog.Modal<SettingsModal>(ModalNames.SettingsPopup);
        catalog.Modal<EventsCalloutPopup>(ModalNames.EventsCallOutPopup);
        catalog.Modal<HudAnimModal>(ModalNames.HudAnimModal);
        // It has to be there when the server tells of the lobby.
        catalog.AtStart("surfaces", static () => _ = PopupPriorityManager.I);
        catalog.Picture("cube", 48, 48, static canvas => FlatCube.Draw(canvas, 24, 24, 40), bleed: 8);
        AddTiles(catalog);
        AddSettings(catalog);
        AddSurfaces(catalog);
        // The name becomes part of the picture's key, as in Sprites/Arena/Harbour/card_base, so it
        // has to match what asks for the picture. The places share one size, that of
        // Scenery.Sheet.
        foreach (var (name, draw) in new (string, Action<SKCanvas>)[]
        {
            ("Harbour", Harbour.Draw), ("Bazaar", Bazaar.Draw), ("Garden", Garden.Draw), ("Observatory", Observatory.Draw), ("Palace", Palace.Draw),
        })
            catalog.Picture($"Sprites/Arena/{name}/card_base", Scenery.Sheet.Width, Scenery.Sheet.Height, draw);
    }

    private static void AddTiles(Catalog catalog)
    {
        // Opens the dialog with isLogin false, as the player is already in the lobby. The click is
        // logged before the dialog opens.
        catalog.LobbyTile("offline", 20, static () => new WayTile("PlayOffline", "PLAY_OFFLINE", new Avatar { Size = new Vector2(74), Face = "faces/automaton", Rim = AvatarRim.Brass },
            static () =>
            {
                FirebaseManager.LogEvent("play_local_click");
                ModalManager.I.OpenBetScreenOfflineModal(GameMode.Public, isLogin: false);
            }));
        catalog.LobbyTile("private", 25, static () => new WayTile("PlayWithFriend", "WITH_A_FRIEND", new Sprite("checkers") { Size = new Vector2(108, 64) }, PrivateGame.OnClickPrivateMode));
        // The only tile here that is tied to a feature type.
        catalog.LobbyTile("hypergammon", 30, static () => new GameModeTile(), FeatureType.Hypergammon);
        catalog.LobbyTile("rules", 40, static () => new WayTile("Rules", "GAME_RULES", new Sprite("common/rules") { Size = new Vector2(66) }, ModalManager.I.OpenRulesModal));
    }

    private static void AddSurfaces(Catalog catalog)
    {
        // Also false when another scene is active, because the pattern needs a HomeSceneMain that
        // is still looking for a game.
        catalog.LobbyWelcome("unfinished-game", static () => Stage.Current.Scenes.Active is HomeSceneMain { IsLookingForGame: true });
        // The condition is negated: it holds for as long as the nudge after onboarding has not
        // been shown.
        catalog.LobbyHalt("first-games", LobbySurfaces.FirstGames, static () => !OnboardingManager.I.IsFirstGameNudgeShownPostOnboarding());
        catalog.LobbyCheck("tutorials", LobbySurfaces.Tutorials, static () => PopupPriorityManager.I.BeginOneTutorial(), needsRoom: true);
        catalog.LobbyCheck("dialogs", LobbySurfaces.Dialogs, static () => PopupPriorityManager.I.QueueDialogs());
        catalog.LobbyTutorial("hypergammon", order: 50, GameModeTile.BeginTutorial);
        catalog.LobbyTutorial("free-ticket", order: 120, ArenaView.IntroduceTicket, reachesAll: true);
        catalog.LobbyTutorial("first-game", order: 200, static () =>
        {
            // Three games played still pass, the fourth ends it. Without user data the pattern
            // does not match, and the stored preference alone decides.
            if (UserManager.I.userData is { gameStat.gamesPlayed: > LastGameWithHand } || GamePrefs.GetBool(Prefs.PostOnboardingFtueShown))
                return false;
            // It takes its turn after what the player has won, and no offer comes in its place.
            WaitlistManager.I.QueueInLobby(WaitlistType.FTUE, static () => EventManager.I.TriggerEvent(EventType.PostOnboardingFirstNudge));
            // True says that the nudge has been queued, not that the player has seen it: the event
            // is raised only when the waitlist runs the entry.
            return true;
        }, reachesAll: true);
        // The check itself only queues; the event that looks for callouts is raised when the
        // waitlist comes to it.
        catalog.LobbyCheck("event-callouts", LobbySurfaces.Callouts, static () => WaitlistManager.I.QueueInLobby(
            WaitlistType.AutoPopup, static () => EventManager.I.TriggerEvent(EventType.CheckForEventsCalloutPopup)), needsRoom: true, reachesAll: false);
        catalog.ArenaFigure("xp", order: 10, ArenaCard.ExperienceOf);
    }

    private static void AddSettings(Catalog catalog)
    {
        // The new state travels with the event, so a listener need not look it up.
        catalog.Setting(new(SettingsGroup.Game, Prefs.GameChatOption, Icons.Chat, "GAME_CHAT_SWITCH", "GAME_CHAT")
        {
            Turned = static on => EventManager.I.TriggerEvent(EventType.GameChatToggle, on),
        });
        // The state is read from the machine and written back to it, so the switch follows the
        // window even when full screen was changed by other means.
        catalog.Setting(new(SettingsGroup.General, "full-screen", Icons.Fullscreen, "FULL_SCREEN", "")
        {
            StateElsewhere = static () => Stage.Current.Machine.IsFullScreen,
            Turned = static on => Stage.Current.Machine.IsFullScreen = on,
        });
        catalog.Setting(new(SettingsGroup.Sound, Prefs.Music, Icons.Music, "MUSIC", "MUSIC_STATE") { NeedsPlayer = true, Turned = static on => AudioManager.I.MusicToggle(on) });
        catalog.Setting(new(SettingsGroup.Sound, Prefs.Sound, Icons.VolumeHigh, "SOUND", "SOUND_STATE") { Turned = static on => AudioManager.I.SoundToggle(on) });
        // Drops the new state and raises the event without a value, so a listener cannot learn
        // from the event whether the option is on.
        catalog.Setting(new(SettingsGroup.Game, Prefs.QuickMove, Icons.Gesture, "ONE_TAP_MOVE", "ONE_TAP_MOVE_STATE")
        {
            Note = "ONE_TAP_MOVE_INFO",
            Turned = static _ => EventManager.I.TriggerEvent(EventType.QuickMoveToggle),
        });
    }
}
