using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Worlds.Walks;

/// <summary>How often each dialog, scene and kind of game was seen, and how often somebody was called away from such a game.</summary>
public sealed class Sights
{
    private readonly SortedDictionary<string, int> counts = new(StringComparer.Ordinal);

    public IReadOnlyDictionary<string, int> Counts => counts;

    /// <summary>All that there is to be seen in the program.</summary>
    public static IEnumerable<string> All
    {
        get
        {
            var client = typeof(Launch).Assembly;
            var catalog = Catalog.From(client);
            return
            [
                .. catalog.All<SceneSource>().Select(static scene => Scene(scene.Key)),
                .. catalog.All<ModalSource>().Select(static modal => Dialog(modal.Key)),
                .. client.GetTypes().Where(static type => !type.IsAbstract && type.IsAssignableTo(typeof(GameKind))).SelectMany(static type => new[] { Game(type), Absence(type) }),
            ];
        }
    }

    public static string Scene(string name) => $"scene {name}";

    public static string Dialog(string name) => $"dialog {name}";

    public static string Game(Type kind) => $"game {kind.Name}";

    public static string Absence(Type kind) => $"absence from {kind.Name}";

    public void Add(string sight, int times = 1) => counts[sight] = counts.GetValueOrDefault(sight) + times;

    public void Add(Sights others)
    {
        foreach (var (sight, times) in others.counts)
            Add(sight, times);
    }
}
