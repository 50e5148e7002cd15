/*
 * Fills the catalog with the reward dialog, a sample of it, and the kinds gold, gems, boost and
 * bet ticket. Each kind carries functions that take the reward itself, so name, amount and flight
 * are worked out from the reward at hand. The class keeps no state of its own.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Session;

/// <summary>The rewards that belong to no feature: what the purse holds, and faster levels.</summary>
internal sealed class CommonRewards : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.Modal<RewardModal>(ModalNames.RewardModal);
        catalog.ModalSample("rewards/sign-in", static modals =>
        {
            // The dialog looks up its terms page while it initializes, so the addresses have to be
            // in place before it opens.
            ConfigManager.I.GetConfig<AppConfig>().addresses = new() { terms = "https://example.org" };
            modals.OpenModal(ModalNames.RewardModal, new RewardModalData
            {
                coins = 2000,
                gems = 10,
                options = new() { heading = "CONGRATULATIONS", message = "FB_LOGIN_REWARD", greenBtnName = "CLAIM", greenBtnAction = static _ => ModalManager.I.CloseModalByName(ModalNames.RewardModal) },
            });
        });
        // Has no Take, and neither have gems: the server's news of the purse replaces both
        // amounts, so adding here would run ahead of it.
        catalog.Reward(GameRewardType.Gold, new RewardKind("REWARD_GOLD", static _ => new Sprite("gold/2"))
        {
            Amount = static reward => NumberFormatter.ToSimpleK(reward.gold),
            Flight = static reward => (GameCurrencyType.Gold, reward.gold),
        });
        catalog.Reward(GameRewardType.Gem, new RewardKind("REWARD_GEMS", static _ => new Sprite("gems"))
        {
            NameOf = static reward => reward.gem == 1 ? "REWARD_GEM" : "REWARD_GEMS",
            Amount = static reward => NumberFormatter.ToSimpleK(reward.gem),
            Flight = static reward => (GameCurrencyType.Gem, reward.gem),
        });
        // Needs a Take, since the news of the purse brings no boost. The minutes shown on the card
        // are the ones added.
        catalog.Reward(GameRewardType.Boost, new RewardKind("REWARD_BOOST", static _ => new Sprite("progress/lamp/3"))
        {
            Amount = static reward => ClockTime.FormatWhole(reward.xpMulInfo.minutes),
            Take = static (user, reward) => user.AddSuperBoostTime(reward.xpMulInfo.minutes),
        });
        catalog.Reward(GameRewardType.BetTicket, new RewardKind("CLASSIC_TICKET", static _ => new Sprite("common/ticket"))
        {
            NameOf = GetTicketName,
            Amount = static reward => NumberFormatter.ToSimpleK(reward.betTicket.betAmount),
            Phrase = static reward => LocaleManager.I.GetLocaleString("TICKET_FOR",
                ("TICKET", LocaleManager.I.GetLocaleString(GetTicketName(reward))), ("NMBR", NumberFormatter.ToSimpleK(reward.betTicket.betAmount))),
        });
    }

    /// <summary>
    /// Only Hypergammon has a name of its own; every other room type falls to the classic ticket.
    /// </summary>
    private static string GetTicketName(GameRewardsInfo reward) => reward.betTicket.roomType == RoomType.Hypergammon ? "HYPERGAMMON_TICKET" : "CLASSIC_TICKET";
}
