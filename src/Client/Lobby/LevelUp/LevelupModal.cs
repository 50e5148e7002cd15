using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Lobby;

/// <summary>Celebrates a level: its title, what it opens and what it gives. A player who has skipped levels sees them one after the other.</summary>
public sealed partial class LevelupModal : BaseModal
{
    private const int FirstPlainLevel = 5;   // those before it are congratulated on

    private static readonly HashSet<int> milestones = [3, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 75, 100];

    private readonly List<GameRewardsInfo> won = [];   // flies into the purse in the end
    private LevelupModalData current = null!;
    private bool isTold;

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        stubborn = true;   // the server pays when it hears that the player has seen the level
        won.Clear();
        Celebrate((LevelupModalData)data!);
    }

    private void Celebrate(LevelupModalData next)
    {
        (current, isTold) = (next, false);
        var table = ConfigManager.I.GetConfig<LevelConfig>();
        ShowLevel(current.level, table.GetSignForLevel(current.level, static key => LocaleManager.I.GetLocaleString(key)));
        ShowFeatures(FeatureManager.I.GetFeaturesUnlockedAtLevel(current.level));
        GiveRewards(table.levels?.ElementAtOrDefault(current.level - 1) ?? default);
        PlayEntry();
        AudioManager.I.PlayEffect(AudioClipNames.levelup);
    }

    /// <summary>They come when the server has heard that the level was seen.</summary>
    private void GiveRewards(Level level)
    {
        ClearRewards();
        if (level.coins > 0)
            Give(new() { type = GameRewardType.Gold, gold = (int)level.coins });
        if (level.gems > 0)
            Give(new() { type = GameRewardType.Gem, gem = (int)level.gems });
        if (level.betTicket > 0 && UserManager.I.userData is { betTicketExperiment: true })
            Give(Ticket(level.betTicket, RoomType.Classic));
        if (level.hypergammonBetTicket > 0 && FeatureManager.I.IsFeatureVisible(FeatureType.Hypergammon))
            Give(Ticket(level.hypergammonBetTicket, RoomType.Hypergammon));
    }

    private void Give(GameRewardsInfo reward)
    {
        won.Add(reward);
        ShowReward(reward);
    }

    private static GameRewardsInfo Ticket(int betAmount, RoomType roomType) =>
        ConfigManager.I.ExchangeTicket(new() { type = GameRewardType.BetTicket, betTicket = new() { betAmount = betAmount, roomType = roomType } });

    public override void CloseModal()
    {
        if (ModalManager.I.CanShowNetworkError(checkRouter: true))
            return;
        if (current.showNext && current.level < UserManager.I.GetCurrentLevel())
        {
            TellServer();
            Celebrate(new(current.level + 1, showNext: true));
        }
        else
        {
            TellServer(ShowGains);
            base.CloseModal();
        }
    }

    /// <summary>A game that begins, at a friend's table for instance, takes the dialog away. The player has seen the level, and the reward shows already.</summary>
    protected override void OnDisable()
    {
        TellServer();
        base.OnDisable();
    }

    private void TellServer(Action? paid = null)
    {
        // A player who goes away from the dialog finds it again at the next sign-in, with the reward.
        if (isTold || Stage.IsQuitting || UserManager.I.userData == null)
            return;
        isTold = true;
        PayloadSender.Change(UserPayloadURI.LevelledUp, new LevelledUpMessage { Payload = new() { level = current.level } }, paid);
        ReportLevel(current.level);
    }

    private void ShowGains()
    {
        EventDataCurrency[] flights = [.. RewardLists.GetClubbedRewards(won).Select(reward => RewardLooks.GetFlight(reward, container.WorldPosition)).Where(static flight => flight.grant > 0)];
        won.Clear();
        // The page of a game's end shows the purse itself.
        if (GameManager.I.gameEndScreen is GameEndScreen { Active: true } end)
            end.Receive(flights);
        else
            ModalManager.I.OpenHudAnimModal(flights);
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
        if (!isFifth || UserManager.I.userData is not { isBuyer: true })
            return;
        AttributionManager.I.TrackEvent("QUALITY_PAYER");
        FirebaseManager.LogQualityPayerEvent();
    }
}
