/*
 * Stages the matching screen with made-up data. Starting fills the shared managers with a user, a
 * configuration and a game, and only then sets the screen searching. Without IsFound it stays that
 * way; otherwise two players join shortly after and the screen is refreshed.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Session;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Table;

/// <summary>A search for the gallery. It ends after a moment if an opponent is to be found.</summary>
internal sealed class SampleSearch : Node
{
    private readonly MatchingScreen screen = new();

    public bool IsFound { get; init; }

    /// <summary>The code of a private room.</summary>
    public string? Room { get; init; }

    /// <summary>Who was challenged to come there.</summary>
    public string Friend { get; init; } = "";

    protected override void Build()
    {
        Inset = 0;
        Children.Add(screen);
    }

    protected override void OnStart()
    {
        UserManager.I.userData = new UserData(new UserPayload { name = "Leyla", coins = 12500, xp = 900, experimentData = new() { [Experiment.UserRating] = 1 }, RatingData = new() { Rating = 1540 } }) { avatarID = "faces/leyla" };
        // No room code means a public game at a stake of 250; with a code it is private and costs
        // 0.
        var config = new GameConfiguration
        {
            gameMode = Room == null ? GameMode.Public : GameMode.Private,
            roomType = RoomType.Classic,
            roomCost = Room == null ? 250 : 0,
            isRemoteGame = true,
            challengedGameCode = Friend,
        };
        var game = new GameData(config) { roomId = Room };
        (GameManager.I.gameConfiguration, GameManager.I.gameData) = (config, game);
        screen.ContinueSearching();
        screen.OnRoomCheckAck(new() { challengeExpireInSec = 47 });
        if (!IsFound)
            return;
        // The delay lets the search be seen first. Both players go into the game object already
        // shared through the manager, before the screen is told to update.
        After(.5, () =>
        {
            // Name, picture, xp and rating repeat those of the user set above, so both describe
            // one person.
            game.AddPlayer(new() { id = "1", index = 0, name = "Leyla", avatarID = "faces/leyla", xp = 900, RatingData = new() { Rating = 1540 } });
            game.AddPlayer(new() { id = "2", index = 1, playerType = PlayerType.Remote, name = "Marco", avatarID = "faces/marco", xp = 1200, RatingData = new() { Rating = 1612 } });
            screen.UpdatePlayers();
        });
    }
}
