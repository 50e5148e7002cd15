using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Modes;
using Ruzizezare.Server.Friends;
using Ruzizezare.Server.Rooms;
using Ruzizezare.Server.Tables;

namespace Ruzizezare.Server.Modes;

/// <summary>The players of the city of bots. They are seen elsewhere, too: one of them is everybody's friend from the first day.</summary>
internal sealed class CityBots(GameTables tables) : IKnowsBots
{
    private const int GamesPerLevel = 400;

    public PlayerStat? FindCard(string? gameCode)
    {
        if (tables.GetConfig<ZidaVuvaConfig>().FindBot(gameCode) is not { } bot)
            return null;
        var games = BotCard.GetCareer(GamesPerLevel * bot.BotLevel, stake: 100, new Random(bot.BotIndex));
        return PlayerCards.Complete(new PlayerInfo
        {
            name = bot.Name,
            gameCode = bot.Key,
            avatarID = bot.AvatarID,
            isBot = true,
            xp = games.gamesPlayed * BotCard.XpPerGame,
        }, games, games.gamesPlayed / BotCard.GamesPerDay * 24L * 60 * 60).playerStats;
    }
}
