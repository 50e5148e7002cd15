using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

// Who has won, why, and what it has brought. The purse holds all of it already.
public sealed partial class GameEndScreen
{
    /// <summary>Both players had put something in, and it is paid now: a series pays in its end.</summary>
    private bool HasPot => gameConfiguration is { isRemoteGame: true, IsOnboardingMode: false, roomCost: > 0 } && Manager.series == null;

    /// <summary>What the user has put in before the end: the stake, unless he had a ticket, and what doubles have added to it.</summary>
    private long PaidBefore => HasPot ? gameEnd.paid : 0;

    /// <summary>What the user has more or less than before the game. First games cost nothing and still bring their prize.</summary>
    private long Gold => selfWon ? gameEnd.coinsWon - PaidBefore : HasPot ? -PaidBefore - gameEnd.coinsLost : 0;

    private void ShowResult()
    {
        if (IsShared || IsWatched)
            title.SetLocaleText("X_WINS", ("XYZ_NAME", (selfWon ? selfPlayer : opponentPlayer).name ?? ""));
        else
            title.SetLocaleText(gameEnd.winType switch
            {
                WinType.Gammon => selfWon ? "GAMMON" : "GAMMON LOSS",
                WinType.Ruzizezare => selfWon ? "RUZIZEZARE" : "RUZIZEZARE LOSS",
                _ => selfWon ? "YOU_WIN" : "YOU_LOSE",
            });
        reason.Text = DescribeReason();
        gold.Active = IsOwn && User != null && Gold != 0;
        ShowGold(1);
        stakes?.Destroy();
        stakes = HasPot && gameEnd.winType != WinType.Normal && !gameConfiguration.GetBetOption().useBetAmountForExtraPenalty ? new Ribbon($"×{1 + (int)gameEnd.winType}", RibbonKind.Value) : null;
        if (stakes != null)
            gold.Children.Add(stakes);
        purse.Active = gems.Active = IsOwn && User != null;
        ShowPurse();
        level.Active = IsOwn && User != null && gameConfiguration.IsValidModeForXp();
        level.Mark = level.Active ? GameEnding.FindLevelMark(Stage, Outcome) : null;
        if (level.Active)
            level.Show(User!.xp);
    }

    /// <param name="share">How much of it has been counted.</param>
    private void ShowGold(float share)
    {
        var counted = (long)(Gold * (double)share);
        goldText.Text = (counted > 0 ? "+" : counted < 0 ? "−" : "") + NumberFormatter.ToSimpleK(Math.Abs(counted));
    }

    private void ShowPurse()
    {
        if (User is not { } user)
            return;
        purse.Text = NumberFormatter.ToSimpleK(user.GetSeen(GameCurrencyType.Gold));
        gems.Text = NumberFormatter.ToSimpleK(user.GetSeen(GameCurrencyType.Gem));
    }
}
