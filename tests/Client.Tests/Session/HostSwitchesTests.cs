/*
 * Runs the client against a server whose tables a host has written, and checks what the player
 * then meets. Most tests go through PlayAsync, which writes the switches table, starts a server on
 * the "server" part of the test's folder and plays on that same folder. Other tables have to be
 * written with Write before PlayAsync, because the server starts inside it. The test of the
 * settings needs no server: it builds a stage and puts the addresses into the client's
 * configuration directly.
 */
using System.Numerics;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Lobby;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Session;

/// <summary>What no shipped table switches on is met only where a host does.</summary>
public sealed class HostSwitchesTests : IDisposable
{
    /// <summary>
    /// xunit makes a new instance for each test and each theory case, so tables written by one are
    /// not met by another.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// The loop clicks nothing but a movable checker, and ROLL where doubling is open too. If dice
    /// or turns still waited for a click, the end screen would not come and the wait would fail.
    /// </summary>
    [Fact]
    public Task WhereDiceRollAndTurnsEndByThemselvesAPlayerOnlyMoves() => PlayAsync("""{ "dice_roll_by_themselves": true, "turns_end_by_themselves": true }""", driver =>
    {
        GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 100, isRemoteGame = true }.Shorten(7, 7));
        driver.LiveUntil(() => GameManager.I.gameState == GameState.Active, "No game begins.");
        var end = driver.Stage.Root.Find<GameEndScreen>()!;
        // nextClick is a moment on the stage's clock. At 0 it lets the first pass click at once.
        var (moves, nextClick) = (0, 0d);
        driver.LiveUntil(() =>
        {
            // Clicks are half a second of stage time apart. The passes between them still report
            // whether the game has ended.
            if (driver.Stage.Time < nextClick)
                return end.Active;
            nextClick = driver.Stage.Time + .5;
            // Whoever could double instead is left the choice.
            if (driver.Stage.Root.Find<ActionBar>()!.doublingButton is { IsActive: true, LooksOff: false }
                && driver.Stage.Root.FindAll<Button>().FirstOrDefault(static button => button is { IsActive: true, Interactable: true, Text: "ROLL" }) is { } roll)
                driver.Click(roll);
            else if (driver.Stage.Root.FindAll<TokenHandler>().FirstOrDefault(static token => token is { IsActive: true, IsMovable: true }) is { } checker)
            {
                driver.Click(checker);
                moves++;
            }
            return end.Active;
        }, "The game stands still.");
        // A game that ended without a move by the player would prove nothing about moving.
        Assert.True(moves > 0);
        Assert.Equal(GameState.Over, GameManager.I.gameState);
    });

    [Fact]
    public Task CardPicksForAllLevelsStandOpenInTheLobby() => PlayAsync("""{ "card_picks_for_all_levels": true }""", static driver =>
    {
        // At level 1 the open picker is owed to the switch and not to a level already gained.
        Assert.Equal(1, UserManager.I.GetCurrentLevel());
        driver.ClickThing("pick-a-card");
        driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.DuruvIzizModal), "It stays locked.");
    });

    [Fact]
    public Task WhoeverHasAnOlderGameIsOfferedTheNewOne()
    {
        // 99.0.0 stands for a version newer than the running client, which is what brings up the
        // offer.
        Write("app_config.json", """{ "addresses": { "game": "https://example.org/game" }, "clients": { "newest": "99.0.0" } }""");
        return PlayAsync("{}", static driver =>
        {
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody speaks of it.");
            driver.Live(1);
            driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().First(static button => button.Text == "UPDATE"));
            Assert.Equal("https://example.org/game", driver.Stage.Machine.LastPage?.AbsoluteUri);
            // UPDATE has to close the dialog as well as open the page.
            driver.LiveUntil(static () => !ModalManager.I.IsModalOpenByName(ModalNames.CommonModal));
        });
    }

    /// <summary>Instead of the lesson. The terms have to be accepted, so they can be read there, if the host has any.</summary>
    [Theory]
    [InlineData("https://example.org/terms")]
    [InlineData("")]
    public Task WithoutALessonANewPlayerFindsAGiftAndTheTerms(string terms)
    {
        // With two dollar signs, single braces belong to the JSON and doubled ones insert the
        // value. The empty case writes "terms": "".
        Write("app_config.json", $$"""{ "addresses": { "terms": "{{terms}}" } }""");
        return PlayAsync("""{ "first_lesson": false }""", driver =>
        {
            driver.LiveUntil(static () => ModalManager.I.IsModalOpenByName(ModalNames.RewardModal), "There is no gift.");
            driver.Live(1);
            var modal = driver.Stage.Root.Find<RewardModal>()!;
            var sentence = modal.Find<HyperLinkHelper>()!;
            Assert.Equal("I accept the terms of use", sentence.ShownText);
            // The link has no node of its own to click, so its place is measured: "terms" begins
            // at character 13 of the sentence and is 5 long. The middle of its first box is then
            // turned into a point on the stage.
            var words = sentence.BoxesOf(sentence.ShownText.IndexOf("terms", StringComparison.Ordinal), "terms".Length)[0];
            driver.Click(sentence.ToStage(new Vector2(words.MidX, words.MidY)));
            // Without an address the click must open nothing. LastPage is then null, reads as ""
            // and equals the empty case.
            Assert.Equal(terms, driver.Stage.Machine.LastPage?.AbsoluteUri ?? "");
            driver.Click(modal.Find<Toggle>()!);
            // Single also demands that the gift has no second button by which the terms could be
            // passed over.
            driver.Click(modal.FindAll<Button>().Single());
            driver.LiveUntil(static () => GameManager.I.gameState == GameState.Active, "The first game does not begin.");
        });
    }

    [Fact]
    public void TheSettingsLeadOnlyToPagesThatTheHostHas()
    {
        using var driver = new StageDriver(Catalog.From(typeof(Launch).Assembly));
        // The home address has no scheme and the community address has one. The test expects a
        // button for the second alone, so a bare host name does not count as a page.
        ConfigManager.I.GetConfig<AppConfig>().addresses = new() { home = "example.org", community = "https://example.org/community" };
        ModalManager.I.OpenSettingsModal();
        driver.Run(1);
        var settings = driver.Stage.Root.Find<SettingsModal>()!;
        settings.Find<ScrollArea>()!.NormalizedPosition = 0;
        driver.Run(1);
        string[] pages = ["PRIVACY_POLICY", "TERMS_OF_SERVICE", "PARTNER_POLICY", "HOME_PAGE", "COMMUNITY_PAGE", "PHOTO_PAGE", "RATE_US"];
        // Assert.Single fails unless exactly one of the seven buttons is active, and returns its
        // name for the click.
        driver.Click(settings.Find<Button>(Assert.Single(pages, page => settings.Find<Button>(page)!.IsActive))!);
        Assert.Equal("https://example.org/community", driver.Stage.Machine.LastPage?.AbsoluteUri);
    }

    /// <summary>
    /// Puts a whole table where the server of PlayAsync has its data folder. A table of the same
    /// name is overwritten, not merged.
    /// </summary>
    private void Write(string table, string json)
    {
        Directory.CreateDirectory(folder.File("server/tables"));
        File.WriteAllText(folder.File($"server/tables/{table}"), json);
    }

    /// <summary>
    /// Writes the switches, starts the server and plays. The server is disposed after the play has
    /// ended, also when an assertion in it throws.
    /// </summary>
    private async Task PlayAsync(string switches, Action<StageDriver> play)
    {
        Write("switches_config.json", switches);
        // With Assert.Fail as its log, a single line logged by the server raises a test failure.
        await using var server = await World.StartAsync(new ServerSettings { DataFolder = folder.File("server"), IsDevelopment = true, Haste = 10, Log = Assert.Fail });
        await OnlineStage.PlayAsync(server, folder.Path, play);
    }
}
