using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Lobby;

// The bar that fills while the player is signed in, and where it leads.
public sealed partial class LoadingScene
{
    private const float barCheckpoint = .75f, timeToCheckpoint = .5f;

    private Tween? loadingBar;

    /// <summary>Shows the bar, or else what the player can do.</summary>
    private void ToggleLoadingNode(bool show)
    {
        loadingNode.Active = show;
        settings.Active = !show;
        loginNode.Active = !show && !offlineModalOpen;
        offlineNode.Active = !show && offlineModalOpen;
        // He is no guest here: his own things wait for him.
        if (IsPlayerKnown && GamePrefs.GetString(Prefs.PlayerName) is { Length: > 0 } player)
            play.SetText("PLAY_AS", ("NAME", player));
        else
            play.Text = IsPlayerKnown ? "PLAY" : "PLAY_AS_GUEST";
        offlineReason.SetLocaleText(ServerTrouble.CurrentText ?? "NO_INTERNET_CHECK");
        loadingBar?.Kill();
        if (!show)
            return;
        ShowProgress(0);
        progressCaption.SetLocaleText("SETTING_TABLE");
        loadingBar = Fill(barCheckpoint, timeToCheckpoint);
    }

    /// <summary>The player is known, with all tables: on to the lobby, or for a new player to the first lesson, if there is one.</summary>
    private void OnUserGet(EventData? data)
    {
        var user = UserManager.I;
        user.settingsLoginType = LoginType.Guest;
        // A new account begins with empty settings.
        GamePrefs.SetBool(Prefs.FirstLogin, false);
        GamePrefs.Flush();
        if (!loadingNode.Active)
            ToggleLoadingNode(true);
        var needsLesson = user.userData is { ftueCohort: 1, gameStat.gamesPlayed: 0 } && !GamePrefs.GetBool(Prefs.SkippedGamePlayFTUE);
        loadingBar?.Kill();
        ShowProgress(1);
        Stage.Scenes.Load(needsLesson && Stage.Catalog.Find<SceneSource>(SceneNames.Ftue) != null ? SceneNames.Ftue : SceneNames.Home);
    }

    private Tween Fill(float share, float seconds) =>
        Tween.Value(progressBar.Value, share, seconds, ShowProgress).With(Eases.OutQuad).For(this);

    private void ShowProgress(float share)
    {
        progressBar.Value = share;
        progressText.Text = LocalFigures.Percent((int)(share * 100));
    }
}
