using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The league: the flags, the player's group with what each rank leads to, and the way to all that belongs to it.</summary>
public sealed partial class LeagueModal : BaseModal
{
    private bool disconnectShown;

    private static LeagueManager Own => LeagueManager.Own!;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.LeagueRefreshed] = _ => ShowUnlessTouring(SetCurrentLeagueInfo);
        eventsToListen[EventType.LeagueMembersFetched] = data =>
        {
            // The players of the tour are made up, but its clock is the real one. Who has only now reached the league hears of it here.
            ShowTimes();
            if (data is EventDataLeagueMembers { members.Count: > 0 })
                ShowUnlessTouring(SetMembersInfo);
        };
        eventsToListen[EventType.LeagueNoInternet] = _ => ShowUnlessTouring(OnNoInternet);
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        disconnectShown = false;
        Stage.Tweens.KillAll(rod);
        Fold(0);
        ShowAll();
        tour.Begin(this);
    }

    public override void CloseModal()
    {
        base.CloseModal();
        FirebaseManager.LogEvent("League_close");
    }

    /// <summary>All that is known now. The answer to the question that opened the screen renews it.</summary>
    internal void ShowAll()
    {
        SetCurrentLeagueInfo();
        SetMembersInfo();
        // The tour leaves the list wherever it has led.
        leagueScrollView.Offset = 0;
        starsDot.Active = LeagueTour.ShowLeagueStarsFtue;
    }

    private void ShowUnlessTouring(Action show)
    {
        if (!tour.HasMadeUpPlayers)
            show();
    }

    private void SetCurrentLeagueInfo()
    {
        lastResult.LooksOff = Own.leagueData is not { lastTier: not LeagueTierType.None };
        ShowTier(Own.Tier);
        ShowTimes();
    }

    private void SetMembersInfo()
    {
        var members = Own.Members;
        spinner.Active = members == null;
        ShowMembers(members ?? [], UserManager.I.userData!.gameCode, Own.Tier);
    }

    private void OnNoInternet()
    {
        if (disconnectShown)
            return;
        disconnectShown = true;
        ModalManager.I.OpenFloatMessage("NO_INTERNET_CHECK");
    }

    private void OnClickLeagueStars()
    {
        starsDot.Active = false;
        ModalManager.I.OpenModal(ModalNames.LeagueStarsMainModal);
        FirebaseManager.LogEvent("league_star_click");
    }

    private void OnClickLastDay()
    {
        if (Own.leagueData is { lastTier: not LeagueTierType.None } last)
            ModalManager.I.OpenLeagueDelightModal(new(last));
        else
            ModalManager.I.OpenFloatMessage("LEAGUE_NO_RESULT");
    }
}
