/*
 * Walks the player through the result, one stage for each tap on the button. Initialize takes the
 * data and shows the League stage; OnTapContinue goes on to OldSeason and NewSeason if the season
 * ended, and otherwise closes. The stage methods draw from changeData and from Movement,
 * EndsSeason, Title and Reason, which are worked out from it at each read.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Leagues;

/// <summary>Tells how a period of the league ended; when it was a season's last, also what the season pays and where the next one begins.</summary>
public sealed partial class LeagueDelightModal : BaseModal
{
    private const int NearlyThere = 3; // places under those who went up

    private LeagueChangeModalData changeData = null!;
    private LeagueAnimStage animationStage;

    private enum LeagueAnimStage { None, League, OldSeason, NewSeason }

    public override void Initialize(ModalData? data)
    {
        // The data must be a LeagueChangeModalData and not null. It has to be set before
        // ShowLeague, which reads it at once.
        base.Initialize(data);
        changeData = (LeagueChangeModalData)data!;
        stubborn = changeData.showCollectAnim;
        animationStage = LeagueAnimStage.League;
        ShowLeague();
    }

    /// <summary>
    /// Only 1 and -1 count as a move; any other number is taken as having stayed, so the switches
    /// on it have three cases.
    /// </summary>
    private int Movement => changeData.lastMovement is 1 or -1 ? changeData.lastMovement : 0;

    /// <summary>
    /// Season rewards are the only sign of a season's end. An empty set means that the season still
    /// runs, and the two later stages are skipped.
    /// </summary>
    private bool EndsSeason => changeData.lastSeasonRewards.Count > 0;

    private (string Key, (string, IConvertible)[] Values) Title => Movement switch
    {
        1 => ("LEAGUE_RISEN", [LeagueNames.AsValue(changeData.ReachedTier)]),
        -1 => ("LEAGUE_DOWN_TO", [LeagueNames.AsValue(changeData.ReachedTier)]),
        _ => ("LEAGUE_STAYED", [LeagueNames.AsValue(changeData.ReachedTier)]),
    };

    private (string Key, (string, IConvertible)[] Values) Reason
    {
        get
        {
            // Places below the last rank that goes up. With 5 movers, rank 7 gives 2.
            var places = changeData.lastRank - LeagueManager.Table.Movers;
            var movers = ("NMBR", LeagueManager.Table.Movers);
            // The order matters. In the highest tier nobody can go up, so that case comes before
            // CLOSE_CALL, which in turn wins over the Bronze text. With 5 movers, ranks 6 to 8 are
            // a close call and rank 9 is not.
            return Movement switch
            {
                1 => ("LEAGUE_RISEN_TEXT", [movers]),
                -1 => ("LEAGUE_FALLEN_TEXT", [movers]),
                _ when changeData.ReachedTier == LeagueManager.Table.HighestTier => ("TOP_SAME_LEAGUE", []),
                _ when places is > 0 and <= NearlyThere => ("CLOSE_CALL", [movers]),
                _ when changeData.ReachedTier == LeagueTierType.Bronze => ("BOTTOM_SAME_LEAGUE", [movers]),
                _ => ("SAFE_MSG", [movers]),
            };
        }
    }

    /// <summary>From one stage to the next. The button is there once a stage has told all.</summary>
    internal void OnTapContinue()
    {
        // While the rewards still fly, a tap only cuts the flight short. The stage stays, and the
        // next tap moves on.
        if (changeData.showCollectAnim && ModalManager.I.IsModalOpenByName(ModalNames.HudAnimModal))
        {
            EventManager.I.TriggerEvent(EventType.AbortHudAnimation);
            return;
        }
        if (animationStage == LeagueAnimStage.League && EndsSeason)
        {
            animationStage = LeagueAnimStage.OldSeason;
            ShowOldSeason();
        }
        else if (animationStage == LeagueAnimStage.OldSeason)
        {
            animationStage = LeagueAnimStage.NewSeason;
            ShowNewSeason();
        }
        else
            CloseModal();
    }

    /// <summary>The purse holds all of it already.</summary>
    private void ShowCurrencyAnim(Dictionary<string, long> rewards)
    {
        // Opens nothing for an old result or for empty rewards. A currency that is missing goes in
        // with a grant of 0 and the default position, as it has no count to fly from.
        if (changeData.showCollectAnim && rewards.Count > 0)
            ModalManager.I.OpenHudAnimModal(
            [
                new() { type = GameCurrencyType.Gold, grant = rewards.GetValueOrDefault("gold"), originPos = gold?.WorldPosition ?? default },
                new() { type = GameCurrencyType.Gem, grant = rewards.GetValueOrDefault("gems"), originPos = gems?.WorldPosition ?? default },
            ]);
    }
}
