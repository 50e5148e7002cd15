using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Platform;

/// <summary>The store's own way to ask for a rating. Whether it shows anything, and what the player does with it, stays between them.</summary>
public interface IAppReview
{
    /// <summary>Whether there is a store where the game could be rated.</summary>
    bool IsThere => true;

    void InitiateInAppReview();
}

/// <summary>No store has a dialog of its own on this machine, so the player is led to the game's page.</summary>
internal sealed class StorePageReview : IAppReview
{
    public bool IsThere => DeviceManager.ApplicationPage != "";

    /// <summary>Testers are asked also where there is no page.</summary>
    public void InitiateInAppReview()
    {
        if (IsThere)
            DeviceManager.OpenApplicationURL();
    }
}

/// <summary>Knows when a player may be asked to rate the game, and tells the server what became of it.</summary>
public sealed class AppReviewManager : Singleton<AppReviewManager>
{
    public IAppReview appReview { get; set; } = new StorePageReview();

    /// <summary>The player wants to rate, and the request still shows.</summary>
    public bool ClickedOnRateBtn { get; set; }

    /// <summary>He has left the game since.</summary>
    public bool WasInBackgroundAfterClickForReview { get; private set; }

    public static bool CanRequestIAR()
    {
        var table = ConfigManager.I.GetConfig<AppReviewConfig>();
        return I.appReview.IsThere
            && UserManager.I.userData is { } user
            && GamePrefs.GetInt(Prefs.ReviewPopUpNotReallyClick) < table.limit
            && user.gameStat.winStreak >= table.winStreak
            && !GamePrefs.GetBool(Prefs.RateDone)
            // A last time in the future comes from a clock that was ahead.
            && ClockTime.UnixTimeNow - GamePrefs.GetLong(Prefs.LastReviewPopupTime) is var since && (since < 0 || since >= table.timeToWaitInSeconds);
    }

    public static void SendReviewStatsToServer(int classValue, int phylumValue) =>
        PayloadSender.Send(UserPayloadURI.ReviewStatData, new ReviewStatDataMessage { Payload = new() { classValue = classValue, phylumValue = phylumValue } });

    /// <summary>Hands the player to the store. The player is thanked even if that fails.</summary>
    public void RequestInAppReview()
    {
        ClickedOnRateBtn = true;
        WasInBackgroundAfterClickForReview = false;
        Stage.Log.Guard(this, "the store's request for a rating", appReview.InitiateInAppReview);
    }

    /// <summary>A player who rates by himself is not asked to any more.</summary>
    public void Rate()
    {
        GamePrefs.SetBool(Prefs.RateDone, true);
        GamePrefs.Flush();
        appReview.InitiateInAppReview();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (!ClickedOnRateBtn)
            return;
        WasInBackgroundAfterClickForReview = true;
        if (paused)
            SendReviewStatsToServer(classValue: 1, phylumValue: 1);
    }
}
