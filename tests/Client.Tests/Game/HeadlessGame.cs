/*
 * Sets up a stage without a picture and has a bot play the user's side of a game on it. Start
 * comes first, because Board, IsOver and AssertNoErrors read the managers and the log that belong
 * to the running stage. The game scene it registers is an InstantBoard, which asks
 * PlayWithSecondThoughts for its moves.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules.Bots;

namespace Ruzizezare.Client.Tests.Game;

/// <summary>A stage on which games run without a picture.</summary>
internal static class HeadlessGame
{
    public static InstantBoard Board => (InstantBoard)GameManager.I.gameBoard!;

    public static StageDriver Start(int seed, Action<Catalog>? add = null)
    {
        var catalog = new Catalog();
        catalog.Add<SceneSource>("GameScene", static () => new InstantBoard { Play = PlayWithSecondThoughts });
        catalog.Add<SceneSource>("LoadingScene", static () => new Scene());
        catalog.Add<SceneSource>("HomeScene", static () => new Scene());
        catalog.Modal<CommonModal>(ModalNames.CommonModal);
        catalog.Modal<CommonModal>(ModalNames.ExitPopup);
        catalog.Modal<FloatMessageModal>(ModalNames.FloatMessage);
        catalog.Modal<LoaderModal>(ModalNames.LoaderModal);
        // A test's own additions go in before the driver is built from the catalog.
        add?.Invoke(catalog);
        var driver = new StageDriver(catalog, seed);
        ConfigManager.I.UpdateConfig(new ClassicBetConfig());
        return driver;
    }

    public static bool IsOver() => GameManager.I.gameBoard is InstantBoard { Result: not null };

    public static void AssertNoErrors(this StageDriver driver) =>
        Assert.Equal("", string.Join('\n', driver.Stage.Log.Entries.Where(entry => entry.Level == LogLevel.Error).Select(entry => $"{entry.Text}\n{entry.Error}")));

    /// <summary>
    /// One time in four it tries to take a move back, and null means that this happened and no move
    /// was chosen. If nothing could be taken back, the bot chooses after all.
    /// </summary>
    private static MoveInfo? PlayWithSecondThoughts(RuzizezareEngine engine, BotTurn turn) =>
        Stage.Current.Random.Next(4) == 0 && engine.TakeBack() ? null : turn.ChooseByScore();
}
