/*
 * Plays whole games and opens all gallery pages, four rounds of each, and prints the managed heap
 * and the working set after every round. Run gives each workload to Repeat, which keeps one stage
 * for all its rounds and empties it before measuring, so that growth between rounds points to
 * memory still held. After the last round it lists what Holders finds on that stage.
 */
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Gallery;

namespace Ruzizezare.Bench;

/// <summary>
/// A long evening in miniature: games are played and every page is opened, several times over on one stage. What memory keeps growing, and
/// who still holds nodes that were destroyed?
/// </summary>
internal sealed class SoakBenchmark : IBenchmark
{
    private const int Rounds = 4, WaysToTell = 25;
    private static readonly Catalog catalog = Catalog.From(typeof(GameScene).Assembly);

    public void Run()
    {
        Repeat("games", static driver =>
        {
            WholeGame.Play(driver, () => driver.Frame());
            driver.Run(5);
            driver.Picture().Dispose();
            GameManager.I.MoveToLobby();
            driver.Run(1);
        });
        Repeat("pages", static driver =>
        {
            foreach (var (name, sample) in catalog.All<Sample>())
            {
                driver.Stage.Scenes.Show(new Scene { Children = { Hall.Hang(sample) } }, name);
                driver.Run(1);
                driver.Stage.Picture().Dispose();
                ModalManager.I.CloseAllModals();
                driver.Run(.5);
            }
        });
    }

    private static void Repeat(string what, Action<StageDriver> live)
    {
        using var driver = new StageDriver(catalog, seed: 3);
        driver.Stage.Scenes.Load("LoadingScene");
        driver.Run(1);
        for (var round = 1; round <= Rounds; round++)
        {
            live(driver);
            // An empty scene replaces the last one and a picture is drawn before the collection;
            // otherwise the page still on show would be counted as growth.
            driver.Stage.Scenes.Show(new Scene(), "nothing");
            driver.Run(1);
            driver.Stage.Picture().Dispose();
            // Objects with finalizers outlive the first collection. Once their finalizers have
            // run, the full collection in GetTotalMemory can free them.
            GC.Collect();
            GC.WaitForPendingFinalizers();
            Timing.Print($"{what}, round {round}: managed heap", GC.GetTotalMemory(forceFullCollection: true) / 1024d / 1024, "MiB");
            Timing.Print("  process", Environment.WorkingSet / 1024d / 1024, "MiB");
        }
        foreach (var (way, count) in Holders.Find(driver.Stage).Take(WaysToTell))
            Console.WriteLine($"    {count,6} {way}");
    }
}
