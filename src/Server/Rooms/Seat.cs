using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Server.Connections;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Rooms;

/// <summary>One side of a room: a player with the connection that was last heard of, or a bot.</summary>
internal sealed class Seat(PlayerData player, long? account, TimeProvider clock) : Listener
{
    private const int WordsAtOnce = 8;
    private const double WordsPerSecond = 1;

    public PlayerData Player => player;
    public int Index => player.index;

    /// <summary>Null for a bot that was made for this table and lives no longer than it.</summary>
    public long? Account => account;

    /// <summary>The server moves this player's checkers.</summary>
    public bool IsBot => player.isBot;

    /// <summary>How often the opponent hears of this player's lines, faces and gifts. They belong to the seat, so that a new connection changes nothing.</summary>
    public Pace Words { get; } = new(WordsAtOnce, WordsPerSecond, clock);

    /// <summary>The player is not connected. In a game the opponent was told so.</summary>
    public bool IsAway { get; set; }

    /// <summary>What the opponent has said and given last, and this player may not have heard.</summary>
    public List<(string Uri, WireMessage Message)> Missed { get; } = [];

    /// <summary>Moves taken back in this turn.</summary>
    public int TakeBacks { get; set; }

    /// <summary>The number of the last word that was carried out for this player, if his client numbers them.</summary>
    public int LastWord { get; set; }

    public int ReRolls { get; set; }

    /// <summary>The dice of the turn lie on the table, so their player cannot double any more.</summary>
    public bool HasSeenDice { get; set; }

    public int DoublesOffered { get; set; }

    /// <summary>By his own word, and not by his silence.</summary>
    public bool HasRefusedDouble { get; set; }

    public bool WantsRematch { get; set; }

    /// <summary>No longer looks at the result, so there is no other game with this player.</summary>
    public bool HasGone { get; set; }

    /// <summary>There is an opponent, or a game has begun that waits for nobody, and the player's client has not heard of it yet. Whoever throws has.</summary>
    public bool IsUnaware { get; set; }

    /// <summary>What those outside see of the player.</summary>
    public PlayerMiniInfo Face => field ??= Describe();

    public GameExtras Extras { get; init; } = new();

    /// <summary>What the game brought, from its end on.</summary>
    public GameEnd? Result { get; set; }

    /// <summary>What features tell the player after it.</summary>
    public List<WireMessage> News { get; } = [];

    private PlayerMiniInfo Describe()
    {
        var face = player.GetPlayerInfo().GetPlayerMiniInfo();
        face.ratingData = player.RatingData;
        return face;
    }
}
