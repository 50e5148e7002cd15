/*
 * Sets the rules of the public game between strangers: which terms belong to it, which waiting
 * room a player joins, and what bot may sit down instead.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Games;

/// <summary>Anybody may play it who can pay for it, against whoever looks for the same game.</summary>
internal sealed class OpenGame(IEnumerable<IBotCardPart> guests) : GameKind
{
    public override bool IsForStrangers => true;

    public override bool HasAdverts => true;

    public override bool Includes(GameTerms terms) => terms is
    {
        Mode: GameMode.Public,
        Suite: SuiteType.Regular,
        RoomType: RoomType.Classic or RoomType.Hypergammon,
        IsTournament: false,
    };

    public override bool TakesTickets(GameTerms terms, MatchType matchType) => !terms.IsAllIn && matchType != MatchType.Rematch;

    /// <summary>
    /// The first fitting room in list order wins; null if none has these terms with somebody there.
    /// </summary>
    public override Room? Choose(IReadOnlyList<Room> waiting, GameTerms terms) => waiting.FirstOrDefault(room => room.Terms == terms && room.IsAnybodyThere);

    /// <summary>
    /// A test delay of 3 gives (3, 3), which leaves nothing to chance; 0 or no test setup gives (2,
    /// 5).
    /// </summary>
    public override (double Shortest, double Longest)? GetTimeToBot(GameTerms terms) =>
        terms.TestSetup is { customBotJoinDelay: > 0 and var delay } ? (delay, delay) : (2, 5);

    public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random)
    {
        var bot = base.DescribeBot(room, peer, tables, random);
        // Guests change the same bot in turn, so a later one may overwrite an earlier one.
        foreach (var guest in guests)
            guest.AddTo(bot, peer, random);
        return bot;
    }

    public override void CountWin(GameStat career) => career.twoGamesWon++;
}
