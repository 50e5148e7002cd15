using System.Globalization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Leagues;
using Ruzizezare.Protocol.Lobby;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Platform;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Leagues;

/// <summary>
/// While the event runs, a player may race one rival for some hours, as the dog or as the cat. After a loss the player may try again, on the same
/// side; a win is the event's last race. One that has begun goes on after the event, and its result waits until it is asked for.
/// </summary>
internal sealed class RivalRaces(AccountStore accounts, GameTables tables, FeatureLevels levels, Almanac almanac, RewardPayer rewards, ServerSettings settings) : IFeature, ILobbyInfoPart, IReminderPart
{
    private const int Rival = 1;

    /// <summary>A client that asks for the result when its time is over finds that it is.</summary>
    private const double Grace = 2;

    /// <summary>Tells a client that a result waits for it.</summary>
    private const double Over = -1;

    private static readonly Cycle cycle = new(Runs: TimeSpan.FromDays(2), Rests: TimeSpan.FromDays(1));

    /// <summary>Also where events pass in no time, there is one to look at.</summary>
    private readonly double raceSeconds = Math.Max(10, TimeSpan.FromHours(4).TotalSeconds / settings.PeriodSpeed);

    private ZeduRovodiConfig Table => tables.GetConfig<ZeduRovodiConfig>();

    public (ReminderKind, double) GetReminder(long account, Books books) => (ReminderKind.RivalRaceMiddle, almanac.GetPeriod(cycle, account, books).SecondsToMiddle);

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<StartZeduRovodiRace>(RouterHeader.User, UserPayloadURI.StartVuriRivalRaceReq, (connection, wish) => connection.Send(new StartZeduRovodiRaceRespMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.StartVuriRivalRaceReqAck,
            Payload = accounts.Change(books => new StartZeduRovodiRaceResp { zeduRovodiData = Start(connection.Account, wish.characterType, books) }),
        }));
        handlers.On(RouterHeader.User, UserPayloadURI.VuriRivalRaceDataReq, connection => connection.Send(new ZeduRovodiDataRespMessage
        {
            RouterHeader = RouterHeader.User,
            PayloadURI = UserPayloadURI.VuriRivalRaceDataReqAck,
            Payload = accounts.Change(books => new ZeduRovodiDataResp
            {
                zeduRovodiData = Describe(connection.Account, Open(connection.Account, books), books),
                featureEventTimeData = almanac.GetPeriod(cycle, connection.Account, books).Describe(),
            }),
        }));
        handlers.OnClaim(RouterHeader.User, UserPayloadURI.VuriRivalRaceRewardReq, (account, books) =>
            new ZeduRovodiClaimRewardRespMessage { PayloadURI = UserPayloadURI.VuriRivalRaceRewardReqAck, Payload = Claim(account, books) });
    }

    public void AddTo(LobbyInfoGet info, long account, Books books)
    {
        info.zeduRovodiData = Describe(account, Open(account, books), books);
        info.featureTimeDataByType![(int)FeatureEventType.ZeduRovodi] = almanac.GetPeriod(cycle, account, books).Describe();
    }

    public bool IsRunning(RivalRaceRecord race) => race.Number > 0 && GetSecondsLeft(race) > 0;

    public RivalRaceRecord Open(long account, Books books)
    {
        var race = books.Read<RivalRaceRecord>(account);
        if (race.Mend(settings.Clock.GetUtcNow()))
            books.Write(account, race);
        return race;
    }

    /// <summary>The present rival, the same each time.</summary>
    public Dictionary<int, ZeduRovodiUserInfo> GetRivals(long account, RivalRaceRecord race, Books books)
    {
        var random = new Random((int)(account * 1013 + race.Number));
        var ownFace = race.Face ?? books.Read<Profile>(account).AvatarId;
        var others = BotCard.People.Where(person => person.Avatar != ownFace).ToArray();
        var (name, country, avatar) = others[random.Next(others.Length)];
        var (end, luck) = (random.Next(5, 8) * race.Pace, random.NextDouble());
        var progress = IsRunning(race) ? 1 - GetSecondsLeft(race) / raceSeconds : 1;
        return new() { [Rival] = new() { name = name, countryCode = country, avatarID = avatar, RaceScore = RacePace.GetScore(end, luck, .8 + .5 * luck, progress) } };
    }

    /// <summary>While a race runs, or its result waits, it stays the player's race: the client may have missed that it began.</summary>
    private ZeduRovodiData Start(long account, CharacterType team, Books books)
    {
        var (race, period) = (Open(account, books), almanac.GetPeriod(cycle, account, books));
        if (!race.IsClaimed || !period.IsLive || !levels.IsUnlocked(FeatureType.ZeduRovodi, account, books))
            return Describe(account, race, books);
        var last = books.Turn(account, RivalRaceRecord.Key, race, period.Number); // of this event
        var next = last.HasWon ? last : new()
        {
            Number = race.Number + 1,
            Event = last.Event,
            Team = last.Number > 0 ? last.Team : team == CharacterType.Dog ? CharacterType.Dog : CharacterType.Cat,
            Began = settings.Clock.GetUtcNow(),
            Face = books.Read<Profile>(account).AvatarId,
            Pace = race.Worth,
            Worth = race.Worth,
            IsClaimed = false,
        };
        books.Write(account, next);
        return Describe(account, next, books);
    }

    private ZeduRovodiClaimRewardResp Claim(long account, Books books)
    {
        var race = Open(account, books);
        if (race.Number == 0 || IsRunning(race))
            return new() { users = [], Rewards = [], Error = RequestError.Refused };
        var rivals = GetRivals(account, race, books);
        if (!race.IsClaimed)
        {
            (race.IsClaimed, race.HasWon) = (true, rivals.Values.All(rival => rival.RaceScore < race.Score));
            race.Prize = race.HasWon ? Table.GetRewardsByEventId(Table.GetPlan(race.Event)) : [];
            books.Write(account, race);
            rewards.Pay(books, account, race.Prize);
        }
        return new() { users = rivals, HasWon = race.HasWon, Rewards = race.Prize };
    }

    private ZeduRovodiData Describe(long account, RivalRaceRecord race, Books books)
    {
        // After a race the player looks forward to the next one's prize.
        var period = almanac.GetPeriod(cycle, account, books);
        var plan = Table.GetPlan(!race.IsClaimed ? race.Event : period.IsLive ? period.Number : period.Number + 1);
        return race.Number == 0 ? new() { EventConfigId = plan, CharacterType = CharacterType.None } : new()
        {
            EventID = race.Event.ToString(CultureInfo.InvariantCulture),
            EventConfigId = plan,
            CharacterType = race.Team,
            RaceScore = race.Score,
            users = GetRivals(account, race, books),
            IsClaimed = race.IsClaimed,
            IsCompleted = race.HasWon,
            RaceEndTime = IsRunning(race) ? GetSecondsLeft(race) : race.IsClaimed ? 0 : Over,
        };
    }

    private double GetSecondsLeft(RivalRaceRecord race) => raceSeconds - (settings.Clock.GetUtcNow() - race.Began).TotalSeconds is >= Grace and var left ? left : 0;
}
