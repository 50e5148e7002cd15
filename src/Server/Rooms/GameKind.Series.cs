using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Server.Rooms;

// Rooms that belong together, such as those of a tournament. A room that stands alone needs none of this.
internal abstract partial class GameKind
{
    /// <summary>Completes the terms of a room that is to be opened: <see cref="GameTerms.Choice"/> can say which others it belongs to. Null if it is
    /// no longer needed. No other player can come or go meanwhile.</summary>
    /// <param name="rooms">All that there are.</param>
    public virtual GameTerms? Open(GameTerms terms, IReadOnlyCollection<Room> rooms) => terms;

    /// <summary>A player has sat down, or has left before the toss or after the end. Comes in the room's own thread.</summary>
    public virtual void OnSeatsChanged(Room room)
    {
    }

    /// <summary>Tells the players who still wait that another one has left before the toss.</summary>
    /// <param name="isReplaced">A bot plays on in the place of the one who left.</param>
    public virtual void TellOfLeaving(Room room, Seat seat, bool isReplaced) => room.ShowStateToPlayers();

    /// <summary>Whether a game may begin once its chairs are taken. A kind that says no lets the room <see cref="Room.GoOnMatching"/> in
    /// time.</summary>
    public virtual bool MayBegin(Room room) => true;

    /// <summary>Whether a bot takes the place and the name of a player who leaves before the toss. Otherwise the chair is free again.</summary>
    public virtual bool GoesOnWithoutPlayer(Room room) => false;

    /// <summary>Whether players belong to the room beyond their game's end, also those who gave it up. They go when they like, or when the room is to
    /// <see cref="Room.ForgetLater"/>. Until then the room is there, and outlives its server, even if no player is left in it.</summary>
    public virtual bool KeepsPlayers(Room room) => false;

    /// <summary>The first dice have been thrown. Comes in the room's own thread.</summary>
    public virtual void OnBegun(Room room, Toss toss)
    {
    }

    /// <summary>A player's turn begins. Comes in the room's own thread.</summary>
    /// <param name="pips">That each seat still has to go.</param>
    public virtual void OnTurn(Room room, int[] pips)
    {
    }

    /// <summary>The room is no more. Not told when the server stops: the game may go on with the next one.</summary>
    public virtual void OnClosed(Room room)
    {
    }

    /// <summary>The room has come over from the last server. No player is connected to it yet.</summary>
    public virtual void OnRestored(Room room)
    {
    }

    /// <summary>The games that a game's end ends, too: the next server must not go on with them.</summary>
    public virtual IEnumerable<string> FindEndedBy(Room room) => [];

    /// <summary>Whether the last server has left all the rooms that this one needs to go on.</summary>
    public virtual bool IsComplete(StoredRoom room, IReadOnlyList<StoredRoom> all) => true;

    /// <summary>Whoever comes back after the end is shown how the series stands, and not the result.</summary>
    public virtual bool HidesResult(Room room) => false;

    /// <summary>Of rooms that cannot go on: who has paid in one of them for what was to come in another. What lies in a pot goes back by itself.</summary>
    public virtual IEnumerable<long> FindPayersInAdvance(IReadOnlyList<StoredRoom> rooms) => [];

    /// <summary>The first of its players is back after that, and the game goes on. Comes in the room's own thread.</summary>
    public virtual void OnWoken(Room room)
    {
    }

    /// <summary>What the loser receives.</summary>
    public virtual long GetPrizeOfSecond(Room room) => 0;

    /// <summary>The career that a player asks for, by what clients call the seat.</summary>
    public virtual PlayerStat? FindCareer(Room room, int seat) => room.FindCareer(seat);

    /// <summary>All that a room says passes here on its way to each player and watcher, and can be put in other words.</summary>
    public virtual (string URI, WireMessage Message) Translate(Room room, Listener listener, string uri, WireMessage message) => (uri, message);
}
