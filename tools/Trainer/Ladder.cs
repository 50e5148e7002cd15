/*
 * Prints a table of matches for two room types, from simple players up to the bot levels. Players
 * are passed as factories because Match calls them once for each worker, so no two threads share a
 * player. Points are those of the player named first in the title, so a plus means that it did
 * better.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

/// <summary>How good the players are, measured against each other.</summary>
internal static class Ladder
{
    public static void Climb(int games)
    {
        foreach (var roomType in (RoomType[])[RoomType.Classic, RoomType.Hypergammon])
        {
            var start = Starts.Get(roomType);
            Func<IPlayer> plain = () => new PlainPlayer(), score = () => new ScorePlayer(), expert = Sit(BotLevel.Expert, start);
            Print($"{roomType}: plain against score", Match.Play(start, plain, score, games));
            Print($"{roomType}: expert against plain", Match.Play(start, expert, plain, games));
            Print($"{roomType}: expert against score", Match.Play(start, expert, score, games));
            // The expert is the yardstick and doesn't meet itself. The master plays half as many
            // games: of 1000, it gets 500, which Match plays as 250 pairs.
            foreach (var level in Enum.GetValues<BotLevel>())
                if (level != BotLevel.Expert)
                    Print($"{roomType}: {level} against expert", Match.Play(start, Sit(level, start), expert, level == BotLevel.Master ? games / 2 : games));
        }
    }

    private static Func<IPlayer> Sit(BotLevel level, Board start) => () => new BotOfLevel(level.GetSkill(), start);

    private static void Print(string title, Match match) => Console.WriteLine($"{title,-40} {match}");
}
