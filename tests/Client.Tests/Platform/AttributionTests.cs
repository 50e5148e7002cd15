/*
 * Checks what the client tells two attribution services, how it makes deep links, and what its
 * usage reports hold about purchases and games. The tests of the services call StartWith to set up
 * a stage with a small table, then Start to plug one recording object into both bridges, and then
 * compare what that object noted. The other tests use the shipped table, the client's own source
 * text, or a real server with an empty table.
 */
using System.Text.RegularExpressions;
using Ruzizezare.Client.Game;
using Ruzizezare.Client.Platform;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Store;
using Ruzizezare.Client.Tests.Core;
using Ruzizezare.Client.Tests.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.Store;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;
using Ruzizezare.Server;
using Ruzizezare.Worlds;

namespace Ruzizezare.Client.Tests.Platform;

public sealed partial class AttributionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so no test sees another's saved data. The client's
    /// and the server's files go into subfolders of it where both run.
    /// </summary>
    private readonly DataFolder folder = new();

    public void Dispose() => folder.Dispose();

    /// <summary>What happens before the services are there is told too.</summary>
    [Fact]
    public void EachServiceHearsOfWhatItHasANameFor()
    {
        // Only adjust has a name for PLAYED, so singular must stay silent about it, although that
        // event comes before Start and is told later. UNKNOWN and the empty key have no name in
        // either table and leave no line. For revenue adjust hears the key REVENUE and not a2, and
        // the advert reaches it in USD while singular hears EUR.
        using var driver = StartWith(AttributionSDK.Singular, new() { ["PLAYED"] = "a1", ["REVENUE"] = "a2" }, new() { ["REVENUE"] = "s2" });
        AttributionManager.I.TrackEvent("PLAYED");
        var services = Start();
        AttributionManager.I.TrackEvent("UNKNOWN");
        AttributionManager.I.TrackEvent("");
        AttributionManager.I.TrackRevenueEvent("REVENUE", 4.99, "EUR", "t");
        AttributionManager.I.TrackAdRevenue("net_unit_place", .25, "EUR");

        Assert.Equal(["adjust a1", "adjust REVENUE 4.99 EUR t", "singular 4.99 EUR t", "adjust advert 0.25 USD", "singular net_unit_place 0.25 EUR"], services.Told);
        Assert.Empty(driver.Problems);
    }

    [Theory]
    [InlineData(true, false, "singular s1")]
    [InlineData(false, true, "adjust a1")]
    public void AServiceThatFailsKeepsNothingFromTheOther(bool adjustFails, bool singularFails, string told)
    {
        // One service throws from its start call onwards, so this covers failing while starting as
        // well as failing on an event. The expected line is the one of the service that still
        // works, and the failure must show up in the driver's problems instead of reaching the
        // test.
        using var driver = StartWith(AttributionSDK.Adjust, new() { ["PLAYED"] = "a1" }, new() { ["PLAYED"] = "s1" });
        var services = Start(adjustFails, singularFails);
        AttributionManager.I.TrackEvent("PLAYED");
        // Resuming must add nothing to Told, as the next check allows exactly one line.
        AttributionManager.I.OnApplicationResume(1);
        Assert.Equal([told], services.Told);
        Assert.NotEmpty(driver.Problems);
    }

    /// <summary>The service finds out on a thread of its own, and the next sign-in tells the server.</summary>
    [Fact]
    public void WhatBroughtThePlayerIsRemembered()
    {
        using var driver = StartWith(AttributionSDK.Singular, [], []);
        // A campaign is already stored before the services start. The finding below brings a
        // network but an empty campaign name, and the expected result keeps "spring", so an empty
        // value must not wipe out what is remembered.
        GamePrefs.SetString(Prefs.SingularCampaign, "spring");
        var services = Start();
        var finding = new Thread(() => services.Delegate!.OnDeviceAttributionInfoReceived(new Dictionary<string, string> { ["network"] = "forum", ["campaign_name"] = "" }));
        finding.Start();
        // Joining makes sure that the finding was handed over before the stage runs and the values
        // are read.
        finding.Join();
        driver.Run(.1);
        Assert.Equal(("spring", "forum", ""), (AttributionManager.I.GetCampaign(), AttributionManager.I.GetNetwork(), AttributionManager.I.GetAdId()));
    }

    [Fact]
    public async Task LinksThatAreAskedForTogetherAreNotMixedUp()
    {
        using var driver = StartWith(AttributionSDK.Singular, [], []);
        var services = Start();
        var links = new[] { "a", "b", "c" }.Select(static payload => DeepLinkManager.I.GetShortLinkByBranchType(BranchType.GameInvite, payload)).ToArray();
        // The answers come in the order b, c, a, so a client that matched them by arrival would
        // give the wrong link to each caller. The null answer must make its own task fail and
        // leave the other two alone.
        services.Links[1].Answer("link to b");
        services.Links[2].Answer(null);
        services.Links[0].Answer("link to a");
        // The stage runs until the tasks are complete, so the awaits below return at once. The
        // third task is only asked whether it faulted, since awaiting it would throw.
        Assert.True(driver.RunUntil(() => links.All(static link => link.IsCompleted)));
        Assert.Equal(["start?PY= a", "start?PY= b", "start?PY= c"], services.Links.Select(static link => link.Asked));
        Assert.Equal(("link to a", "link to b", true), (await links[0], await links[1], links[2].IsFaulted));
    }

    /// <summary>
    /// Price and currency come from the end of the product name: "ruz_store_gems_4.99usd" gives
    /// 4.99 and "USD" in capitals. A name without a price gives 0 and no currency. A test purchase
    /// gives 0 and "INR Dev", even when its name holds a price.
    /// </summary>
    [Theory]
    [InlineData("ruz_store_gems_4.99usd", false, 4.99, "USD")]
    [InlineData("ruz_store_gems_80INR", false, 80, "INR")]
    [InlineData("gift", false, 0, "")]
    [InlineData("ruz_store_gems_4.99usd", true, 0, "INR Dev")]
    public void APurchaseIsReportedWithItsPriceAndWithoutItsProof(string product, bool isTest, double price, string currency)
    {
        using var driver = new StageDriver(Catalog.Empty);
        Launch.Current = new Launch { IsDevelopment = true };
        UserManager.I.userData = new UserData { isBuyer = true };
        PluginManager.I.Initialize();
        PurchaseCompletion.I.OnPurchaseComplete(new CompletePurchaseAck { success = true, pkgId = product, transactionID = "proof", isTestPurchase = isTest });
        // Single also fails when a purchase is reported twice.
        var report = Assert.Single(UsageReports.Current.Latest, static report => report.Kind == ReportKind.Attribution);
        Assert.Equal("REVENUE", report.Name);
        Assert.Equal([("revenue", (object)price), ("currency", currency)], report.Facts);
        // The exact list of facts above leaves no room for the transaction ID in the report, and
        // this line keeps it out of the log too.
        Assert.DoesNotContain("proof", string.Join('\n', driver.Stage.Log.Entries.Select(static entry => entry.Text)));
    }

    /// <summary>An event that the table has no name for goes nowhere, and nobody would notice.</summary>
    [Fact]
    public void EveryKeyInTheCodeHasANameInTheShippedTable()
    {
        using var driver = new StageDriver(Catalog.Empty);
        // Key 1 is the entry that StartWith fills with the adjust names.
        var names = ConfigManager.I.GetConfig<AppConfig>().pluginConfigs!.attributionPluginConfig!.attributionConfigsByProviders![1].providerEventsByCommonEventKeys!.Keys;
        // The pattern takes the literal text up to the closing quote or the first brace, so
        // TrackEvent($"GAME_WON_{x}") yields GAME_WON_, and such a start is compared with the
        // table by prefix. Keys passed in a variable, or beginning with a filled-in part, are not
        // found and so not checked.
        var keys =
            from file in Directory.EnumerateFiles(FloorTests.ClientFolder, "*.cs", SearchOption.AllDirectories)
            from Match match in TrackedKey().Matches(File.ReadAllText(file))
            select match.Groups["start"].Value;
        // Without this line a scan that found nothing would pass the next check.
        Assert.Contains("GAME_WON_", keys);
        Assert.DoesNotContain(keys, start => !names.Any(name => name.StartsWith(start, StringComparison.Ordinal)));
    }

    /// <summary>A table that names no service at all is no reason for anything to go wrong.</summary>
    [Fact]
    public async Task WithoutServicesThePlayerSignsInBuysAndPlays()
    {
        // The server hands out an empty table, and Visit sets an empty one in the client as well,
        // so neither side names a service.
        await using var server = await World.StartAsync(new ServerSettings
        {
            Seed = 1,
            Haste = 10,
            IsDevelopment = true,
            DataFolder = folder.File("server"),
            Experiments = new Dictionary<string, int> { [Experiment.Ftue] = 0 },
            Tables = [new AppConfig()],
        });
        // A new player is greeted first, so he buys at his next visit.
        await Visit(static _ => { });
        // Both visits use the same client folder and the same server, which makes this the return
        // of the player from the first visit. The first must be finished before this one starts.
        await Visit(static driver =>
        {
            driver.LiveUntil(PurchaseManager.I.IsInitialized, "The shop tells no prices.");
            // The count is taken before the purchase, because its arrival is recognised only by
            // the gems growing beyond it.
            var gems = UserManager.I.userData!.gems;
            EventManager.I.TriggerEvent(EventType.OpenShopType, (int)StoreType.Gem);
            driver.Live(2);
            driver.Click(driver.Stage.Root.FindAll<BuyButton>().Single(static button => button.packageId == "ruz_store_gems_0.99usd"));
            driver.LiveUntil(() => ModalManager.I.IsModalOpenByName(ModalNames.CommonModal), "Nobody asks the player.");
            driver.Live(1);
            // The first click only opens a question, and the purchase goes on when the player
            // confirms it here.
            driver.Click(driver.Stage.Root.Find<CommonModal>()!.FindAll<Button>().Single(static button => button.Text == "SHOP_BUY_NOW"));
            driver.LiveUntil(() => UserManager.I.userData!.gems > gems, "Nothing arrives.");
            GameManager.I.Init(new GameConfiguration { gameMode = GameMode.Public, gameType = GameType.Dudar, roomType = RoomType.Classic, roomCost = 250, isRemoteGame = true }.Shorten(1, 7));
            driver.PlayToTheEnd();
            var user = UserManager.I.userData;
            var reports = string.Join('\n', UsageReports.Current.Latest.Select(static report => $"{report.Name} {string.Join(' ', report.Facts)}"));
            Assert.Contains("game_end_1_on_1", reports);
            // The reports cover the sign-in, the purchase and the game, and none of them may give
            // away who the player is.
            Assert.All([user.name!, user.gameCode!, DeviceManager.GetDeviceId()], secret => Assert.DoesNotContain(secret, reports));
        });

        // Runs one session of the client program: it sets the empty table, waits for the home
        // scene and only then hands the driver to the given steps.
        Task Visit(Action<StageDriver> play) => OnlineStage.StartProgramAsync(server, folder.File("client"), driver =>
        {
            Launch.Current = Launch.Current with { IsDevelopment = true };
            ConfigManager.I.UpdateConfig(new AppConfig());
            driver.LiveUntil(() => driver.Stage.Scenes.ActiveName == "HomeScene", "The player is not signed in.");
            driver.Live(1);
            play(driver);
        });
    }

    /// <summary>The beginning of a key, up to what is filled in.</summary>
    [GeneratedRegex("""Track(Event)?\((FormattableString\.Invariant\()?\$?"(?<start>[^"{]+)""")]
    private static partial Regex TrackedKey();

    /// <summary>
    /// Both services are listed for events whichever one is active, so the two name tables alone
    /// decide who hears of a key. The caller owns the returned driver and must dispose it.
    /// </summary>
    private StageDriver StartWith(AttributionSDK active, Dictionary<string, string> adjustNames, Dictionary<string, string> singularNames)
    {
        var driver = folder.Start();
        ConfigManager.I.UpdateConfig(new AppConfig
        {
            pluginConfigs = new()
            {
                deepLinkPluginConfig = new()
                {
                    activeDeepLinkProvider = DeepLinkSDK.Singular,
                    deepLinkConfigsByProviders = new() { [2] = new() { sharDeepLinkUrl = "start?PY=" } },
                },
                attributionPluginConfig = new()
                {
                    activeAttributionProvider = active,
                    activEventProviders = [AttributionSDK.Adjust, AttributionSDK.Singular],
                    attributionConfigsByProviders = new()
                    {
                        [1] = new() { providerEventsByCommonEventKeys = adjustNames },
                        [2] = new() { providerEventsByCommonEventKeys = singularNames },
                        [3] = new(),
                    },
                },
            },
        });
        return driver;
    }

    /// <summary>
    /// The bridges are set before Initialize, which is where the services are started. With one
    /// object in both places, the calls to either service end up in one list, in the order they
    /// were made.
    /// </summary>
    private static Services Start(bool adjustFails = false, bool singularFails = false)
    {
        var services = new Services(adjustFails, singularFails);
        PluginManager.I.AdjustBridge = services;
        PluginManager.I.SingularBridge = services;
        PluginManager.I.Initialize();
        return services;
    }

    /// <summary>Both services at once. One that fails does so whatever it is asked.</summary>
    private sealed class Services(bool adjustFails, bool singularFails) : IAdjustBridge, ISingularBridge
    {
        public List<string> Told { get; } = [];
        /// <summary>
        /// The callback is kept and not called, so a test decides when each link is answered and in
        /// which order.
        /// </summary>
        public List<(string Asked, Action<string?> Answer)> Links { get; } = [];
        public ISingularDelegate? Delegate { get; private set; }
        public string AdId => "";
        public string Campaign => "";

        /// <summary>
        /// Starting passes null, which leaves no line in Told but still throws when this service is
        /// set to fail. Init does the same for the other service.
        /// </summary>
        public void Start(string appToken) => Adjust(null);

        public void TrackEvent(string eventToken) => Adjust(eventToken);

        public void TrackRevenue(string eventToken, double revenue, string currency, string transactionID) =>
            Adjust(FormattableString.Invariant($"{eventToken} {revenue} {currency} {transactionID}"));

        public void TrackAdRevenue(string source, double revenue, string currency) => Adjust(FormattableString.Invariant($"advert {revenue} {currency}"));

        public void Init(string sdkKey, string sdkSecret, string fcmToken) => Singular(null);

        public void TrackEvent(string eventToken, IReadOnlyDictionary<string, string> attributionParams) => Singular(eventToken);

        /// <summary>
        /// The transaction ID is looked up by its key, so a call without it throws instead of
        /// noting an incomplete line.
        /// </summary>
        public void TrackRevenueEvent(double price, string currencyCode, IReadOnlyDictionary<string, string> attributes) =>
            Singular(FormattableString.Invariant($"{price} {currencyCode} {attributes["transactionID"]}"));

        public void TrackAdRevenueEvent(string source, double revenue, string currencyCode) =>
            Singular(FormattableString.Invariant($"{source} {revenue} {currencyCode}"));

        /// <summary>
        /// Setting the delegate and asking for a link do not pass through Tell, so both work even
        /// when singularFails is set.
        /// </summary>
        public void SetDelegate(ISingularDelegate singularDelegate) => Delegate = singularDelegate;

        public void GenerateDeepLink(string deepLinkUrl, IReadOnlyDictionary<string, string> passthroughParams, Action<string?> onComplete) =>
            Links.Add(($"{deepLinkUrl} {passthroughParams["PY"]}", onComplete));

        private void Adjust(string? told) => Tell("adjust", told, adjustFails);

        private void Singular(string? told) => Tell("singular", told, singularFails);

        /// <summary>
        /// The failure comes before anything is noted, so a failing service never leaves a line in
        /// Told.
        /// </summary>
        private void Tell(string service, string? told, bool fails)
        {
            if (fails)
                throw new InvalidOperationException("The service is away.");
            if (told != null)
                Told.Add($"{service} {told}");
        }
    }
}
