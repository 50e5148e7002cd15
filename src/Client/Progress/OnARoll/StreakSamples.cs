/*
 * Registers gallery samples of the streak features: modals, lobby, won and lost endings, and the
 * bare animations. Begin signs in a sample user and gives both streaks two wins for the modal and
 * lobby samples. Prepare sets up the endings, where a streak is stored first and the game's result
 * is then counted on top, as in a real game.
 */
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Progress;

/// <summary>A player who has won two games in a row, in the gallery.</summary>
internal sealed class StreakSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("streaks/on-a-roll", static modals =>
        {
            // Must run before the modal opens, since the modal reads the user's data as it is
            // initialised.
            Begin();
            modals.OpenModal(ModalNames.OnARollModal);
        });
        catalog.ModalSample("streaks/boost", static modals =>
        {
            Begin();
            modals.OpenModal(ModalNames.XpBoostModal);
        });
        catalog.Sample("streaks/lobby", static () =>
        {
            Begin();
            return new HomeSceneMain();
        });
        // The streak stands at 1 before the win is counted; the lost sample below starts from 3,
        // so there is a whole roll to lose.
        catalog.Sample("streaks/won", static () => new EndingSamples.SampleEnd { Prepare = static (user, result) => Prepare(user, result, wins: 1, hasWon: true) });
        catalog.Sample("streaks/lost", static () => new EndingSamples.SampleEnd { Winner = 1, Prepare = static (user, result) => Prepare(user, result, wins: 3, hasWon: false) });
        catalog.Sample("streaks/moves", static () =>
        {
            var (won, lost, up, down) = (new WinRail(), new WinRail(), new BoostLamp(level: 1), new BoostLamp(level: 3));
            // The short delay lets the pieces be seen at rest first. The won rail starts with one
            // checker and gains two, at seats 1 and 2.
            won.After(.2, () =>
            {
                won.ShowWinIncrement(1, 3);
                lost.ShowProgressLoseAnimation();
                up.TurnTo(2);
                down.TurnTo(0);
            });
            return new Column { Inset = 0, Gap = 30, Justify = Align.Center, Surface = NightRoom.Plain, Children = { won, lost, new Row { Gap = 120, Children = { up, down } } } };
        });
    }

    private static void Prepare(UserData user, GameEnd result, int wins, bool hasWon)
    {
        Unlock();
        // A positive nextEndTime, together with the unlock above, makes the event active;
        // otherwise the end card would not appear.
        user.Part<OnARollManager>().SetOnARollData(new() { currentEventID = "1", winCount = wins, previousWinCount = wins, nextEndTime = 100900 });
        user.Part<XpBoostManager>().SetXpBoostData(new() { currentEventID = 1, eventWinStreak = wins, previousWinStreak = wins, eventEndTime = 100900 });
        // Counting must follow the two setters, which replace the data and would wipe out the
        // result.
        user.Part<OnARollManager>().Data.Count(hasWon);
        user.Part<XpBoostManager>().Data.Count(wasLiveAtStart: true, hasWon);
        (result.wasOnARollLiveAtStart, result.wasXPBoostLiveAtStart, result.xpWithBetXpMul) = (true, true, hasWon ? 10 : 20);
    }

    /// <summary>
    /// Puts the three features at level 1, so the samples do not show them as locked.
    /// </summary>
    private static void Unlock() => ConfigManager.I.UpdateConfig(new UnlockLevelConfig
    {
        UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 1, [(int)FeatureType.ON_A_ROLL] = 1, [(int)FeatureType.DAILY_TASKS] = 1 },
    });

    private static void Begin()
    {
        // Signing in comes first: the lines below take userData as not null.
        LobbySamples.SignIn();
        Unlock();
        var user = UserManager.I.userData!;
        user.Part<OnARollManager>().SetOnARollData(new() { currentEventID = "1", winCount = 2, nextEndTime = 100900 });
        user.Part<XpBoostManager>().SetXpBoostData(new() { currentEventID = 1, eventWinStreak = 2, eventEndTime = 100900 });
    }
}
