/*
 * Lives through a number of days as one player on a server of its own and keeps the figures that
 * Month prints. LiveAsync moves the clock by hand and, before each game, takes the waiting rewards
 * and then plays. PlayAsync picks a stake that the purse can bear and notes levels, wins and empty
 * purses. The server reads the same HandClock, so a month passes without being waited for. The
 * figures are meant to be read after LiveAsync has ended.
 */
using Ruzizezare.Protocol.Cards;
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

/// <summary>One person, alone on a server whose clock goes with the day. The opponents are those that the server has for all players, and what waits in the
/// lobby is taken.</summary>
internal sealed class Life(Func<int, BotLevel> strength, int number)
{
    public const int GamesPerDay = 8, FirstGames = 20, NextGames = 40;

    private const int StakesInPurse = 10;

    /// <summary>
    /// A day runs from 8:00 through eight games of 6 minutes and a break of 10 hours to 18:48. The
    /// sum must stay below 24 hours after the first game's hour, or GoTo would set the clock back
    /// the next morning.
    /// </summary>
    private static readonly TimeSpan untilFirstGame = TimeSpan.FromHours(8), gameTime = TimeSpan.FromMinutes(6), untilEvening = TimeSpan.FromHours(10);
    private static readonly BetConfig tables = Read<ClassicBetConfig>();
    private static readonly LevelConfig levels = Read<LevelConfig>();
    private static readonly Dictionary<int, int> unlockLevels = Read<UnlockLevelConfig>().UnlockLevels!;

    private readonly HandClock clock = new();
    private readonly List<bool> games = []; // whether they were won

    /// <summary>
    /// How often the gold was below the first table's stake when a game was due.
    /// </summary>
    public int Unpayable { get; private set; }
    public long Gold { get; private set; }
    /// <summary>
    /// For each level from 2 up, the games finished when it was first noticed. A level that was not
    /// reached has no entry.
    /// </summary>
    public Dictionary<int, int> GamesToLevel { get; } = [];

    /// <summary>
    /// Averages only the games there are: with 50 played, skipping 20 and taking 40 covers the last
    /// 30. With none left the share is 0.
    /// </summary>
    public double GetShareWon(int first, int count) => games.Skip(first).Take(count).Select(static isWon => isWon ? 1.0 : 0).DefaultIfEmpty().Average();

    public async Task LiveAsync(int days)
    {
        await using var server = await GameServer.StartAsync(new ServerSettings { Haste = 1000, Clock = clock, IsDevelopment = true, Log = Console.Error.WriteLine });
        for (var day = 0; day < days; day++)
        {
            clock.GoTo(day, untilFirstGame);
            // The client is new each day, but the name and number stay the same, and so does the
            // server. The strength is asked for anew, so a player can improve over the days.
            using var player = new ScriptedClient(server.Address, "device", number) { Mind = new BotPlayer(strength(day)), Doubt = 0 };
            await player.SignInAsync();
            for (var game = 0; game < GamesPerDay; game++)
            {
                if (game == GamesPerDay / 2)
                    clock.Pass(untilEvening);
                await TakeRewardsAsync(player);
                await PlayAsync(player);
                clock.Pass(gameTime);
            }
            // What the last game brought is taken too, so that Gold holds the purse at the end of
            // the day.
            await TakeRewardsAsync(player);
            Gold = player.Gold;
        }
    }

    private async Task PlayAsync(ScriptedClient player)
    {
        var level = levels.GetLevelForXp(player.User.xp);
        // Several levels can be gained at once: going from 2 to 4 after five games enters 5 for
        // both 3 and 4. TryAdd keeps the earlier entries.
        for (var reached = 2; reached <= level; reached++)
            GamesToLevel.TryAdd(reached, games.Count);
        if (player.Gold < tables.GetBetOptions()[0].betAmount)
        {
            Unpayable++;
            await player.TellAsync(UserPayloadURI.GetAdReward, new GetAdRewardMessage { Payload = new GetAdReward { rewardType = (int)AdRewardType.LowBalance } });
            // The record is read again because the stake below is chosen by the gold after the
            // reward.
            await player.ReadRecordAsync();
        }
        // People sit down where a loss would not hurt much.
        var stake = tables.GetBetOptions().Where(option => option.unlockLevel <= level && StakesInPurse * option.betAmount <= player.Gold)
            .Select(static option => option.betAmount).DefaultIfEmpty(tables.GetBetOptions()[0].betAmount).Max();
        // A game that gives no result is left out of the list, so it counts neither as won nor as
        // lost.
        if (await player.PlayAsync(Crowd.Wish(RoomType.Classic, stake)) is { } end)
            games.Add(end.ranks![player.Seat] == 1);
    }

