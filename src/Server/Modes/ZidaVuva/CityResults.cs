/*
 * Keeps a CityRecord for each account, with one entry per bot under the bot's key. When a city
 * game ends, the entry is renewed and also put into the result for the client; the user record
 * later shows all entries, sorted by arena.
 */
using System.Text.Json.Serialization;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Games;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Modes.ZidaVuva;

/// <summary>Remembers how the player fared against each character of the city: the last time, and the best one.</summary>
internal sealed class CityResults(CityBots bots) : IUserRecordPart, IGameEndPart
{
    public void AddTo(UserPayload record, Account account, Books books)
    {
        // Entries whose bot the table no longer places are left out of the answer, but stay in the
        // books.
        var arenas =
            from result in books.Read<CityRecord>(account.Id).ByBot.Values
            let place = bots.Table.Locate(result.Key)
            where place is not null
            group (place.BotID, result) by place.ArenaID;
        record.zidaVuvaData = new()
        {
            ArenaData = arenas.ToDictionary(static arena => arena.Key, arena => new ZidaVuvaArenaData { Key = bots.Table.GetArenaConfig(arena.Key)?.Key, Bots = arena.ToDictionary() }),
        };
    }

    public void AddTo(GameEnd result, FinishedGame game, Books books)
    {
        // The opponent's game code is the bot's key, as CityBots.Describe sets it.
        if (game.Kind is not CityGame || game.Opponent.gameCode is not { } bot)
            return;
        var outcome = ZidaVuvaBotData.GetResult(result.winType, game.IsWinner);
        ZidaVuvaBotData? told = null;
        books.Change<CityRecord>(game.Account, record =>
        {
            var best = record.ByBot.GetValueOrDefault(bot)?.HighestWin ?? ZidaVuvaMatchConditionEnum.None;
            // The last outcome is overwritten each time, but the best one only by a win that ranks
            // higher in the enum. A loss leaves it as it was, or at None in a first game.
            record.ByBot[bot] = told = new() { Key = bot, PreviousResult = outcome, HighestWin = game.IsWinner && outcome > best ? outcome : best };
        });
        result.zidaVuvaBotData = told;
    }
}

internal sealed class CityRecord : IRecord
{
    public static string Key => "city";

    /// <summary>
    /// A field, not a property, so it is saved only because CityRecordJson sets IncludeFields.
    /// </summary>
    public Dictionary<string, ZidaVuvaBotData> ByBot = [];
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(CityRecord))]
internal sealed partial class CityRecordJson : JsonSerializerContext;
