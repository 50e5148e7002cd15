/*
 * Draws one row of the dice list: the person, and either a button to send or a countdown until it
 * is possible again. SetInfo sets each changing part from the data, including the button's waiting
 * state, so a row can be filled repeatedly. A click goes on to SendDicePopup.Send, and the end of
 * a countdown is told by an event on which the popup fills its rows again.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Cards;

/// <summary>A friend who can receive lucky dice.</summary>
public sealed class SendDiceScrollData : PersonScrollData<SendDiceScrollItem>
{
    /// <summary>
    /// The waiting time and the sending both go by this id, not by gameCode.
    /// </summary>
    public string uniqueId = "";

    /// <summary>The place in the panel that all rows have together.</summary>
    internal bool isFirst, isLast;
}

public sealed class SendDiceScrollItem : AbstractBaseScrollItem<SendDiceScrollData>
{
    private readonly ProfileHolder profileHolder = new(60) { HasLevel = false };
    private readonly Locale displayName = new() { Style = Styles.Label, MaxLines = 1, Ellipsis = true }, levelText = new() { Style = Styles.Small, MaxLines = 1 };
    private readonly Button activeStateItem = new("SEND") { Name = "SendOne", Kind = ButtonKind.Second, Format = ButtonSize.Small, MinWidth = 112 };
    private readonly CountDownTimer inactiveStateItem = new() { Style = Styles.Small };

    protected override void Build()
    {
        Height = 84;
        activeStateItem.Clicked += OnClickSendDice;
        // The row doesn't swap timer and button itself. The event renews the whole list, and with
        // it the look of the button for all.
        inactiveStateItem.TimeUp = static () => EventManager.I.TriggerEvent(EventType.OnAbleToSendAtLeastOneRezezErer);
        Children.Add(new Row
        {
            Inset = 0,
            Padding = (16, 0),
            Gap = 12,
            Children = { profileHolder, new Column { Grow = 1, Align = Align.Start, Children = { displayName, levelText } }, activeStateItem, inactiveStateItem },
        });
    }

    public override void SetInfo(SendDiceScrollData data)
    {
        Surface = new PanelSlice(data.isFirst, data.isLast);
        if (data.uniqueId == RezezErerManager.RezezErerBotGameCode)
            displayName.SetLocaleText(data.name);
        else
            displayName.SetPlayerName(data.name);
        profileHolder.Initialise(data.GetPlayerMiniInfo());
        // A friend of level 0 shows no second line, while the baker, who has no level either,
        // shows HOUSE_FRIEND.
        levelText.Active = data.level > 0 || data.uniqueId == RezezErerManager.RezezErerBotGameCode;
        levelText.SetLocaleText(data.level > 0 ? FormattableString.Invariant($"{LocaleManager.I.GetLocaleString("LEVEL")} {data.level}") : "HOUSE_FRIEND");
        activeStateItem.Waits = false;
        inactiveStateItem.StartTimer(RezezErerManager.GetNextRezezErerTimeLeft(data.uniqueId));
        // Takes the opposite of the timer, so the timer must have been started before. One of the
        // two is visible, never both.
        activeStateItem.Active = !inactiveStateItem.Active;
    }

    private void OnClickSendDice()
    {
        // Has to come before Waits is set: during another request Send returns without calling
        // back, and the button would go on waiting.
        if (LuckyDiceRequests.IsSending)
            return;
        activeStateItem.Waits = true;
        SendDicePopup.Send([Data.uniqueId], this, () => activeStateItem.Waits = false);
    }
}
