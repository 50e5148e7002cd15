using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Rooms;

/// <summary>Every player who can pay for it may play it, against another one who looks for the same game.</summary>
internal sealed class OpenGame(IEnumerable<IBotCardPart> guests, GameTables tables, Experiments experiments, ServerSettings settings) : GameKind
{
    private const int FirstGames = 3, GamesPerLevel = 40, LargestStakeToLearn = 1000;

    public override bool IsForStrangers => true;

    public override bool HasAdverts => true;

    public override bool Includes(GameTerms terms) => terms is
    {
        Mode: GameMode.Public,
        Suite: SuiteType.Regular,
        RoomType: RoomType.Classic or RoomType.Hypergammon,
        IsTournament: false,
    };

    /// <summary>Tables open with a player's level, unless the host has opened them all. Testers sit down where they like.</summary>
    public override JoinError GetRefusal(GameTerms terms, long account, Books books) =>
        !terms.IsAllIn && !settings.IsDevelopment && experiments.IsOn(Experiment.BetLevelLock) && GetBets(tables, terms, MatchType.MatchMaking).GetBetOption(terms.Cost) is { } option
        && option.unlockLevel > tables.Levels.GetLevelForXp(books.Read<Profile>(account).Xp)
            ? JoinError.NotOffered
            : JoinError.None;

    public override bool TakesTickets(GameTerms terms, MatchType matchType) => !terms.IsAllIn && matchType != MatchType.Rematch;

    public override Room? Choose(IReadOnlyList<Room> waiting, GameTerms terms) => waiting.FirstOrDefault(room => room.Terms == terms && room.IsAnybodyThere);

    public override (double Shortest, double Longest)? GetTimeToBot(GameTerms terms) =>
        terms.TestSetup is { customBotJoinDelay: > 0 and var delay } ? (delay, delay) : (1, 2);

    public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random)
    {
        PlayerInfo bot;
        do
            bot = base.DescribeBot(room, peer, tables, random);
        while (!BotCard.IsDue(bot, peer));
        foreach (var guest in guests)
            guest.AddTo(bot, peer, random);
        return bot;
    }

    /// <summary>A new player's first games are against a bot that a beginner can beat, whatever the stake. At the small tables the bots then become
    /// better with the player. No bot loses on purpose.</summary>
    public override BotLevel GetBotLevel(Room room)
    {
        if (IsForBeginner(room))
            return BotLevels.Weakest;
        var level = Opponents.GetLevel(room.Bets, room.Terms.Cost, BotLevels.Weakest);
        if (room.Terms is not { RoomType: RoomType.Classic, Cost: <= LargestStakeToLearn })
            return level;
        var learned = BotLevels.Weakest + GetGamesPlayed(room) / GamesPerLevel;
        return learned < level ? learned : level;
    }

    /// <summary>A player who has just learned to move should not lose a game over a question that beginners do not understand yet.</summary>
    public override bool LetsBotDouble(Room room) => !IsForBeginner(room);

    private static bool IsForBeginner(Room room) => GetGamesPlayed(room) < FirstGames;

    /// <summary>Of the player at the table who has played least.</summary>
    private static int GetGamesPlayed(Room room) =>
        room.Game.GetPlayers().Where(static player => !player.isBot).Select(static player => player.playerStat?.gamesPlayed ?? 0).DefaultIfEmpty(int.MaxValue).Min();
}
