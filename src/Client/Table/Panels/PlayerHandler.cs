using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Engine;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>One player at the table: who it is, the clocks, the dice and the roll button. The board tells it when to show what.</summary>
public sealed partial class PlayerHandler : BaseComponent
{
    /// <summary>The seat whose player is shown.</summary>
    public int m_index;

    public IReadOnlyList<Dice> Dices => dices;

    public Node RollButton => rollButton;

    // The clocks, the dice and the rolls follow with the game manager.
    public void Initialize(PlayerData player)
    {
        m_index = player.index;
        ShowColor(m_index);
        playerName.Text = player.name ?? "";
        dpContainer.Player = player.name ?? "";
        UpdatePipCount(player);
    }

    public void ResetProfileElements(bool isOnboardingGame)
    {
    }

    public void UpdatePlayerInfo()
    {
    }

    public void UpdateCoins()
    {
    }

    public void UpdatePipCount()
    {
    }

    public void StartTurn(float time, float totalTime, bool enableDice, bool firstRoll)
    {
    }

    public void EndTurn(bool unused)
    {
    }

    public void RollToss(int num)
    {
    }

    public void RollDice(List<int>? diceResult, bool useTestNums)
    {
    }

    public void SetDices(List<int> values)
    {
    }

    public void UndoRoll(int numDices)
    {
    }

    public void UpdateDicesByRolls()
    {
    }

    public void ToggleRollButton(bool show)
    {
    }

    public void DisableRollButtonButVisible()
    {
    }

    public void ToggleDices(bool show)
    {
    }

    public void HideAllDices()
    {
    }

    public void DeActivateDice()
    {
    }

    public bool IsRollAnimationRunning() => false;

    public void PauseTimer()
    {
    }

    public void ResumeTimer()
    {
    }

    public bool IsTimerRunning() => normalTurnTimer.IsTimerRunning() || penaltyTimer.IsTimerRunning();

    public void ShowEmoji(int id)
    {
    }

    public void ShowMessage(string text)
    {
    }

    public void ShowXpAnim(int amount, Vector2 start)
    {
    }

    public void ShowDoubleDicesXpAnim(int amount)
    {
    }

    public void ShowSeasonPointsAnim(int amount, Vector2 start)
    {
    }

    public bool IsWinStreakActive() => false;

    public void ToggleWinStreakImage()
    {
    }

    public void ShowWinStreakTooltipOnGameStart(float seconds)
    {
    }

    private void RollButtonClicked(bool useTestNums)
    {
    }

    private void UpdatePipCount(PlayerData player) => pipCountText.Text = player.GetPipCount().ToString(System.Globalization.CultureInfo.InvariantCulture);
}
