/*
 * Lays out the reward box's screen and keeps what surrounds the drawers up to date. Build makes
 * the static tree once, around the fields declared here; the other part of the class then fills
 * them, calling SetProgressText as the stage moves and ShowWhatIsLeft whenever the day's limit or
 * the next reward may have changed. Both parts share the drawers, the bar, the button and the
 * stages count.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Platform;

public sealed partial class RewardBoxModal
{
    /// <summary>
    /// The case is 500 high and a third row would start at 56 + 2 * 214 = 484, so three columns
    /// leave room for six drawers.
    /// </summary>
    private const int Columns = 3;
    private const float Margin = 24;

    /// <summary>
    /// Made once and reused for every batch: ShowDrawers gives each its reward and state, and turns
    /// those beyond the batch into Spare ones. Their index is the zero-based stage, while the
    /// batch's keys begin at 1.
    /// </summary>
    private readonly AdRewardItem[] adRewardItems = [.. Enumerable.Range(0, MAX_STAGES).Select(static _ => new AdRewardItem())];
    private readonly Bar progressBar = new() { Height = 28, Grow = 1 };
    private readonly Label progressText = new() { Style = Styles.Number, MinWidth = 44, Align = Align.End };
    private readonly WatchAdButton watchAdBtn = new("WATCH_CLIP") { Name = "Watch", Left = 32, Right = 32, Format = ButtonSize.Large, Glows = true };
    private readonly Label left = new() { Style = Styles.Small };
    private readonly CountDownTimer next = new() { Style = Styles.Small, timerParameters = new() { phrase = "CLIPS_NEXT", autoFormat = false, unitCounts = 2, shortFormat = true } };

    /// <summary>
    /// Only places things. Rewards, texts and the timer come later, through Initialize and ShowBox.
    /// </summary>
    protected override void Build()
    {
        isFullScreenModal = true;
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Surface = new RewardBoxRoom(),
            Children =
            {
                new IconButton(Icons.ArrowLeft, CloseModal) { Name = "Back", Start = Margin, Top = Margin },
                new ConsumableButton(GameCurrencyType.Gold) { End = Margin, Top = Margin + 4, Width = 184 },
                new Column
                {
                    Left = Margin,
                    Right = Margin,
                    Gap = 2,
                    Align = Align.Stretch,
                    Children =
                    {
                        new Locale("REWARD_BOX") { Style = (Styles.Title with { Size = 40, LineHeight = 48 }).OnPicture(), Align = Align.Center },
                        new Locale("REWARD_BOX_HINT") { Style = Styles.Body.OnPicture(), Align = Align.Center, Balances = true },
                    },
                }.At(100, .2f),
                Cabinet().At(228, RewardBoxRoom.Share),
                new Row { Left = 56, Right = 56, Gap = 16, Children = { progressBar, progressText } }.At(806, .6f),
                watchAdBtn.At(880, .7f),
                new Row { Left = Margin, Right = Margin, Gap = 6, Justify = Align.Center, Children = { left, next } }.At(984, .7f),
            },
        });
    }

    private Node Cabinet()
    {
        var cabinet = new Node { Left = 0, Right = 0, Height = 500, KeepsDirection = true, Children = { new Sprite("vip/box/case") { Left = 38, Top = 0, Size = new Vector2(564, 500) } } };
        // Fills row by row. Item 4 is in column 1 and row 1, so it lies at 50 + 182 = 232 and 56 +
        // 214 = 270. As a drawer is 176 by 196, this leaves gaps of 6 across and 18 down.
        foreach (var (i, item) in adRewardItems.Index())
        {
            (item.Left, item.Top) = (50 + i % Columns * 182, 56 + i / Columns * 214);
            cabinet.Children.Add(item);
        }
        return cabinet;
    }

    /// <summary>
    /// The stage can exceed the box: the refill calls ShowDrawers with MAX_STAGES, so with four
    /// stages the text must still read 4/4.
    /// </summary>
    private void SetProgressText(int stage) => progressText.Text = string.Create(CultureInfo.InvariantCulture, $"{Math.Min(stage, stages)}/{stages}");

    /// <summary>At the day's limit the button looks off, and still says why.</summary>
    private void ShowWhatIsLeft()
    {
        // Runs when the modal opens, when the box is updated, when a rewarded advert closes and
        // after a drawer is emptied, so everything below is read afresh from Ads.
        var box = Ads.rewardBoxData;
        watchAdBtn.LooksOff = Ads.CanWatchRewardBoxAd() ? null : true;
        left.Text = LocaleManager.I.GetLocaleString("CLIPS_LEFT", ("NMBR", Ads.LeftToday));
        next.StartTimer(box.resetTimeLeft);
        // Each opened drawer changes the next reward, so the prize that the advert announces has
        // to be replaced here too.
        watchAdBtn.Prize = AdPrizes.Of(Ads.GetNextRewardInBox());
    }
}
