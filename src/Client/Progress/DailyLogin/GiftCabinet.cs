/*
 * Draws up to seven day compartments and, above them, a rail with the gifts. Show empties the
 * content node and builds it anew from the calendar, the player's data and whether a reward waits,
 * so a change is shown by calling it again; the case itself stays. AddDay keeps today's
 * compartment in Today and reports its taps through TodayTapped, as AddGift does through
 * GiftTapped. TakeToday puts its tick on that kept compartment, so it must come after Show.
 */
using System.Numerics;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Rules;
using SkiaSharp;

namespace Ruzizezare.Client.Progress;

/// <summary>A walnut cabinet with a compartment for each day; today's is lit from inside. The gifts for those who keep coming stand on top, over a
/// brass rail that grows with the days.</summary>
internal sealed class GiftCabinet : Node
{
    /// <summary>
    /// Six days stand in rows of three and the seventh has a wide compartment below. Show stops
    /// there, so later days of a longer calendar get none.
    /// </summary>
    private const int Columns = 3, DaysInRows = 6;
    /// <summary>
    /// The stops stand at 74, 222, 370 and 518, so LastStop is FirstStop + 3 * StopStep and must
    /// change along with them.
    /// </summary>
    private const float GrowSeconds = .4f, RailStart = 25, FirstStop = 74, StopStep = 148, LastStop = 518;

    /// <summary>
    /// One colour and one size for each gift place. Both arrays need the same length, since Show
    /// limits the gifts by colours and AddGift uses the same index for giftSizes.
    /// </summary>
    private static readonly string[] colours = ["jade", "night", "violet", "garnet"];
    private static readonly float[] giftSizes = [80, 90, 100, 112];
    private static readonly Vector2 cell = new(176, 120), wideCell = new(548, 128);

    private readonly Node content = new() { Inset = 0 };

    public GiftCabinet()
    {
        Size = new Vector2(592, 600);
        Children.Add([new Sprite("progress/cabinet/case") { Size = Size }, content]);
    }

    /// <summary>The player taps a gift to know what is in it.</summary>
    public event Action<Node, int>? GiftTapped;

    /// <summary>Today's compartment has been tapped.</summary>
    public event Action? TodayTapped;

    /// <summary>From here today's reward flies.</summary>
    public Node? Today { get; private set; }

    /// <summary>
    /// The clamp gives a colour to an index outside the range too: -1, which IndexOf returns for a
    /// day it does not find, becomes the first, and 9 the last.
    /// </summary>
    public static string ColourOf(int gift) => colours[Math.Clamp(gift, 0, colours.Length - 1)];

    /// <summary>
    /// Two counts are at work: the compartments follow loginStreak, the rail and its gifts follow
    /// days.
    /// </summary>
    public void Show(LoginCalendar calendar, DailyLoginData player, bool waits)
    {
        content.Children.Clear();
        for (var day = 1; day <= Math.Min(calendar.DayCount, DaysInRows + 1); day++)
            AddDay(day, player.loginStreak, waits, player.leftDays?.Contains(day) == true, calendar.GetDay(day));
        // With no gifts to come the rail, the stops and the gifts are left out, and only the
        // compartments show.
        if (!calendar.HasGiftsAfter(player.days))
            return;
        // The picture keeps its full width of 542 and its parent clips it, so the growing width
        // uncovers the rail instead of stretching it.
        var rail = new Node { Start = RailStart, Top = 19, Height = 8, Clips = true, Children = { new Sprite("progress/cabinet/rail") { Start = 0, Top = 0, Size = new Vector2(542, 8) } } };
        content.Children.Add(rail);
        // GetPlace counts from the cabinet's edge and the rail begins at RailStart, hence the
        // difference: a place of 222 makes a width of 197.
        Tween.Value(0, GetPlace(calendar.GiftDays, player.days) - RailStart, GrowSeconds, width => rail.Width = width).For(rail);
        foreach (var (i, day) in calendar.GiftDays.Take(colours.Length).Index())
            AddGift(i, day, player.days);
    }

    /// <summary>The player has taken it: the compartment is empty and dark.</summary>
    public void TakeToday()
    {
        // Before a Show has met today's compartment there is nothing to tick.
        if (Today is not { } today)
            return;
        var tick = new ClaimedTick { Scale = Vector2.Zero };
        today.Children.Add(tick);
        tick.ScaleTo(1, .3f).With(Eases.OutBack);
    }

    /// <summary>The stops stand evenly, and the days between two of them run evenly, too.</summary>
    private static float GetPlace(List<int> giftDays, int day)
    {
        // The gift day passed last, or 0 before the first. With gifts on days 7 and 14, day 10 is
        // 3/7 of the way from stop 0 to stop 1: 74 + 148 * 3/7, about 137. On day 14 the fraction
        // is 1, which gives 222, the stop itself.
        var from = 0;
        foreach (var (i, giftDay) in giftDays.Index())
        {
            // The cast must stand before the division: in whole numbers 3 / 7 would be 0, and the
            // rail would move only on gift days.
            if (day <= giftDay)
                return FirstStop + StopStep * (i - 1 + (float)(day - from) / (giftDay - from));
            from = giftDay;
        }
        return LastStop;
    }

