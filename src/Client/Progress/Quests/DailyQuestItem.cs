/*
 * Builds one row of the daily quest list from a quest's data and reward. The constructor chooses
 * the controls by the quest's state: a claim button, a button that leads to where the quest is
 * played, or a lock. The list's owner handles the claim through ClaimButton, GetFlight and Leave;
 * the way to the quest is handled here. The row is not updated in place, so a changed state needs
 * a new one.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Progress;

/// <summary>One quest on the list: what it asks for, how far the player is, what it brings, and what he can do now.</summary>
public sealed class DailyQuestItem : Row
{
    private const float SlideDistance = 700, SlideSeconds = .3f, CloseSeconds = .2f;

    private readonly Sprite currency;
    /// <summary>
    /// Kept for GetFlight, so what flies is what the row showed.
    /// </summary>
    private readonly GameReward reward;

    public DailyQuestItem(QuestData data, Quest quest, GameReward reward)
    {
        (QuestData, this.reward) = (data, reward);
        Name = data.questID;
        Height = 88;
        Gap = 14;
        Padding = (16, 0);
        currency = new Sprite(reward.currencyType == GameCurrencyType.Gem ? "gem" : "coin") { Size = new Vector2(28) };
        Children.Add(QuestLooks.GetPicture(data));
        // ShowProgress reads QuestData, so that property has to be assigned before this point.
        Children.Add(new Column
        {
            Grow = 1,
            Gap = 6,
            Align = Align.Stretch,
            Children = { new Label { Text = ConfigManager.I.GetConfig<DailyQuestConfig>().GetQuestTitle(quest), Style = Styles.Label, MaxLines = 2, Shrinks = true }, ShowProgress() },
        });
        Children.Add(new Row { Gap = 6, MinWidth = 84, Justify = Align.End, Children = { currency, new Label { Text = NumberFormatter.ToSimpleK(reward.currencyCount), Style = Styles.Number } } });
        // No click handler is given here; whoever holds the row attaches one through ClaimButton.
        if (data.questState == QuestState.Completed)
            Children.Add(ClaimButton = new Button("TAKE_IT") { Name = "Claim", Kind = ButtonKind.Price, Format = ButtonSize.Small, MinWidth = 112 });
        else if (data.questState == QuestState.Active)
            Children.Add(new Button("GO_THERE", () => Go(quest)) { Name = "Go", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 64 });
        else
        {
            // Neither complete nor active: dimmed, with a lock in place of a button.
            Alpha = .74f;
            Children.Add(new Node { Width = 64, Children = { new Sprite(Icons.Lock) { Size = new Vector2(24), Tint = Palette.Mist300 } } });
        }
    }

    /// <summary>
    /// As it was when the row was built; the buttons and progress were chosen from it.
    /// </summary>
    public QuestData QuestData { get; }

    /// <summary>Only a quest that is complete has one.</summary>
    public Button? ClaimButton { get; }

    /// <summary>From here the reward flies into the purse.</summary>
    public EventDataCurrency GetFlight(Action arrived) =>
        new() { type = reward.currencyType, grant = reward.currencyCount, originPos = currency.WorldPosition, callback = arrived };

    /// <summary>Slides out, and the list closes up.</summary>
    public void Leave(Action gone)
    {
        // First the row moves 700 out, to the left in a mirrored layout, then its height shrinks
        // from its present value to 0. Only then is gone called, so removing the row there causes
        // no jump in the list.
        new Sequence()
            .Append(this.ShiftTo(new Vector2(IsMirrored ? -SlideDistance : SlideDistance, 0), SlideSeconds).With(Eases.InBack))
            .Append(Tween.Value(() => Height, 0, CloseSeconds, height => Height = height).With(Eases.OutQuad))
            .Call(gone)
            .For(this);
    }

    private Node ShowProgress()
    {
        // A complete quest needs no bar, only the word.
        if (QuestData.questState == QuestState.Completed)
            return new Locale("COMPLETED") { Style = Styles.Small };
        // The cast keeps the fraction: 3 of 5 gives .6, where whole numbers would divide to 0 and
        // leave the bar empty until the end.
        return new Row
        {
            Gap = 10,
            Children =
            {
                new Bar { Grow = 1, Value = (float)QuestData.currentProgress / QuestData.maxProgress },
                new Label { Text = string.Create(CultureInfo.InvariantCulture, $"{QuestData.currentProgress} / {QuestData.maxProgress}"), Style = Styles.Small with { Color = Palette.Ivory100 }, MinWidth = 62 },
            },
        };
    }

    private static void Go(Quest quest)
    {
        AudioManager.I.PlayClickEffect();
        // The list is closed before the visit is queued, so it does not cover the place that
        // opens.
        ModalManager.I.CloseModalByName(ModalNames.DailyQuestModal);
        WaitlistManager.I.QueueInLobby(WaitlistType.None, () => QuestPlaces.Open(quest));
    }
}
