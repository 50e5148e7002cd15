using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Server.Rooms;

/// <summary>What players have to agree on to be put together.</summary>
/// <param name="ChallengedCode">The game code of the friend who is challenged to a private game, or null.</param>
/// <param name="TestSetup">A tester's wish for a certain board. It agrees with no other.</param>
/// <param name="IsAllIn">The stake is all that the player has.</param>
/// <param name="IsTournament">The game is one of several that belong together.</param>
/// <param name="Choice">What else was chosen, in words of the kind of game: the tile of a puzzle, the bot to play against.</param>
internal sealed record GameTerms(GameMode Mode, RoomType RoomType, SuiteType Suite, long Cost, bool IsDoublingDisabled, string? ChallengedCode, RoomJoin? TestSetup,
    bool IsAllIn = false, bool IsTournament = false, string? Choice = null)
{
    public static GameTerms Of(RoomJoin wish, bool isDevelopment) => new(
        wish.gameMode, wish.roomType, wish.suiteType, wish.isAllInBet ? 0 : wish.roomCost, wish.isDoublingDisabled,
        string.IsNullOrEmpty(wish.challengedGameCode) ? null : wish.challengedGameCode, isDevelopment && wish.customBoardSetup ? wish : null, wish.isAllInBet, wish.matchType == MatchType.Tournament);

    /// <summary>Whether a player who asks for this could mean a game with those terms. Only the server knows how much "all" is, and often which room
    /// is meant.</summary>
    public bool CouldMean(GameTerms those) => this with { TestSetup = null, Choice = Choice ?? those.Choice } == those with { TestSetup = null, Cost = IsAllIn ? 0 : those.Cost };

    /// <summary>Null for a stake that there is not.</summary>
    public BetOption? FindOption(BetConfig bets) => !IsAllIn ? bets.GetBetOption(Cost) : bets.allInBetOption is { } allIn && allIn.betAmount <= Cost ? allIn : null;

    public GameConfiguration ToConfiguration(MatchType matchType) => new()
    {
        gameMode = Mode,
        gameType = GameType.Dudar,
        roomType = RoomType,
        matchType = matchType,
        suiteType = Suite,
        roomCost = Cost,
        isAllInBet = IsAllIn,
        isDoublingDisabled = IsDoublingDisabled,
        isRemoteGame = true,
        customXpMult = Math.Max(1, TestSetup?.customXpMult ?? 1),
    };
}