    private void AddDay(int day, int today, bool waits, bool wasLeft, IReadOnlyList<GameRewardsInfo> rewards)
    {
        var isLast = day > DaysInRows;
        // Today counts as past once its reward is taken. With today = 3 and nothing waiting, days
        // 1 to 3 are past and day 4 is neither now nor past, so it is shut.
        var (isNow, isPast) = (day == today && waits, day < today || day == today && !waits);
        var size = isLast ? wideCell : cell;
        var wide = isLast ? "-wide" : "";
        // Day 5 stands in column 4 % 3 = 1 and row 4 / 3 = 1, at 208 and 234. The wide one's 402
        // is where a third row would begin, 66 + 2 * 168.
        var box = new Compartment { Size = size, Start = isLast ? 22 : 22 + (day - 1) % Columns * 186, Top = isLast ? 402 : 66 + (day - 1) / Columns * 168 };
        box.Children.Add(new Sprite($"progress/cabinet/{(isNow ? "today" : isPast ? "taken" : "shut")}{wide}") { Size = size });
        // A past day listed in leftDays meets neither branch: its compartment stays empty, without
        // a tick.
        if (isPast && !wasLeft)
            box.Children.Add(new ClaimedTick { Scale = new Vector2(.76f) });
        else if (!isPast)
        {
            box.Children.Add(new RewardHeap(rewards, day, size.Y - 30) { Top = 0 });
            if (!isNow)
                box.Children.Add(new Sprite($"progress/cabinet/glass{wide}") { Size = size });
            var style = Styles.Label with { Weight = 800, Color = Palette.Ivory50, HardShadow = new(isNow ? Palette.Brass700 : new SKColor(0xFF120803), 2) };
            box.Children.Add(new Label { Text = string.Join(" + ", rewards.Select(RewardLooks.GetAmount).Where(static amount => amount != "")), Style = style, Bottom = 2, MaxLines = 1 });
        }
        // Only today's compartment takes taps, and it does so even after the reward is taken; the
        // modal decides what a tap means then.
        if (day == today)
        {
            (Today, box.CatchesPointer) = (box, true);
            box.Clicked += () => TodayTapped?.Invoke();
        }
        content.Children.Add(box);
        // The plate is added beside the compartment and not into it, so it keeps its size when a
        // press shrinks the compartment.
        content.Children.Add(new DayPlate(day, today, isNow, isPast) { Start = box.Start, Width = size.X, Top = box.Top + size.Y + 6 });
    }

    private void AddGift(int i, int day, int days)
    {
        // A gift is past only after its day, but its stop is lit on the day itself: with days = 7,
        // the gift of day 7 still looks untaken over a lit stop.
        var (place, isPast) = (FirstStop + StopStep * i, day < days);
        var size = new Vector2(giftSizes[i], giftSizes[i] * 150 / 140);
        // The top is derived from the height, so gifts of different sizes all end at 10 and stand
        // on one line.
        var gift = new Compartment { CatchesPointer = true, Name = $"Gift{i}", Size = size, Start = place - size.X / 2, Top = 10 - size.Y };
        gift.Children.Add(new Sprite($"progress/gift/{colours[i]}{(isPast ? "-taken" : "")}") { Size = size });
        gift.Clicked += () => GiftTapped?.Invoke(gift, day);
        content.Children.Add(gift);
        var stop = new Node { Size = new Vector2(40, 46), Start = place - 20, Top = 0 };
        stop.Children.Add(new Sprite($"progress/cabinet/stop{(day <= days ? "-lit" : "")}") { Size = stop.Size });
        stop.Children.Add(isPast
            ? new Sprite(Icons.Check) { Size = new Vector2(22), Tint = new SKColor(0xFF3A1D08) }
            : new Label { Text = $"{day}", Style = Styles.Label with { Size = 19, Weight = 800, Color = day <= days ? new(0xFF3A1D08) : Palette.Ivory50 } });
        content.Children.Add(stop);
    }

    private sealed class Compartment : Pressable
    {
        protected override void Refresh() => Scale = new Vector2(IsPressed ? .97f : 1);
    }

    /// <summary>The day's name on a small plate under its compartment.</summary>
    private sealed class DayPlate : Row
    {
        public DayPlate(int day, int today, bool isNow, bool isPast)
        {
            Justify = Align.Center;
            var name = new Locale { Style = new TextStyle { Size = 16, LineHeight = 20, Weight = 800, Cut = FontCut.SemiCondensed, Color = isNow ? new(0xFF3A1D08) : new(0xFF31190C) }, MaxLines = 1 };
            if (day == today)
                name.SetLocaleText("TODAY");
            else if (day == today + 1)
                name.SetLocaleText("TOMORROW");
            else
                name.SetLocaleText("DAY_NUM", ("NMBR", day));
            Children.Add(new Row { Height = 28, Padding = (14, 0), Surface = new Plate(isNow, isPast), Children = { name } });
        }
    }

    private sealed record Plate(bool IsNow, bool IsPast) : Surface
    {
        public override float Bleed => 8;

        public override void Draw(SKCanvas canvas, SKRect box)
        {
            // The order matters: the shadow, then a rim 1.5 larger than the box, then the face,
            // which leaves only the rim in view.
            canvas.Shadow(box, 5, 3, 3, .5f);
            canvas.Box(SKRect.Inflate(box, 1.5f, 1.5f), 6, IsPast ? new SKColor(0xFF31190C) : Palette.Brass700);
            canvas.Box(box, 5, IsNow ? Fill.Down(0xFFFFE697, 0xFFECA02B) : IsPast ? Fill.Down(0xFFB79A68, 0xFF7F6539) : Fill.Down(0xFFF1E3C6, 0xFFDCC69C));
        }
    }
}