    /// <summary>Takes all that waits for the player, and looks at what he has then.</summary>
    private async Task TakeRewardsAsync(ScriptedClient player)
    {
        // Read first, so that the claims go by what the last game left, and again at the end, so
        // that the stake is chosen with the rewards in the purse.
        await player.ReadRecordAsync();
        var user = player.User;
        if (user.dailyLoginData is { timeLeft: > 0 })
            await player.TellAsync(UserPayloadURI.ClaimDailyLoginReward, new ClaimDailyLoginRewardMessage { Payload = new() { rewardFactor = 1 } });
        foreach (var level in user.pendingLevelUps ?? [])
            await player.TellAsync(UserPayloadURI.LevelledUp, new LevelledUpMessage { Payload = new() { level = level } });
        // Nothing is sent when there are no quests or none is completed.
        if (user.questsData?.Where(static quest => quest.questState == QuestState.Completed).Select(static quest => quest.questID!).ToList() is { Count: > 0 } quests)
            await player.TellAsync(UserPayloadURI.ClaimQuestReward, new ClaimQuestReward { Payload = quests });
        if (user.duruvIzizTimeLeft == 0)
            await player.TellAsync(UserPayloadURI.CardSelectResponse, new CardSelectMessage { Payload = new() { multiplier = 1 } });
        if (IsUnlocked(FeatureType.TrophyRoad))
            await player.TellAsync(UserPayloadURI.ClaimAllPendingTrophyRoadMilestones, new ClaimAllPendingTrophyRoadMilestonesMessage { Payload = new() });
        if (IsUnlocked(FeatureType.SEASON_PASS))
            await player.TellAsync(UserPayloadURI.ClaimSeasonPassTierRewards, new SeasonPassRewardsClaimMessage { Payload = new() { claimAllPending = true } });
        if (IsUnlocked(FeatureType.LUCKY_DICE))
        {
            foreach (var dice in user.rezezErers ?? [])
                await player.TellAsync(UserPayloadURI.UseRezezErer, new UseRezezErerMessage { Payload = new() { info = dice } });
            await player.TellAsync(UserPayloadURI.SendRezezErer, new SendRezezErerMessage { Payload = new() { friends = [SendRezezErer.Baker] } });
        }
        await player.ReadRecordAsync();

        // The level is worked out from the experience points. A feature that is missing from the
        // table throws.
        bool IsUnlocked(FeatureType feature) => unlockLevels[(int)feature] <= levels.GetLevelForXp(user.xp);
    }

    /// <summary>
    /// Reads a table from the shipped folder under the file name that ConfigMap gives for its type,
    /// and initializes it before anyone uses it.
    /// </summary>
    private static T Read<T>() where T : Config
    {
        var table = WireCodec.Read<T>(File.ReadAllBytes(Path.Combine(ShippedTables.Folder, ConfigMap.Of<T>().FileName + ".json")));
        table.Initialize();
        return table;
    }

    /// <summary>Dates go as they are told to; pauses take their real time.</summary>
    private sealed class HandClock : TimeProvider
    {
        private static readonly DateTimeOffset firstDay = new(2026, 3, 1, 0, 0, 0, TimeSpan.Zero);

        /// <summary>
        /// Time since the first day began. It goes through Interlocked because the server may read
        /// it on other threads while the day moves on.
        /// </summary>
        private long ticks;

        /// <summary>
        /// Sets the time outright, whatever Pass has added, so each day begins at the same hour.
        /// </summary>
        public void GoTo(int day, TimeSpan time) => Interlocked.Exchange(ref ticks, (TimeSpan.FromDays(day) + time).Ticks);

        public void Pass(TimeSpan time) => Interlocked.Add(ref ticks, time.Ticks);

        public override DateTimeOffset GetUtcNow() => firstDay + new TimeSpan(Interlocked.Read(ref ticks));
    }
}
