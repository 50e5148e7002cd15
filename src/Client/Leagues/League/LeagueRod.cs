/*
 * Hangs a flag for each tier up to the highest on one rod, with the given tier large in the
 * middle. Show clears and rebuilds the children when the tier changes, Find spreads the small
 * flags over their side, and Hang adds the cords and cloth of one flag.
 */
using System.Numerics;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The flags of all leagues on one brass rod: the player's in the middle, lower ones at the start and higher ones at the end.</summary>
internal sealed class LeagueRod : Node
{
    private const float Middle = 320, Side = 196, WidestStep = 70, RoomOfSide = 150, RodHeight = 99, CordsFrom = 117;

    private static readonly Vector2 flag = new(140, 160);
    private static readonly Vector2 hook = new(70, 14); // of a flag, on its own small rod

    private LeagueTierType shown;

    public Node? FlagInFront { get; private set; }

    public void Show(LeagueTierType tier)
    {
        if (shown == tier)
            return;
        // Must be set before any flag is hung, since Hang compares with it to choose the dimmed
        // picture.
        shown = tier;
        Children.Clear();
        Children.Add([new Warmth { Left = 130, Top = 24, Size = new Vector2(380), Alpha = .8f }, new Sprite("progress/flag/rod") { Left = 0, Top = RodHeight, Size = new Vector2(640, 24) }]);
        var highest = (int)LeagueManager.Table.HighestTier;
        // Index and count are taken per side: of seven tiers with the player in 4, tier 6 is index
        // 1 of 3 higher ones.
        for (var other = 1; other <= highest; other++)
            if (other != (int)tier)
                Hang((LeagueTierType)other, other < (int)tier ? Find(-1, other - 1, (int)tier - 1) : Find(1, other - (int)tier - 1, highest - (int)tier), scale: .5f, top: 131, halfCords: 18);
        FlagInFront = Hang(tier, Middle, scale: 1.1f, top: 138, halfCords: 40);
    }

    protected override void Build() => Size = new Vector2(640, 330);

    private float Find(int side, int index, int count)
    {
        // Three flags keep the full step of 70, four get 150 / 3 = 50. The first of three lower
        // flags hangs at 320 - 196 - 70 = 54; right to left it is mirrored to 586.
        var step = Math.Min(WidestStep, RoomOfSide / Math.Max(1, count - 1));
        var x = side * Side + (index - (count - 1) / 2f) * step;
        return Middle + (Stage.IsRightToLeft ? -x : x);
    }

    private Sprite Hang(LeagueTierType tier, float x, float scale, float top, float halfCords)
    {
        // The cords fill the gap down to the hook: 14 high for a small flag, 21 for the large one.
        Children.Add(new Sprite("progress/flag/cords") { Left = x - halfCords, Top = CordsFrom, Size = new Vector2(2 * halfCords, top - CordsFrom), Stretches = true });
        var cloth = new Sprite(LeagueNames.FlagOf(tier, isFar: tier != shown)) { Left = x - hook.X * scale, Top = top - hook.Y * scale, Size = flag * scale };
        Children.Add(cloth);
        return cloth;
    }
}
