namespace Ruzizezare.Protocol.User;

/// <summary>The faces that a player holds of one dice design. All six counts travel in a single number, three decimal digits a
/// face, face 1 lowest; a face is unlocked while its count is above 0.</summary>
public class DiceData(string? id, long value)
{
    private const int faceCount = 6;
    private const long countBase = 1000;

    public DiceData(long value) : this(null, value) { }

    public string? Id => id;
    public long DiceValue => value;

    /// <summary>What one copy of a face adds to the number.</summary>
    public static long GetUnitDiceFaceValue(int face)
    {
        var unit = 1L;
        while (--face > 0) unit *= countBase;
        return unit;
    }

    public static bool IsFaceUnlocked(int face, long value) => CountOf(face, value) > 0;

    /// <summary>The count of each face, face 1 first.</summary>
    public static List<int> GetDiceFaces(long value) => [.. Faces.Select(face => CountOf(face, value))];

    public static int GetUnlockedFaceCount(long value) => Faces.Count(face => IsFaceUnlocked(face, value));

    public static bool HasZeroFaces(long value) => GetUnlockedFaceCount(value) == 0;

    public static bool IsComplete(long value) => GetUnlockedFaceCount(value) == faceCount;

    public static bool IsPartiallyUnlocked(long value) => !HasZeroFaces(value) && !IsComplete(value);

    public static List<int> GetLockedFaces(long value) => [.. Faces.Where(face => !IsFaceUnlocked(face, value))];

    public static List<int> GetUnLockedFaces(long value) => [.. Faces.Where(face => IsFaceUnlocked(face, value))];

    /// <summary>Different locked faces in random order.</summary>
    public static List<int> GetRandomLockedDiceFaces(int n, long value, Random random)
    {
        var faces = GetLockedFaces(value).ToArray();
        if (n > faces.Length) throw new ArgumentException("Not enough unique numbers in the range");
        random.Shuffle(faces);
        return [.. faces.Take(n)];
    }

    /// <summary>Every face once.</summary>
    public static long ReturnCompleteDiceValue() => CompleteDice(0);

    /// <summary>Adds the missing faces and keeps the counts of the others.</summary>
    public static long CompleteDice(long value) => value + GetLockedFaces(value).Sum(GetUnitDiceFaceValue);

    public static long AddFace(long value, int face, int n) => value + n * GetUnitDiceFaceValue(face);

    private static IEnumerable<int> Faces => Enumerable.Range(1, faceCount);

    private static int CountOf(int face, long value) => (int)(value / GetUnitDiceFaceValue(face) % countBase);
}
