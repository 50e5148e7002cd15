/*
 * Keeps the latest usage events in memory, at most 500 of them. Reported events and switches of
 * the board skin both end in Keep, the latter rewritten as an event of the same type. The queue is
 * touched only while the gate is held.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Server.Connections;

namespace Ruzizezare.Server.Users;

/// <summary>The last things that clients reported of their players.</summary>
internal sealed class UsageEvents : IFeature
{
    private const int MaxEvents = 500;
    private const int MaxEventLength = 2000;

    private readonly Gate gate = new(GateOrder.Last);
    private readonly Queue<ServerEventPayload> events = [];

    public IReadOnlyList<ServerEventPayload> Latest
    {
        get
        {
            // The copy is made under the gate, so a reader can go through it while new events come
            // in.
            using (gate.Enter())
                return [.. events];
        }
    }

    public void AddTo(MessageHandlers handlers)
    {
        handlers.On<ServerEventPayload>(RouterHeader.User, UserPayloadURI.ServerEvent, (_, reported) => Keep(reported));
        handlers.On<BoardSkinSwitchLogStatRequest>(RouterHeader.Game, GamePayloadURI.BoardSwitchLogStat, (_, boards) =>
            Keep(new() { Kingdom = "board_switch", Family = boards.BoardSkinSwitchedFrom, Genus = boards.BoardSkinSwitchedTo }));
    }

    private void Keep(ServerEventPayload reported)
    {
        // Measured in the written form and before the gate is entered, so an event that is too
        // long never reaches the queue.
        if (WireCodec.Write(reported).Length > MaxEventLength)
            throw new WireException("A client reports too much at once.");
        using (gate.Enter())
        {
            events.Enqueue(reported);
            // Each call adds one event, so dropping the oldest one is enough to keep the limit.
            if (events.Count > MaxEvents)
                events.Dequeue();
        }
    }
}
