namespace Ruzizezare.Server.Accounts;

/// <summary>All features that take part in one thing, such as the end of a game. Each does its share or, when it fails, none of it: the others
/// go on, and the books keep what they did.</summary>
internal sealed class Parts<T>(IEnumerable<T> parts, ServerSettings settings) where T : class
{
    public void Each(Books books, Action<T> act)
    {
        foreach (var part in parts)
            books.Try(() => act(part), error => settings.Log($"{part.GetType().Name} failed: {error}"));
    }
}
