using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Vip;

/// <summary>Which bots sit at the VIP tables. All tables are seen side by side, and nobody can be at two of them.</summary>
internal sealed class SeatedBots
{
    private readonly Gate gate = new(GateOrder.Last);
    private readonly Dictionary<string, string?[]> namesAt = [];

    /// <summary>Keeps a chair for a bot of this name. False if one sits somewhere already.</summary>
    public bool TrySeat(string name, Room room)
    {
        using (gate.Enter())
        {
            if (namesAt.Values.Any(names => names.Contains(name)))
                return false;
            namesAt[room.Id] = [.. namesAt.GetValueOrDefault(room.Id, []), name];
            return true;
        }
    }

    public void Follow(Room room)
    {
        var names = room.Seats.Where(static seat => seat.Account is null).Select(static seat => seat.Face.name).ToArray();
        using (gate.Enter())
            namesAt[room.Id] = names;
    }

    public void Forget(Room room)
    {
        using (gate.Enter())
            namesAt.Remove(room.Id);
    }
}
