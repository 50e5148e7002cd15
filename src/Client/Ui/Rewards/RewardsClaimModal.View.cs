/*
 * Builds the widgets of a page of won rewards and moves them between its states. Clear prepares
 * them for one of two modes: rewards then appear singly on the tray through ShowAlone, or together
 * as cards through ShowCards. Both look for a reward that can be used at once and bring up the
 * buttons, unless an automated page moves on by itself. SendOff and GetFlights work on the
 * pictures on display, so they belong after the show and before the next Clear.
 */
using System.Numerics;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

public sealed partial class RewardsClaimModal
{
    private const float GrowSeconds = .25f, CardInterval = .15f, ButtonSeconds = .2f, LeaveSeconds = .8f;
    /// <summary>
    /// MostOnTray matches the six pictures that RewardTray.Lay accepts; with a higher value the
    /// tray would show fewer things than the cards below it.
    /// </summary>
    private const int FewCards = 12, MostOnTray = 6;

    private static readonly Vector2 boxRoom = new(230, 200), cardCell = new(148, 166);

    private readonly RewardTray tray = new() { Grow = 1 };
    private readonly Sprite header = new() { Height = 84 };
    private readonly Locale rewardsClaimTitle = new() { Style = Styles.Display, Align = Align.Center, Shrinks = true, MaxLines = 1 };
    private readonly Locale amount = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Locale unlockInfo = new() { Style = Styles.Body, Align = Align.Center };
    private readonly CustomGridLayout multiRewardsParent = new() { cellSize = cardCell };
    private readonly Button useButton = new() { Name = "Use", Height = 68, MinWidth = 260 };
    private readonly Button claimButton = new("CLAIM") { Height = 68, MinWidth = 260 };
    private readonly Row buttons = new() { Height = 96, Gap = 16, Justify = Align.Center };
    private Node? shown;
    private UsableReward? usable;

    protected override void Build()
    {
        useButton.Clicked += Use;
        claimButton.Clicked += Claim;
        buttons.Children.Add([claimButton, useButton]);
        Children.Add(container = new Column
        {
            Inset = 0,
            Gap = 12,
            Padding = (24, 24, 24, 40),
            Justify = Align.Center,
            Align = Align.Stretch,
            Children = { tray, header, rewardsClaimTitle, amount, unlockInfo, multiRewardsParent, buttons, new HotKey(Key.Enter, Key.Space) { Buttons = { claimButton } } },
        });
        // Index 0 puts the glow behind the hanging tray, whether the tray has built its own
        // children yet or not.
        tray.Children.Insert(0, new Sprite("burst/lit") { Size = new Vector2(900), Bottom = -290 });
    }

    private void Clear()
    {
        rewardsClaimTitle.SetLocaleText(won.title);
        header.PictureName = won.eventHeader;
        header.Active = won.eventHeader != null;
        tray.Clear();
        foreach (var card in multiRewardsParent.Children.ToArray())
            card.Destroy();
        amount.Active = unlockInfo.Active = !ShowsAll;
        tray.Active = !ShowsAll || won.rewards.Count <= MostOnTray;
        multiRewardsParent.Active = ShowsAll;
        if (ShowsAll)
            LayCards();
        amount.SetLocaleText("");
        unlockInfo.SetLocaleText("");
        // At zero scale the shrinking in HideButtons is not seen; the call still matters, as it
        // resets awaitsPlayer and stops pending tweens.
        buttons.Scale = Vector2.Zero;
        HideButtons();
    }

    /// <summary>The chest comes on the tray, shakes and springs open.</summary>
    private void OpenBox(string box, Action opened)
    {
        const float shake = .07f, tilt = 6;
        var chest = new Sprite(box) { Size = boxRoom };
        tray.Lay([chest]);
        AudioManager.I.PlayEffect(AudioClipNames.giftBoxEntryAndOpen);
        var movement = new Sequence().Wait(GrowSeconds);
        // Tilts to 6, -6, 6, -6, 6 and then 0 degrees, so the chest stands upright before it
        // opens.
        for (var i = 0; i < 6; i++)
            movement.Append(chest.TurnTo(i == 5 ? 0 : i % 2 == 0 ? tilt : -tilt, shake));
        movement.Call(() =>
        {
            chest.PictureName = box + "/open";
            AudioManager.I.PlayEffect(AudioClipNames.giftBoxRewards);
        }).Append(chest.ScaleTo(1.12f, .12f)).Append(chest.ScaleTo(1, .15f)).Wait(.45f).Call(opened).For(chest);
    }

