using System.Globalization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>
/// While the event runs, a player may race some others, again and again: the player who bears off most marked checkers within the hour is first. A
/// race that has begun goes on after the event, and its prize waits until it is claimed; then the next one can begin.
/// </summary>
internal sealed class TokenRaces(AccountStore accounts, GameTables tables, FeatureLevels levels, Almanac almanac, RewardPayer rewards, ServerSettings settings) : IFeature, IUserRecordPart, IReminderPart
{
    /// <summary>A client that asks for the result when its time is over finds that it is.</summary>
    private const double Grace = 2;

    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(3), Rests: TimeSpan.FromDays(1));

    /// <summary>Also where events pass in no time, there is one to look at.</summary>
    private readonly double raceSeconds = Math.Max(10, TimeSpan.FromHours(1).TotalSeconds / settings.PeriodSpeed);

    private LiveOpsRaceConfig Table => tables.GetConfig<LiveOpsRaceConfig>();

    public (ReminderKind, double) GetReminder(long account, Books books) => (ReminderKind.TokenRaceMiddle, almanac.GetPeriod(cycle, account, books).SecondsToMiddle);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.StartLiveOpsRace, Start);
        handlers.On(RouterHeader.User, UserPayloadURI.LiveOpsRaceDataRequest, connection => connection.Send(accounts.Change(books => GetNews(connection.Account, books))));
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.ClaimLiveOpsRaceReward, Claim);
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.liveOpsRaceData = Describe(account.Id, Open(account.Id, books), books);

    public UpdateLiveOpsRaceDataMessage GetNews(long account, Books books) =>
        new() { RouterHeader = RouterHeader.User, PayloadURI = UserPayloadURI.UpdateLiveOpsRaceData, Payload = Describe(account, Open(account, books), books) };

    public bool IsRunning(TokenRaceRecord race) => race.Number > 0 && GetSecondsLeft(race) > 0;

    public TokenRaceRecord Open(long account, Books books)
    {
        var race = books.Read<TokenRaceRecord>(account);
        if (race.Mend(settings.Clock.GetUtcNow()))
            books.Write(account, race);
        return race;
    }

    /// <summary>The race's data go first, for with the second message the client shows them.</summary>
    private void Start(Connection connection)
    {
        var (hasBegun, news) = accounts.Change(books => (TryStart(connection.Account, books), GetNews(connection.Account, books)));
        connection.Send(news);
        connection.Send(new LiveOpsRaceStartAckMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.LiveOpsRaceStartAck,
            Payload = new() { raceType = news.Payload!.raceType, raceLevel = news.Payload.raceLevel, error = hasBegun ? 0 : RequestError.Refused },
        });
    }

    /// <summary>Also true while one runs: then the client has missed that it began.</summary>
    private bool TryStart(long account, Books books)
    {
        var (race, period) = (Open(account, books), almanac.GetPeriod(cycle, account, books));
        if (IsRunning(race))
            return true;
        if (!race.IsClaimed || !period.IsLive || !levels.IsUnlocked(FeatureType.LIVE_OPS_RACE, account, books))
            return false;
        var last = books.Turn(account, TokenRaceRecord.Key, race, period.Number); // of this event
        books.Write(account, new TokenRaceRecord
        {
            Number = race.Number + 1,
            Event = last.Event,
            Level = last.Number == 0 ? 1 : HasWon(account, last, books) ? Math.Min(last.Level + 1, LiveOpsRaceConfig.LastLevel) : last.Level,
            Began = settings.Clock.GetUtcNow(),
            Face = books.Read<Profile>(account).AvatarId,
            IsClaimed = false,
        });
        return true;
    }

    private LiveOpsRaceRewardAckMessage Claim(long account, Books books)
    {
        var race = Open(account, books);
        if (!race.IsClaimed && !IsRunning(race))
        {
            race.IsClaimed = true;
            race.Prize = HasWon(account, race, books) ? Table.GetRewardsInfoForRaceLevel(race.Level, NameOf(race.Event)) : [];
            books.Write(account, race);
            rewards.Pay(books, account, race.Prize);
        }
        return new()
        {
            PayloadURI = UserPayloadURI.LiveOpsRaceRewardAck,
            Payload = new() { gameRewardsInfo = race.Prize, liveOpsRaceData = Describe(account, race, books) },
        };
    }

    private LiveOpsRaceData Describe(long account, TokenRaceRecord race, Books books)
    {
        var (period, isRunning) = (almanac.GetPeriod(cycle, account, books), IsRunning(race));
        return new()
        {
            // The races of an event look alike, and the next event's differ. Between two of them it is the next one's turn.
            raceType = (!race.IsClaimed ? race.Event : period.IsLive ? period.Number : period.Number + 1) % 2 == 1 ? LiveOpsRaceType.AirShow : LiveOpsRaceType.RoadStar,
            raceEndTime = isRunning ? GetSecondsLeft(race) : 0,
            raceLevel = race.Level,
            // The client itself adds the game that is being played.
            raceScore = isRunning ? race.Score : GetFinalScore(race),
            isClaimed = race.IsClaimed,
            IsRacePartOfCurrentEvent = race.Number > 0 && period.IsLive && race.Event == period.Number,
            raceUsersInfo = race.Number > 0 ? GetRacers(account, race, books) : [],
            featureEventTimeData = period.Describe(),
        };
    }

    /// <summary>No other racer is ahead. Each has at least one point, so a player without any has not won.</summary>
    private bool HasWon(long account, TokenRaceRecord race, Books books) => GetRacers(account, race, books).TrueForAll(racer => racer.raceScore <= GetFinalScore(race));

    private List<LiveOpsRaceUserInfo> GetRacers(long account, TokenRaceRecord race, Books books) =>
        TokenRacers.Get(account, race, Table.GetRivalCount(race.Level), IsRunning(race) ? 1 - GetSecondsLeft(race) / raceSeconds : 1, race.Face ?? books.Read<Profile>(account).AvatarId);

    private static int GetFinalScore(TokenRaceRecord race) => race.Score + race.InGame;

    private double GetSecondsLeft(TokenRaceRecord race) => raceSeconds - (settings.Clock.GetUtcNow() - race.Began).TotalSeconds is >= Grace and var left ? left : 0;

    private static string NameOf(int period) => period.ToString(CultureInfo.InvariantCulture);
}
