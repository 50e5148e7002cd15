using Ruzizezare.Engine;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// What the features know of the player.
public sealed partial class UserData
{
    private readonly Dictionary<Type, PlayerPart> parts = [];

    public T Part<T>() where T : PlayerPart => (T)parts[typeof(T)];

    internal void EachPart(string what, Action<PlayerPart> act)
    {
        foreach (var part in parts.Values)
            Stage.Current.Log.Guard(null, $"{part.GetType().Name}, {what},", () => act(part));
    }

    private void ReadParts(UserPayload record)
    {
        foreach (var (_, source) in Stage.Current.Catalog.All<PlayerPartSource>())
        {
            var part = source.Make();
            parts.Add(part.GetType(), part);
        }
        EachPart("user record", part => part.Begin(this, record));
    }
}
