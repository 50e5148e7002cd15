using System.Numerics;

namespace Ruzizezare.Rules.Judgement;

/// <summary>
/// How many checkers of one side stand on each <see cref="Place"/>. The four numbers hold the binary digits of all the counts, a bit for a
/// place, so one step answers a question about the whole board.
/// </summary>
internal readonly record struct Checkers(uint Ones, uint Twos, uint Fours, uint Eights)
{
    public const uint Tray = 1u << Place.Tray;
    public const uint Bar = 1u << Place.Bar;
    public const uint Points = Bar - 1 - Tray;
    public const uint Home = (1u << Place.HomeEnd + 1) - 1 - Tray;

    public uint Any => Ones | Twos | Fours | Eights;

    public uint Single => Ones & ~Pairs;

    /// <summary>Where two or more stand.</summary>
    public uint Pairs => Twos | Fours | Eights;

    /// <summary>Where three or more stand.</summary>
    public uint Stacks => Ones & Twos | Fours | Eights;

    public int this[int place] => (int)((Ones >> place & 1) | (Twos >> place & 1) << 1 | (Fours >> place & 1) << 2 | (Eights >> place & 1) << 3);

    /// <summary>The place of the checker that has the farthest to go; the tray when all are borne off.</summary>
    public int Rear => BitOperations.Log2(Any);

    public bool IsDone => (Any & ~Tray) == 0;

    public int Pips => SumPlaces(Ones) + 2 * SumPlaces(Twos) + 4 * SumPlaces(Fours) + 8 * SumPlaces(Eights);

    public static Checkers Of(ref readonly Position position, int seat)
    {
        var checkers = new Checkers();
        for (int place = 0; place < Place.Count; place++)
            for (int i = 0; i < position[seat, place]; i++)
                checkers = checkers.Add(1u << place);
        return checkers;
    }

    /// <summary>Places as the opponent counts them.</summary>
    public static uint ForOpponent(uint places)
    {
        places = places >> 1 & 0x55555555 | (places & 0x55555555) << 1;
        places = places >> 2 & 0x33333333 | (places & 0x33333333) << 2;
        places = places >> 4 & 0x0F0F0F0F | (places & 0x0F0F0F0F) << 4;
        return System.Buffers.Binary.BinaryPrimitives.ReverseEndianness(places) >> 31 - Place.Bar;
    }

    public Checkers Add(uint place)
    {
        uint carry = Ones & place, carry2 = Twos & carry, carry4 = Fours & carry2;
        return new Checkers(Ones ^ place, Twos ^ carry, Fours ^ carry2, Eights ^ carry4);
    }

    public Checkers Remove(uint place)
    {
        uint borrow = place & ~Ones, borrow2 = borrow & ~Twos, borrow4 = borrow2 & ~Fours;
        return new Checkers(Ones ^ place, Twos ^ borrow, Fours ^ borrow2, Eights ^ borrow4);
    }

    public int Count(uint places) => BitOperations.PopCount(Ones & places) + 2 * BitOperations.PopCount(Twos & places)
        + 4 * BitOperations.PopCount(Fours & places) + 8 * BitOperations.PopCount(Eights & places);

    private static int SumPlaces(uint places) =>
        BitOperations.PopCount(places & 0xAAAAAAAA)
        + 2 * BitOperations.PopCount(places & 0xCCCCCCCC)
        + 4 * BitOperations.PopCount(places & 0xF0F0F0F0)
        + 8 * BitOperations.PopCount(places & 0xFF00FF00)
        + 16 * BitOperations.PopCount(places & 0xFFFF0000);
}
