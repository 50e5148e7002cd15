using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;

namespace Ruzizezare.Server.Rooms;

/// <summary>
/// All in which one kind of game differs from another. A room holds its kind and asks it. Every class that derives from this one is found at the start of
/// the server, and lives with the feature whose games they are. What a kind leaves as it is here, is so in a game of two players for a stake, to which
/// both of them were asked.
/// </summary>
internal abstract partial class GameKind : IGameKind, IPart
{
    // Which players may play, and for what.

    /// <summary>Whether this is a game of the kind. A game is of one kind only, also after the server was started anew.</summary>
    public abstract bool Includes(GameTerms terms);

    /// <summary>Puts in the terms what a client is not to decide, such as the stake of a puzzle.</summary>
    public virtual GameTerms Complete(GameTerms terms, RoomJoin wish, long account) => terms;

    /// <summary>Notes in the game itself what was chosen for it, so that features can tell at its end.</summary>
    public virtual void AddTo(GameConfiguration game, GameTerms terms)
    {
    }

    /// <summary>Why a player may not play it now.</summary>
    public virtual JoinError GetRefusal(GameTerms terms, long account, Books books) => JoinError.None;

    /// <summary>The stakes that there are, with their terms.</summary>
    public virtual BetConfig GetBets(IConfigSource tables, GameTerms terms, MatchType matchType) => tables.GetBetConfig(terms.Mode, terms.RoomType, matchType, terms.Suite);

    /// <summary>What each player puts into the pot.</summary>
    public virtual long GetPrice(GameTerms terms) => terms.Cost;

    /// <summary>A free ticket may take the place of the stake.</summary>
    public virtual bool TakesTickets(GameTerms terms, MatchType matchType) => false;

    /// <summary>What the winner receives.</summary>
    public virtual long GetPrize(Room room, WinType winType) => room.Game.gameConfig.GetWinAmount(room.Bets, room.Game.betPool, winType);

    /// <summary>What a loss costs beyond the stake, which lies in the pot already.</summary>
    public virtual long GetPenalty(Room room, WinType winType) =>
        Math.Max(0, room.Game.gameConfig.GetLoseAmount(room.Bets, room.Game.betPool, winType) - room.Game.betPool);

    /// <summary>How a game is lost by leaving it, or by letting the time run out. Leaving saves no player from a heavy loss: it counts as if the
    /// opponent had played on alone.</summary>
    public virtual WinType GetWinTypeIfLeftBy(int seat, GameData game) => game.GetPosition().GetLikeliestLoss(seat, game.activeIndex);

    // The opponent.

    /// <summary>The room, of those where a player waits, that suits another one who is looking for a game. Null: a new room is opened. No other
    /// player can come or go meanwhile.</summary>
    public virtual Room? Choose(IReadOnlyList<Room> waiting, GameTerms terms) => null;

    /// <summary>Strangers are put together, and companions sit down with them, too.</summary>
    public virtual bool IsForStrangers => false;

    /// <summary>Players ask each other to it, and know the room by a code.</summary>
    public virtual bool IsByInvitation => false;

    /// <summary>The opponent is always a bot, also on a server that has no bots to help out.</summary>
    public virtual bool IsAgainstBot => false;

    /// <summary>How many seconds it takes a bot to sit down, at least and at most. Null if none helps out.</summary>
    public virtual (double Shortest, double Longest)? GetTimeToBot(GameTerms terms) => null;

    /// <summary>How many seconds a player waits for an opponent. 0: without a limit.</summary>
    public virtual float GetTimeToAccept(GameTerms terms) => 0;

    /// <param name="peer">A player whose card the bot's is modelled on.</param>
    public virtual PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random) =>
        BotCard.For(peer, room.Terms.Cost, [.. tables.GetConfig<DiceConfig>().seasonDice?.Keys ?? Enumerable.Empty<string>()], random);

    public virtual BotLevel GetBotLevel(Room room) => Opponents.GetLevel(room.Bets, room.Terms.Cost);

    /// <summary>Whether a bot may ask to play for double, as the players may.</summary>
    public virtual bool LetsBotDouble(Room room) => true;

    // The game.

    /// <summary>Seconds until the toss, in which the players are introduced to each other.</summary>
    public virtual double GetIntroduction(GameTerms terms) => 3.5;

    /// <summary>Without a toss the server decides which player begins.</summary>
    public virtual bool HasToss => true;

    public virtual bool HasDoubles => true;

    public virtual bool HasAdverts => false;

    /// <summary>The lobby shows all players which games of this kind are played.</summary>
    public virtual bool IsInPublic => false;

    /// <summary>Players who know the room may watch.</summary>
    public virtual bool HasWatchers => IsInPublic;

    /// <summary>Under which its messages travel.</summary>
    public virtual string Header => RouterHeader.Game;

    /// <summary>Adds what the client needs to know of the game when it sits down to it.</summary>
    public virtual void AddTo(RoomJoinAck answer, Room room, Seat seat)
    {
    }

    /// <summary>Adds the same for a player who comes back.</summary>
    /// <param name="seat">Null for a watcher.</param>
    public virtual void AddTo(RoomCheckAck answer, Room room, Seat? seat)
    {
    }

    // What comes of it.

    /// <summary>It counts in the career of its players.</summary>
    public virtual bool IsInCareer => true;

    /// <summary>The same two may play again.</summary>
    public virtual bool HasRematch => true;

    /// <summary>Sees to what follows. The players have heard of the end. Comes in the room's own thread.</summary>
    public virtual void OnEnded(Room room, Seat winner)
    {
    }
}
