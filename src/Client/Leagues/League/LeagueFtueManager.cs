using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>Leads a newcomer through a league of made-up players: one thing after the other comes out of the dark, at a tap or by itself.</summary>
internal sealed class LeagueFtueManager : BaseComponent
{
    private const float FTUE_INPUT_WAIT_TIME = 5, FirstAfter = 1, ScrollSeconds = .88f, DarkenSeconds = .3f;
    private const LeagueTierType ShownTier = LeagueTierType.Gold;

    private readonly Spotlight spotlight = new();
    private readonly Dark dark;
    private LeagueModal modal = null!;
    private FtueStates _currentState;
    private Node? shown;
    private bool isWhole;

    public LeagueFtueManager()
    {
        (Inset, Active) = (0, false);
        Children.Add([dark = new Dark(OnTouch), spotlight]);
    }

    private enum FtueStates { Promotion, Demotion, Time, Rank, Reward, LeagueStars, MAX }

    public bool IsRunning => Active;

    /// <summary>Whoever sees only the last step has his own group behind it.</summary>
    public bool HasMadeUpPlayers => Active && isWhole;

    private static List<LeagueFTUEBot> Bots => ConfigManager.I.GetConfig<LeagueFTUEBotsConfig>().bots ?? [];

    /// <summary>Begins what the player has not seen yet, if there is anything.</summary>
    public void Begin(LeagueModal modal)
    {
        this.modal = modal;
        isWhole = LeagueTour.ShowLeagueFtue && Bots.Count > 0;
        if (!isWhole && !LeagueTour.ShowLeagueStarsFtue)
            return;
        Active = true;
        dark.Alpha = 0;
        dark.FadeTo(Dark.Depth, DarkenSeconds);
        _currentState = isWhole ? FtueStates.Promotion : FtueStates.LeagueStars;
        if (isWhole)
        {
            LeagueTour.Begin();
            modal.ShowExample(LoadDemoBotProfiles(), ShownTier);
        }
        After(FirstAfter, OnTouch, nameof(OnTouch));
    }

    /// <summary>What has opened over the league meanwhile comes first, and the tour goes on after it.</summary>
    protected override void Update()
    {
        base.Update();
        if (ModalManager.I.IsInFront(modal) == dark.Active)
            return;
        // He has followed the hand, which points there last.
        if (ModalManager.I.IsModalOpenByName(ModalNames.LeagueStarsMainModal))
        {
            Conclude();
            return;
        }
        dark.Active = !dark.Active;
        if (dark.Active)
        {
            After(FirstAfter, OnTouch, nameof(OnTouch));
            return;
        }
        CancelCalls(nameof(OnTouch));
        // He has not read yet what was just shown.
        if (shown != null)
            _currentState--;
        LeaveStep();
    }

    /// <summary>A tour that is broken off counts as seen, or no result would ever be shown again.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        LeaveStep();
        CancelCalls(nameof(OnTouch));
        if (Active)
            Finish();
    }

    protected override void OnPause(bool paused)
    {
        base.OnPause(paused);
        if (paused && Active)
            LeagueTour.End();
    }

    private void OnTouch()
    {
        CancelCalls(nameof(OnTouch));
        LeaveStep();
        if (_currentState >= FtueStates.MAX)
        {
            Conclude();
            return;
        }
        var step = _currentState++;
        var rank = step switch { FtueStates.Demotion => 2 * (Bots.Count / 3), FtueStates.Rank => 1, _ => 0 };
        if (rank == 0)
            Show(step);
        else
            modal.ScrollToRank(rank, ScrollSeconds).OnDone(() => Show(step));
        After(FTUE_INPUT_WAIT_TIME, OnTouch, nameof(OnTouch));
    }

    private void Show(FtueStates step)
    {
        // He may have tapped on while the list still scrolled, or something have opened over it.
        if (!Active || !dark.Active || _currentState != step + 1)
            return;
        var (target, text) = step switch
        {
            FtueStates.Promotion => (modal.FindZone(LeagueZone.Promotion), "LEAGUE_PROMOTION_FTUE"),
            FtueStates.Demotion => (modal.FindZone(LeagueZone.Demotion), "LEAGUE_DEMOTION_FTUE"),
            FtueStates.Time => (modal.TimeLeft, "LEAGUE_TIME_FTUE"),
            FtueStates.Rank => (modal.Rail, "LEAGUE_RANK_FTUE"),
            FtueStates.Reward => (modal.Season, "LEAGUE_REWARD_FTUE"),
            _ => ((Node?)modal.StarsButton, "LEAGUE_STARS_FTUE"),
        };
        if (target is not { IsActive: true })
        {
            OnTouch();
            return;
        }
        shown = target;
        spotlight.SetText(text);
        spotlight.Lift(target, Dark.OverIt);
        AudioManager.I.PlayEffect(AudioClipNames.ping);
    }

    private void LeaveStep()
    {
        spotlight.PutBack();
        shown?.Layer = null;
        shown = null;
    }

    private void Conclude()
    {
        Finish();
        modal.ShowAll();
    }

    private void Finish()
    {
        LeagueTour.End();
        Active = false;
    }

    private static List<LeaderboardMember> LoadDemoBotProfiles()
    {
        var bots = Bots;
        var third = bots.Count / 3;
        return [.. bots.Select((bot, i) => new LeaderboardMember
        {
            name = bot.name,
            avatarId = bot.profilePic,
            countryCode = bot.country,
            frameID = "0",
            rank = i + 1,
            score = (bots.Count - i + 100) * (bots.Count - i),
            zone = i < third ? LeagueZone.Promotion : i > third && i + 1 >= 2 * third ? LeagueZone.Demotion : LeagueZone.Safe,
        })];
    }
}
