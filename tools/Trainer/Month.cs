using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server;
using Ruzizezare.Siege;

namespace Ruzizezare.Trainer;

/// <summary>People of several strengths play for a month, on the real server and out of its own purses. Whoever changes a table of prices, prizes or
/// levels sees here what it does to them.</summary>
internal sealed class Month(GameServer server, string kind, Func<int, BotLevel> strength)
{
    private const int Days = 30, GamesPerDay = 8, FirstGames = 20, StakesInPurse = 10;
    private static readonly int[] levelsToReach = [2, 5, 9];
    private static readonly BetConfig tables = Read<ClassicBetConfig>();
    private static readonly LevelConfig levels = Read<LevelConfig>();

    private readonly Lock gate = new();
    private readonly List<Life> lives = [];

    public static async Task PlayAsync(int players)
    {
        var clock = new DayByDay();
        await using var server = await GameServer.StartAsync(new ServerSettings { Haste = 1000, Clock = clock, IsDevelopment = true });
        Month[] kinds =
        [
            new(server, "learner", static day => BotLevel.Newcomer + day / 8),
            new(server, "stays weak", static _ => BotLevel.Newcomer),
            new(server, "expert", static _ => BotLevel.Expert),
        ];
        for (clock.Day = 0; clock.Day < Days; clock.Day++)
            await Task.WhenAll(kinds.SelectMany(kind => Enumerable.Range(0, players).Select(number => kind.LiveAsync(number, clock.Day))));
        Console.WriteLine($"| {GamesPerDay} games a day | won of the first {FirstGames} | months that hit 0 gold | unpayable games a month | games to level {string.Join(" / ", levelsToReach)} | gold on day {Days} |");
        Console.WriteLine("|---|---|---|---|---|---|");
        foreach (var kind in kinds)
            Console.WriteLine(kind.Describe());
    }

    private async Task LiveAsync(int number, int day)
    {
        Life life;
        lock (gate)
        {
            if (lives.Count <= number)
                lives.AddRange(Enumerable.Range(lives.Count, number + 1 - lives.Count).Select(_ => new Life()));
            life = lives[number];
        }
        using var player = new ScriptedClient(server.Address, $"{kind} {number}", number) { Mind = new BotPlayer(strength(day)), Doubt = 0 };
        await player.SignInAsync();
        await player.TellAsync(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyRewardFactor());
        for (var game = 0; game < GamesPerDay; game++)
        {
            await TakeAsync(player);
            var level = levels.GetLevelForXp(player.User.xp);
            life.NoteLevel(level);
            if (player.Gold < tables.GetBetOptions()[0].betAmount)
            {
                life.Unpayable++;
                await player.TellAsync(UserPayloadURI.GetAdReward, new GetAdRewardMessage { Payload = new GetAdReward { rewardType = (int)AdRewardType.LowBalance } });
                await player.SignInAsync();
            }
            // People sit down where a loss would not hurt much.
            var stake = tables.GetBetOptions().Where(option => option.unlockLevel <= level && StakesInPurse * option.betAmount <= player.Gold)
                .Select(static option => option.betAmount).DefaultIfEmpty(tables.GetBetOptions()[0].betAmount).Max();
            var end = await player.PlayAsync(Crowd.Wish(RoomType.Classic, stake));
            if (end is not null)
                life.NoteGame(hasWon: end.ranks![player.Seat] == 1);
        }
        await player.SignInAsync();
        life.Gold = player.Gold;
    }

    /// <summary>Takes what waits for the player, and looks at what he has.</summary>
    private static async Task TakeAsync(ScriptedClient player)
    {
        await player.SignInAsync();
        foreach (var level in player.User.pendingLevelUps ?? [])
            await player.TellAsync(UserPayloadURI.LevelledUp, new LevelledUpMessage { Payload = new LevelledUp { level = level } });
        if (player.User.questsData?.Where(static quest => quest.questState == QuestState.Completed).Select(static quest => quest.questID!).ToList() is { Count: > 0 } quests)
            await player.TellAsync(UserPayloadURI.ClaimQuestReward, new ClaimQuestReward { Payload = quests });
        await player.SignInAsync();
    }

    private static T Read<T>() where T : Config
    {
        var table = WireCodec.Read<T>(File.ReadAllBytes(Path.Combine(ShippedTables.Folder, ConfigMap.Of<T>().FileName + ".json")));
        table.Initialize();
        return table;
    }

    private string Describe()
    {
        var first = lives.Average(static life => life.WonOfFirst / (double)FirstGames);
        var toLevels = levelsToReach.Select(level => lives.Select(life => life.GamesToLevel.GetValueOrDefault(level, int.MaxValue)).Order().ElementAt(lives.Count / 2) is < int.MaxValue and var games ? $"{games}" : "-");
        return $"| {kind} | {first:P0} | {lives.Average(static life => life.Unpayable > 0 ? 1.0 : 0):P0} | {lives.Average(static life => life.Unpayable):0.#} | {string.Join(" / ", toLevels)} | {lives.Average(static life => life.Gold):N0} |";
    }

    private sealed class Life
    {
        private int games;

        public int WonOfFirst { get; private set; }
        public int Unpayable { get; set; }
        public long Gold { get; set; }
        public Dictionary<int, int> GamesToLevel { get; } = [];

        public void NoteGame(bool hasWon) => WonOfFirst += games++ < FirstGames && hasWon ? 1 : 0;

        public void NoteLevel(int level)
        {
            for (var reached = 2; reached <= level; reached++)
                GamesToLevel.TryAdd(reached, games);
        }
    }

    /// <summary>Jumps from day to day.</summary>
    private sealed class DayByDay : TimeProvider
    {
        public int Day { get; set; }

        public override DateTimeOffset GetUtcNow() => new DateTimeOffset(2026, 3, 1, 12, 0, 0, TimeSpan.Zero).AddDays(Day);
    }
}
