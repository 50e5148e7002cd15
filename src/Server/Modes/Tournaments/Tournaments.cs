using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.Tournaments;

/// <summary>Sees to it that tournaments go on: bots take the chairs that stay free, the winners meet, and in the end the rooms are cleared. Players
/// who are not playing can watch the other games.</summary>
internal sealed class Tournaments : IFeature, IBackgroundPart
{
    // Three bots at most, all within eight seconds.
    private const double ShortestWait = 1.2, LongestWait = 2.6;

    private readonly Matchmaker matchmaker;
    private readonly TournamentGame kind;
    private readonly ServerSettings settings;
    private readonly Mailbox mailbox;
    private readonly Dictionary<Tournament, Alarm> bots = [];

    public Tournaments(Matchmaker matchmaker, TournamentGame kind, ServerSettings settings)
    {
        (this.matchmaker, this.kind, this.settings) = (matchmaker, kind, settings);
        mailbox = new Mailbox(error => settings.Log($"A tournament does not go on: {error}"), static () => { });
        kind.Changed += tournament => mailbox.Post(() => GoOn(tournament));
    }

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<AddSpectator>(RouterHeader.Game, GamePayloadURI.AddSpectator, Watch);
        handlers.On(RouterHeader.Game, GamePayloadURI.RemoveSpectator, StopWatching);
    }

    /// <summary>From now on no bot sits down and no final begins: the next server sees to that.</summary>
    public Task StopAsync() => mailbox.StopAsync();

    private void GoOn(Tournament tournament)
    {
        // Bots don't play among themselves.
        if (tournament.IsOver || !tournament.Rooms.Any(matchmaker.IsAnybodyIn))
            Clear(tournament);
        else if (tournament.Finalists is { } finalists)
        {
            foreach (var (_, seat) in finalists)
                if (seat.Connection is { } connection)
                    matchmaker.StopWatching(connection);
            tournament.IsFinalOpen = matchmaker.TryOpenFor(finalists, TournamentGame.GetTerms(tournament, Tournament.Final), MatchType.Tournament);
        }
        else if (!tournament.IsFull)
            AwaitPlayers(tournament);
        else
            // After a restart of the server the first player who is back wakes all of its rooms.
            foreach (var room in tournament.Rooms)
                room.Post(room.WakeUp);
    }

    private void AwaitPlayers(Tournament tournament)
    {
        if (settings.HasBots && !bots.ContainsKey(tournament))
        {
            var alarm = bots[tournament] = new Alarm(settings.Clock, mailbox);
            alarm.Set(TimeSpan.FromSeconds((ShortestWait + settings.GetRandom().NextDouble() * (LongestWait - ShortestWait)) / settings.Haste), () =>
            {
                bots.Remove(tournament);
                SeatBot(tournament);
            });
        }
    }

    private void SeatBot(Tournament tournament)
    {
        if (tournament.Rooms.Count == 0 || tournament.FindFreePlace() is not { } place)
            return;
        // Whoever has closed the program while he waited has a while to come back, and then his stake again. It must not begin without him before.
        if (tournament.Rooms.All(static room => room.IsAnybodyThere))
        {
            if (tournament.FindRoom(place) is { } room)
                matchmaker.SeatBot(room);
            else if (tournament.GetOthers(Tournament.Final, []).FirstOrDefault() is { } peer)
                matchmaker.OpenForBot(TournamentGame.GetTerms(tournament, place), peer);
        }
        AwaitPlayers(tournament);
    }

    private void Clear(Tournament tournament)
    {
        foreach (var room in tournament.Rooms)
        {
            if (room.HasEnded)
                room.Post(room.ForgetLater);
            matchmaker.Close(room);
        }
    }

    /// <summary>Only players of the same tournament may watch, and only while they don't play.</summary>
    private void Watch(Connection connection, AddSpectator wish)
    {
        if (matchmaker.FindRoomOf(connection.Account) is not { IsPlaying: false, Kind: TournamentGame } own
            || kind.Of(own).Rooms.FirstOrDefault(room => room.Id == wish.roomId) is not { } room || !matchmaker.TryWatch(connection, room.Id))
            connection.SendNumbered(RouterHeader.Game, GamePayloadURI.AddSpectatorAck, new AddSpectatorAckMessage { Payload = new() { errorCode = WatchError.GameOver } });
    }

    private void StopWatching(Connection connection) =>
        matchmaker.StopWatching(connection, () => connection.SendNumbered(RouterHeader.Game, GamePayloadURI.RemoveSpectatorAck, new RemoveSpectatorAckMessage
        {
            Payload = new()
            {
                matchType = MatchType.Tournament,
                tournamentState = matchmaker.FindRoomOf(connection.Account) is { Kind: TournamentGame } own ? TournamentGame.GetState(kind.Of(own)) : TournamentState.Over,
                selfRemove = true,
            },
        }));
}
