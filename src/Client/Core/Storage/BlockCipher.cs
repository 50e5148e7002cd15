/*
 * Enciphers and deciphers byte arrays in eight-byte blocks under an eight-byte key. The
 * constructor spreads the key into sixteen round keys; after that nothing in the object changes,
 * so one instance serves any number of calls. Encrypt pads the text and mixes each block with the
 * enciphered one before it, and Decrypt undoes both. Both send their blocks through Pass, which
 * runs the rounds with Scramble and the prepared tables. Changing a table, the padding or the
 * chain's start makes stored files unreadable.
 */
using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Ruzizezare.Client.Core;

/// <summary>DES with chained blocks, as the device's files have always used it. Not every system still offers it, and no player may lose what was
/// stored because this one does not. It keeps the files from curious eyes, no more.</summary>
public sealed class BlockCipher
{
    private const int BlockSize = 8;
    private const uint Half = (1 << 28) - 1; // of the key's bits that count

    // Bits are counted from 1 at the upper end.
    private static readonly byte[] fromKey =
    [
        57, 49, 41, 33, 25, 17, 9, 1, 58, 50, 42, 34, 26, 18, 10, 2, 59, 51, 43, 35, 27, 19, 11, 3, 60, 52, 44, 36,
        63, 55, 47, 39, 31, 23, 15, 7, 62, 54, 46, 38, 30, 22, 14, 6, 61, 53, 45, 37, 29, 21, 13, 5, 28, 20, 12, 4,
    ];
    private static readonly byte[] toRoundKey =
    [
        14, 17, 11, 24, 1, 5, 3, 28, 15, 6, 21, 10, 23, 19, 12, 4, 26, 8, 16, 7, 27, 20, 13, 2,
        41, 52, 31, 37, 47, 55, 30, 40, 51, 45, 33, 48, 44, 49, 39, 56, 34, 53, 46, 42, 50, 36, 29, 32,
    ];
    private static readonly byte[] afterBoxes = [16, 7, 20, 21, 29, 12, 28, 17, 1, 15, 23, 26, 5, 18, 31, 10, 2, 8, 24, 14, 32, 27, 3, 9, 19, 13, 30, 6, 22, 11, 4, 25];
    /// <summary>
    /// Entries run 58, 50, 42 and so on down to 2, then from 60; the lower half begins at 57.
    /// </summary>
    private static readonly byte[] atStart = [.. Enumerable.Range(0, 64).Select(static bit => (byte)((bit < 32 ? 58 : 57) + bit / 8 % 4 * 2 - bit % 8 * 8))];
    /// <summary>
    /// Undoes atStart: bit 1 stands last in its fifth row, at index 39, so the first entry is 40.
    /// Static fields are filled in written order, so this must stay below atStart, as mixed must
    /// stay below boxes and afterBoxes.
    /// </summary>
    private static readonly byte[] atEnd = [.. Enumerable.Range(1, 64).Select(static bit => (byte)(Array.IndexOf(atStart, (byte)bit) + 1))];

    // Four rows of sixteen digits each.
    private static readonly string[] boxes =
    [
        "E4D12FB83A6C59070F74E2D1A6CB953841E8D62BFC973A50FC8249175B3EA06D",
        "F18E6B34972DC05A3D47F28EC01A69B50E7BA4D158C6932FD8A13F42B67C05E9",
        "A09E63F51DC7B428D709346A285ECBF1D6498F30B12C5AE71AD069874FE3B52C",
        "7DE3069A1285BC4FD8B56F03472C1AE9A690CB7DF13E52843F06A1D8945BC72E",
        "2C417AB6853FD0E9EB2C47D150FA3986421BAD78F9C5630EB8C71E2D6F09A453",
        "C1AF92680D34E75BAF427C9561DE0B389EF528C3704A1DB6432C95FABE17608D",
        "4B2EF08D3C975A61D0B7491AE35C2F8614BDC37EAF6805926BD814A7950FE23C",
        "D2846FB1A93E50C71FD8A374C56B0E927B419CE206ADF35821E74A8DFC90356B",
    ];

    /// <summary>
    /// Box lookup and the reordering after it are worked out once for all 64 inputs of each box, so
    /// a round needs only eight lookups.
    /// </summary>
    private static readonly uint[][] mixed = [.. boxes.Select(static (box, index) => Enumerable.Range(0, 64).Select(six => Mix(box, index, six)).ToArray())];

    private readonly ulong first; // the files' chains begin with the key itself
    private readonly ulong[] roundKeys = new ulong[16];

