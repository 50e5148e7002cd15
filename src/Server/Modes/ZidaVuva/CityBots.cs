using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Rules.Bots;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Modes.ZidaVuva;

/// <summary>The characters of the city of bots. They appear elsewhere, too: one of them is every player's friend from the first day.</summary>
internal sealed class CityBots(GameTables tables) : IKnowsBots
{
    private const int GamesPerLevel = 400, StakesInPurse = 40;

    public ZidaVuvaConfig Table => tables.GetConfig<ZidaVuvaConfig>();

    /// <summary>Everybody knows them for what they are.</summary>
    public bool CanBeFriends => false;

    public PlayerStat? FindCard(string? gameCode) => Table.FindBot(gameCode) is { } bot ? Describe(bot, stake: 100).playerStats : null;

    /// <summary>The name is the key of a text, so that all players read it in their own language.</summary>
    public PlayerInfo Describe(ZidaVuvaBotConfig bot, long stake)
    {
        var games = BotCard.GetCareer(GamesPerLevel * bot.BotLevel, stake, new Random(bot.BotIndex));
        return PlayerCards.Complete(new PlayerInfo
        {
            id = bot.Key,
            gameCode = bot.Key,
            name = bot.Name,
            avatarID = bot.AvatarID,
            diceID = tables.GetConfig<DiceConfig>().zidaVuvaDice?.Keys.ElementAtOrDefault(bot.BotIndex),
            isBot = true,
            coins = stake * StakesInPurse,
            xp = games.gamesPlayed * BotCard.XpPerGame,
        }, games, BotCard.CountDays(games) * 24L * 60 * 60);
    }

    /// <summary>The first one plays like a beginner, the last one like a master.</summary>
    public static BotLevel GetLevel(int index, int count) =>
        BotLevels.Weakest + Math.Clamp((BotLevel.Master - BotLevels.Weakest) * index / Math.Max(1, count - 1), 0, BotLevel.Master - BotLevels.Weakest);
}
