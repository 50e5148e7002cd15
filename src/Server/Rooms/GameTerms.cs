using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Rooms;

/// <summary>What players have to agree on to be put together.</summary>
/// <param name="ChallengedCode">The game code of the friend who is challenged to a private game, or null.</param>
/// <param name="TestSetup">A tester's wish for a certain board. It agrees with no other.</param>
internal sealed record GameTerms(GameMode Mode, RoomType RoomType, SuiteType Suite, long Cost, bool IsDoublingDisabled, string? ChallengedCode, RoomJoin? TestSetup)
{
    public static GameTerms Of(RoomJoin wish, bool isDevelopment) => new(
        wish.gameMode, wish.roomType, wish.suiteType, wish.roomCost, wish.isDoublingDisabled,
        string.IsNullOrEmpty(wish.challengedGameCode) ? null : wish.challengedGameCode, isDevelopment && wish.customBoardSetup ? wish : null);

    /// <summary>Anybody may play it who can pay for it.</summary>
    public bool IsOpenToAll => this is { Mode: GameMode.Public or GameMode.Private, RoomType: RoomType.Classic or RoomType.Hypergammon, Suite: SuiteType.Regular };

    public GameConfiguration ToConfiguration(MatchType matchType) => new()
    {
        gameMode = Mode,
        gameType = GameType.Dudar,
        roomType = RoomType,
        matchType = matchType,
        suiteType = Suite,
        roomCost = Cost,
        isDoublingDisabled = IsDoublingDisabled,
        isRemoteGame = true,
        customXpMult = Math.Max(1, TestSetup?.customXpMult ?? 1),
    };
}
