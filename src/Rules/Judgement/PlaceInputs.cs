using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>Who stands where, as inputs of a network. Each place and side has four: one checker, two or more, three or more, and half of the
/// rest.</summary>
internal static class PlaceInputs
{
    public const int Count = 2 * CountOfSide;

    private const int CountOfPlace = 4;
    private const int CountOfSide = (Place.Count - 1) * CountOfPlace;

    /// <summary>Adds what changes from one board to another. From the empty board that is all there is.</summary>
    public static void Add(in Board from, in Board to, ref InputList inputs)
    {
        Add(from.Roller, to.Roller, 0, ref inputs);
        Add(from.Other, to.Other, CountOfSide, ref inputs);
    }

    private static void Add(in Checkers from, in Checkers to, int start, ref InputList inputs)
    {
        start -= CountOfPlace; // the tray has none
        Add(from.Single, to.Single, start, ref inputs);
        Add(from.Pairs, to.Pairs, start + 1, ref inputs);
        Add(from.Stacks, to.Stacks, start + 2, ref inputs);
        uint changed = from.Ones ^ to.Ones | from.Twos ^ to.Twos | from.Fours ^ to.Fours | from.Eights ^ to.Eights;
        for (uint places = changed & (from.Fours | from.Eights | to.Fours | to.Eights) & ~Checkers.Tray; places != 0; places &= places - 1)
        {
            int place = BitOperations.TrailingZeroCount(places);
            inputs.Add(start + 3 + place * CountOfPlace, (Math.Max(to[place], 3) - Math.Max(from[place], 3)) / 2f);
        }
    }

    private static void Add(uint from, uint to, int start, ref InputList inputs)
    {
        for (uint places = (from ^ to) & ~Checkers.Tray; places != 0; places &= places - 1)
        {
            int place = BitOperations.TrailingZeroCount(places);
            inputs.Add(start + place * CountOfPlace, (to >> place & 1) != 0 ? 1 : -1);
        }
    }
}
