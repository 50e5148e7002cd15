namespace Ruzizezare.Rules;

// Which checker lies on which: by seat and place, the last one on top. The top checker alone may move.
public sealed partial class GameData
{
    private readonly List<int>[][] stacks = [NewStacks(), NewStacks()];

    private static List<int>[] NewStacks() => [.. Enumerable.Range(0, Place.Count).Select(_ => new List<int>())];

    /// <summary>The checkers on a point, bottom first; null when the player has none there.</summary>
    public IReadOnlyList<int>? GetPointData(int playerIndex, int point) =>
        Place.IsPoint(point) && GetStack(playerIndex, Place.OfPoint(playerIndex, point)) is { Count: > 0 } stack ? stack : null;

    /// <summary>The checkers on the bar; the last one enters first.</summary>
    public IReadOnlyList<int> GetBarData(int playerIndex) => GetStack(playerIndex, Place.Bar);

    public IReadOnlyList<int> GetBearingOffData(int playerIndex) => GetStack(playerIndex, Place.Tray);

    /// <summary>The checkers of a player by point, as records carry them.</summary>
    public Dictionary<int, List<int>> GetPointsData(int playerIndex) => Enumerable.Range(0, Place.Points)
        .Where(point => GetPointData(playerIndex, point) != null)
        .ToDictionary(point => point, point => GetPointData(playerIndex, point)!.ToList());

    /// <summary>The board as numbers alone.</summary>
    public Position GetPosition()
    {
        var position = new Position();
        for (int seat = 0; seat < 2; seat++)
            for (int place = 0; place < Place.Count; place++)
                position[seat, place] = stacks[seat][place].Count;
        return position;
    }

    /// <summary>Stacks the checkers in the order in which the players' records list them.</summary>
    public void InitPointsData()
    {
        for (int seat = 0; seat < 2; seat++)
        {
            foreach (var stack in stacks[seat])
                stack.Clear();
            if (players[seat] is not { } player)
                continue;
            GetStack(seat, Place.Bar).AddRange(player.initialBarTokensOrder);
            GetStack(seat, Place.Tray).AddRange(player.initialBearingTokensOrder);
            foreach (var (point, tokens) in player.initialPointTokensOrder)
                GetStack(seat, Place.OfPoint(seat, point)).AddRange(tokens);
        }
    }

    /// <summary>Whether the player waits on the bar before six closed points.</summary>
    public bool IsPlayerBlocked(int playerIndex)
    {
        var position = GetPosition();
        return position[playerIndex, Place.Bar] > 0
            && Enumerable.Range(1, 6).All(die => !position.CanMove(playerIndex, Place.Bar, die));
    }

    internal List<int> GetStack(int playerIndex, int place) => stacks[playerIndex][Math.Max(place, Place.Tray)];
}
