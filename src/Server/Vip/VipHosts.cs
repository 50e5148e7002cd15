/*
 * Keeps bot rooms open and bot games going while players visit the VIP rooms. Welcome starts the
 * work with Begin, and GoOn then sets an alarm again and again, changing at most one room each
 * time until the visits stop. Follow corrects the lists of waiting rooms and bot games from what
 * the matchmaker reports. Visits, reports and steps go through the mailbox, so the shared fields
 * are changed there.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Vip;

/// <summary>Bots who hold tables in the VIP rooms and play each other there, so that a player who comes alone finds company. They come with the first
/// visitor, and go when no player has looked for a while.</summary>
internal sealed class VipHosts
{
    private const int MostOpenRooms = 4;
    private const int MostGames = 2;
    /// <summary>
    /// Limits each kind of room in one call of Fill.
    /// </summary>
    private const int MostAtOnce = 100;

    private static readonly TimeSpan timeToStay = TimeSpan.FromMinutes(2);

    private readonly Matchmaker matchmaker;
    private readonly AccountStore accounts;
    private readonly GameTables tables;
    private readonly PlayerCards cards;
    private readonly ServerSettings settings;
    private readonly Mailbox mailbox;
    private readonly Alarm next;
    private readonly Random random;
    private readonly List<Room> open = []; // the one that waits longest first
    private readonly HashSet<string> games = [];
    /// <summary>
    /// The latest visitor, whose card is the model for new bots and whose gold guides the stakes.
    /// </summary>
    private long visitor;
    private long lastVisit;

    public VipHosts(Matchmaker matchmaker, AccountStore accounts, GameTables tables, PlayerCards cards, ServerSettings settings)
    {
        (this.matchmaker, this.accounts, this.tables, this.cards, this.settings) = (matchmaker, accounts, tables, cards, settings);
        random = settings.GetRandom();
        mailbox = new Mailbox(error => settings.Log($"The bots of the VIP rooms failed: {error}"), static () => { });
        next = new Alarm(settings.Clock, mailbox);
        matchmaker.RoomChanged += room => mailbox.Post(() => Follow(room));
    }

    public void Welcome(long account)
    {
        if (settings.HasBots)
            mailbox.Post(() =>
            {
                (visitor, lastVisit) = (account, settings.Clock.GetTimestamp());
                // A set alarm means that the rounds are running already; the visit then only
                // renews lastVisit.
                if (!next.IsSet)
                    Begin();
            });
    }

    /// <summary>Adds so many rooms of both kinds, all at once.</summary>
    public void Fill(long account, int openRooms, int liveRooms) => mailbox.Post(() =>
    {
        (visitor, lastVisit) = (account, settings.Clock.GetTimestamp());
        // Rooms that the matchmaker does not open are skipped, so fewer may come than were asked
        // for.
        for (var i = 0; i < Math.Min(liveRooms, MostAtOnce); i++)
            if (Open() is { } room)
                BeginGame(room);
        for (var i = 0; i < Math.Min(openRooms, MostAtOnce); i++)
            Open();
        if (!next.IsSet)
            GoOn();
    });

    public Task StopAsync()
    {
        // The alarm is stopped by a step in the mailbox, posted before the mailbox itself is
        // stopped.
        mailbox.Post(next.Stop);
        return mailbox.StopAsync();
    }

    /// <summary>The first visitor finds some of them waiting and others in the middle of a game.</summary>
    private void Begin()
    {
        // Counts from the games still running, so a new start only fills up: with one game left,
        // one more is begun.
        for (var i = games.Count; i < MostGames; i++)
            if (Open() is { } room)
            {
                // The upper bound is exclusive: 3 to 11 turns.
                var turns = random.Next(3, 12);
                // Posted before the second bot is seated, so that the request is with the room
                // when its game can start.
                room.Post(() => room.PlayAhead(turns));
                BeginGame(room);
            }
        for (var i = open.Count; i < MostOpenRooms; i++)
            Open();
        GoOn();
    }

    /// <summary>
    /// Waits 6 to 14 seconds, divided by Haste: a draw of 12 at a haste of 2 gives 6 seconds.
    /// </summary>
    private void GoOn() => next.Set(TimeSpan.FromSeconds(random.Next(6, 15) / settings.Haste), () =>
    {
        // Nobody has come for more than two minutes: the waiting rooms close and the alarm is not
        // set again, so the next Welcome calls Begin. Games in progress are left to finish.
        if (settings.Clock.GetElapsedTime(lastVisit) > timeToStay)
        {
            foreach (var room in open)
                matchmaker.Close(room);
            return;
        }
        // With one game and four open rooms, the oldest room gets its second bot, and the next
        // round opens another in its place. With both lists full, one round in four closes the
        // oldest room, so the list keeps moving.
        if (games.Count < MostGames && open.Count == MostOpenRooms)
            BeginGame(open[0]);
        else if (open.Count < MostOpenRooms)
            Open();
        else if (random.Next(4) == 0)
            matchmaker.Close(open[0]);
        GoOn();
    });

    private Room? Open()
    {
        // Relies on the visitor's account being in the books; Find is not checked for null.
        var peer = accounts.Change(books => cards.Of(books.Find(visitor)!, books));
        var type = random.Next(3) == 0 ? RoomType.Hypergammon : RoomType.Classic;
        var isWithoutDoubles = random.Next(4) == 0;
        var terms = new GameTerms(GameMode.Public, type, SuiteType.Vip, ChooseStake(type, peer.coins), isWithoutDoubles, ChallengedCode: null, TestSetup: null);
        var room = matchmaker.OpenForBot(terms, peer);
        if (room is not null)
            open.Add(room);
        return room;
    }

    private void BeginGame(Room room)
    {
        // Moves the room between the lists at once, without waiting for Follow, so the next count
        // is right.
        open.Remove(room);
        games.Add(room.Id);
        matchmaker.SeatBot(room);
    }

    /// <summary>The visitor can pay for most of them, and look forward to the others.</summary>
    private long ChooseStake(RoomType type, long gold)
    {
        var stakes = tables.GetBetConfig(GameMode.Public, type, MatchType.None, SuiteType.Vip).GetBetOptions().ConvertAll(static option => option.betAmount);
        // Relies on stakes in rising order. With stakes of 100, 500, 1000 and 5000 and 1200 gold,
        // dearest is 2; the offset of -4 to 1 gives -2 to 3, clamped to 0 to 3, so 5000 can come
        // up. If even the lowest is too dear, dearest is -1 and the result is the lowest stake.
        var dearest = stakes.FindLastIndex(stake => stake <= gold);
        return stakes[Math.Clamp(dearest + random.Next(-4, 2), 0, stakes.Count - 1)];
    }

    private void Follow(RoomPicture room)
    {
        // A room stops waiting when a second player sits down, when it empties or when its game is
        // over.
        if (room.Players.Count != 1 || room.State == GameState.Over)
            open.RemoveAll(waiting => waiting.Id == room.Id);
        // Only a game without accounts counts as one between bots. If a player takes a seat, the
        // room leaves the count and a new bot game can begin.
        if (room.State == GameState.Over || room.Accounts.Count > 0)
            games.Remove(room.Id);
        else if (room.Players.Count == 2)
            games.Add(room.Id);
    }
}
