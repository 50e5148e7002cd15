using Ruzizezare.Client.Core;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;

namespace Ruzizezare.Client.Table;

// What the user earns while he plays. Games on this device earn nothing, so nothing flies there.
public sealed partial class GameBoard
{
    private const int XpForBearingOff = 1, XpForAllHome = 5, XpForHit = 2;

    public void TriggerAllTokensHomeXpGiven() => GetPlayerHandler(Game!.GetSelfIndex()).ShowXpAnim(XpForAllHome, WorldPosition);

    public void ShowDoubleDicesXpAnim(int amount)
    {
        if (Config!.IsValidModeForXp())
            GetPlayerHandler(Game!.selfIndex).ShowDoubleDicesXpAnim(amount);
    }

    private void RewardBearingOff(TokenMove move, TokenHandler token)
    {
        if (move.toBearingOff && move.activeIndex == Game!.selfIndex && Config!.IsValidModeForXp())
            GetPlayerHandler(move.activeIndex).ShowXpAnim(XpForBearingOff, token.WorldPosition);
    }

    /// <summary>Hits and season points count once the user can no longer take them back.</summary>
    private void RewardTurn()
    {
        var self = Game!.selfIndex;
        var (hits, borneOff) = CountOwnMoves();
        if (hits > 0 && Config!.IsValidModeForXp() && GetBarHandler(1 - self).tokens is [.., var victim])
            GetPlayerHandler(self).ShowXpAnim(XpForHit * hits, victim.WorldPosition);
        if (borneOff > 0 && EarnsSeasonPoints() && GetBearingSlotHandler(self).tokens is [.., var last])
            GetPlayerHandler(self).ShowSeasonPointsAnim(borneOff, last.WorldPosition);
    }

    private void ProgressQuests()
    {
        if (Config is not { isRemoteGame: true, isSpectator: false } || UserManager.I.userData is not { } user)
            return;
        var (hits, borneOff) = CountOwnMoves();
        if (hits > 0)
            user.ProgressQuest(QuestType.KillToken, hits);
        if (borneOff > 0)
            user.ProgressQuest(QuestType.BearoffToken, borneOff);
        EventManager.I.TriggerEvent(EventType.InGameQuestCompleted);
    }

    /// <summary>What the user has done in this turn.</summary>
    private static (int Hits, int BorneOff) CountOwnMoves()
    {
        var own = Game!.previousMovesData.FindAll(static move => move.activeIndex == Game!.selfIndex);
        return (own.Count(static move => move.hitTokenIndex >= 0), own.Count(static move => move.toBearingOff));
    }

    /// <summary>Who has reached the last tier of the season earns no more points.</summary>
    private static bool EarnsSeasonPoints()
    {
        if (!Config!.IsValidModeForSeasonPoints() || Game is not { wasSeasonPassLiveAtStart: true } || !FeatureManager.I.IsFeatureUnlocked(FeatureType.SEASON_PASS))
            return false;
        var season = ConfigManager.I.GetConfig<SeasonPassConfig>();
        return UserManager.I.userData?.seasonPassData is { } pass && season.GetTierForSeasonPoints(pass.seasonPoints) < season.tierDeltas?.Count;
    }
}
