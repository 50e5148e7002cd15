using System.Collections;
using System.Numerics;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.Store;

namespace Ruzizezare.Client.Table;

// The player has paid for other dice.
public sealed partial class PlayerHandler
{
    private const float DiscardSeconds = .7f, ReRollDelay = .8f;

    private const float ShakeSeconds = .5f, ShakeInterval = 4;

    private readonly Sprite gem = new("gem");
    private readonly Label playerGems = new() { MaxLines = 1 };
    private readonly Row gems;
    private Tween? gemShake;

    /// <summary>The dice fly away, and roll anew until the server has dealt.</summary>
    public void UndoRoll()
    {
        rollAnimation?.Kill();
        StopRoutine(nameof(DiscardAndReroll));
        StartRoutine(DiscardAndReroll(), nameof(DiscardAndReroll));
    }

    /// <summary>Until the old ones have flown away, the new ones wait.</summary>
    public void OnNewDice(List<int> values)
    {
        if (IsRollAnimationRunning())
            SetDices(values);
    }

    /// <summary>Other dice cost gems, so the user sees how many he has. In his turn they shake now and then
    /// if they are too few for the next roll.</summary>
    private void UpdateGems()
    {
        gemShake?.Kill();
        gem.Shift = Vector2.Zero;
        var user = IsSelfPlayer && Config is { isRemoteGame: true, isSpectator: false } && Manager.HasReRolls ? UserManager.I.userData : null;
        gems.Active = user != null;
        playerGems.Text = NumberFormatter.ToSimpleK(user?.GetSeen(GameCurrencyType.Gem) ?? 0);
        if (user == null || !IsActivePlayer || user.IsGemSufficient(Game!.nextUndoCost) || !UserManager.I.canShowGemShakeAnimation)
            return;
        gemShake = new Sequence().Append(gem.Shake(new Vector2(3, 0), ShakeSeconds)).Wait(ShakeInterval).Loop().For(this);
    }

    private void OfferGems()
    {
        AudioManager.I.PlayEffect(AudioClipNames.click);
        FirebaseManager.LogEvent("gem_hud_click");
        UserManager.I.DisableCanShowGemShakeAnim();
        UpdateGems();
        if (UserManager.I is { isLowGemPoupEnabled: true, userData: { } user } && !user.IsGemSufficient(Game!.nextUndoCost))
            ModalManager.I.OpenLowGemSlidingPopup(Game.nextUndoCost - user.gems, "in_game");
        else
            ModalManager.I.OpenStoreModal(StoreType.Gem, StoreSource.InGameGemButton);
    }

    private IEnumerator DiscardAndReroll()
    {
        var game = Game;
        foreach (var die in dices)
            die.DiscardAnimation(DiscardSeconds);
        yield return Wait.Seconds(ReRollDelay);
        foreach (var die in dices)
            die.StopDiscardAnimation();
        if (Manager.IsStillPlaying(game))
            RollDice(null, useTestNums: false);
    }

    private sealed class GemRow : Row, IClickable
    {
        private readonly Action clicked;

        public GemRow(Action clicked)
        {
            this.clicked = clicked;
            CatchesPointer = true;
        }

        public void OnClick(PointerEvent pointer) => clicked();
    }
}
