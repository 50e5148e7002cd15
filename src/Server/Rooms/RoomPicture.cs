using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Server.Rooms;

/// <summary>A room as every player may see it.</summary>
/// <param name="Players">The host first.</param>
/// <param name="Accounts">Of those players who have one.</param>
/// <param name="Pips">Of both players, at the beginning of the turn.</param>
internal sealed record RoomPicture(
    string Id,
    GameTerms Terms,
    GameState State,
    IReadOnlyList<PlayerMiniInfo> Players,
    IReadOnlyList<long> Accounts,
    IReadOnlyList<Spectator> Watchers,
    IReadOnlyList<int> Pips);
