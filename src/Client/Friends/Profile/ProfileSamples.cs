/*
 * Gives the gallery three views of the profile sheet: the user's own, another player's and one
 * that still waits for the server. Each goes through the same openers as the game, with made-up
 * players.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

internal sealed class ProfileSamples : IContent
{
    /// <summary>
    /// Two years of 365 days, 63,072,000 seconds.
    /// </summary>
    private const long TwoYears = 2 * 365 * 24 * 60 * 60;

    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("profile/own", static _ =>
        {
            // OpenSelfProfile reads the user from UserManager and opens nothing without one, so
            // the sample has to put its user there first. It stays there afterwards.
            UserManager.I.userData = new UserData(new UserPayload
            {
                name = "Leyla",
                countryCode = "TR",
                avatarId = "faces/leyla",
                gameCode = "7KQ2MDXA",
                xp = 130,
                ageInSeconds = 86400,
                xpMultiplier = 5,
                xpMulExpireTime = 3600,
                gameStat = new() { gamesPlayed = 16, twoGamesWon = 9, winStreak = 3, gammonWins = 2 },
                RatingData = new() { Rating = 1224 },
            });
            ProfileManager.I.OpenSelfProfile();
        });
        // With 31 tournaments this one shows all eight figures in four columns, 7 * 100 / 31 =
        // 22.58 per cent of them won.
        catalog.ModalSample("profile/other", static modals => modals.OpenProfileSheet(new ProfileSheetData(new Profile
        {
            name = "Marco",
            countryCode = "IT",
            avatarId = "faces/marco",
            gameCode = "4WZP9RTC",
            xp = 21900,
            gamesPlayed = 1284,
            twoGamesWon = 719,
            winStreak = 11,
            gammonWins = 140,
            ruzizezareWins = 9,
            tournamentsPlayed = 31,
            tournamentsWon = 7,
            ageInSeconds = TwoYears,
            RatingData = new() { Rating = 1688.4f },
        })));
        // Only the sheet is opened and no question is sent, so the spinner stays.
        catalog.ModalSample("profile/waiting", static modals => modals.OpenProfileSheet(new AwaitedProfile(new())));
    }
}
