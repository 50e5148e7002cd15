/*
 * Shows the prize for all towers, with how many of them are complete. The constructor sets up the
 * frame once, and UpdateUi fills in title, count and rewards from the manager. It has to be called
 * again after each change, as the panel listens to nothing itself.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Coop;

/// <summary>What all towers together are worth.</summary>
internal sealed class CoOpEventGrandRewardPanel : Node
{
    /// <summary>
    /// Kept from left to right, so that "2 / 3" doesn't turn round in a language written the other
    /// way.
    /// </summary>
    private readonly Label count = new() { Style = Styles.Number with { Color = Palette.Brass300 }, RightToLeft = false };
    private readonly Locale title = new() { Style = Styles.Heading, Grow = 1, MaxLines = 1, Shrinks = true };
    private readonly Row rewards = new() { Left = 12, Right = 12, Top = 62, Height = 130, Align = Align.Start };

    public CoOpEventGrandRewardPanel()
    {
        Height = 202;
        Surface = new PanelSurface();
        Children.Add(new Row
        {
            Left = 20,
            Right = 20,
            Top = 18,
            Gap = 12,
            Children = { title, count },
        });
        Children.Add(rewards);
    }

    public void UpdateUi(CoOpEventManager coop)
    {
        title.SetLocaleText(coop.Data.IsRewardClaimed ? "BB_ALL_LIT" : "BB_LIGHT_ALL");
        count.Text = string.Create(CultureInfo.InvariantCulture, $"{coop.Objectives.Count(CoOpEventManager.IsObjectiveComplete)} / {CoOpEventManager.Places}");
        // The rewards are built anew each time; the copy keeps the loop steady while children go.
        foreach (var old in rewards.Children.ToArray())
            old.Destroy();
        foreach (var reward in coop.GrandRewards)
        {
            var picture = RewardLooks.GetPicture(reward, new Vector2(84, 72));
            // A claimed prize stays in view, but pale and with a tick.
            picture.Alpha = coop.Data.IsRewardClaimed ? .45f : 1;
            if (coop.Data.IsRewardClaimed)
                picture.Children.Add(new ClaimedTick());
            // An amount that is empty or "1" says little, so the reward's name stands there
            // instead; "2500" would be shown as it is.
            var amount = RewardLooks.GetAmount(reward);
            rewards.Children.Add(new Column
            {
                Grow = 1,
                Gap = 8,
                Align = Align.Center,
                Children = { picture, new Locale(amount is "" or "1" ? RewardLooks.GetName(reward) : amount) { Style = Styles.Label with { Size = 18, LineHeight = 24 }, Align = Align.Center, MaxLines = 1, Shrinks = true } },
            });
        }
    }
}
