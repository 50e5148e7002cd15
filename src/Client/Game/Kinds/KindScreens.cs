namespace Ruzizezare.Client.Game;

/// <summary>The place in a scene where each kind of game shows its own screen of one sort, and all others the usual one.</summary>
/// <typeparam name="T">What the game manager knows of the screens.</typeparam>
public sealed class KindScreens<T> : Node where T : class
{
    private readonly Dictionary<GameKind, T> own = [];
    private readonly T usual;

    public KindScreens(T usual, Func<GameKind, Node?> make)
    {
        this.usual = usual;
        Inset = 0;
        Children.Add((Node)(object)usual);
        foreach (var kind in GameKinds.All)
            Stage.Current.Log.Guard(this, $"{kind.GetType().Name}, {typeof(T).Name},", () =>
            {
                if (make(kind) is not { } screen)
                    return;
                if (screen is T told)
                    own.Add(kind, told);
                Children.Add(screen);
            });
    }

    /// <summary>The screen for a game of this kind. A scene without a place for several is asked for its only one.</summary>
    internal static T? Find(Scene? scene, GameKind kind) =>
        scene?.Find<KindScreens<T>>() is { } screens ? screens.own.GetValueOrDefault(kind, screens.usual) : scene as T ?? scene?.Find<T>();
}
