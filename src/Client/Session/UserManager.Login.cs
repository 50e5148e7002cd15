using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Session;

// From the joined connection to a player that the rest of the client can use.
public sealed partial class UserManager
{
    // A new account begins with a clean device, except for who signed in on it.
    private static readonly string[] signInKeys =
        [Prefs.FbToken, Prefs.FbLimitedToken, Prefs.Apid, Prefs.ApIdToken, Prefs.Name, Prefs.Email, Prefs.FbPicUrl, Prefs.PnToken];

    private bool userGetDone;   // the record has come; later ones belong to requests that were repeated

    /// <summary>The machine has slept since the record was asked for, and what it says of times is wrong.</summary>
    private bool isRecordOutdated;

    /// <summary>The connection is joined. Asks for the player's record; if it is there, for what was under way when the line broke.</summary>
    public void FetchUser()
    {
        if (userGetDone)
        {
            AskForTablesAgain();
            RequestManager.I.AskAgain();
            AskForNewsAgain(); // they may hold what those requests bring
            userData!.AskForChanges();
            return;
        }
        isRecordOutdated = false;
        Network.SendMessageToRouter(new UserGetMessage { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UserGet, Payload = DescribePlayer() });
    }

    private UserGet DescribePlayer()
    {
        var attribution = AttributionManager.I;
        FeatureLogger.LogProdInfo(FeatureLogger.Feature.Core, $"Sending campaign in UserGet {attribution.GetCampaign()}");
        var request = new UserGet
        {
            name = GamePrefs.GetString(Prefs.Name),
            email = GamePrefs.GetString(Prefs.Email),
            pnToken = PushToken.GetToken(),
            os = DeviceManager.Os,
            clientVersion = DeviceManager.ClientVersion,
            appVersion = DeviceManager.GetAppVersion(),
            networkCountryCode = Stage.Machine.Country,
            idfa = GamePrefs.GetString(Prefs.IDFA),
            campaign = attribution.GetCampaign(),
            network = attribution.GetNetwork(),
            languageCode = LocaleManager.I.GetCurrLangStr(),
            reffererId = reffererId ?? GamePrefs.GetString(Prefs.BranchReferrer),
            settingsLoginType = (int)settingsLoginType,
            fbDeviceLogin = ShouldBypassFbAuth() && loginType == LoginType.Facebook,
        };
        if (IsFbConnected(checkUser: false))
            DescribeMember(request);
        if (IsAppleConnected(checkUser: false) && GamePrefs.GetString(Prefs.Apid) is { Length: > 0 } apid)
            (request.apid, request.apToken) = (apid, GamePrefs.GetString(Prefs.ApIdToken));
        return request;
    }

    /// <summary>A player who lacks the proof of being a member of the social network signs in as a guest.</summary>
    private static void DescribeMember(UserGet request)
    {
        var fbid = GamePrefs.GetString(Prefs.Fbid);
        var limited = GamePrefs.GetString(Prefs.FbLimitedToken);
        var token = limited != "" ? limited : GamePrefs.GetString(Prefs.FbToken);
        if (fbid != "" && token != "")
        {
            (request.fbid, request.fbToken, request.isLimitedLogin) = (fbid, token, limited != "");
            return;
        }
        Social?.LogOut();
        GamePrefs.SetString(Prefs.FbPicUrl, "");
        GamePrefs.Flush();
    }

    internal void OnUserGet(UserPayload record)
    {
        if (userGetDone)
            return;
        // What a new player is told comes only once.
        if (isRecordOutdated && !record.newlyCreated)
        {
            FetchUser();
            return;
        }
        CheckForAppUpdate(record.updateType);
        if (record.updateType == ForcedUpdate)
            return;
        ProcessUserGetPayload(record);
    }

    private void ProcessUserGetPayload(UserPayload record)
    {
        if (record.newlyCreated)
            ForgetFormerPlayer();
        userData = new UserData(record);
        Show(purse);
        userGetDone = true;
        ReadSwitches(record);
        ForgetOtherAccounts(userData);
        GamePrefs.SetString(Prefs.Fbid, userData.fbid ?? "");
        GamePrefs.SetString(Prefs.UserId, userData.id ?? "");
        GamePrefs.SetString(Prefs.PlayerName, userData.name ?? "");
        GamePrefs.SetBool(Prefs.BypassFBAuth, record.bypassFBAuth);
        GamePrefs.SetBool(Prefs.NewBoardSetup, userData.newBoardSetup);
        GamePrefs.Flush();
        FeatureManager.I.SetFeaturesSwitch(record.featuresSwitch);
        AudioManager.I.MusicToggle(GamePrefs.GetBool(Prefs.Music, true));

        OnboardingManager.I.ProcessUserGet(record.OnboardingData);
        // What the lobby shows goes by the tables, so these come first.
        UpdateConfigs(record.configVersions ?? [], record.mandatoryConfigUpdateList);
        AskForNews(UserPayloadURI.LobbyInfoGet, PayloadSender.RequestLobbyInfoGet);
        LogAppOpenEvents();
        CheckForPendingLevelUps();
        foreach (var part in Stage.Catalog.All<UserRecordPart>().Select(static entry => entry.Value).OrderBy(static part => part.Order))
            HandOver(part, record);
    }

    /// <summary>One feature's mistake must not keep the player out.</summary>
    private void HandOver(UserRecordPart part, UserPayload record)
    {
        try
        {
            part.Read(record);
        }
        catch (Exception error)
        {
            Stage.Log.Error(this, "a feature's part of the user record", error);
        }
    }

    private static void ForgetFormerPlayer()
    {
        var kept = signInKeys.ToDictionary(static key => key, static key => GamePrefs.GetString(key));
        var firstOpen = GamePrefs.GetLong(Prefs.FirstOpenTime); // the hour at which the player is reminded
        GamePrefs.DeleteAll();
        GamePrefs.SetLong(Prefs.FirstOpenTime, firstOpen);
        foreach (var (key, value) in kept)
            if (value != "")
                GamePrefs.SetString(key, value);
        ConfigManager.I.Initialize(); // the tables are still there, and so are their notes
    }

    internal void ProcessUserGetError(UserGetErrorInfo error)
    {
        EventManager.I.TriggerEvent(EventType.UserGetError);
        if (error.errorCode != SignInError.IdentityRefused)
        {
            TellOfLoginError(error);
            return;
        }
        ForgetSignIn();
        Reload();
        // The scene closes all dialogs when it starts, in its first frame.
        Stage.Scenes.Load(SceneNames.Loading).Completed += _ => After(0, () => TellOfLoginError(error));
    }

    private void TellOfLoginError(UserGetErrorInfo error)
    {
        var isSocialLoginOff = error.errorCode == SignInError.SocialLoginOff;
        ModalManager.I.OpenCommonModal(new CommonModalParams
        {
            heading = "LOGIN_ERR",
            message = isSocialLoginOff ? "FB_DISABLED" : error.msg ?? "",
            greenBtnName = "OKAY",
            greenBtnAction = _ =>
            {
                ModalManager.I.CloseCommonModal();
                if (isSocialLoginOff)
                    return;
                Reload();
                Stage.Scenes.Load(SceneNames.Loading);
            },
        });
    }
}
