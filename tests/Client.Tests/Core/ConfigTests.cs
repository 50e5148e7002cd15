/*
 * Checks where the client's configuration tables come from and which one wins: the shipped JSON
 * files, or those a server sent and the client saved. Each test has two temporary folders, one for
 * the client's own data and one for shipped tables. Start begins a run on both and loads the
 * tables, Receive plays the server, and a second Start on the same folders stands for a restart.
 * For each table GamePrefs keeps a note of its version under the name of its class, and the tests
 * compare that note with the content in use.
 */
using Ruzizezare.Protocol.Cards;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Tests.Core;

public sealed class ConfigTests : IDisposable
{
    /// <summary>
    /// GamePrefs key of the noted version, which is the plain class name of the table.
    /// </summary>
    private const string LevelsNote = nameof(UnlockLevelConfig);

    private readonly DataFolder folder = new();
    private readonly DataFolder shipped = new();

    public ConfigTests()
    {
        // Three kinds of shipped table: a good one with an unknown key that must be ignored, an
        // empty but valid one, and one whose levels are text instead of a list and so cannot be
        // read.
        File.WriteAllText(shipped.File("unlock_level_config.json"), """{"unlock_levels":{"1":5},"unknown":[1]}""");
        File.WriteAllText(shipped.File("visibility_config.json"), "{}");
        File.WriteAllText(shipped.File("level_config.json"), """{"levels":"five"}""");
    }

    public void Dispose()
    {
        folder.Dispose();
        shipped.Dispose();
    }

    private StageDriver Start()
    {
        // The folders have to be set before Initialize, which loads the tables from them.
        // DataFolder.Start replaces only the data folder in these options, so TablesFolder stays.
        // The caller disposes the driver to end the run.
        var driver = folder.Start(new Launch { TablesFolder = shipped.Path });
        ConfigManager.I.Initialize();
        return driver;
    }

    /// <summary>What the server sends goes through the whole codec.</summary>
    private static bool Receive(string payloadURI, WireMessage message)
    {
        // Header and URI are set before encoding, so that the handler sees them as they come out
        // of the frame. The result tells whether the handler took the message as its own.
        message.RouterHeader = RouterHeader.User;
        message.PayloadURI = payloadURI;
        return ConfigMessageHandler.OnMessage(WireCodec.ReadMessage(WireCodec.FromFrame(WireCodec.ToFrame(message)), Sender.Server));
    }

    private static void ReceiveLevels(int version, int level) =>
        Assert.True(Receive("ULC", new ConfigMessage<UnlockLevelConfig> { Payload = new() { version = version, UnlockLevels = new() { [1] = level } } }));

    /// <summary>
    /// The shipped JSON names no version; ShippedTables supplies one. Tests ask for it here instead
    /// of writing down a number.
    /// </summary>
    private int ShippedVersion => ShippedTables.Read(shipped.File("unlock_level_config.json"), typeof(UnlockLevelConfig))!.Version;

    private static int LevelOfFirst => ConfigManager.I.GetConfig<UnlockLevelConfig>().UnlockLevels![1];

    [Fact]
    public void ASentTableReplacesTheShippedOneAndSurvivesARestart()
    {
        using (Start())
        {
            Assert.Equal((5, ShippedVersion), (LevelOfFirst, GamePrefs.GetInt(LevelsNote)));
            ReceiveLevels(9, 7);
            // A second table in the same run replaces the first, in use and in the note, and it is
            // this one that the restart must find.
            ReceiveLevels(10, 8);
            Assert.Equal((8, 10), (LevelOfFirst, GamePrefs.GetInt(LevelsNote)));
        }
        // The saved copy is not readable JSON: the key's name does not occur in it.
        Assert.DoesNotContain("unlock_levels", File.ReadAllText(folder.File("download/config/unlock_level_config")));
        using (Start())
            Assert.Equal((8, 10), (LevelOfFirst, GamePrefs.GetInt(LevelsNote)));
    }

    /// <summary>All servers that have not changed it name that number, so none of them would put it right.</summary>
    [Fact]
    public void WhatAServerSendsUnderTheShippedTablesNumberDoesNotOutliveTheVisitUnlessItIsALaterAlbum()
    {
        File.WriteAllText(shipped.File("card_collection_config.json"), """{"eid":"1"}""");
        using (Start())
        {
            // Same number as the shipped table but level 7 instead of 5. It is gone after the
            // restart, when the shipped 5 counts again.
            ReceiveLevels(ShippedVersion, 7);
            var version = ConfigManager.I.GetConfig<CardCollectionConfig>().Version;
            // Also sent under the shipped number, but its event "2" is later than the shipped "1",
            // so this one is still there after the restart.
            Assert.True(Receive("CCC", new ConfigMessage<CardCollectionConfig> { Payload = new() { version = version, EventId = "2" } }));
        }
        using (Start())
            Assert.Equal((5, ShippedVersion, "2"), (LevelOfFirst, GamePrefs.GetInt(LevelsNote), ConfigManager.I.GetConfig<CardCollectionConfig>().EventId));
    }

