/*
 * Deals each player's daily quests, adds up what the player does, and pays what is complete. All
 * of it goes through Read, which brings the record up to the present: it opens a new day if asked
 * to, drops quests that the table no longer has, shortens the waits and opens what is due. Count,
 * Pay and Test change what Read returns and then write it back; Read calls no Write of its own, so
 * a new caller that changes quests has to do the same.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Progress;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Periods;
using Ruzizezare.Server.Tables;
using Ruzizezare.Server.Users;
using Ruzizezare.Server.Vip;

namespace Ruzizezare.Server.Progress;

/// <summary>Keeps the quests of every player: new ones each day, counted by what the player does, and paid once.</summary>
internal sealed class DailyQuests(AccountStore accounts, GameTables tables, FeatureLevels levels, Membership members, IEnumerable<IBuddyLimit> limits, Almanac almanac, ServerSettings settings)
    : IFeature, IUserRecordPart, IGameTurnPart, IGameResultPart, IDeedPart
{
    private readonly QuestDealer dealer = new(tables, levels, members, limits, settings);

    private DailyQuestConfig Table => tables.GetConfig<DailyQuestConfig>();

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On(RouterHeader.User, UserPayloadURI.DailyQuestsData, connection =>
            Send(connection, UserPayloadURI.DailyQuestsData, new QuestsDataMessage { Payload = GetQuests(connection) }));
        handlers.On(RouterHeader.User, UserPayloadURI.UpdateExpiredQuest, connection =>
            Send(connection, UserPayloadURI.UpdateExpiredQuestAck, new DailyQuestUpdateExpiredQuestAck { Payload = GetQuests(connection) }));
        handlers.OnClaim<List<string>>(RouterHeader.User, UserPayloadURI.ClaimQuestReward, (quests, account, books) =>
            new ClaimQuestAckMessage { PayloadURI = UserPayloadURI.ClaimQuestAck, Payload = Pay(quests, account, books) });
        handlers.On<List<string>>(RouterHeader.User, UserPayloadURI.TestCompleteQuest, (connection, quests) => Test(connection, quests, static quest => quest.Complete()));
        handlers.On<List<string>>(RouterHeader.User, UserPayloadURI.TestOpenQuests, (connection, quests) => Test(connection, quests, static quest => quest.OpenSoon()));
    }

    public void AddTo(UserPayload record, Account account, Books books) => record.questsData = Read(account.Id, books).Quests;

    public void AddTo(TurnSwitch news, PlayedGame game, IReadOnlyList<TokenMove> moves, Books books)
    {
        // A negative hitTokenIndex is no hit. Each Count reads and writes the record, so the
        // second builds on the first.
        Count(QuestType.KillToken, moves.Count(static move => move.hitTokenIndex >= 0), game.Account, books);
        Count(QuestType.BearoffToken, moves.Count(static move => move.toBearingOff), game.Account, books);
    }

    public void Follow(GameEnd result, FinishedGame game, Books books)
    {
        foreach (var (deed, value) in game.Config.GetDeeds(game.Option.betAmount, game.IsWinner, members.IsActive(game.Account, books)))
            Count(deed, value, game.Account, books);
    }

    /// <summary>It counts for the quests that the player was told of, even if the next day has just begun. His client asks for the new ones when its countdown is over.</summary>
    public void Count(QuestType deed, long value, long account, Books books)
    {
        // A turn without a hit or a checker borne off ends here, before the record is read or
        // written.
        if (value == 0)
            return;
        // Only a record that was never opened, with Day 0, gets its quests here.
        var record = Read(account, books, beginsDay: false);
        Table.Count(record.Quests, deed, value);
        books.Write(account, record);
    }

    private void Test(Connection connection, List<string> quests, Action<QuestData> change)
    {
        if (!settings.IsDevelopment)
            throw new WireException("A player wants what only testers get.");
        accounts.Change(books =>
        {
            var record = Read(connection.Account, books);
            record.Quests.FindAll(quest => quests.Contains(quest.questID!)).ForEach(change);
            Table.OpenQuests(record.Quests);
            books.Write(connection.Account, record);
        });
    }

    private static void Send(Connection connection, string uri, WireMessage message)
    {
        (message.RouterHeader, message.PayloadURI) = (RouterHeader.User, uri);
        connection.Send(message);
    }

    /// <summary>
    /// Runs as a change because Read can begin a new day and deal its quests.
    /// </summary>
    private List<QuestData> GetQuests(Connection connection) => accounts.Change(books => Read(connection.Account, books).Quests);

    private ClaimQuestAck Pay(List<string> wanted, long account, Books books)
    {
        var record = Read(account, books);
        // The filter walks the player's own quests, so an id named twice in the request pays once,
        // and one that is unknown or not complete is passed over. The separate list lets the loop
        // remove from the record.
        var done = record.Quests.FindAll(quest => quest.questState == QuestState.Completed && wanted.Contains(quest.questID!));
        foreach (var quest in done)
        {
            record.Quests.Remove(quest);
            // Read has dropped quests without a table entry, so this lookup finds one. A quest
            // without a reward is removed all the same and brings nothing.
            if (Table.GetRewardForQuest(Table.GetQuestByID(quest.questID)!) is { } reward)
                books.Give(account, Amount(reward, GameCurrencyType.Gold), Amount(reward, GameCurrencyType.Gem));
        }
        Table.OpenQuests(record.Quests);
        books.Write(account, record);
        // One paid quest is enough for success: with three wanted and one complete, the code is 0
        // and claimedQuests names that one.
        return new() { errorCode = done.Count > 0 ? 0 : RequestError.Refused, questsData = record.Quests, claimedQuests = done.ConvertAll(static quest => quest.questID!) };

        static long Amount(GameReward reward, GameCurrencyType type) => reward.currencyType == type ? reward.currencyCount : 0;
    }

    /// <summary>The quests as they are now. A new day brings new ones; what is complete waits until it is claimed.</summary>
    private QuestRecord Read(long account, Books books, bool beginsDay = true)
    {
        var (now, today) = (settings.Clock.GetUtcNow(), almanac.GetToday(account));
        var record = books.Read<QuestRecord>(account);
        if (beginsDay || record.Day == 0)
            record = books.Open<QuestRecord>(account, today.Day, begin: (next, _) =>
            {
                // Quests that next already holds go to the dealer as kept, so that no id comes
                // twice. Counted starts at now, because the time since an older value would come
                // off the fresh waits below.
                next.Quests.AddRange(dealer.Deal(next.Quests, account, today.Day, today.SecondsLeft, books));
                next.Counted = now;
            });
        record.Quests.RemoveAll(quest => Table.GetQuestByID(quest.questID) is null);
        foreach (var quest in record.Quests)
        {
            // Takes off the time since Counted: a wait of 21600 seconds, read 600 seconds later,
            // becomes 21000. Counted has to move on with it, or the next read would take the same
            // seconds again.
            quest.timeToActivate = Math.Max(0, quest.timeToActivate - Math.Max(0, (now - record.Counted).TotalSeconds));
            quest.expiryTimeLeft = quest.questState == QuestState.Completed ? 0 : today.SecondsLeft;
        }
        record.Counted = now > record.Counted ? now : record.Counted; // a clock that is behind takes nothing back
        Table.OpenQuests(record.Quests);
        return record;
    }
}
