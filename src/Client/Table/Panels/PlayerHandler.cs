using System.Globalization;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Game;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>One player at the table: who it is, the clocks, the dice and the roll button. The board tells it when to show what.</summary>
public sealed partial class PlayerHandler : BaseComponent
{
    /// <summary>The seat whose player is shown.</summary>
    public int m_index;

    /// <summary>The panel is that of a person who plays here.</summary>
    public bool IsSelfPlayer { get; private set; }

    private static GameManager Manager => GameManager.I;
    private static GameConfiguration? Config => Manager.gameConfiguration;
    private static GameData? Game => Manager.gameData;

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.TestDiceClick] = TestDiceClick;
        eventsToListen[EventType.FirstDiceAnimationIsOver] = ShowFirstDiceImage;
        eventsToListen[EventType.SecondDiceAnimationIsOver] = ShowSecondDiceImage;
        eventsToListen[EventType.ConsumableUpdated] = _ => UpdateCoins();
    }

    /// <summary>Sets the panel up for a player whose game begins or goes on.</summary>
    public void Initialize(PlayerData player)
    {
        m_index = player.index;
        IsSelfPlayer = player.playerType == PlayerType.Self;
        ShowColor(m_index);
        ShowTurn(false);
        InitializeTimers(player);
        ToggleRollButton(false);
        playerName.Text = player.name ?? "";
        dpContainer.Show(player);
        ShowPips(player);
        ResetProfileElements(Config is { IsOnboardingMode: true });
        UpdatePlayerInfo();
    }

    /// <summary>Only games on a server have purses to show.</summary>
    public void ResetProfileElements(bool isOnboardingGame)
    {
        purse.Active = isOnboardingGame || Config is { isRemoteGame: true };
        HandleBetMismatch();
    }

    /// <summary>What the other player owns is nobody's business, except in a VIP room.</summary>
    public void HandleBetMismatch() => purse.Active &= IsSelfPlayer || Game is { IsVipGame: true };

    public void UpdatePlayerInfo() => UpdateCoins();

    public void UpdateCoins()
    {
        if (Config is not { isRemoteGame: true } || Game?.GetPlayer(m_index) is not { } player)
            return;
        playerCoins.Text = NumberFormatter.ToSimpleK(player.coins);
        HandleBetMismatch();
    }

    public void UpdatePipCount()
    {
        if (Manager.gameState is GameState.Toss or GameState.Active && Game?.GetPlayer(m_index) is { } player)
            ShowPips(player);
    }

    private void ShowPips(PlayerData player) => pipCountText.Text = player.GetPipCount().ToString(CultureInfo.InvariantCulture);
}
