using Ruzizezare.Client.Core;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Client.Lobby;

/// <summary>Celebrates a level: its title, what it opens and what it gives. Whoever has skipped levels sees them one after the other.</summary>
public sealed partial class LevelupModal : BaseModal
{
    private const int FirstPlainLevel = 5;   // those before it are congratulated on

    private static readonly HashSet<int> milestones = [3, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 75, 100];

    private readonly List<(GameCurrencyType Type, long Amount)> won = [];   // flies into the purse in the end
    private LevelupModalData current = null!;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        stubborn = true;   // the server pays when it hears that the player has seen the level
        current = (LevelupModalData)data!;
        var table = ConfigManager.I.GetConfig<LevelConfig>();
        ShowLevel(current.level, table.GetSignForLevel(current.level, static key => LocaleManager.I.GetLocaleString(key)));
        ShowFeatures(FeatureManager.I.GetFeaturesUnlockedAtLevel(current.level));
        GiveRewards(table.levels?.ElementAtOrDefault(current.level - 1) ?? default);
        PlayEntry();
        AudioManager.I.PlayEffect(AudioClipNames.levelup);
    }

    /// <summary>The player has the reward at once; the server books the same when the level was seen.</summary>
    private void GiveRewards(Level level)
    {
        ClearRewards();
        if (level.coins > 0)
        {
            UserManager.I.AddCoins(level.coins);
            won.Add((GameCurrencyType.Gold, level.coins));
            ShowReward("gold/2", level.coins, "REWARD_GOLD");
        }
        if (level.gems > 0)
        {
            UserManager.I.AddGems(level.gems);
            won.Add((GameCurrencyType.Gem, level.gems));
            ShowReward("gems", level.gems, "REWARD_GEMS");
        }
        if (level.betTicket > 0 && UserManager.I.userData is { betTicketExperiment: true })
            GiveTicket(level.betTicket, RoomType.Classic, "CLASSIC_TICKET");
        if (level.hypergammonBetTicket > 0 && FeatureManager.I.IsFeatureVisible(FeatureType.Hypergammon))
            GiveTicket(level.hypergammonBetTicket, RoomType.Hypergammon, "HYPERGAMMON_TICKET");
    }

    private void GiveTicket(int betAmount, RoomType roomType, string title)
    {
        UserManager.I.userData?.AddBetTicket(betAmount, roomType);
        ShowTicket(betAmount, title);
    }

    public override void CloseModal()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        Network.SendMessageToRouter(new LevelledUpMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.LevelledUp,
            Payload = new LevelledUp { level = current.level },
        });
        ReportLevel(current.level);
        if (current.showNext && current.level < UserManager.I.GetCurrentLevel())
            Initialize(new LevelupModalData(current.level + 1, showNext: true));
        else
        {
            base.CloseModal();
            ShowGains();
        }
    }

    private void ShowGains()
    {
        var place = container.WorldPosition;
        ModalManager.I.OpenHudAnimModal([.. won.GroupBy(static gain => gain.Type).Select(kind => new EventDataCurrency { type = kind.Key, grant = kind.Sum(static gain => gain.Amount), originPos = place })]);
        won.Clear();
    }

    private static void ReportLevel(int level)
    {
        var isFifth = level == 5;
        if (isFifth && UserManager.I.userData?.GetAgeInDays() == 0)
        {
            FirebaseManager.LogEvent("lvl5_D0");
            Launch.Current.SocialNetwork?.LogAppEvent("lvl5_D0");
            AttributionManager.I.TrackEvent("LEVEL_5_D0");
        }
        if (milestones.Contains(level))
            AttributionManager.I.TrackEvent(FormattableString.Invariant($"LVL_{level}"));
        if (isFifth && UserManager.I.userData is { isBuyer: true })
            AttributionManager.I.TrackEvent("QUALITY_PAYER");
    }
}
