using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Session;

// What the features know of the player.
public sealed partial class UserData
{
    private readonly Dictionary<Type, PlayerPart> parts = [];
    private readonly List<PlayerPart> counting = [];

    public T Part<T>() where T : PlayerPart => (T)parts[typeof(T)];

    /// <summary>Runs in every frame, so it leaves nothing behind; and a part that fails would fail in every frame.</summary>
    internal void CountParts(double elapsed)
    {
        for (var i = counting.Count - 1; i >= 0; i--)
            try
            {
                counting[i].Count(elapsed);
            }
            catch (Exception error)
            {
                Stage.Current.Log.Error(null, $"{counting[i].GetType().Name}, countdowns,", error);
                counting.RemoveAt(i);
            }
    }

    /// <summary>The player has done something that quests and events may count.</summary>
    /// <param name="value">How often; for a quest about a stake, the stake that was played.</param>
    public void TellDeed(QuestType deed, long value) => EachPart("a deed", part => part.OnDeed(deed, value));

    /// <summary>Asks for what may have changed while the server could not tell.</summary>
    public void AskForChanges() => EachPart("the line is back", static part => part.OnReconnected());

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
            counting.Add(part);
        }
        EachPart("user record", part => part.Begin(this, record));
    }
}
