using System.Numerics;

namespace Ruzizezare.Engine.Synthesis;

/// <summary>
/// Sixteen ways between the walls. What comes back on one goes out again on all of them, a little softer and duller. Before it first sets out it
/// is scattered, and no way keeps its length: a single clear echo, or a way that always agrees with one pitch, would ring like a pipe.
/// </summary>
internal sealed class Room
{
    // Shorter than any way: what sets out now comes back later than that.
    private const int Moment = 512;
    private const float Openness = .48f;
    private static readonly int[] lengths = [601, 677, 761, 853, 953, 1069, 1201, 1361, 1523, 1709, 1913, 2143, 2399, 2689, 3011, 3449];
    private readonly Way[] ways;
    private readonly Scatter[] atLeft = [new(113), new(211), new(337)], atRight = [new(127), new(229), new(353)];
    private readonly float[] fromLeft = new float[Moment], fromRight = new float[Moment], all = new float[Moment];

    public Room(float seconds) => ways = [.. lengths.Select((length, i) => new Way(length, seconds, (float)i / lengths.Length))];

    public void Fill(float[] left, float[] right, float share)
    {
        for (var start = 0; start < left.Length; start += Moment)
        {
            var length = Math.Min(Moment, left.Length - start);
            Fill(left.AsSpan(start, length), right.AsSpan(start, length), share * Openness);
        }
    }

    private void Fill(Span<float> left, Span<float> right, float share)
    {
        SetOut(left, fromLeft, atLeft);
        SetOut(right, fromRight, atRight);
        Array.Clear(all);
        foreach (var way in ways)
            way.Arrive(all);
        foreach (var (i, way) in ways.Index())
        {
            way.Reflect(i % 2 == 0 ? fromLeft : fromRight, all, 2f / ways.Length);
            // Alternating signs keep the walls from agreeing on one tone.
            way.AddTo(i % 2 == 0 ? left : right, i / 2 % 2 == 0 ? share : -share);
        }
    }

    private static void SetOut(Span<float> side, float[] from, Scatter[] scatters)
    {
        side.CopyTo(from);
        foreach (var scatter in scatters)
            scatter.Pass(from.AsSpan(0, side.Length));
    }

    /// <summary>One way from wall to wall, which slowly grows and shrinks. Music is long, so some samples are always worked out at once.</summary>
    private sealed class Way
    {
        private const float Sway = 16, SlowestSway = .4f, FastestSway = .9f;

        // A multiple of the moment that holds the longest way, so that places go round by themselves. Its beginning is repeated at the end.
        private const int Air = 4096, Repeated = 32;
        private static readonly int together = Vector<float>.Count;
        private readonly float[] air = new float[Air + Repeated], back = new float[Moment];
        private readonly float loss, swayed;
        private readonly int shortest;
        private float turn, longer;
        private int place;

        public Way(int length, float seconds, float share)
        {
            shortest = length - (int)Sway;
            loss = MathF.Exp(-6.908f * length / (seconds * Tone.Rate));
            swayed = (SlowestSway + (FastestSway - SlowestSway) * share) * Moment / Tone.Rate;
            turn = 5 * share % 1;
            longer = Longer();
        }

        /// <summary>What comes to the end of the way in this moment, added to what comes on the others.</summary>
        public void Arrive(float[] all)
        {
            var way = longer;
            turn = (turn + swayed) % 1;
            longer = Longer();
            var growth = (longer - way) / Moment;
            for (var i = 0; i < Moment; i += together, way += growth * together)
            {
                var whole = (int)way;
                var first = (place + i - shortest - whole - 4) & (Air - 1);
                var (a, b, c, d, e) = (At(first + 4), At(first + 3), At(first + 2), At(first + 1), At(first));
                // Walls are soft: the wave comes back a little blurred. The way ends between two samples.
                var now = .4f * a + .3f * b + .2f * c + .1f * d;
                var before = .4f * b + .3f * c + .2f * d + .1f * e;
                now = loss * (now + (way - whole) * (before - now));
                now.CopyTo(back, i);
                (new Vector<float>(all, i) + now).CopyTo(all, i);
            }
        }

        public void Reflect(float[] fresh, float[] all, float share)
        {
            for (var i = 0; i < Moment; i += together)
                (new Vector<float>(fresh, i) + new Vector<float>(back, i) - share * new Vector<float>(all, i)).CopyTo(air, place + i);
            if (place == 0)
                air.AsSpan(0, Repeated).CopyTo(air.AsSpan(Air));
            place = (place + Moment) % Air;
        }

        public void AddTo(Span<float> heard, float share)
        {
            for (var i = 0; i < heard.Length; i++)
                heard[i] += share * back[i];
        }

        private Vector<float> At(int place) => new(air, place);

        private float Longer() => Sway * (1 + MathF.Sin(MathF.Tau * turn));
    }

    /// <summary>Makes many small echoes of one sound, and leaves every pitch as strong as it was.</summary>
    private sealed class Scatter(int length)
    {
        private const float Share = .65f;
        private readonly float[] air = new float[length];
        private int place;

        public void Pass(Span<float> samples)
        {
            foreach (ref var sample in samples)
            {
                var before = air[place];
                air[place] = sample += Share * before;
                sample = before - Share * sample;
                place = place + 1 == length ? 0 : place + 1;
            }
        }
    }
}
