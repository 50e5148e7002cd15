/*
 * Plays thirty rounds in which a token race and a rival race are won, claimed and interrupted by a
 * broken line. EndRaces writes the finished races into the server's books, the managers fetch them
 * and ask for the prizes, and the cable cuts the connection soon after. A round is over when both
 * races are settled and the client's purse equals the server's.
 */
using Ruzizezare.Client.Leagues;
using Ruzizezare.Server;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Leagues;
using Ruzizezare.Server.Users;
using Ruzizezare.Worlds;

namespace Ruzizezare.Play.Leagues;

public class RaceClaimTests
{
    private const int Races = 30, Points = 100;

    /// <summary>News of a race may come before the answer that was lost, or after it.</summary>
    [Fact]
    public async Task AWonRaceIsPaidForOnceWhateverTheLineDoes()
    {
        await using var server = await World.StartAsync(new ServerSettings());
        var cable = new Cable(server);
        var view = new ServerView(server);
        await Task.Factory.StartNew(() =>
        {
            using var player = new OnlinePlayer(cable, seed: 1);
            player.SignIn();
            view.Change(player.Device, static (books, account) => books.Change<Profile>(account, static profile => profile.Xp = 1_000_000));
            player.SignInAgain();
            for (var race = 1; race <= Races; race++)
            {
                view.Change(player.Device, (books, account) => EndRaces(books, account, race, view.Now.AddDays(-1)));
                LiveOpsRaceManager.Own!.AskForData();
                ZeduRovodiManager.Own!.AskForData();
                player.LiveUntil(static () => LiveOpsRaceManager.Own!.IsResultOpen && ZeduRovodiManager.Own!.GetRRCurrentStatus() == ZeduRovodiStatus.RewardUnclaimed);
                // Asked once more just before the claims, so that news of the races is under way
                // when the line is cut.
                LiveOpsRaceManager.Own.AskForData();
                ZeduRovodiManager.Own.AskForData();
                LiveOpsRaceManager.Own.ClaimResult(static () => { });
                ZeduRovodiManager.Own.ClaimResult(static () => { });
                // Moves the cut from round to round: the remainders are 1, 2, 3, 0. With 2 the
                // condition sees 2, 1 and 0, and holds at the third look.
                var frames = race % 4;
                player.LiveUntil(() => frames-- == 0);
                cable.Cut();
                player.LiveUntil(() => !LiveOpsRaceManager.Own!.IsResultOpen && ZeduRovodiManager.Own!.Data.IsCompleted && player.Purse == view.GetPurse(player.Device));
            }
            Assert.Empty(player.Errors);
        }, TaskCreationOptions.LongRunning);
    }

    /// <summary>
    /// Both races began a day before and are unclaimed, so the client finds two results to collect.
    /// </summary>
    private static void EndRaces(Books books, long account, int race, DateTimeOffset yesterday)
    {
        books.Write(account, new TokenRaceRecord { Number = race, Event = 1, Level = 1, Began = yesterday, Score = Points, IsClaimed = false });
        books.Write(account, new RivalRaceRecord { Number = race, Event = 1, Team = Protocol.Leagues.CharacterType.Dog, Began = yesterday, Score = Points, IsClaimed = false });
    }
}
