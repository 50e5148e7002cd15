/*
 * Shows an event's progress as a bar with its count and perhaps a prize, or as a note if the face
 * gives no progress. Show asks the face anew on each call and switches both forms, so one node
 * serves an event through all its changes.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;

namespace Ruzizezare.Client.Lobby;

/// <summary>How far the player has come in an event, with the next prize on the bar's end; or a few words where nothing is counted.</summary>
internal sealed class EventGain : Node
{
    private const float PrizeSize = 38, PrizeBeyond = 22, LeastShare = .04f;

    private readonly Bar bar = new() { Start = 0, Top = 0, Bottom = 0 };
    private readonly Label count = new() { Align = Align.Center, Start = 4, Top = 0, Bottom = 0, MaxLines = 1, Shrinks = true };
    private readonly Node prize = new() { Size = new Vector2(PrizeSize), End = 0 };
    private readonly Locale note = new() { Style = Styles.Small with { Size = 16, LineHeight = 20, Color = Palette.Mist200 }, Start = 0, End = 0, MaxLines = 2, Shrinks = true, Balances = true };

    public EventGain(float height = 24)
    {
        Height = height;
        count.Style = Styles.OnBar with { Size = 15, LineHeight = height };
        bar.Children.Add(count);
        Children.Add([bar, prize, note]);
    }

    public void Show(EventFace face)
    {
        var progress = face.Progress();
        note.Active = progress == null;
        bar.Active = progress != null;
        prize.Children.Clear();
        note.SetLocaleText(progress == null ? face.Note() : "");
        if (progress == null)
            return;
        // A little progress must be seen: 1 of 1000 would fill .001 and is raised to .04, while 0
        // leaves the bar empty.
        bar.Value = progress.Done > 0 ? Math.Max(progress.Share, LeastShare) : 0;
        count.Text = progress.ToString();
        if (face.Prize() is { } reward)
            prize.Children.Add(RewardLooks.GetPicture(reward, prize.Size));
        var hasPrize = prize.Children.Count > 0;
        bar.End = hasPrize ? PrizeBeyond : 0;
        // The prize is 38 wide and the bar stops 22 short, so they overlap by 16; the count keeps
        // clear of that and of its usual 4.
        count.End = hasPrize ? 20 : 4;
    }
}
