/*
 * Holds the shipped tables against the classes that read them: file names, keys, stakes and
 * versions. The map of configurations links each file to its class, and the tests walk it from
 * either side, from the files on disk or from the classes. Tables are read by the same reader
 * throughout, which also gives them their version.
 */
using System.Globalization;
using System.Text;
using System.Text.Json;
using Ruzizezare.Protocol.Core;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Protocol.User;
using Ruzizezare.Protocol.Wire;

namespace Ruzizezare.Protocol.Tests;

public class ConfigMapTests
{
    [Theory]
    [InlineData("InvitometerConfig", "invitometer_config")]
    [InlineData("OnARollConfig", "on_a_roll_config")]
    [InlineData("BnGnSaleConfig", "bn_gn_sale_config")]
    public void FilesHaveTheSameNamesInEveryLanguage(string name, string file)
    {
        // Turkish lowers "I" to a dotless "ı", so a name made by the rules of the current culture
        // would not find "invitometer_config".
        CultureInfo.CurrentCulture = new CultureInfo("tr-TR");
        Assert.Equal(file, new ConfigInfo(1, name, typeof(LevelConfig), null).FileName);
    }

    /// <summary>A misspelt key in a table would go unnoticed: readers skip what they don't know.</summary>
    [Fact]
    public void EveryShippedTableIsReadToItsLastMember()
    {
        foreach (var file in Directory.GetFiles(ShippedTables.Folder, "*.json"))
        {
            // Fails when no class or more than one claims the file, so a new table needs its entry
            // in the map.
            var info = Assert.Single(ConfigMap.All, info => info.FileName == Path.GetFileNameWithoutExtension(file));
            var table = ShippedTables.Read(file, info.Class)!;
            using var given = JsonDocument.Parse(File.ReadAllText(file));
            // The table is written out again, since a key that the class doesn't know is lost on
            // the way and is then missing here.
            using var read = JsonDocument.Parse(WireCodec.Write(table));
            AssertHolds(read.RootElement, given.RootElement, info.FileName);
        }
    }

    [Fact]
    public void EveryKindOfGameComesWithStakesTheLowestFirst()
    {
        foreach (var info in ConfigMap.All.Where(static info => info.Class.IsSubclassOf(typeof(BetConfig))))
        {
            var table = (BetConfig)ShippedTables.Read(Path.Combine(ShippedTables.Folder, info.FileName + ".json"), info.Class)!;
            var stakes = table.GetBetOptions().ConvertAll(static option => option.betAmount);
            Assert.NotEmpty(stakes);
            // Sorted and without repeats, the list must equal itself: 100, 200 passes, while 200,
            // 100 and 100, 100 fail.
            Assert.Equal(stakes.Distinct().Order(), stakes);
            Assert.All(Enum.GetValues<WinType>(), type => Assert.True(table.GetXpForWin(type) > 0));
        }
    }

    /// <summary>A client fetches every table whose version is not its own.</summary>
    [Theory]
    [InlineData("""{ "unlock_levels": { "1": 5 } }""", """{"unlock_levels":{"1":5}}""", true)]
    [InlineData("{ \r\n\t}", "{}", true)]
    [InlineData("""{"unlock_levels":{"1":5}}""", """{"unlock_levels":{"1":6}}""", false)]
    [InlineData("""{"a":"\\" ,"b":" "}""", """{"a":"\\" ,"b":""}""", false)]
    [InlineData("""{"a":"b \" c"}""", """{"a":"b \"c"}""", false)]
    public void ATableHasAnotherVersionWhenItSaysSomethingElse(string first, string second, bool areAlike) =>
        Assert.Equal(areAlike, GetVersion(first) == GetVersion(second));

    /// <summary>
    /// The class doesn't matter here. The samples also differ in keys it doesn't know, such as "a",
    /// so the version must come from the text. Spaces between tokens don't count, those within
    /// strings do, and an escaped quote doesn't end a string.
    /// </summary>
    private static int GetVersion(string json) => ShippedTables.Read(Encoding.UTF8.GetBytes(json), typeof(UnlockLevelConfig)).Version;

    /// <summary>
    /// Goes one way only: what was given must be found in what was read, which may hold more, such
    /// as members left at their defaults. Kinds and names are compared, not the values themselves.
    /// </summary>
    private static void AssertHolds(JsonElement read, JsonElement given, string place)
    {
        // True and false are kinds of their own in JSON, so a switched flag is noticed too.
        Assert.True(read.ValueKind == given.ValueKind, place);
        if (given.ValueKind == JsonValueKind.Object)
            foreach (var member in given.EnumerateObject())
            {
                Assert.True(read.TryGetProperty(member.Name, out var same), $"{place}: {member.Name} is not known.");
                AssertHolds(same, member.Value, $"{place}.{member.Name}");
            }
        else if (given.ValueKind == JsonValueKind.Array)
            foreach (var (item, same) in given.EnumerateArray().Zip(read.EnumerateArray()))
                AssertHolds(same, item, place);
    }
}
