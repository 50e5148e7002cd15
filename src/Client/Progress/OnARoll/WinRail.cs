/*
 * Draws wins as checkers in a rail with links between them, at any width, and animates gains and
 * losses. The constructor places all sprites once; afterwards only their opacity and scale change.
 * Both animations call Show first, which stops running tweens and sets a known start.
 */
using System.Numerics;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>Wins as checkers in a walnut rail: a line joins each to the one before it.</summary>
public sealed class WinRail : Node
{
    /// <summary>
    /// Measures at full width. The seats' centres lie at 98, 248 and 398, so a rail of 496 has
    /// equal margins.
    /// </summary>
    private const float FullWidth = 496, FullHeight = 150, FirstSeat = 98, SeatStep = 150, SeatY = 66, LinkY = 63;
    private const float DropSeconds = .26f, LinkSeconds = .3f, LoseSeconds = .9f;

    private readonly Sprite[] wins, links;
    private readonly float size;

    public WinRail(float width = FullWidth)
    {
        size = width / FullWidth;
        Size = new Vector2(FullWidth, FullHeight) * size;
        Children.Add(new Sprite("progress/roll/rail") { Size = Size });
        // A link sits halfway between two seats: the first at 98 + .5 * 150 = 173. There is one
        // fewer than there are seats.
        links = [.. Enumerable.Range(1, Streaks.MaxOnARollWins - 1).Select(seat => Put("link", FirstSeat + (seat - .5f) * SeatStep, LinkY + 5, new(60, 10)))];
        wins = [.. Enumerable.Range(0, Streaks.MaxOnARollWins).Select(seat => Put("win", FirstSeat + seat * SeatStep, SeatY, new(80)))];
        Show(0);
    }

    public void Show(int count)
    {
        // Otherwise an unfinished animation would go on changing the sprites set below.
        Stage.Current.Tweens.KillAll(this);
        foreach (var (seat, win) in wins.Index())
            (win.Alpha, win.Scale) = (seat < count ? 1 : 0, Vector2.One);
        // Link 0 joins seats 0 and 1, so it needs two wins. A count of 2 shows link 0 and hides
        // link 1.
        foreach (var (seat, link) in links.Index())
            link.Alpha = seat + 1 < count ? 1 : 0;
    }

    /// <summary>One more checker falls into its seat, and its line fills.</summary>
    public void ShowWinIncrement(int from, int to)
    {
        Show(from);
        var fall = new Sequence();
        // A to beyond the last seat is cut off, and a from that is not below to plays nothing.
        for (var seat = from; seat < Math.Min(to, wins.Length); seat++)
        {
            var win = wins[seat];
            win.Scale = new Vector2(1.6f);
            fall.Append(win.ScaleTo(1, DropSeconds).With(Eases.InQuad)).Join(win.FadeTo(1, DropSeconds / 2))
                .Call(static () => AudioManager.I.PlayEffect(AudioClipNames.ping));
            // The first checker has none before it, so no link.
            if (seat > 0)
                fall.Append(links[seat - 1].FadeTo(1, LinkSeconds));
        }
        fall.For(this);
    }

    /// <summary>The last one goes first.</summary>
    public void ShowProgressLoseAnimation()
    {
        Show(wins.Length);
        var emptying = new Sequence();
        for (var seat = wins.Length - 1; seat >= 0; seat--)
        {
            // The total time is shared out: with three seats each takes .3 seconds, and the link
            // to the seat before fades along with it.
            emptying.Append(wins[seat].FadeTo(0, LoseSeconds / wins.Length));
            if (seat > 0)
                emptying.Join(links[seat - 1].FadeTo(0, LoseSeconds / wins.Length));
        }
        emptying.For(this);
    }

    private Sprite Put(string name, float x, float y, Vector2 box)
    {
        // Takes x and y as the centre in full-width measures and turns them into a scaled corner.
        // The first checker, 80 wide at 98, has its left edge at 58 before scaling.
        var sprite = new Sprite($"progress/roll/{name}") { Size = box * size, Left = (x - box.X / 2) * size, Top = (y - box.Y / 2) * size };
        Children.Add(sprite);
        return sprite;
    }
}
