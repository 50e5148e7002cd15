using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Vip;
using Ruzizezare.Protocol.Passes;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Passes;

/// <summary>An ammo pass while it runs: what the player won in games is rolled here, and the points open tier after tier.</summary>
public abstract partial class PassModal : BaseModal
{
    private const float ScrollSeconds = .5f, PointsInFlight = 8, LearnsAfter = 1.5f;

    private readonly List<GameRewardsInfo> lastRewards = [];
    private int shownPoints, shownTier, multiplierIndex;

    protected abstract PassNames Names { get; }

    protected abstract TableInPlace Scene { get; }

    /// <summary>Dice come out of a cup; propellers stand where they are.</summary>
    protected abstract bool HasCup { get; }

    private AmmoPass Pass => Names.Pass!;

    private List<int> Multipliers => Pass.Table.Multipliers is { Count: > 0 } offered ? offered : [1];

    /// <summary>Where there is something to take, or else where the player has come to.</summary>
    private int FirstWaiting => Enumerable.Range(1, shownTier).FirstOrDefault(tier => Pass.CountWaiting(tier) > 0, shownTier);

    private bool HasFreeRolls => Pass is { IsLive: true, Data.HasFreeRolls: false }
        && (VipManager.I is not { IsVipActive: true } || UserManager.I.userData!.Part<VipBoostsManager>().IsBoostClaimable(Names.Boost));

    /// <summary>The last one stands above it.</summary>
    private int TiersInList => Math.Max(0, Pass.Table.GetMaxTier() - 1);

