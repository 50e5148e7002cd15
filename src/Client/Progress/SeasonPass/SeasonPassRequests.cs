/*
 * Sends the player's season pass requests and takes in the server's answers. The public methods
 * each build a Request and send it for the node that asks; TakeAnswers ties the messages that come
 * back to handlers, which change the SeasonPassManager's data, credit rewards and then trigger
 * events for the screens. Handlers are bound to the kind of message and not to a request, so they
 * check the answer for themselves. Rewards that need a popup go through Celebrate, which queues it
 * for the home scene.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Vip;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Progress;

/// <summary>What the player takes and buys in his season. Nothing changes before the server has said so; then events tell the screens.</summary>
public static class SeasonPassRequests
{
    public static void ClaimTier(int tier, bool isBonus, Node asker) => Claim(new() { tier = tier, isBonusReward = isBonus }, asker);

    /// <summary>
    /// The answer carries claimAllPending too, and TakeRewards chooses by it how to show the
    /// rewards.
    /// </summary>
    public static void ClaimAll(Node asker) => Claim(new() { claimAllPending = true }, asker);

    /// <param name="gems">The price that the player has seen.</param>
    public static void UnlockTier(int tier, long gems, Node asker, Action failed) => new Request<UnlockSeasonPassTier>(
        UserPayloadURI.UnlockSeasonPassTier, new UnlockSeasonPassTierMessage { Payload = new() { tier = tier, gems = gems } })
    {
        IsGood = static answer => answer.error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    /// <summary>
    /// The answer comes under another URI than the request, so AnswerURI has to name it.
    /// </summary>
    public static void ClaimMembersPoints(Node asker, Action failed) => new Request<VipBoostAck>(UserPayloadURI.VipSeasonPassBoostClaim, new WireMessage())
    {
        AnswerURI = UserPayloadURI.VipSeasonPassBoostAck,
        IsGood = static answer => answer.Error == 0,
        Failed = failed,
        IsRepeated = true,
    }.Send(asker);

    internal static void TakeAnswers(Catalog catalog)
    {
        catalog.PlayerNews<SeasonPassManager, SeasonPassData>(UserPayloadURI.SeasonPassData, static (pass, data) => pass.SetSeasonPassData(data));
        catalog.AskAfterTest(UserPayloadURI.SeasonPassData, static news => news.seasonPassTier >= 0 || news.accountAgeInSeconds > 0);
        catalog.PlayerNews<SeasonPassManager, UnlockSeasonPassTier>(UserPayloadURI.UnlockSeasonPassTier, TakeTier);
        catalog.PlayerNews<SeasonPassManager, SeasonPassRewardsClaim>(UserPayloadURI.ClaimSeasonPassTierRewards, TakeRewards);
        catalog.PlayerNews<SeasonPassManager, VipBoostAck>(UserPayloadURI.VipSeasonPassBoostAck, TakeMembersPoints);
    }

    private static void Claim(SeasonPassRewardsClaim claim, Node asker) => new Request<SeasonPassRewardsClaim>(
        UserPayloadURI.ClaimSeasonPassTierRewards, new SeasonPassRewardsClaimMessage { Payload = claim })
    {
        // An answer without an error but with no claim in it, or none at all, counts as failed.
        // TakeRewards makes the same test, for it also gets answers that nobody asked for.
        IsGood = static answer => answer is { error: 0, successfulClaims.Count: > 0 },
        CoversScreen = true,
        IsRepeated = true,
    }.Send(asker);

    private static void TakeTier(SeasonPassManager pass, UnlockSeasonPassTier answer)
    {
        if (answer.error != 0 || pass.Data is not { } data)
            return;
        // Tier is reckoned from the points, so it must be read before they change.
        var before = pass.Tier;
        data.seasonPoints = answer.seasonPoints;
        // Adds the tiers gained: from tier 4 to tier 5 it is 1, and at the last tier, where Tier
        // is capped, it is 0.
        data.tiersUnlockedFromGems += pass.Tier - before;
        // The player has just seen it: the lobby need not show it again.
        GamePrefs.SetInt(Prefs.NotifiedSeasonPoints, answer.seasonPoints);
        GamePrefs.Flush();
        // Comes last, as the screen reads the new points from the manager.
        EventManager.I.TriggerEvent(EventType.SeasonPassTierUnlocked);
    }

    private static void TakeRewards(SeasonPassManager pass, SeasonPassRewardsClaim answer)
    {
        if (answer is not { error: 0, successfulClaims: { Count: > 0 } given })
            return;
        // Makes one flat list of the claims: one entry with a single reward and another with two
        // give three rewards.
        var rewards = given.Values.SelectMany(static kind => kind).Select(static reward => reward.ToGameReward()).ToArray();
        // Credited before anything is shown, so the player has the rewards even if no animation or
        // popup follows.
        UserManager.I.userData!.AddGameRewardsInfo(rewards);
        // The title depends on whether a claim is still awaited while this handler runs; if none
        // is, the season is said to have ended. Otherwise a lone reward of gold or gems flies to
        // the purse, and anything else gets the popup.
        if (answer.claimAllPending)
            Celebrate(rewards, isAll: true, hasEnded: !RequestManager.I.Awaits(UserPayloadURI.ClaimSeasonPassTierRewards)); // what a season has left comes unasked
        else if (rewards is [{ type: GameRewardType.Gold or GameRewardType.Gem } purse])
            EventManager.I.TriggerEventNew(EventType.OnSuccessfulSeasonPassTierRewardClaim, new TierRewardClaimed(answer.tier, answer.isBonusReward, purse));
        else
            Celebrate(rewards, isAll: rewards.Length > 1, hasEnded: false);
        // The row from which the reward flies is replaced.
        if (answer.seasonPassData is { } data)
            pass.SetSeasonPassData(data);
    }

    /// <summary>The points that the VIP club gives its members once a season.</summary>
    private static void TakeMembersPoints(SeasonPassManager pass, VipBoostAck answer)
    {
        var boosts = UserManager.I.userData!.Part<VipBoostsManager>();
        // The test for claimable works together with the mark below: an answer that comes twice
        // must not add the points twice. It also lets the boost be read without a null test.
        if (answer.Error != 0 || pass.Data is not { } data || !boosts.IsBoostClaimable(VipBoostsManager.SeasonPass))
            return;
        data.seasonPoints += boosts.GetBoostByBoostID(VipBoostsManager.SeasonPass)!.Value;
        boosts.MarkBoostAsClaimed(VipBoostsManager.SeasonPass);
        // Both events follow the points and the mark, so that listeners find the new state.
        EventManager.I.TriggerEvent(EventType.SeasonPassDataUpdate);
        EventManager.I.TriggerEvent(EventType.SeasonPassVipBoostClaimRes);
    }

    /// <summary>
    /// The popup is made when its turn comes, not now. When several rewards were taken at once,
    /// they are clubbed together for showing; what has been credited stays as it was.
    /// </summary>
    private static void Celebrate(GameRewardsInfo[] rewards, bool isAll, bool hasEnded) => WaitlistManager.I.AddNewWaitlist(new(WaitlistType.Reward, () =>
        ModalManager.I.OpenRewards(ModalNames.SeasonPassRewardsClaimModal, new RewardClaimModalData(isAll ? RewardLists.GetClubbedRewards(rewards) : rewards)
        {
            isClaimAllPending = isAll,
            title = hasEnded ? "SEASON_ENDED" : "YOU_RECIEVED",
            eventHeader = "shared/season/icon",
        }))
    {
        // An answer that arrives in another scene, such as during a game, waits here until the
        // player is home.
        priority = Priority.HIGH,
        requirement = new() { sceneName = SceneNames.Home },
    });
}

/// <summary>Gold or gems of a tier are in the purse: they fly there from where they stood.</summary>
internal sealed record TierRewardClaimed(int Tier, bool IsBonus, GameRewardsInfo Reward);
