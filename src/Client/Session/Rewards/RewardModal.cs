/*
 * Shows coins and gems as cards above one green button, with a row for the terms if the player has
 * yet to agree. Build wires the parts together, and Initialize fills them from the data of each
 * opening. A click is checked against the terms, stores the consent, lets the cards fly to the
 * purse display and then runs the action that the opener passed in. The dialog adds nothing to the
 * purse and leaves closing to that action.
 */
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Session;

/// <summary>
/// The gold and gems of a first sign-in. The player takes them after agreeing to the terms; one who has done that before is not asked
/// again.
/// </summary>
public sealed class RewardModal : BaseModal
{
    private readonly Locale heading = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Locale message = new() { Style = Styles.Body, Align = Align.Center, Balances = true };
    private readonly Row rewards = new() { Gap = 12, Justify = Align.Center, Padding = (0, 10, 0, 0) };
    private readonly Toggle tocToggle = new();
    private readonly HyperLinkHelper agreement = new("I_AGREE_TOC") { Style = Styles.Small };
    private readonly Row terms = new() { Gap = 14, Justify = Align.Center, Padding = (0, 8, 0, 0) };
    private readonly Button greenBtn = new() { Height = 68, MinWidth = 300 };
    private RewardModalData rewardModalData = new();
    /// <summary>
    /// Set by the first accepted click, so that a second one during the flight starts neither
    /// another flight nor another action.
    /// </summary>
    private bool clicked;

    protected override void Build()
    {
        terms.Children.Add([tocToggle, agreement]);
        greenBtn.Clicked += OnGreenBtnClicked;
        Children.Add(container = new DialogFrame
        {
            Shines = true,
            Picture = "chest/walnut/open",
            Children = { heading, message, rewards, terms, new DialogButtons { Children = { greenBtn } } },
        });
    }

    /// <summary>
    /// Expects a RewardModalData; null or another type throws. Runs for each opening, so it resets
    /// the click guard and clears the former cards before adding new ones.
    /// </summary>
    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        stubborn = true;
        rewardModalData = (RewardModalData)data!;
        clicked = false;
        var options = rewardModalData.options;
        heading.SetLocaleText(options.heading);
        message.SetLocaleText(options.message);
        greenBtn.Text = options.greenBtnName;
        terms.Active = !GamePrefs.GetBool(Prefs.TocAgreed);
        agreement.Page = DeviceManager.Addresses.terms ?? "";
        rewards.Children.Clear();
        rewards.Children.Add(GetRewards().Select(static reward => new RewardItem(reward)));
        AudioManager.I.PlayEffect(AudioClipNames.cardFound);
    }

    private void OnGreenBtnClicked()
    {
        // A hidden row counts as agreed. This check comes before the click guard, so a refused
        // click leaves the button usable.
        if (terms.Active && !tocToggle.IsOn)
        {
            ModalManager.I.OpenFloatMessage("AGREE_TOC");
            return;
        }
        if (clicked)
            return;
        clicked = true;
        terms.Active = false;
        GamePrefs.SetBool(Prefs.TocAgreed, true);
        GamePrefs.Flush();
        // GoOn also serves as the failure callback, so a broken animation can't keep the player
        // from going on.
        ModalManager.I.OpenHudAnimModal([.. rewards.Children.OfType<RewardItem>().Select(static card => card.GetFlight())], GoOn, failureCallback: GoOn);

        void GoOn() => rewardModalData.options.greenBtnAction?.Invoke(greenBtn);
    }

    /// <summary>
    /// Yields gold before gems and skips what is not above zero: 2000 coins and 0 gems give a
    /// single card.
    /// </summary>
    private IEnumerable<GameRewardsInfo> GetRewards()
    {
        if (rewardModalData.coins > 0)
            yield return new() { type = GameRewardType.Gold, gold = (int)rewardModalData.coins };
        if (rewardModalData.gems > 0)
            yield return new() { type = GameRewardType.Gem, gem = (int)rewardModalData.gems };
    }
}
