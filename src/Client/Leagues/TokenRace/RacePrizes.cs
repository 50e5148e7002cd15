/*
 * Shows three chests along a bar, with the current race's chest enlarged and its prize written
 * out. Show rebuilds the chests for a level, Fill moves the bar on after a win, and a click or
 * ToggleLast opens the tooltip. Current, the level clamped to the three chests, decides size, tick
 * and bar, while rewards are looked up by the level itself.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Leagues;

/// <summary>The chests of the three races, and how far the player has come on the way to the last one. A click tells what is in a chest.</summary>
internal sealed class RacePrizes : Node
{
    private const int Races = 3;
    private const float LargeSize = 98, SmallSize = 78, ArtHeight = 82, FillSeconds = 1.5f;

    private static readonly string[] chests = ["chest/walnut", "chest/night", "chest/violet"];
    private static readonly TextStyle caption = Styles.Small with { LineHeight = 24, Weight = 700 };

    private readonly Bar progressBar = new() { Left = 40, Right = 40, Top = 34 };
    private readonly Node gifts = new() { Inset = 0 };
    /// <summary>
    /// Kept as given, because levels past the third have rewards of their own. Level 5 lights the
    /// third chest but shows the rewards of level 5.
    /// </summary>
    private int level;

    public RewardInfoTooltip RewardsTooltip { get; } = new();

    protected override void Build()
    {
        Left = Right = 40;
        Height = 112;
        Children.Add([progressBar, gifts, RewardsTooltip]);
    }

    public void Show(int raceLevel)
    {
        level = raceLevel;
        progressBar.Value = ShareOf(Current);
        // Hidden before the chests are cleared, since it may be standing at one of them.
        RewardsTooltip.Hide();
        // The chests are added anew in the order of the races; OnClickGiftIcon relies on race n
        // being child n - 1.
        gifts.Children.Clear();
        for (var race = 1; race <= Races; race++)
            gifts.Children.Add(MakeGift(race, isWon: race < Current));
    }

    /// <summary>The race is won: the bar goes on to the next chest.</summary>
    public void Fill(Action done) => Tween.Value(() => progressBar.Value, ShareOf(Current + 1), FillSeconds, value => progressBar.Value = value).For(this).OnDone(done);

    public void ToggleLast() => OnClickGiftIcon(Races);

    /// <summary>After the third race its chest holds the prize of those that follow.</summary>
    private int Current => Math.Clamp(level, 1, Races);

    /// <summary>
    /// Spreads the chests evenly over the bar: race 1 gives 0, race 2 gives .5 and race 3 gives 1.
    /// Fill may ask for race 4, which would give 1.5 and is held at 1, so after the third race the
    /// bar stays full.
    /// </summary>
    private static float ShareOf(int race) => Math.Min(1, (race - 1f) / (Races - 1));

    private void OnClickGiftIcon(int race)
    {
        // Chests already won do not answer a click. The current one asks with the true level, and
        // a later one with its own number.
        if (race >= Current)
            RewardsTooltip.Toggle(gifts.Children[race - 1], LiveOpsRaceManager.Own!.GetRewards(race == Current ? level : race));
    }

    private Gift MakeGift(int race, bool isWon)
    {
        var isCurrent = race == Current;
        var size = isCurrent ? LargeSize : SmallSize;
        // The height is the same for large and small chests, so the words below them start on one
        // line.
        var art = new Node
        {
            Height = ArtHeight,
            Left = 0,
            Right = 0,
            Children = { new Sprite(chests[race - 1]) { Size = new Vector2(size, size * .875f), Dim = isWon } },
        };
        if (isWon)
            art.Children.Add(new ClaimedTick { Bottom = -8, AnchoredPosition = new Vector2(23, 0), Scale = new Vector2(.64f), IsMagnified = true });
        // Only the current chest lists its amounts; the others say that they are won, or give
        // their number.
        Node words = isCurrent ? MakeAmounts(LiveOpsRaceManager.Own!.GetRewards(level)) : new Locale(isWon ? "PRIZE_WON" : "RACE_NUMBER", ("NMBR", race))
        {
            Style = caption,
            MaxLines = 1,
            Shrinks = true,
            Align = Align.Center,
        };
        var gift = new Gift { Width = isCurrent ? 200 : 110, Top = 0, Children = { new Column { Left = 0, Right = 0, Align = Align.Stretch, Children = { art, words } } } };
        // The outer chests are pinned to the two ends; the middle one sets neither edge.
        if (race == 1)
            gift.Start = 0;
        else if (race == Races)
            gift.End = 0;
        // race is this method's own parameter, so each chest keeps its number. The counter of the
        // loop in Show would have moved on by the time of a click.
        gift.Clicked += () => OnClickGiftIcon(race);
        return gift;
    }

    private static Row MakeAmounts(IEnumerable<GameRewardsInfo> rewards) => new()
    {
        Gap = 12,
        Justify = Align.Center,
        Children =
        {
            rewards.Select(static reward => new Row
            {
                Gap = 5,
                Children = { RewardLooks.GetPicture(reward, new Vector2(22)), new Label(RewardLooks.GetAmount(reward)) { Style = caption with { Color = Palette.Ivory100 } } },
            }),
        },
    };

    private sealed class Gift : Pressable
    {
        protected override void Refresh() => Scale = new Vector2(IsPressed ? .96f : 1);
    }
}
