using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.Tournaments;

// How its rooms belong together. Each bears the tournament's name and its place there, so that it knows them again on the next server, too.
internal sealed partial class TournamentGame
{
    private readonly ConcurrentDictionary<string, Tournament> running = [];
    private readonly ConditionalWeakTable<Room, Tournament> tournaments = [];

    /// <summary>Something has happened in one of the rooms. Comes in that room's thread.</summary>
    public event Action<Tournament>? Changed;

    public Tournament Of(Room room) => tournaments.GetValue(room, room => running.GetOrAdd(NameOf(room.Terms)!, name => new(name, room.Terms with { Choice = null }, settings.Clock)));

    /// <summary>A player between two games of a tournament has nothing in any pot, and yet something to lose.</summary>
    public bool IsFinalistWaiting(long account) => running.Values.Any(tournament => tournament.IsFinalistWaiting(account));

    /// <summary>The terms of one room of a tournament. Testers choose a board for the final, too.</summary>
    public static GameTerms GetTerms(Tournament tournament, int place) => tournament.Terms with
    {
        Choice = $"{tournament.Id}/{place}",
        TestSetup = place != Tournament.Final || tournament.Terms.TestSetup is not { } setup ? tournament.Terms.TestSetup : new()
        {
            initialTokenPoints = setup.finalTokenPoints,
            initialTokenStates = setup.finalTokenStates,
            customXpMult = setup.customXpMult,
        },
    };

    /// <summary>A new player sits down where another one waits already.</summary>
    public override Room? Choose(IReadOnlyList<Room> waiting, GameTerms terms) =>
        waiting.FirstOrDefault(room => room.Terms with { Choice = null } == terms && room.IsAnybodyThere);

    /// <summary>A second room for a tournament that has only one, else the first of a new tournament.</summary>
    public override GameTerms? Open(GameTerms terms, IReadOnlyCollection<Room> rooms)
    {
        var own = rooms.Where(room => room.Kind == this).ToArray();
        if (terms.Choice is not null)
            return own.Any(room => room.Terms.Choice == terms.Choice) ? null : terms;
        var lonely = own.Where(room => room is { IsPlaying: false, HasEnded: false } && room.Terms with { Choice = null } == terms)
            .GroupBy(static room => NameOf(room.Terms)).FirstOrDefault(group => own.Count(room => NameOf(room.Terms) == group.Key) == 1)?.Single();
        return terms with { Choice = lonely is null ? $"{settings.Secrets.GetHexString(32, lowercase: true)}/0" : $"{NameOf(lonely.Terms)}/{1 - PlaceOf(lonely)}" };
    }

    public override bool MayBegin(Room room) => IsFinal(room) || Of(room).IsFull;

    public override bool GoesOnWithoutPlayer(Room room) => IsFinal(room) || Of(room).IsFull;

    public override bool KeepsPlayers(Room room) => !IsFinal(room) && !Of(room).IsOver;

    public override bool HidesResult(Room room) => !IsFinal(room);

    public override PlayerStat? FindCareer(Room room, int seat) => Of(room).FindCareer(seat);

    public override void OnSeatsChanged(Room room)
    {
        var tournament = Of(room);
        var wasFull = tournament.IsFull;
        foreach (var player in tournament.Update(room, PlaceOf(room)))
            TellOthers(tournament, room, GamePayloadURI.PlayerAdded, () => new PlayerInfoMessage { Payload = player });
        if (tournament.IsFull && !wasFull)
            foreach (var other in tournament.Rooms.Where(other => other != room))
                other.Post(other.GoOnMatching);
        Changed?.Invoke(tournament);
    }

    /// <summary>The chair is free again. Once all are there, a bot plays on under the player's name, and the others need not know.</summary>
    public override void TellOfLeaving(Room room, Seat seat, bool isReplaced)
    {
        if (isReplaced)
            return;
        TellOfFreeChair(Of(room), room, 2 * PlaceOf(room) + seat.Index);
        room.SendAll(GamePayloadURI.QuitGameAck, new GameQuitMessage { Payload = new() { index = seat.Index } });
    }

    public override void OnClosed(Room room)
    {
        var tournament = Of(room);
        foreach (var player in tournament.Remove(room, PlaceOf(room)))
            TellOfFreeChair(tournament, room, player.index);
        if (tournament.Rooms.Count == 0)
            running.TryRemove(tournament.Id, out _);
        else
            Changed?.Invoke(tournament);
    }

