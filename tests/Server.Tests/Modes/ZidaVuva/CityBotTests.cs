/*
 * Asks the server for the profile of a city bot by its game code, and expects the same kind of
 * answer as for a person, with name, picture and record.
 */
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Worlds;

namespace Ruzizezare.Server.Tests.Modes;

public class CityBotTests
{
    [Fact]
    public async Task WhoeverSeesAPlayerOfTheCityCanAskWhoItIs()
    {
        await using var server = await World.StartAsync(Quick.Settings);
        using var player = await Player.EnterAsync(server, "device");
        await player.SendAsync(new GetProfileMessage { PayloadURI = UserPayloadURI.GetProfile, Payload = new() { friendGameCode = "AN1_B5" } }, RouterHeader.User);
        var profile = (await player.ExpectAsync<GetProfileAckMessage>()).Payload!.profile!;
        Assert.Equal(("Captain", "modes/bots/captain", "AN1_B5"), (profile.name, profile.avatarId, profile.gameCode));
        // At least one win, and never more wins than games, so the record is believable.
        Assert.InRange(profile.gamesWon, 1, profile.gamesPlayed);
    }
}
