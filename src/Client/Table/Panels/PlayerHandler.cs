using System.Globalization;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>One player at the table: who it is, the clocks, the dice and the roll button. The board tells it when to show what.</summary>
public sealed partial class PlayerHandler : BaseComponent
{
    /// <summary>The seat whose player is shown.</summary>
    public int m_index;

    /// <summary>The panel is that of a person who plays here.</summary>
    public bool IsSelfPlayer { get; private set; }

    private bool isVip;

    private static GameManager Manager => GameManager.I;
    private static GameConfiguration? Config => Manager.gameConfiguration;
    private static GameData? Game => Manager.gameData;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.TestDiceClick] = TestDiceClick;
        eventsToListen[EventType.FirstDiceAnimationIsOver] = ShowFirstDiceImage;
        eventsToListen[EventType.SecondDiceAnimationIsOver] = ShowSecondDiceImage;
        eventsToListen[EventType.ConsumableUpdated] = OnConsumableUpdated;
        eventsToListen[EventType.TriggerProfileGameAnimation] = OnDouble;
        eventsToListen[EventType.BuddyUpdate] = _ => ShowButtons();
    }

    /// <summary>Sets the panel up for a player whose game begins or goes on.</summary>
    public void Initialize(PlayerData player)
    {
        m_index = player.index;
        IsSelfPlayer = player.playerType == PlayerType.Self;
        isVip = player.IsVip;
        diceSet = player.diceID;
        WearColors();
        ShowTurn(false);
        panel.Alpha = 1;
        InitializeTimers(player);
        ToggleRollButton(false);
        playerName.Text = player.name ?? "";
        dpContainer.Show(player);
        ShowPips(player);
        ResetProfileElements(Config is { IsOnboardingMode: true });
        UpdatePlayerInfo();
        UpdateGems();
        HandleWinstreak(player);
        ShowButtons();
        ShowAway(false);
    }

    /// <summary>Only games on a server have purses to show.</summary>
    public void ResetProfileElements(bool isOnboardingGame)
    {
        purse.Active = isOnboardingGame || Config is { isRemoteGame: true };
        HandleBetMismatch();
    }

    /// <summary>What the other player owns stays hidden, except in a VIP room.</summary>
    public void HandleBetMismatch()
    {
        purse.Active &= IsSelfPlayer || Game is { IsVipGame: true };
        ArrangeFoot();
    }

    /// <summary>What a server knows of the player. Games on this device have nothing to tell.</summary>
    public void UpdatePlayerInfo()
    {
        var player = Config is { isRemoteGame: true } ? Game?.GetPlayer(m_index) : null;
        var level = player == null ? 0 : ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(player.xp);
        dpContainer.Level = level;
        countryFlag.Active = !string.IsNullOrEmpty(player?.countryCode);
        countryFlag.PictureName = countryFlag.Active ? Flag.NameOf(player!.countryCode) : null;
        badges.Show(player?.GetPlayerMiniInfo() ?? new());
        medal.Active = player is { currentLeagueTier: not LeagueTierType.None } && FeatureManager.I.IsFeatureUnlocked(FeatureType.LEAGUE)
            && level >= FeatureManager.I.GetFeatureUnlockLevel(FeatureType.LEAGUE);
        medal.PictureName = medal.Active ? string.Create(CultureInfo.InvariantCulture, $"progress/flag/{(int)player!.currentLeagueTier}") : null;
        UpdateCoins();
    }

    public void UpdateCoins()
    {
        if (Config is not { isRemoteGame: true } || Game?.GetPlayer(m_index) is not { } player)
            return;
        playerCoins.Text = NumberFormatter.ToSimpleK(IsSelfPlayer && UserManager.I.userData is { } user ? user.GetSeen(GameCurrencyType.Gold) : player.coins);
        HandleBetMismatch();
    }

    public void UpdatePipCount()
    {
        if (Manager.gameState is GameState.Toss or GameState.Active && Game?.GetPlayer(m_index) is { } player)
            ShowPips(player);
    }

    /// <summary>The first turn is about to begin.</summary>
    public void StartGame()
    {
        turnTimer.Reset(Game!.turnTime);
        // It would take the place of the tip that is being read, and can come in the next game.
        if (!boardTip.Active)
            winStreak.ShowWinStreakTooltipOnGameStart();
    }

    /// <summary>The user sees how well the opponent has played lately.</summary>
    private void HandleWinstreak(PlayerData player)
    {
        var counts = Game is { IsWinStreakOn: true, IsVipGame: false } && Config is { isTutorial: false, gameMode: not GameMode.Private };
        // A bot has no career of its own: it does a little better than the user.
        var streak = player.isBot ? Game?.GetPlayer(player.GetOpponentIndex())?.playerStat?.winStreak + 1 : player.playerStat?.winStreak;
        winStreak.Show(counts && !IsSelfPlayer ? streak ?? 0 : 0);
    }

    private void OnConsumableUpdated(EventData? data)
    {
        UpdateGems();
        UpdateCoins();
    }

    private void ShowPips(PlayerData player) => pipCountText.Text = $"{player.GetPipCount()}";
}
