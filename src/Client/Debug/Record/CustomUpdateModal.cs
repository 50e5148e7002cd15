/*
 * Lets a tester write new values for the player's record and sends the changes as one
 * CustomDataUpdate. Build makes toggles and a row for each RecordField, and Initialize resets them
 * to the present state. OnDone gathers the changes, checks them and passes them to TesterWish,
 * with a question first if many levels would be celebrated. The page closes when the response
 * event arrives, not when Done is clicked.
 */
using System.Globalization;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Debugging;

/// <summary>Has the server change the player's record to what a tester needs. Whatever is left empty stays as it is.</summary>
public sealed class CustomUpdateModal : DebugPage
{
    private const int ManyLevels = 6;

    /// <summary>
    /// Each field is kept with its row, since the field presents the value that the row shows and
    /// later takes the row's text into the wish.
    /// </summary>
    private readonly List<(RecordField Field, EntryRow Row)> fields = [];
    private readonly Toggle levelUp = new() { Name = "LevelUp" }, luckyDiceAtOnce = new(), completePuzzlesStage = new(), resetRmData = new(), endCoOp = new();

    protected override void Build()
    {
        var page = MakePage("Change the record", CloseModal, MakeAction("Done", OnDone));
        page.Children.Add(
        [
            Switch("Celebrate new levels", levelUp),
            Switch("Show lucky dice at once", luckyDiceAtOnce),
            Switch("Complete the puzzles' stage", completePuzzlesStage),
            Switch("Offer the personal contact again", resetRmData),
            Switch("End the co-op event", endCoOp),
        ]);
        foreach (var field in RecordField.MakeAll())
        {
            var row = new EntryRow(field.Title);
            fields.Add((field, row));
            page.Children.Add(row);
        }
    }

    protected override void RegisterEventsToListen()
    {
        base.RegisterEventsToListen();
        eventsToListen[EventType.OnCustomUpdateMessageResponse] = _ => CloseModal();
    }

    public override void Initialize(ModalData? data)
    {
        base.Initialize(data);
        // The toggles are searched for on the page, so one added in Build is reset without a
        // change here.
        foreach (var toggle in this.FindAll<Toggle>())
            toggle.IsOn = false;
        foreach (var (field, row) in fields)
            row.Text = field.Present();
    }

    private void OnDone()
    {
        var wish = new CustomDataUpdate
        {
            coOpCustomUpdateData = endCoOp.IsOn ? new() { EndEvent = true } : null,
            showLevelup = levelUp.IsOn,
            getResentRezezErer = luckyDiceAtOnce.IsOn,
            completePuzzlesStage = completePuzzlesStage.IsOn,
            ResetRmData = resetRmData.IsOn,
        };
        // All of them are read, also after one that holds something. What only shows the present state is no wish.
        var count = fields.Count(entry => entry.Field.Take(wish, entry.Row.Text == entry.Field.Present() ? "" : entry.Row.Text.Trim()));
        // The toggles for new levels and lucky dice are left out, so either of them alone still
        // counts as an empty wish.
        if (count == 0 && !new[] { completePuzzlesStage, resetRmData, endCoOp }.Any(static toggle => toggle.IsOn))
        {
            ModalManager.I.OpenFloatMessage("All Fields Are EMPTY");
            return;
        }
        var table = ConfigManager.I.GetConfig<LevelConfig>();
        // Without a list of levels the comparison with null is false and the wish goes on. With 50
        // levels, 50 passes and 51 is refused.
        if (wish.level > table.levels?.Count)
        {
            ModalManager.I.OpenFloatMessage(string.Create(CultureInfo.InvariantCulture, $"Level up exceeding {table.levels.Count}"));
            return;
        }
        // The XP at which the wished level begins, plus the wished XP, gives the level to be
        // reached, and the present level is taken from that. Going from level 4 to 10 makes 6
        // steps, which is enough for the question; going to 9 makes 5, and the wish is sent at
        // once.
        var steps = table.GetLevelForXp(table.GetMinXpForLevel(wish.level) + wish.xp) - UserManager.I.GetCurrentLevel();
        if (wish.showLevelup && steps >= ManyLevels)
            AskForPatience(steps, () => TesterWish.Send(wish));
        else
            TesterWish.Send(wish);
    }

    /// <summary>Every level is celebrated by itself.</summary>
    private static void AskForPatience(int steps, Action confirm) => ModalManager.I.OpenCommonModal(new CommonModalParams
    {
        heading = "Sure?",
        message = string.Create(CultureInfo.InvariantCulture, $"Are you sure, you want to open/close LevelUp popup for {steps} times?"),
        greenBtnName = "NO",
        greenBtnAction = static _ => ModalManager.I.CloseCommonModal(),
        redBtnName = "YES",
        redBtnAction = _ =>
        {
            // The question is closed before the wish is sent, so this call cannot close a common
            // modal that sending might open.
            ModalManager.I.CloseCommonModal();
            confirm();
        },
    });

    private static Row Switch(string title, Toggle toggle) => new() { Gap = 12, Height = 50, Children = { new Label(title) { Style = Styles.Body, Grow = 1, Align = Align.Start }, toggle } };
}
