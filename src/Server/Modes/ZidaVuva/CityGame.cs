/*
 * Lets a player meet one chosen character of the city. Complete turns the client's wish into the
 * bot's key in Choice and the stake from the table, and GetRefusal turns away terms left without a
 * key. The other methods look the bot up again by that key, so they rely on both having come
 * first.
 */
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.ZidaVuva;

/// <summary>A game against a character of the city of bots. The client says which; the table says for how much and how well it plays.</summary>
internal sealed class CityGame(CityBots bots) : GameKind
{
    public override bool IsAgainstBot => true;

    public override bool HasDoubles => false;

    public override bool HasRematch => false;

    public override bool IsInCareer => false;

    public override bool Includes(GameTerms terms) => terms is { Mode: GameMode.ZidaVuva, RoomType: RoomType.Classic, Suite: SuiteType.Regular, IsTournament: false };

    public override GameTerms Complete(GameTerms terms, RoomJoin wish, long account)
    {
        // A wish without a configuration counts as arena 0 and bot 0, and is looked up like any
        // other.
        var (arena, id) = (wish.zidaVuvaGameConfig?.ArenaID ?? 0, wish.zidaVuvaGameConfig?.BotID ?? 0);
        // The bot must stand in the arena named and also have a stake. The cost always comes from
        // the table, whatever the client sent.
        return bots.Table.GetArenaConfig(arena)?.Bots?.GetValueOrDefault(id) is { } bot && bots.Table.GetStake(id) is { } stake
            ? terms with { Choice = bot.Key, Cost = stake.betAmount, IsAllIn = false }
            : terms with { Choice = null };
    }

    public override JoinError GetRefusal(GameTerms terms, long account, Books books) => terms.Choice is null ? JoinError.NotOffered : JoinError.None;

    public override void AddTo(GameConfiguration game, GameTerms terms) => game.zidaVuvaGameConfig = bots.Table.Locate(terms.Choice);

    public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random) => bots.Describe(bots.Table.FindBot(room.Terms.Choice)!, room.Terms.Cost);

    /// <summary>
    /// The level rises with the bot's index among those of its arena. Of five, index 0 gets the
    /// weakest level, index 4 the master's, and index 2 half the way between, rounded down.
    /// </summary>
    public override BotLevel GetBotLevel(Room room) =>
        CityBots.GetLevel(bots.Table.FindBot(room.Terms.Choice)!.BotIndex, bots.Table.FindArena(room.Terms.Choice)!.Bots!.Count);

    public override void AddTo(RoomCheckAck answer, Room room, Seat? seat) => answer.zidaVuvaGameConfig = room.Game.gameConfig.zidaVuvaGameConfig;
}
