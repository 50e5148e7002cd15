/*
 * Checks that a finished game is told alike wherever the player meets it: in his purse, his recent
 * games, the server's books, the end page and the opponent's profile. Both tests seat two players
 * with TwoAtTheTable and end the game early by letting one of them quit.
 */
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Play.Table;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Server.Friends;

namespace Ruzizezare.Play.Friends;

public class OutcomeTests
{
    /// <summary>The end page, the list of the last opponents and the server's own are made in three places.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task AGameHasBroughtTheSameWhereverItIsTold(bool isDoubled)
    {
        // Filled by the callback given to SitDown, in the order of the players, since Zip later
        // pairs gold and player by position.
        long[] before = [];
        await using var table = await TwoAtTheTable.SitDown(seed: 1, table => before = [.. table.Players.Select(static player => player.Purse.Gold)]);
        if (isDoubled)
            Doubling.Offer(table).Answers.ClickButton("ACCEPT");
        table.Players[0].Live(2);
        table.Players[0].Ask(static () =>
        {
            GameManager.I.SendGameQuit();
            return true;
        });
        foreach (var (player, gold) in table.Players.Zip(before))
        {
            player.WaitFor(static () => GameManager.I.gameState == GameState.Over, "for the end");
            // What the purse gained or lost is the measure for the other places. From 1000 to 900
            // gives -100 for the one who quit.
            var outcome = player.Purse.Gold - gold;
            Assert.Equal(outcome, player.Ask(static () => FriendsManager.I.recentGames[0].amtWonOrLost));
            // The server's list has the newest game last, the client's has it first.
            Assert.Equal(outcome, table.Server.Change(player.Device, static (books, account) => books.Read<MetPlayers>(account).Latest[^1].Game.amtWonOrLost));
            // A loss is shown with a true minus sign, not a hyphen. The number is negated first,
            // so -100 reads "−100" without a second sign.
            player.WaitToRead(outcome > 0 ? $"+{outcome}" : $"−{-outcome}");
        }
    }

    /// <summary>The player has looked at the other's profile before, and now finds him among his last opponents.</summary>
    [Fact]
    public async Task TheProfileOfALastOpponentCountsTheGame()
    {
        await using var table = await TwoAtTheTable.SitDown(seed: 1);
        var player = table.Players[0];
        var (code, name) = player.Look(static game => (game.GetOpponentPlayer()!.gameCode!, game.GetOpponentPlayer()!.name!));
        player.Ask(() =>
        {
            ProfileManager.I.WhenKnown(code, static _ => { });
            return true;
        });
        // A profile with no games must be known before the game ends. Otherwise the 1 below could
        // come from a first request and would not show that an old profile is renewed.
        player.WaitFor(() => CountGames() == 0, "for the profile");
        table.Players[1].Ask(static () =>
        {
            GameManager.I.SendGameQuit();
            return true;
        });
        player.ClickUntil<Button>(static button => button is { Name: "Close", InvitesClick: true }, static () => Stage.Current.Scenes.ActiveName == SceneNames.Home, "to go home");
        player.ClickUntil<Pressable>(static tab => tab.Name == nameof(PageType.FriendsPage), static () => Stage.Current.Root.Find<FriendsPage>() is { IsActive: true }, "to see the friends");
        player.Click<Label>(static label => label.ShownText == "Recent", "the last opponents");
        // The name may also stand elsewhere on the page, so only a label inside a list entry
        // counts.
        player.Click<Label>(label => label.Text == name && label.FindParent<FriendScrollItem>() != null, "his name");
        player.WaitFor(() => ModalManager.I.IsModalOpenByName(ModalNames.ProfileBottomSheet) && CountGames() == 1, "for the profile with the game");

        // Null as long as no profile is known. It equals neither 0 nor 1, so both waits go on
        // until there is one.
        int? CountGames() => ProfileManager.I.GetProfile(code, null)?.gamesPlayed;
    }
}
