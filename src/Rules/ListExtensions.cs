namespace Ruzizezare.Rules;

internal static class ListExtensions
{
    /// <summary>Fills a list anew; nothing given leaves it empty.</summary>
    public static void Replace<T>(this List<T> list, IEnumerable<T>? items)
    {
        list.Clear();
        if (items != null)
            list.AddRange(items);
    }
}
