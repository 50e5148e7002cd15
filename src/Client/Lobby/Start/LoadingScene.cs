using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Lobby;

/// <summary>
/// The first thing that a player sees: a lamplit table and the game's name. It brings the services up, signs the player in, and goes on to
/// the lobby. A player who signs out comes back here.
/// </summary>
public sealed partial class LoadingScene : Scene
{
    private const float SplashSoundAfter = .5f, SecondsPerNetworkCheck = 1;

    private bool offlineModalOpen;   // there is no network, and the screen says so

    /// <summary>At the program's start nothing is seen before it, and to bring the services up takes longer than a frame.</summary>
    public override bool StartsUnseen => IsBack;

    private static bool IsBack => UserManager.I.hideSplash;

    protected override void OnEnable()
    {
        EventManager.I.StartListening(EventType.UserGet, OnUserGet);
        EventManager.I.StartListening(EventType.UserGetError, OnUserGetError);
        EventManager.I.StartListening(EventType.WebsocketError, OnRefused);
    }

    protected override void OnDisable()
    {
        EventManager.Instance?.StopListening(EventType.UserGet, OnUserGet);
        EventManager.Instance?.StopListening(EventType.UserGetError, OnUserGetError);
        EventManager.Instance?.StopListening(EventType.WebsocketError, OnRefused);
    }

    protected override void OnStart()
    {
        base.OnStart();
        Stage.TimeScale = 1;
        AudioManager.I.StopMusic();
        ConfigManager.I.Initialize();
        FeaturesHelper.RegisterAllStaticFeatures();
        UserManager.I.fromLoading = true;
        foreach (var (name, task) in Stage.Catalog.All<StartTask>())
            Stage.Log.Guard(this, name, task.Run);
        RememberStart();
        After(EntrySeconds, () => GameScene.DrawAhead(Stage));
        if (!IsBack)
        {
            ShowMark();
            // The lobby may stand before it is heard.
            AudioManager.I.After(SplashSoundAfter, static () => AudioManager.I.PlayEffect(AudioClipNames.splashScreenSFX));
        }
        Load();
        if (LocalFile.IsRefused)
            ModalManager.I.OpenGenericPopup(new CommonModalParams
            {
                heading = "DATA_REFUSED",
                message = LocaleManager.I.GetLocaleString("DATA_REFUSED_MSG", ("PATH", Launch.Current.DataFolder ?? "")),
                greenBtnName = "OKAY",
                greenBtnAction = static _ => ModalManager.I.CloseGenericPopup(),
            });
    }

    private static void RememberStart()
    {
        if (GamePrefs.GetLong(Prefs.FirstOpenTime) < 1)
            GamePrefs.SetLong(Prefs.FirstOpenTime, ClockTime.LocalNow.Ticks);
        GamePrefs.SetInt(Prefs.ClientVersion, DeviceManager.ClientVersion);
        GamePrefs.Flush();
    }

    /// <summary>A known player goes on without a click, and a new one chooses. The mark grows meanwhile, and neither waits for it.</summary>
    private void Load()
    {
        UserManager.I.hideSplash = true;
        FirebaseManager.LogEvent("splash_screen_view");
        FirebaseManager.LogEvent("app_open");
        AttributionManager.I.TrackEvent("APP_OPEN");
        offlineModalOpen = !Network.IsReachable;
        ToggleLoadingNode(false);
        Every(SecondsPerNetworkCheck, CheckNetwork, realTime: true);
        ConnectKnownPlayer();
        if (!connecting && GamePrefs.GetBool(Prefs.FirstLogin, true))
        {
            SignInAsGuest();
            GamePrefs.SetBool(Prefs.FirstLogin, false);
        }
        GamePrefs.Flush();
    }

    private void CheckNetwork()
    {
        if (offlineModalOpen != Network.IsReachable)
            return;
        offlineModalOpen = !offlineModalOpen;
        ToggleLoadingNode(connecting && !offlineModalOpen);
    }

    private static void PlayOffline()
    {
        Network.Reload(); // a late answer would take the player away from it
        ModalManager.I.OpenBetScreenOfflineModal(GameMode.Public, isLogin: true);
    }

    /// <summary>Without a network the player may rather mend that than play alone.</summary>
    private static void OnStartOffline() => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "NO_INTERNET_TITLE",
        message = ServerTrouble.CurrentText ?? "NO_INTERNET_MSG",
        greenBtnName = "PLAY_OFFLINE",
        greenBtnAction = static _ =>
        {
            ModalManager.I.CloseCommonModal();
            PlayOffline();
        },
        redBtnName = "TRY_AGAIN",
        redBtnAction = static _ => ModalManager.I.CloseCommonModal(),
    });
}

/// <summary>Escape on the first screen asks whether to end the program.</summary>
public sealed class LoginBackHandler : BackHandler
{
    protected override void GoBack() => ModalManager.I.OpenGameQuit();
}
