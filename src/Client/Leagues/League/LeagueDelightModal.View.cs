/*
 * Builds and fills what the modal shows in each of its stages. Build makes the nodes once;
 * ShowLeague, ShowOldSeason and ShowNewSeason then switch them on or off, place them and set their
 * texts from changeData. Each of the three ends in Tell, which brings the parts up in turn and
 * only then shows the button that leads to the next stage. ShowAmounts also keeps the nodes of the
 * gold and gems, from which ShowCurrencyAnim lets the rewards fly.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

public sealed partial class LeagueDelightModal
{
    /// <summary>
    /// The times add up in Tell: parts start PartsApart after each other, and the button waits
    /// PartSeconds more for the last one. PartWay is how far above its place a part begins.
    /// </summary>
    private const float HoistSeconds = .7f, PartsApart = .12f, PartSeconds = .3f, PartWay = 24, FlagInSeason = 1.16f;

    private static readonly TextStyle loud = Styles.Display with { Size = 58, LineHeight = 70 }, calm = Styles.Title with { Size = 46, LineHeight = 62 };
    private static readonly LampTable mastTable = new("", 800, .84f) { Edge = 566 }, chestTable = new("", 700, .78f) { Edge = 470 };

    private readonly Sprite rays = new("burst/lit") { Left = -130, Size = new Vector2(900) };
    private readonly LeagueMast mast = new() { Left = 0 };
    private readonly Node chest = new() { Left = 0, Right = 0, Height = 560 };
    /// <summary>
    /// Scaled around the point (70, 14) of the unscaled flag, so that this point stays at (320, 38)
    /// whatever FlagInSeason is. At 1.16 the flag is 162.4 wide and starts at 238.8, which keeps
    /// its middle at 320.
    /// </summary>
    private readonly Sprite reachedFlag = new() { Left = 320 - 70 * FlagInSeason, Top = 38 - 14 * FlagInSeason, Size = new Vector2(140, 160) * FlagInSeason };
    private readonly Locale over = new() { Style = Styles.Label with { Color = Palette.Mist200 }, Left = 24, Right = 24, Align = Align.Center };
    private readonly Locale title = new() { Style = calm, Left = 24, Right = 24, Align = Align.Center, MaxLines = 1, Shrinks = true };
    private readonly Locale reason = new() { Style = Styles.Body, Left = 64, Right = 64, Align = Align.Center, Balances = true };
    private readonly Row facts = new() { Left = 72, Right = 72, Height = 104, Surface = new PanelSurface(22) };
    private readonly Row headStart = new() { Left = 40, Right = 40, Height = 96, Gap = 16, Justify = Align.Center };
    private readonly Sprite newFlag = new() { Size = new Vector2(72, 82) };
    private readonly Locale headStartText = new() { Style = Styles.Label, MaxWidth = 420, Balances = true }, headStartReason = new() { Style = Styles.Small, MaxWidth = 420 };
    private Node? gold, gems; // from where they fly
    private Sequence? telling;
    private readonly Button next = new("CONTINUE") { Name = "Continue", Left = 72, Right = 72, Format = ButtonSize.Large, Glows = true };

    protected override bool Darkens => false;

    /// <summary>
    /// Makes the nodes of all stages together and reads nothing from changeData. What depends on
    /// the result belongs in the Show methods.
    /// </summary>
    protected override void Build()
    {
        isFullScreenModal = true;
        next.Clicked += OnTapContinue;
        chest.Children.Add([new Sprite("progress/flag/cords") { Left = 286, Top = -4, Size = new Vector2(68, 42), Stretches = true }, reachedFlag, new Sprite("chest/garnet/open") { Left = 164, Top = 252, Size = new Vector2(312, 273) }]);
        headStart.Children.Add([newFlag, new Column { Align = Align.Start, Children = { headStartText, headStartReason } }]);
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Surface = mastTable,
            Children =
            {
                rays.At(-250, LampTable.Share), chest.At(0, LampTable.Share), mast.At(0, LampTable.Share),
                over, title, reason, facts, headStart.At(860, .6f), next.At(994, .75f),
                new HotKey(Key.Enter, Key.Space) { Buttons = { next } },
            },
        });
    }

    /// <summary>
    /// The first stage: whether the player rose, fell or stayed, with his rank and what the period
    /// paid.
    /// </summary>
    private void ShowLeague()
    {
        var hasRisen = Movement > 0;
        // The stages share their nodes, so each sets anew what an earlier one may have left. The
        // head start is hidden here and comes back only in ShowNewSeason.
        container.Surface = mastTable;
        (mast.Active, chest.Active, over.Active, headStart.Active) = (true, false, false, false);
        rays.Active = hasRisen;
        mast.Show(changeData.ReachedTier, Movement);
        title.At(726, .5f).Style = hasRisen ? loud : calm;
        title.SetLocaleText(Title.Key, Title.Values);
        reason.Active = true;
        reason.At(800, .5f).SetLocaleText(Reason.Key, Reason.Values);
        facts.At(866, .6f);
        // The row is shared with ShowOldSeason and must be emptied before it is filled.
        facts.Children.Clear();
        facts.Children.Add(MakeFact("RANK", new Label($"{changeData.lastRank}") { Style = Styles.Heading }));
        // The second fact is the reward if there is one, else the time left in the season. When
        // the season has ended and the period paid nothing, the rank stands alone.
        if (changeData.lastLeagueRewards.Count > 0)
            facts.Children.Add(MakeFact("REWARD", ShowAmounts(changeData.lastLeagueRewards)));
        else if (!EndsSeason) // the next one runs already
            facts.Children.Add(MakeFact("LEAGUE_SEASON_ENDS", new Label(LeagueWords.SeasonLeft) { Style = Styles.Heading }));
        AudioManager.I.PlayEffect(Movement switch { 1 => AudioClipNames.leaguePromote, -1 => AudioClipNames.leagueDemote, _ => AudioClipNames.leagueSafe });
        // Waits HoistSeconds before the first part, so title, reason and facts start at .82, .94
        // and 1.06 seconds, and the button comes at 1.36.
        Tell(HoistSeconds, () => ShowCurrencyAnim(changeData.lastLeagueRewards), title, reason, facts);
    }

    /// <summary>
    /// The second stage, reached only when the season paid something: the chest takes the place of
    /// the mast, and the facts hold the season's rewards alone.
    /// </summary>
    private void ShowOldSeason()
    {
        container.Surface = chestTable;
        (mast.Active, chest.Active, over.Active, rays.Active, reason.Active) = (false, true, true, true, false);
        reachedFlag.PictureName = LeagueNames.FlagOf(changeData.ReachedTier);
        over.At(606, .5f).SetLocaleText("LEAGUE_SEASON_OVER");
        title.At(630, .5f).Style = loud with { Size = 46, LineHeight = 62 };
        title.SetLocaleText("LEAGUE_REACHED", LeagueNames.AsValue(changeData.ReachedTier));
        facts.At(722, .55f);
        facts.Children.Clear();
        facts.Children.Add(ShowAmounts(changeData.lastSeasonRewards, size: 50));
        AudioManager.I.PlayEffect(AudioClipNames.leagueRewards);
        // Nothing to wait for here: the four parts start at .12, .24, .36 and .48 seconds, and the
        // button comes at .78.
        Tell(0, () => ShowCurrencyAnim(changeData.lastSeasonRewards), chest, over, title, facts);
    }

    /// <summary>
    /// The last stage. It adds the head start below the chest and leaves the rest of ShowOldSeason
    /// on the screen, so it relies on having been called after it.
    /// </summary>
    private void ShowNewSeason()
    {
        headStart.Active = true;
        newFlag.PictureName = LeagueNames.FlagOf(changeData.currentTier);
        // Bronze is the lowest start and gets no reason. From any other tier on, the line below
        // explains the head start by the tier that was reached, not by the one where the new
        // season begins.
        headStartText.SetLocaleText(changeData.currentTier == LeagueTierType.Bronze ? "NEW_START" : "LEAGUE_HEAD_START", LeagueNames.AsValue(changeData.currentTier));
        headStartReason.Active = changeData.currentTier != LeagueTierType.Bronze;
        headStartReason.SetLocaleText("LEAGUE_HEAD_START_TEXT", LeagueNames.AsValue(changeData.ReachedTier));
        AudioManager.I.PlayEffect(AudioClipNames.swooshDailyTask);
        // The rewards have flown in the stage before, so nothing is left to do at the end.
        Tell(0, static () => { }, headStart);
    }

    /// <summary>One part after the other comes up, then what was won flies, and only then the player can go on.</summary>
    private void Tell(float after, Action told, params ReadOnlySpan<Node> parts)
    {
        // Ends the telling of the stage before, whose remaining calls would otherwise bring up the
        // button too early.
        telling?.Kill();
        next.Active = false;
        telling = new Sequence().Wait(after);
        // Runs on through the loop, so after it at is the moment when the last part starts.
        var at = after;
        foreach (var part in parts)
        {
            (part.Alpha, part.Shift) = (0, new Vector2(0, -PartWay));
            // The part was made transparent and moved up at once, before its turn, so it doesn't
            // flash in its place first.
            telling.CallAt(at += PartsApart, () =>
            {
                part.FadeTo(1, PartSeconds);
                part.ShiftTo(Vector2.Zero, PartSeconds);
            });
        }
        // By now the last part has had its PartSeconds to arrive. Told comes after that because
        // the flight starts from where the amounts then stand.
        telling.CallAt(at + PartSeconds, () =>
        {
            next.Active = true;
            next.ScaleUpAndActivate(PartSeconds);
            told();
        });
        telling.For(this);
    }

    /// <summary>
    /// Makes the row and, besides, sets gold and gems to its counts, replacing those of an earlier
    /// call. Call it for the rewards that are to fly next, or they start from the wrong nodes.
    /// </summary>
    private Row ShowAmounts(Dictionary<string, long> rewards, float size = 34)
    {
        var amounts = new Row { Grow = 1, Gap = 28, Justify = Align.Center };
        gold = Add("gold", "coin", Palette.Brass300);
        gems = Add("gems", "gem", Palette.Ivory100);
        return amounts;

        Count? Add(string currency, string picture, SKColor color)
        {
            // A missing currency counts as 0, and 0 or less gets no count. With 500 gold and no
            // gems the row has one count, and gems becomes null.
            if (rewards.GetValueOrDefault(currency) is not (> 0 and var amount))
                return null;
            var count = new Count(picture, new Vector2(size), Styles.Heading with { Size = size * .8f, LineHeight = size, Color = color }) { Text = amount.ToString("N0", CultureInfo.CurrentCulture) };
            amounts.Children.Add(count);
            return count;
        }
    }

    private static Column MakeFact(string name, Node fact) => new()
    {
        Grow = 1,
        Children = { new Locale(name) { Style = Styles.Small }, fact },
    };
}