    public override void OnBegun(Room room, Toss toss)
    {
        if (!IsFinal(room))
            return;
        Of(room).BeginFinal();
        TellOthers(Of(room), room, GamePayloadURI.Toss, () => new TossMessage { Payload = new() { roomID = room.Id, dices = toss.dices, isFirstToss = true } });
    }

    /// <summary>Whoever has played his first game sees how long the other one may still last.</summary>
    public override void OnTurn(Room room, int[] pips)
    {
        var tournament = Of(room);
        if (!IsFinal(room) && tournament.Rooms.Any(static other => other.HasEnded))
            TellOthers(tournament, room, GamePayloadURI.TournPipCount, () => new TournPipCountMessage { Payload = new() { roomID = room.Id, pipCount = pips } });
    }

    public override void OnRestored(Room room)
    {
        var tournament = Of(room);
        tournament.Update(room, PlaceOf(room));
        if (!IsFinal(room))
            return;
        tournament.BeginFinal();
        if (room is { HasEnded: true, Seats: var seats })
            tournament.End(Describe(room, seats.First().Result!));
    }

    public override IEnumerable<string> FindEndedBy(Room room) => IsFinal(room) ? Of(room).RoomIds.Take(Tournament.FirstGames) : [];

    /// <summary>The first games don't begin in the same moment, and the last server may have ended in between.</summary>
    public override bool IsComplete(StoredRoom room, IReadOnlyList<StoredRoom> all) =>
        all.Where(other => NameOf(other.Terms) == NameOf(room.Terms)).Select(static other => PlaceOf(other.Terms)).ToHashSet() is var places
        && (places.Contains(Tournament.Final) || places.Count == Tournament.FirstGames);

    /// <summary>Whoever has won a first game and not lost the final.</summary>
    public override IEnumerable<long> FindPayersInAdvance(IReadOnlyList<StoredRoom> rooms) =>
        from tournament in rooms.GroupBy(static room => NameOf(room.Terms))
        where !tournament.Any(static room => PlaceOf(room.Terms) == Tournament.Final && room.Game.gameState == GameState.Over)
        from room in tournament
        from seat in room.Seats.Index()
        where seat.Item.Result?.ranks?[seat.Index] == 1 && seat.Item.Account is not null
        select seat.Item.Account!.Value;

    public override void OnWoken(Room room) => Changed?.Invoke(Of(room));

    /// <summary>All players hear how a game has ended, and only then go on to the next.</summary>
    public override void OnEnded(Room room, Seat winner)
    {
        var tournament = Of(room);
        var result = Describe(room, winner.Result!);
        if (IsFinal(room))
            tournament.End(result);
        else
            tournament.Update(room, PlaceOf(room));
        TellOthers(tournament, room, GamePayloadURI.GameEnd, () => new GameEndMessage { Payload = result }, () => Changed?.Invoke(tournament));
    }

    /// <summary>A result for those who have won and lost nothing by it.</summary>
    private GameEnd Describe(Room room, GameEnd result) =>
        new() { ranks = result.ranks, winScores = result.winScores, winType = result.winType, roomIndex = PlaceOf(room), roomIndToId = Of(room).RoomIds };

    private static void TellOfFreeChair(Tournament tournament, Room room, int index) =>
        TellOthers(tournament, room, GamePayloadURI.QuitGameAck, () => new GameQuitMessage { Payload = new() { index = index, roomIndex = index / 2 } });

    /// <summary>Tells the players of the other rooms what has happened in this one, unless they were looking on.</summary>
    private static void TellOthers(Tournament tournament, Room room, string uri, Func<WireMessage> make, Action? then = null)
    {
        var present = room.Seats.Concat<Listener>(room.Watchers).Select(static listener => listener.Connection).ToHashSet();
        var others = tournament.Rooms.Where(other => other != room && !IsFinal(other)).ToArray();
        foreach (var (i, other) in others.Index())
            other.Post(() =>
            {
                foreach (var seat in other.Seats)
                    if (seat.Connection is { } connection && !present.Contains(connection))
                        connection.SendNumbered(RouterHeader.Game, uri, make());
                if (i == others.Length - 1)
                    then?.Invoke();
            });
        if (others.Length == 0)
            then?.Invoke();
    }

    private static string? NameOf(GameTerms terms) => terms.Choice?.Split('/')[0];

    private static int PlaceOf(Room room) => PlaceOf(room.Terms);

    private static int PlaceOf(GameTerms terms) => terms.Choice is [.., var place] ? place - '0' : 0;
}