    /// <summary>
    /// Needs at least eight bytes, or the read throws; further bytes are ignored.
    /// </summary>
    public BlockCipher(ReadOnlySpan<byte> key)
    {
        first = BinaryPrimitives.ReadUInt64BigEndian(key);
        var bits = Permute(first, 64, fromKey);
        var (left, right) = ((uint)(bits >> 28), (uint)bits & Half);
        for (var round = 0; round < roundKeys.Length; round++)
        {
            // The turns add up to 28, a full circle for each half.
            var turn = round is 0 or 1 or 8 or 15 ? 1 : 2;
            (left, right) = (Turn(left, turn), Turn(right, turn));
            roundKeys[round] = Permute((ulong)left << 28 | right, 56, toRoundKey);
        }
    }

    public byte[] Encrypt(ReadOnlySpan<byte> plain)
    {
        var last = first;
        // Always 1 to 8, and each added byte holds that count: five bytes get three 3s, while
        // eight bytes get a whole block of 8s. Decrypt can therefore always tell padding from
        // text.
        var missing = BlockSize - plain.Length % BlockSize;
        var result = new byte[plain.Length + missing];
        plain.CopyTo(result);
        result.AsSpan(plain.Length).Fill((byte)missing);
        for (var block = result.AsSpan(); block.Length > 0; block = block[BlockSize..])
        {
            last = Pass(BinaryPrimitives.ReadUInt64BigEndian(block) ^ last, isBackwards: false);
            BinaryPrimitives.WriteUInt64BigEndian(block, last);
        }
        return result;
    }

    /// <exception cref="CryptographicException">The text was made with another key, or is damaged.</exception>
    public byte[] Decrypt(ReadOnlySpan<byte> enciphered)
    {
        // Padding leaves no text empty, so an empty input is refused too; the last byte read below
        // surely exists.
        if (enciphered.Length == 0 || enciphered.Length % BlockSize != 0)
            throw new CryptographicException("The text is cut off.");
        var last = first;
        var result = enciphered.ToArray();
        for (var block = result.AsSpan(); block.Length > 0; block = block[BlockSize..])
        {
            var next = BinaryPrimitives.ReadUInt64BigEndian(block);
            BinaryPrimitives.WriteUInt64BigEndian(block, Pass(next, isBackwards: true) ^ last);
            // The chain goes on with the enciphered block, which was read before its place was
            // overwritten.
            last = next;
        }
        int missing = result[^1];
        // The range is tested first, since a count above eight could reach before the start of the
        // array.
        if (missing is 0 or > BlockSize || result.AsSpan(^missing..).ContainsAnyExcept((byte)missing))
            throw new CryptographicException("The text was enciphered with another key.");
        return result[..^missing];
    }

    /// <summary>
    /// The same rounds serve both directions; only the order of the round keys differs.
    /// </summary>
    private ulong Pass(ulong block, bool isBackwards)
    {
        block = Permute(block, 64, atStart);
        var (left, right) = ((uint)(block >> 32), (uint)block);
        for (var round = 0; round < roundKeys.Length; round++)
            (left, right) = (right, left ^ Scramble(right, roundKeys[isBackwards ? 15 - round : round]));
        // The halves are joined crosswise, which takes back the last round's exchange. Without
        // that, reversed keys would not undo the rounds.
        return Permute((ulong)right << 32 | left, 64, atEnd);
    }

    private static uint Scramble(uint half, ulong key)
    {
        // Each four bits with their neighbours on both sides.
        var wide = (ulong)(half & 1) << 33 | (ulong)half << 1 | half >> 31;
        var result = 0u;
        // Box 0 takes the uppermost six bits of both values. Neighbouring groups in wide overlap
        // by two bits, hence steps of 4 there and 6 in the key.
        for (var box = 0; box < 8; box++)
            result |= mixed[box][(wide >> 28 - 4 * box ^ key >> 42 - 6 * box) & 63];
        return result;
    }

    private static uint Mix(string box, int index, int six)
    {
        // The outer two bits choose the row, the middle four the column: 011011 gives row 1,
        // column 13, which in the first box is 5.
        var row = six >> 4 & 2 | six & 1;
        return (uint)Permute((ulong)Convert.ToInt32($"{box[row * 16 + (six >> 1 & 15)]}", 16) << 28 - 4 * index, 32, afterBoxes);
    }

    private static uint Turn(uint half, int places) => (half << places | half >> 28 - places) & Half;

    /// <summary>
    /// The first entry of order supplies the result's highest bit, and the result has as many bits
    /// as order has entries.
    /// </summary>
    private static ulong Permute(ulong bits, int width, byte[] order)
    {
        var result = 0ul;
        foreach (var place in order)
            result = result << 1 | bits >> width - place & 1;
        return result;
    }
}
