using System.Numerics;
using Ruzizezare.Client.Core;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Ui;

public sealed partial class RewardsClaimModal
{
    private const float GrowSeconds = .25f, CardInterval = .15f, ButtonSeconds = .2f, LeaveSeconds = .8f;
    private const int FewCards = 12;

    private static readonly Vector2 pictureRoom = new(260, 200), cardCell = new(148, 172);

    private readonly Locale rewardsClaimTitle = new() { Style = Styles.Title, Align = Align.Center };
    private readonly Node pedestal = new() { Width = 480, Height = 250 };
    private readonly Locale amount = new() { Style = Styles.Display, Align = Align.Center };
    private readonly Locale unlockInfo = new() { Style = Styles.Heading, Align = Align.Center };
    private readonly CustomGridLayout multiRewardsParent = new() { cellSize = cardCell };
    private readonly Button useButton = new("USE_IT") { Height = 68, MinWidth = 220 };
    private readonly Button claimButton = new("CLAIM") { Height = 68, MinWidth = 220 };
    private readonly Row buttons = new() { Height = 96, Gap = 16, Justify = Align.Center };
    private Node? shown;

    protected override void Build()
    {
        useButton.Clicked += Use;
        claimButton.Clicked += Claim;
        buttons.Children.Add(claimButton);
        buttons.Children.Add(useButton);
        Children.Add(container = new Column
        {
            Width = 592,
            Gap = 14,
            Children = { rewardsClaimTitle, pedestal, amount, unlockInfo, multiRewardsParent, buttons },
        });
        pedestal.Children.Add(new Sprite("burst/lit") { Size = new Vector2(520) });
    }

    private void Clear()
    {
        rewardsClaimTitle.SetLocaleText(won.title);
        shown?.Destroy();
        shown = null;
        foreach (var card in multiRewardsParent.Children.ToArray())
            card.Destroy();
        amount.Active = unlockInfo.Active = !ShowsAll;
        pedestal.Active = !ShowsAll || won.giftBox != null;
        multiRewardsParent.Active = ShowsAll;
        if (ShowsAll)
            LayCards();
        amount.SetLocaleText("");
        unlockInfo.SetLocaleText("");
        HideButtons();
    }

    /// <summary>The chest comes in, shakes and springs open.</summary>
    private void OpenBox(string box, Action opened)
    {
        const float shake = .07f, tilt = 6;
        var chest = new Sprite(box) { Size = pictureRoom };
        Present(chest);
        AudioManager.I.PlayEffect(AudioClipNames.giftBoxEntryAndOpen);
        var movement = new Sequence().Wait(GrowSeconds + .25f);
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
        Present(RewardLooks.GetPicture(reward, pictureRoom));
        var look = RewardLooks.Of(reward);
        var (name, count) = (look.NameOf(reward), look.Amount(reward));
        amount.SetLocaleText(count == "" ? name : count);
        unlockInfo.SetLocaleText(look.News ?? (count == "" ? "" : name));
        foreach (var text in new[] { amount, unlockInfo })
            text.ScaleUpAndActivate(GrowSeconds);
        ShowButtons(GrowSeconds, canUse: look.Use?.IsPossible(reward) == true);
    }

    /// <summary>They have their places from the beginning, so that nothing moves aside when they come.</summary>
    private void LayCards()
    {
        var isCrowd = won.rewards.Count > FewCards;
        multiRewardsParent.fixedColumns = isCrowd ? 4 : 3;
        multiRewardsParent.Scale = new Vector2(isCrowd ? .9f : 1);
        foreach (var reward in won.rewards)
            multiRewardsParent.Children.Add(new RewardItem(reward) { Scale = Vector2.Zero });
    }

    private void ShowCards()
    {
        foreach (var (i, card) in multiRewardsParent.Children.Index())
            card.ScaleTo(1, GrowSeconds).With(Eases.OutBack).Delay(i * CardInterval);
        ShowButtons(won.rewards.Count * CardInterval, canUse: false);
    }

    private void Present(Node picture)
    {
        shown?.Destroy();
        pedestal.Children.Add(shown = picture);
        picture.ScaleUpAndActivate(GrowSeconds);
    }

    private void ShowButtons(float after, bool canUse)
    {
        claimButton.Text = canUse ? "CONTINUE" : "CLAIM";
        claimButton.Kind = canUse ? ButtonKind.Second : ButtonKind.Main;
        useButton.Active = canUse;
        buttons.Scale = Vector2.Zero;
        buttons.ScaleTo(1, ButtonSeconds).With(Eases.OutBack).Delay(after).OnStart(() => awaitsPlayer = true);
    }

    private void HideButtons()
    {
        awaitsPlayer = false;
        Stage.Tweens.KillAll(buttons);
        buttons.ScaleTo(0, ButtonSeconds).With(Eases.InBack);
    }

    /// <summary>What leaves for the purse, from where it shows.</summary>
    private EventDataCurrency[] GetFlights()
    {
        if (ShowsAll)
            return [.. multiRewardsParent.Children.OfType<RewardItem>().Select(static card => card.GetFlight()).Where(static flight => flight.grant > 0)];
        shown?.FadeTo(0, LeaveSeconds);
        return [RewardLooks.GetFlight(Current, pedestal.WorldPosition)];
    }
}
