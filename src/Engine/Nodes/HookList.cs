using System.Collections.Concurrent;
using System.Reflection;

namespace Ruzizezare.Engine;

[Flags]
internal enum Hooks
{
    None = 0,
    Update = 1,
    LateUpdate = 2,
    Pause = 4,
    Draw = 8,
    DrawOver = 16,
}

/// <summary>Which of the frame's hooks a class overrides: only those are ever called, so a tree of thousands of quiet nodes costs nothing.</summary>
internal static class HookTable
{
    private static readonly ConcurrentDictionary<Type, Hooks> Known = new();

    private static readonly Dictionary<string, Hooks> ByMethod = new()
    {
        ["Update"] = Hooks.Update,
        ["LateUpdate"] = Hooks.LateUpdate,
        ["OnPause"] = Hooks.Pause,
        ["Draw"] = Hooks.Draw,
        ["DrawOver"] = Hooks.DrawOver,
    };

    /// <summary>What a class inherits is looked up once for all that inherit it: a start meets hundreds of classes.</summary>
    public static Hooks Of(Type type) => type == typeof(Node) ? Hooks.None : Known.GetOrAdd(type, static type => Of(type.BaseType!) | FindOwn(type));

    private static Hooks FindOwn(Type type)
    {
        var hooks = Hooks.None;
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            if (method.IsVirtual && ByMethod.TryGetValue(method.Name, out var hook) && method.GetBaseDefinition().DeclaringType == typeof(Node))
                hooks |= hook;
        return hooks;
    }
}

/// <summary>Nodes that one hook calls, in the order they came. They may come and go while the list runs.</summary>
internal sealed class HookList
{
    private readonly List<Node?> nodes = [];
    private readonly Dictionary<Node, int> places = [];
    private int gaps;
    private bool running;

    public void Add(Node node)
    {
        if (places.TryAdd(node, nodes.Count))
            nodes.Add(node);
    }

    public void Remove(Node node)
    {
        if (!places.Remove(node, out var place))
            return;
        nodes[place] = null;
        gaps++;
    }

    /// <summary>Calls every node that was there when the run began; newcomers wait for the next one.</summary>
    public void Run(Action<Node> hook)
    {
        if (running)
            return;
        running = true;
        var count = nodes.Count;
        for (var i = 0; i < count; i++)
            if (nodes[i] is { } node)
                hook(node);
        running = false;
        if (gaps > 16 && gaps * 2 > nodes.Count)
            Close();
    }

    private void Close()
    {
        nodes.RemoveAll(static node => node == null);
        for (var i = 0; i < nodes.Count; i++)
            places[nodes[i]!] = i;
        gaps = 0;
    }
}
