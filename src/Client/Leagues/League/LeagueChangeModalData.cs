using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>How a period of the league ended for the player.</summary>
public sealed class LeagueChangeModalData(LeagueData result) : ModalData
{
    public readonly LeagueTierType currentTier = result.currentTier, lastTier = result.lastTier, tierInBetweenSeason = result.tierInBetweenSeason;
    public readonly int currentSeason = result.currentSeason, lastSeason = result.lastSeason, lastRank = result.lastRank, lastMovement = result.lastMovement;
    public readonly Dictionary<string, long> lastLeagueRewards = result.lastLeagueRewards ?? [], lastSeasonRewards = result.lastSeasonRewards ?? [];

    /// <summary>The rewards have just been paid, and fly into the purse. Otherwise an old result is only looked at again.</summary>
    public bool showCollectAnim { get; init; }

    /// <summary>The tier at the end of the period, before a new season placed the player.</summary>
    public LeagueTierType ReachedTier => LeagueManager.Table.Clamp(tierInBetweenSeason != LeagueTierType.None ? tierInBetweenSeason : currentTier);
}

public static class LeagueOpeners
{
    /// <summary>Not into the tour through the league.</summary>
    public static void OpenLeagueDelightModal(this ModalManager modals, LeagueChangeModalData result)
    {
        if (LeagueTour.IsOver)
            modals.OpenModal(ModalNames.LeagueDelightModal, result);
    }

    public static void OpenLeagueModal(this ModalManager modals)
    {
        LeagueManager.Own?.RequestLeagueData();
        modals.OpenModal(ModalNames.LeagueModal);
    }
}
