/*
 * Draws from the system's cryptographic generator, with no seed or state of its own; 32-bit
 * integers and byte buffers come straight from it, while 64-bit integers and fractions are scaled
 * from NextBits.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Ruzizezare.Server;

/// <summary>Chance that cannot be foretold, however much of it one has seen. All threads may draw from it.</summary>
internal sealed class SecretRandom : Random
{
    public static readonly SecretRandom Instance = new();

    /// <summary>
    /// A double holds 53 significant bits, so each step is exact and the largest fraction stays
    /// below 1.
    /// </summary>
    private const double StepsOfFraction = 1L << 53;

    private SecretRandom() { }

    public override int Next() => RandomNumberGenerator.GetInt32(int.MaxValue);

    public override int Next(int maxValue) => Next(0, maxValue);

    public override int Next(int minValue, int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);
        // GetInt32 throws on an empty range, whereas Random allows equal bounds and returns them.
        return minValue == maxValue ? minValue : RandomNumberGenerator.GetInt32(minValue, maxValue);
    }

    public override long NextInt64() => NextInt64(0, long.MaxValue);

    public override long NextInt64(long maxValue) => NextInt64(0, maxValue);

    public override long NextInt64(long minValue, long maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfGreaterThan(minValue, maxValue);
        // The difference may wrap as a long, but read as ulong it is the true width.
        var range = (UInt128)(ulong)(maxValue - minValue);
        // Scales 64 bits to 0 up to range - 1: with range 6, bits of 2^63 give 3.
        return range == 0 ? minValue : minValue + (long)(ulong)((range * NextBits()) >> 64);
    }

    public override double NextDouble() => (NextBits() >> 11) / StepsOfFraction;

    /// <summary>
    /// Keeps 24 bits, as many as a float holds, so nothing rounds up to 1.
    /// </summary>
    public override float NextSingle() => (NextBits() >> 40) / (float)(1 << 24);

    public override void NextBytes(byte[] buffer) => RandomNumberGenerator.Fill(buffer);

    public override void NextBytes(Span<byte> buffer) => RandomNumberGenerator.Fill(buffer);

    protected override double Sample() => NextDouble();

    private static ulong NextBits()
    {
        Span<byte> bits = stackalloc byte[sizeof(ulong)];
        RandomNumberGenerator.Fill(bits);
        return BinaryPrimitives.ReadUInt64LittleEndian(bits);
    }
}
