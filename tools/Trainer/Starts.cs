/*
 * Builds the opening board of a room type by seating two players in a temporary game, and turns
 * its position into a Board. Tokens are placed before each player joins.
 */
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;
using Ruzizezare.Rules.Judgement;

namespace Ruzizezare.Trainer;

internal static class Starts
{
    public static Board Get(RoomType roomType)
    {
        var game = new GameData(new GameConfiguration { roomType = roomType });
        for (int seat = 0; seat < 2; seat++)
        {
            var player = new PlayerInfo { index = seat, id = seat == 0 ? "near" : "far" };
            BoardData.PlaceTokens(player, roomType);
            game.AddPlayer(player);
        }
        game.InitPointsData();
        return Board.Of(game.GetPosition(), 0);
    }
}