    [Theory]
    [InlineData("")]
    [InlineData("not Base64")]
    [InlineData("AAAAAAAAAAA=")]
    public void ADamagedTableGivesWayToTheShippedOneAndIsAskedForAgain(string damage)
    {
        // Leaves a good saved table with version 9, which is then damaged on the disk between the
        // runs.
        using (Start())
            ReceiveLevels(9, 7);
        File.WriteAllText(folder.File("download/config/unlock_level_config"), damage);
        using var driver = Start();
        // The note must fall back from 9 to the shipped number together with the content. With 9
        // left standing, the client would claim a table that it no longer has.
        Assert.Equal((5, ShippedVersion), (LevelOfFirst, GamePrefs.GetInt(LevelsNote)));
        Assert.Contains(driver.Problems, text => text.Contains(LevelsNote, StringComparison.Ordinal));
    }

    [Fact]
    public void AnUnreadableTableHasNoNoteAndHoldsNoOtherUp()
    {
        using (folder.Start())
        {
            // A note from an earlier run for a table that cannot be read now. It has to be
            // deleted, while the empty visibility table beside it still gets its own.
            GamePrefs.SetInt(nameof(LevelConfig), 12);
            GamePrefs.Flush();
        }
        using (Start())
        {
            Assert.False(GamePrefs.HasKey(nameof(LevelConfig)));
            Assert.True(GamePrefs.HasKey(nameof(VisibilityConfig)));
            // Without readable levels GetConfig still gives a usable object, which answers 0.
            Assert.Equal(0, ConfigManager.I.GetConfig<LevelConfig>().GetLevelForXp(100));
        }
    }

    [Fact]
    public void ATableThatCannotBeKeptIsStillPlayedBy()
    {
        // A file takes the place of the folder that saved tables go into, so saving must fail.
        File.WriteAllText(folder.File("download"), "in the way");
        using var driver = Start();
        // Counted after the start, so that only the problem from the failed saving is added.
        var before = driver.Problems.Count();
        ReceiveLevels(9, 7);
        Assert.Equal((7, 9), (LevelOfFirst, GamePrefs.GetInt(LevelsNote)));
        Assert.Equal(before + 1, driver.Problems.Count());
    }

    [Fact]
    public void OnlyWholeTablesAreTaken()
    {
        using var driver = Start();
        // A message without payload is taken, hence True, but changes neither content nor note. A
        // message of another kind is refused.
        Assert.True(Receive("ULC", new ConfigMessage<UnlockLevelConfig>()));
        Assert.Equal((5, ShippedVersion), (LevelOfFirst, GamePrefs.GetInt(LevelsNote)));
        Assert.False(Receive("UG", new UserPayloadMessage()));
    }

    [Fact]
    public void AServerWithoutAddressesLeavesThoseThatTheProgramWasHandedOutWith()
    {
        File.WriteAllText(shipped.File("app_config.json"), """{"addresses":{"game":"https://publisher.example","privacy":"https://publisher.example/privacy","support":"help@publisher.example"}}""");
        using var driver = Start();
        // The empty game address and the missing privacy address leave the shipped ones in place,
        // support is replaced, and terms, named by neither side, stays null.
        Assert.True(Receive("APC", new ConfigMessage<AppConfig> { Payload = new() { version = 1, addresses = new() { game = "", support = "help@host.example" } } }));
        var addresses = DeviceManager.Addresses;
        Assert.Equal(("https://publisher.example", "https://publisher.example/privacy", null, "help@host.example"), (addresses.game, addresses.privacy, addresses.terms, addresses.support));
    }

    /// <summary>
    /// The rows show which property decides when several apply. Onboarding outranks the tournament,
    /// the tournament outranks the private game, and private games and puzzles outrank the
    /// hypergammon room. Only then do room and suite choose, and a VIP game without a room still
    /// gets the classic stakes.
    /// </summary>
    [Theory]
    [InlineData(GameMode.Onboarding, RoomType.Hypergammon, MatchType.Tournament, SuiteType.Vip, typeof(OnboardingBetConfig))]
    [InlineData(GameMode.Private, RoomType.Classic, MatchType.Tournament, SuiteType.Vip, typeof(TournamentConfig))]
    [InlineData(GameMode.ZidaVuva, RoomType.Hypergammon, MatchType.None, SuiteType.Vip, typeof(ClassicBetConfig))]
    [InlineData(GameMode.Puzzles, RoomType.Hypergammon, MatchType.None, SuiteType.Regular, typeof(PuzzlesBetConfig))]
    [InlineData(GameMode.Private, RoomType.Hypergammon, MatchType.None, SuiteType.Regular, typeof(PrivateBetConfig))]
    [InlineData(GameMode.Public, RoomType.Hypergammon, MatchType.MatchMaking, SuiteType.Vip, typeof(VipHyperBetConfig))]
    [InlineData(GameMode.Public, RoomType.Hypergammon, MatchType.MatchMaking, SuiteType.Regular, typeof(HypergammonConfig))]
    [InlineData(GameMode.Public, RoomType.Classic, MatchType.Rematch, SuiteType.Vip, typeof(VipClassicBetConfig))]
    [InlineData(GameMode.Public, RoomType.None, MatchType.None, SuiteType.Vip, typeof(ClassicBetConfig))]
    public void EachKindOfGameHasItsStakes(GameMode mode, RoomType room, MatchType match, SuiteType suite, Type table)
    {
        using var driver = new StageDriver();
        Assert.IsType(table, ConfigManager.I.GetBetConfig(mode, room, match, suite));
    }
}
