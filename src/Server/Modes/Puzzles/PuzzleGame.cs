/*
 * Sets the terms of a game against a bot for one piece of a puzzle. Complete turns the client's
 * wish into a stage and tile packed in the terms' Choice, with the cost from the tables.
 * GetRefusal unpacks it and asks Puzzles whether the piece is open, and AddTo puts the place into
 * the game's configuration, from which the bot's face and level and the answers to the client are
 * then taken.
 */
using System.Globalization;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Modes.ZidaVuva;
using Ruzizezare.Server.Rooms;

namespace Ruzizezare.Server.Modes.Puzzles;

/// <summary>A game for a piece of a puzzle. The client says which piece; opponent and stake stand in the tables.</summary>
internal sealed class PuzzleGame(Puzzles puzzles, CityBots bots) : GameKind
{
    public override bool IsAgainstBot => true;

    public override bool HasToss => false;

    public override bool HasDoubles => false;

    public override bool HasAdverts => true;

    public override bool HasRematch => false;

    public override bool Includes(GameTerms terms) => terms is { Mode: GameMode.Puzzles, RoomType: RoomType.Classic, Suite: SuiteType.Regular, IsTournament: false };

    /// <summary>
    /// The cost comes from the table, so for a known piece the cost in the terms is overwritten.
    /// Stage 2 and tile 5 become the choice "2/5". Without a stake the choice is cleared, and
    /// GetRefusal then answers NotNow.
    /// </summary>
    public override GameTerms Complete(GameTerms terms, RoomJoin wish, long account) => puzzles.FindStake(wish.puzzlesGameConfig) is { } stake
        ? terms with { Choice = string.Create(CultureInfo.InvariantCulture, $"{wish.puzzlesGameConfig!.stageID}/{wish.puzzlesGameConfig.tileID}"), Cost = stake.betAmount, IsAllIn = false }
        : terms with { Choice = null };

    public override JoinError GetRefusal(GameTerms terms, long account, Books books) =>
        PlaceOf(terms) is { } place && puzzles.IsOpen(place, account, books) ? JoinError.None : JoinError.NotNow;

    public override void AddTo(GameConfiguration game, GameTerms terms) => game.puzzlesGameConfig = PlaceOf(terms);

    public override PlayerInfo DescribeBot(Room room, PlayerInfo peer, IConfigSource tables, Random random) =>
        puzzles.FindBot(room.Game.gameConfig.puzzlesGameConfig) is { } bot && bots.Table.GetFace(bot.BotIndex) is { } face
            ? bots.Describe(face, room.Terms.Cost)
            : base.DescribeBot(room, peer, tables, random);

    /// <summary>
    /// A piece for which no bot is found is played at the level of index 0.
    /// </summary>
    public override BotLevel GetBotLevel(Room room) => CityBots.GetLevel(puzzles.FindBot(room.Game.gameConfig.puzzlesGameConfig)?.BotIndex ?? 0, puzzles.BotCount);

    public override void AddTo(RoomJoinAck answer, Room room, Seat seat) => answer.puzzlesGameConfig = room.Game.gameConfig.puzzlesGameConfig;

    public override void AddTo(RoomCheckAck answer, Room room, Seat? seat) => answer.puzzlesGameConfig = room.Game.gameConfig.puzzlesGameConfig;

    /// <summary>
    /// Reads back what Complete has written, so the separator, the order and the culture must stay
    /// the same in both.
    /// </summary>
    private static PuzzlesGameConfig? PlaceOf(GameTerms terms) => terms.Choice?.Split('/') is [var stage, var tile]
        ? new() { stageID = int.Parse(stage, CultureInfo.InvariantCulture), tileID = int.Parse(tile, CultureInfo.InvariantCulture) }
        : null;
}
