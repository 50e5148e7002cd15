using System.Reflection;

namespace Ruzizezare.Engine;

/// <summary>
/// What a feature brings along. Every class that implements this is found at start, so a new feature adds its pictures, sounds, scenes
/// and dialogs from its own folder, and there is no central list.
/// </summary>
public interface IContent
{
    void AddTo(Catalog catalog);
}

/// <summary>Things by kind and name. Filled once at start, then only read; names lead to code, never to files.</summary>
public sealed class Catalog
{
    private readonly Dictionary<(Type Kind, string Name), object> items = [];

    public static Catalog Empty { get; } = new();

    /// <summary>Collects the content of these assemblies and the engine's own. Each compiler lists the classes in an order of its own, and the published program is
    /// made by another one than the tests: here they always come as the tests have had them.</summary>
    public static Catalog From(params Assembly[] assemblies)
    {
        var catalog = new Catalog();
        foreach (var assembly in assemblies.Append(typeof(Catalog).Assembly).Distinct())
        {
            var content = assembly.GetTypes().Where(static type => type.IsClass && !type.IsAbstract && typeof(IContent).IsAssignableFrom(type));
            foreach (var type in content.OrderByDescending(static type => type.Namespace, StringComparer.Ordinal).ThenBy(static type => type.FullName, StringComparer.Ordinal))
                ((IContent)Activator.CreateInstance(type)!).AddTo(catalog);
        }
        return catalog;
    }

    public void Add<T>(string name, T item) where T : class
    {
        if (!items.TryAdd((typeof(T), name), item))
            throw new ArgumentException($"Two things of kind {typeof(T).Name} are called \"{name}\".", nameof(name));
    }

    public T? Find<T>(string name) where T : class => items.TryGetValue((typeof(T), name), out var item) ? (T)item : null;

    public IEnumerable<KeyValuePair<string, T>> All<T>() where T : class
    {
        foreach (var ((kind, name), item) in items)
            if (kind == typeof(T))
                yield return new(name, (T)item);
    }
}