    private bool IsAtEnd => shownTier >= Pass.Table.GetMaxTier();

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[Names.Changed] = _ => OnNews();
        eventsToListen[Names.Rolled] = data =>
        {
            data.GetValue(out IPassRollData answer);
            Play(answer);
        };
        eventsToListen[Names.TierClaimed] = data =>
        {
            data.GetValue(out PassTier claimed);
            ShowClaim(claimed);
        };
        eventsToListen[Names.RollsTaken] = data =>
        {
            data.GetValue(out int count);
            ShowRollsWon(count);
        };
        eventsToListen[Names.Explained] = data =>
        {
            data.GetValue(out (Node Place, string Reason) asked);
            tip.Explain(asked.Place, asked.Reason);
        };
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        if (!Pass.IsLive)
        {
            CloseModal();
            return;
        }
        timer.Timer.TimeUp = CloseModal;
        timer.ShowTime(Pass.Data.SecondsToEnd);
        tip.Active = false;
        multiplierIndex = 0;
        EndRoll();
        table.Reset();
        message.SetLocaleText("");
        ShowAsItIs();
        GoToTier(FirstWaiting, 0);
        Pass.ClaimFinalTier();
    }

    /// <summary>A player who has not had his free rolls yet gets them first.</summary>
    public override void ShowDone()
    {
        base.ShowDone();
        if (HasFreeRolls)
            ModalManager.I.OpenModal(Names.GrantModal);
    }

    public override void HideDone()
    {
        EndRoll();
        base.HideDone();
        if (lastRewards.Count > 0)
            WaitlistManager.I.QueueInLobby(WaitlistType.Reward, CelebrateEnd);
    }

    private void Listen()
    {
        royalPass.Clicked += OnClickRoyalPass;
        multiplier.Clicked += NextMultiplier;
        claimAll.Clicked += () => Pass.ClaimAll();
        roll.Tapped += Roll;
        roll.Held += isOn =>
        {
            hint.Alpha = isOn ? 0 : 1;
            multiplier.Interactable = !isOn;
            if (isOn && !isRolling)
                Roll();
        };
    }

    private void OnNews()
    {
        if (!Pass.IsLive)
            CloseModal();
        else if (isRolling)
            ShowTiers();
        else
            ShowAsItIs();
    }

    /// <summary>All points that the server has counted, also those that no roll has shown yet.</summary>
    private void ShowAsItIs()
    {
        (shownPoints, shownTier) = (Pass.Data.Points, Pass.Tier);
        progress.Show(Pass.Table, shownPoints);
        ShowTiers();
    }

    /// <summary>The list stays where it is.</summary>
    private void ShowTiers()
    {
        finalTier.Show(Pass, shownTier);
        var place = scrollView.Offset;
        var hasRows = scrollView.ScrollData.Count > 0;
        scrollView.SetData(Enumerable.Range(1, TiersInList).Reverse().Select(tier => new TierData(Pass, tier, shownTier) { Climbs = true, IsFirst = tier == 1 }));
        if (hasRows)
            scrollView.Offset = place;
        royalPass.Active = Pass.IsRoyalPassForSale;
        royalHead.Active = !royalPass.Active;
        ShowFoot();
    }

    /// <summary>At the end of the way there is nothing left to roll for, but perhaps something to take.</summary>
    private void ShowFoot()
    {
        var rolls = Pass.Data.Rolls;
        rolling.Active = hint.Active = !IsAtEnd;
        var waiting = Pass.CountWaiting(shownTier);
        claimAll.Active = IsAtEnd && waiting > 0;
        claimAll.Text = waiting == 1 ? "TAKE_IT" : LocaleManager.I.GetLocaleString("TAKE_ALL_NUM", ("NMBR", waiting));
        roll.ShowCount(rolls);
        roll.Glows = rolls > 0;
        while (multiplierIndex > 0 && Multipliers[multiplierIndex] > rolls)
            multiplierIndex--;
        multiplier.Text = string.Create(CultureInfo.InvariantCulture, $"×{Multipliers[multiplierIndex]}");
        multiplier.LooksOff = rolls < (Multipliers.Count > 1 ? Multipliers[1] : int.MaxValue);
    }

    /// <summary>Up to what the player can pay, and then from the beginning.</summary>
    private void NextMultiplier()
    {
        var next = multiplierIndex + 1;
        multiplierIndex = next < Multipliers.Count && Multipliers[next] <= Pass.Data.Rolls ? next : 0;
        multiplier.ScaleTo(.85f, .08f).OnDone(() => multiplier.ScaleTo(1, .12f).With(Eases.OutBack));
        ShowFoot();
    }

    /// <summary>Gold and gems fly into the purse from where they stood. Whatever else it is gets the screen to itself.</summary>
    private void ShowClaim(PassTier claimed)
    {
        var isFree = claimed.freeRewards is { Count: > 0 };
        var rewards = isFree ? claimed.freeRewards! : claimed.royalRewards ?? [];
        if (rewards.TrueForAll(static reward => reward.type is GameRewardType.Gold or GameRewardType.Gem))
            FlyHome(claimed.tierID, isFree, rewards);
        else if (isRolling && IsAtEnd)
            lastRewards.AddRange(rewards);
        else
        {
            roll.Switch(false);
            ModalManager.I.OpenRewardsClaimModal(new(rewards));
        }
        ShowTiers();
        GoToTier(FirstWaiting, ScrollSeconds);
    }

    /// <summary>The last tier gives what it has by itself. The roll that has led there is seen out before.</summary>
    private void CelebrateEnd()
    {
        if (lastRewards.Count > 0)
            ModalManager.I.OpenRewardsClaimModal(new([.. lastRewards]));
        lastRewards.Clear();
    }

    private void FlyHome(int tier, bool isFree, List<GameRewardsInfo> rewards)
    {
        var cell = tier == Pass.Table.GetMaxTier() ? isFree ? finalTier.Free : finalTier.Bonus
            : scrollView.activeScrollItems.OfType<TierRow>().FirstOrDefault(row => row.Tier == tier) is { } row ? isFree ? row.Free : row.Bonus : null;
        var place = (cell ?? (Node)finalTier).WorldPosition;
        if (rewards.Count > 0)
            ModalManager.I.OpenHudAnimModal([.. rewards.Select(reward => RewardLooks.GetFlight(reward, place))]);
    }

    private void ShowRollsWon(int count)
    {
        if (!IsActive)
            return;
        var shown = Math.Max(0, Pass.Data.Rolls - count);
        roll.ShowCount(shown);
        AnimationManager.I.ShowItemCreditAnim(() => new Sprite($"events/icons/{Names.Thing}") { Size = new(56) }, roll, default, (int)Math.Min(count, PointsInFlight), new(), static () => { }, ShowFoot);
        if (!GamePrefs.GetBool(Names.HasLearnedPref))
            After(LearnsAfter, TellWhereMoreComeFrom);
    }

    /// <summary>A player who has left meanwhile is told another time.</summary>
    private void TellWhereMoreComeFrom()
    {
        if (!ModalManager.I.IsModalOpen(this))
            return;
        tip.Explain(roll, "PASS_STEP_1_TEXT");
        GamePrefs.SetBool(Names.HasLearnedPref, true);
        GamePrefs.Flush();
    }

    private void OnClickRoyalPass()
    {
        if (Pass.IsRoyalPassForSale)
            ModalManager.I.OpenModal(Names.OfferModal, new ModalData { LaunchSource = $"{Names.Report}_modal", LaunchType = ModalLaunchType.UserLaunch, ShouldLogServerEvents = true });
        else
            ModalManager.I.OpenSomethingWentWrongFloatMessageModal();
    }

    /// <summary>It stands near the foot of the list, with the next ones above it.</summary>
    private void GoToTier(int tier, float seconds) => scrollView.ScrollTo(Margin / 2 + (TiersInList - tier + 1) * (TierRow.RowHeight + RowGap) - scrollView.Height, seconds);
}
