using Ruzizezare.Client.Core;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Gallery;
using Ruzizezare.Engine;
using Ruzizezare.Protocol.Core;

namespace Ruzizezare.Client.Progress;

/// <summary>A player who has won two games in a row, in the gallery.</summary>
internal sealed class StreakSamples : IContent
{
    public void AddTo(Catalog catalog)
    {
        catalog.ModalSample("streaks/on-a-roll", static modals =>
        {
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
        catalog.Sample("streaks/moves", static () =>
        {
            var (won, lost, up, down) = (new WinRail(), new WinRail(), new BoostLamp(level: 1), new BoostLamp(level: 3));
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

    private static void Begin()
    {
        LobbySamples.SignIn();
        ConfigManager.I.UpdateConfig(new UnlockLevelConfig { UnlockLevels = new() { [(int)FeatureType.XP_BOOST] = 1, [(int)FeatureType.ON_A_ROLL] = 1, [(int)FeatureType.DAILY_TASKS] = 1 } });
        var user = UserManager.I.userData!;
        user.Part<OnARoll>().SetOnARollData(new() { currentEventID = "1", winCount = 2, nextEndTime = 100900 });
        user.Part<XpBoost>().SetXpBoostData(new() { currentEventID = 1, eventWinStreak = 2, eventEndTime = 100900 });
    }
}