    private void ShowAlone(GameRewardsInfo reward)
    {
        // Kept because SendOff and GetFlights use this very picture in single mode; Lay also
        // clears away the chest or the previous reward.
        tray.Lay([shown = RewardLooks.GetPicture(reward, RewardTray.LoneRoom)]);
        shown.ScaleUpAndActivate(GrowSeconds);
        var look = RewardLooks.Of(reward);
        var (count, name) = RewardLooks.Describe(reward);
        // Without a count the name moves up into the amount line, and the lower line stays empty
        // unless the look has News.
        amount.SetLocaleText(count == "" ? name : count);
        unlockInfo.SetLocaleText(look.News ?? (count == "" ? "" : name));
        foreach (var text in new[] { amount, unlockInfo })
            text.ScaleUpAndActivate(GrowSeconds);
        usable = RewardLooks.FindUsable([reward]);
        // A usable reward stops even an automated page, so that the player can choose. Otherwise
        // Claim follows after the reading time; the sequence belongs to buttons, so HideButtons
        // cancels it.
        if (!won.isAnimationAutomated || IsLast || usable != null)
            ShowButtons(GrowSeconds);
        else
            new Sequence().Wait(GrowSeconds).Call(() => awaitsPlayer = true).Wait(ReadingTime).Call(Claim).For(buttons);
    }

    /// <summary>They have their places from the beginning, so that nothing moves aside when they come.</summary>
    private void LayCards()
    {
        // 12 cards make four rows of three; 13 switch to four columns at nine tenths of the size.
        var isCrowd = won.rewards.Count > FewCards;
        multiRewardsParent.fixedColumns = isCrowd ? 4 : 3;
        multiRewardsParent.Scale = new Vector2(isCrowd ? .9f : 1);
        foreach (var reward in won.rewards)
            multiRewardsParent.Children.Add(new RewardItem(reward) { Scale = Vector2.Zero });
    }

    private void ShowCards()
    {
        tray.Lay(won.rewards.Select(static reward => RewardLooks.GetPicture(reward, RewardTray.LoneRoom)));
        foreach (var (i, card) in multiRewardsParent.Children.Index())
            card.ScaleTo(1, GrowSeconds).With(Eases.OutBack).Delay(i * CardInterval);
        usable = RewardLooks.FindUsable(won.rewards);
        // With four cards the last starts at .45 s and the buttons at .6 s, just before it is
        // fully grown.
        ShowButtons(won.rewards.Count * CardInterval);
    }

    /// <summary>
    /// Reads usable, which must be set before. awaitsPlayer turns true when the delayed growth
    /// starts, not at the call.
    /// </summary>
    private void ShowButtons(float after)
    {
        claimButton.Text = usable == null ? "CLAIM" : "CONTINUE";
        claimButton.Kind = usable == null ? ButtonKind.Main : ButtonKind.Second;
        useButton.Active = usable != null;
        useButton.Text = usable?.Use.Offer ?? "";
        buttons.Scale = Vector2.Zero;
        buttons.ScaleTo(1, ButtonSeconds).With(Eases.OutBack).Delay(after).OnStart(() => awaitsPlayer = true);
    }

    private void HideButtons()
    {
        awaitsPlayer = false;
        // Must precede the shrinking, or a delayed growth from ShowButtons could still bring the
        // row back.
        Stage.Tweens.KillAll(buttons);
        buttons.ScaleTo(0, ButtonSeconds).With(Eases.InBack);
    }

    /// <summary>What has a place of its own to go to leaves for it, from where it shows.</summary>
    private void SendOff()
    {
        var seen = ShowsAll ? multiRewardsParent.Children.OfType<RewardItem>().Select(static card => (card.rewardInfo, card.Shown)) : [(Current, shown!)];
        // Grouping by the delegate hands all pictures of a kind over in one call; kinds without
        // Leave share the null key and are skipped.
        foreach (var kind in seen.GroupBy(static one => RewardLooks.Of(one.Item1).Leave))
            kind.Key?.Invoke([.. kind.Select(static one => one.Item2)]);
    }

    /// <summary>Gold and gems on their way to the purse. Those that followed each other by themselves leave together, in the end.</summary>
    private EventDataCurrency[] GetFlights()
    {
        if (ShowsAll)
            return [.. multiRewardsParent.Children.OfType<RewardItem>().Select(static card => card.GetFlight()).Where(static flight => flight.grant > 0)];
        shown!.FadeTo(0, LeaveSeconds);
        // Of three automated rewards the first two yield nothing and the third yields all three
        // flights, starting from its own picture.
        var leaving = !won.isAnimationAutomated ? [Current] : IsLast ? won.rewards : [];
        return [.. leaving.Select(reward => RewardLooks.GetFlight(reward, shown!.WorldPosition))];
    }
}
