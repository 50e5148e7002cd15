/*
 * Checks the settings that GamePrefs keeps on the disk, and the device identity stored beside
 * them. Most tests follow one pattern: start a run on a DataFolder, set values, Flush, dispose the
 * run, then start another on the same folder and read back. Others put damaged, old or
 * half-written files into the folder first, or let several threads work at the same time.
 * GamePrefs is static but works for the run that was started last on its thread, so the order of
 * starting and disposing decides whose settings are read.
 */
using System.Globalization;
using System.Text.Json.Serialization;
using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Tests.Core;

public sealed class GamePrefsTests : IDisposable
{
    private readonly DataFolder folder = new();

    private string SettingsFile => folder.File("AdvancedGamePrefs.txt");

    public void Dispose() => folder.Dispose();

    /// <summary>
    /// These cultures differ in casing, number signs and calendar, none of which may leak into the
    /// file.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("tr-TR")]
    [InlineData("de-DE")]
    [InlineData("ar-SA")]
    public void EverythingSurvivesARestart(string culture)
    {
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        // A fixed seed gives the same texts in each run, so a failure can be repeated.
        var random = new Random(5);
        var texts = Enumerable.Range(0, 500).Select(_ => RandomText()).Distinct().ToArray();
        var map = texts.Take(50).ToDictionary(text => text, text => text + ";");
        // The extra ticks are a fraction below a millisecond, which is lost if the date is stored
        // too coarsely.
        var moment = new DateTime(2025, 3, 2, 23, 59, 59, DateTimeKind.Local).AddTicks(1234567);
        using (folder.Start())
        {
            foreach (var text in texts)
                GamePrefs.SetString("k" + text, text);
            GamePrefs.SetInt("int", int.MinValue);
            GamePrefs.SetLong("long", long.MaxValue);
            GamePrefs.SetFloat("float", 1234.5678f);
            GamePrefs.SetBool("bool", true);
            GamePrefs.SetDateTime("date", moment);
            GamePrefs.SetDictionary("map", map);
            GamePrefs.Flush();
        }
        using (folder.Start())
        {
            Assert.All(texts, text => Assert.Equal(text, GamePrefs.GetString("k" + text, "missing")));
            Assert.Equal(int.MinValue, GamePrefs.GetInt("int"));
            // A number can also be read as text, in the same form under each culture.
            Assert.Equal("-2147483648", GamePrefs.GetString("int"));
            Assert.Equal(long.MaxValue, GamePrefs.GetLong("long"));
            Assert.Equal(1234.5678f, GamePrefs.GetFloat("float"));
            Assert.True(GamePrefs.GetBool("bool"));
            Assert.Equal(moment, GamePrefs.GetDateTime("date"));
            Assert.Equal(map, GamePrefs.GetDictionary("map"));
        }

        // Joins up to seven pieces, among them separators, line breaks and backslashes that could
        // break a file made of separated entries. Distinct is needed above because the texts also
        // serve as dictionary keys.
        string RandomText() => string.Concat(Enumerable.Range(0, random.Next(8)).Select(_ => random.GetItems([" ", ";", ":", "\\", "\n", "\r", "a", "İ", "系", " ; ", " : "], 1)[0]));
    }

    /// <summary>He began on a friend's server, and now plays on his own.</summary>
    [Fact]
    public void LanguageAndSoundComeAlongToAnotherServer()
    {
        using DataFolder friends = new(), unused = new();
        using (friends.Start())
        {
            LocaleManager.I.UpdateCurrLang("nl");
            GamePrefs.SetBool(Prefs.Music, false);
            GamePrefs.SetString(Prefs.UserId, "7");
            GamePrefs.Flush();
        }
        using (folder.Start())
        {
            // The first folder holds no settings and is passed over; the second supplies language
            // and music switch. The user id stays behind, as it belongs to the other server.
            GamePrefs.BringAlong([unused.Path, friends.Path]);
            Assert.Equal("nl", LocaleManager.I.GetCurrLangStr());
            Assert.False(GamePrefs.GetBool(Prefs.Music, true));
            Assert.Equal("", GamePrefs.GetString(Prefs.UserId));
            LocaleManager.I.UpdateCurrLang("fr");
        }
        using (folder.Start())
        {
            // This folder has its own settings by now, so "fr" is not overwritten by the "nl" from
            // the other one.
            GamePrefs.BringAlong([friends.Path]);
            Assert.Equal("fr", LocaleManager.I.GetCurrLangStr());
        }
        // Looking for settings in a folder must not leave anything there.
        Assert.Empty(Directory.EnumerateFileSystemEntries(unused.Path));
    }

    [Fact]
    public void WhatAKilledProgramHadBegunToWriteIsRemovedLater()
    {
        var (old, young) = (folder.File("AdvancedGamePrefs.txt.1.new"), folder.File("AdvancedGamePrefs.txt.2.new"));
        File.WriteAllText(old, "");
        File.WriteAllText(young, ""); // perhaps of a program that is just writing
        // Age decides: the file from two hours ago is removed, the one just made stays.
        File.SetLastWriteTimeUtc(old, DateTime.UtcNow.AddHours(-2));
        using (folder.Start())
            Assert.Equal("", GamePrefs.GetString("none"));
        Assert.Equal((false, true), (File.Exists(old), File.Exists(young)));
    }

    [Fact]
    public void HalfACharacterCostsOnlyItself()
    {
        using (folder.Start())
        {
            // Half of a surrogate pair cannot be written as UTF-8. It comes back as the
            // replacement character U+FFFD, and the setting after it is unharmed.
            GamePrefs.SetString(Prefs.Name, "cut \ud83d");
            GamePrefs.SetInt("value", 1);
            GamePrefs.Flush();
        }
        using (folder.Start())
            Assert.Equal(("cut \ufffd", 1), (GamePrefs.GetString(Prefs.Name), GamePrefs.GetInt("value")));
    }

    [Fact]
    public void AReaderAtAnyMomentSeesAWholeFile()
    {
        using var driver = folder.Start();
        // A large value makes each write long enough for the reader to fall into the middle of
        // one.
        GamePrefs.SetString("long", new string('x', 300_000));
        GamePrefs.Flush();
        var length = new FileInfo(SettingsFile).Length;
        // Later files hold the same value plus a counter, so a reading shorter than the first file
        // can only be an incomplete one.
        var shortest = length;
        var reads = 0;
        var done = false;
        var reader = new Thread(() =>
        {
            while (!Volatile.Read(ref done))
            {
                // Sharing for writing and deleting lets the client replace the file while it is
                // being read here.
                using var file = new FileStream(SettingsFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
                shortest = Math.Min(shortest, new StreamReader(file).ReadToEnd().Length);
                reads++;
            }
        });
        reader.Start();
        // Goes on until there have been at least 100 writes and 100 reads, however slowly the
        // reader gets its turn.
        for (var i = 0; i < 100 || reads < 100; i++)
        {
            GamePrefs.SetInt("count", i);
            GamePrefs.Flush();
        }
        Volatile.Write(ref done, true);
        reader.Join();
        Assert.Equal(length, shortest);
    }

    [Fact]
    public void AFailedWriteKeepsTheOldFileAndIsMadeUpForLater()
    {
        using (var driver = folder.Start())
        {
            GamePrefs.SetInt("value", 1);
            GamePrefs.Flush();
            // A folder with the name of the temporary file, which contains the process id, makes
            // the next write fail.
            var inTheWay = Directory.CreateDirectory($"{SettingsFile}.{Environment.ProcessId}.new");
            GamePrefs.SetInt("value", 2);
            GamePrefs.Flush();
            Assert.Single(driver.Problems);
            // A second run reads from the disk and finds the old 1, while the outer run still
            // holds 2 in memory.
            using (folder.Start())
                Assert.Equal(1, GamePrefs.GetInt("value"));
            inTheWay.Delete();
            // No value has changed since the failure, yet this writes, because the failed write is
            // still due.
            GamePrefs.Flush();
        }
        using (folder.Start())
            Assert.Equal(2, GamePrefs.GetInt("value"));
    }

    [Theory]
    [InlineData("not Base64!")]
    [InlineData("AAAAAAAAAAA=")]
    public void AnUndecipherableFileIsSetAside(string content)
    {
        File.WriteAllText(SettingsFile, content);
        using var driver = folder.Start();
        Assert.False(GamePrefs.HasKey("value"));
        GamePrefs.SetInt("value", 1);
        GamePrefs.Flush();
        // The unreadable content is kept unchanged under another name before the new file takes
        // its place.
        Assert.Equal(content, File.ReadAllText(SettingsFile + ".bad"));
        Assert.Single(driver.Problems);
    }

    [Fact]
    public void FilesOfOldAreReadAsFarAsTheyCanBe()
    {
        // Entries are key, value and type. The first of two equal keys wins, so a is 1. An
        // unsupported type, a value that is no number and an entry without a value are skipped,
        // and f after them is still read.
        File.WriteAllText(folder.File("GamePrefs.txt"),
            "a : 1 : System.Int32 ; a : 2 : System.Int32 ; b : true : System.Boolean ; c : x : System.Char ; d : abc : System.Int32 ; e ; f : last : System.String\r\n");
        using (folder.Start())
        {
            Assert.Equal((1, true, "last"), (GamePrefs.GetInt("a"), GamePrefs.GetBool("b"), GamePrefs.GetString("f")));
            Assert.DoesNotContain(["c", "d", "e"], GamePrefs.HasKey);
            GamePrefs.Flush();
            // Only reading the old file does not create the new one; the first change does, and it
            // takes along the old values such as f.
            Assert.False(File.Exists(SettingsFile));
            GamePrefs.SetInt("a", 3);
            GamePrefs.Flush();
        }
        using (folder.Start())
            Assert.Equal((3, "last"), (GamePrefs.GetInt("a"), GamePrefs.GetString("f")));
    }

    /// <summary>
    /// Its data are fields, which SeenJson takes in only because it sets IncludeFields.
    /// </summary>
    internal sealed class Seen
    {
        public int count;
        public List<string> cards = [];
    }

    [Fact]
    public void RecordsAreKeptAndBrokenOnesGiveTheDefault()
    {
        // The key is missing, so the default is returned and also stored: the next run finds "a;b"
        // although it passes an empty default.
        using (folder.Start())
            Assert.Equal(1, GamePrefs.GetStringAsObject(Prefs.CardCollectionNewCards, new Seen { count = 1, cards = ["a;b"] }).count);
        using var driver = folder.Start();
        Assert.Equal(["a;b"], GamePrefs.GetStringAsObject(Prefs.CardCollectionNewCards, new Seen()).cards);
        // Broken JSON gives the default and one reported problem, but here the stored text is not
        // overwritten.
        GamePrefs.SetString(Prefs.CardCollectionNewCards, "{\"count\":");
        Assert.Equal(7, GamePrefs.GetStringAsObject(Prefs.CardCollectionNewCards, new Seen { count = 7 }).count);
        Assert.Equal("{\"count\":", GamePrefs.GetString(Prefs.CardCollectionNewCards));
        Assert.Single(driver.Problems);
    }

    [Fact]
    public void ForgettingThePlayerKeepsWhatBelongsToTheMachine()
    {
        using var driver = folder.Start();
        var id = DeviceManager.GetDeviceId();
        GamePrefs.SetString(Prefs.UserId, "me");
        // The key is a prefix plus a player's number, so DeleteAll has to recognise it by its
        // beginning.
        GamePrefs.SetInt(Prefs.ChatBlock + "1234567", 1);
        GamePrefs.SetBool(Prefs.Sound, false);
        GamePrefs.SetInt(Prefs.CurrLang, (int)Lang.Greek);
        GamePrefs.DeleteAll();
        GamePrefs.Flush();
        // A new run proves that the same choice was made on the disk, not just in memory.
        using (folder.Start())
        {
            Assert.False(GamePrefs.HasKey(Prefs.UserId));
            Assert.Equal(1, GamePrefs.GetInt(Prefs.ChatBlock + "1234567"));
            Assert.Equal((false, Lang.Greek), (GamePrefs.GetBool(Prefs.Sound, true), LocaleManager.I.GetCurrLang()));
            Assert.Equal(id, DeviceManager.GetDeviceId());
        }
    }

    [Fact]
    public void ADamagedIdentityIsFoundAgainAndARemovedOneIsNot()
    {
        using (folder.Start())
        {
            var id = DeviceManager.GetDeviceId();
            // An empty file, one cut off after 20 characters, one of the right length filled with
            // NUL characters, and one with the id written twice.
            foreach (var left in new[] { "", id[..20], new string('\0', id.Length), id + id })
            {
                File.WriteAllText(folder.File("device-id.txt"), left);
                // The first start must recover the id; the second shows that it left the files in
                // good order.
                for (var start = 0; start < 2; start++)
                    using (folder.Start())
                        Assert.Equal(id, DeviceManager.GetDeviceId());
            }
            // With the file gone there is no recovery: a new id is made.
            File.Delete(folder.File("device-id.txt"));
            using (folder.Start())
                Assert.NotEqual(id, DeviceManager.GetDeviceId());
        }
    }

    [Fact]
    public void ProgramsThatStartTogetherAreOneGuest()
    {
        // Whether the threads collide is a matter of chance, so it is tried 20 times, each time
        // with a fresh folder.
        for (var round = 0; round < 20; round++)
        {
            using var fresh = new DataFolder();
            // Holds the four threads until all have started their run, so that they ask for an id
            // as nearly at once as possible.
            using var gun = new Barrier(4);
            var ids = new string[4];
            var threads = ids.Select((_, i) => new Thread(() =>
            {
                // Started and disposed on the thread itself, since the current run belongs to the
                // thread.
                using var driver = fresh.Start();
                gun.SignalAndWait();
                ids[i] = DeviceManager.GetDeviceId();
            })).ToArray();
            Array.ForEach(threads, thread => thread.Start());
            Array.ForEach(threads, thread => thread.Join());
            Assert.Single(ids.Distinct());
            using (fresh.Start())
                Assert.Equal(ids[0], DeviceManager.GetDeviceId());
        }
    }

    [Fact]
    public void TwoClientsInOneProcessKeepTheirOwnSettings()
    {
        using var otherFolder = new DataFolder();
        var ids = new string[2];
        var threads = new[] { folder, otherFolder }.Select((own, i) => new Thread(() =>
        {
            using var driver = own.Start();
            ids[i] = DeviceManager.GetDeviceId();
            for (var n = 0; n < 20; n++)
            {
                // One thread adds 1 and the other 2, twenty times each, which gives 20 and 40. A
                // value that strayed into the other folder would spoil these sums.
                GamePrefs.SetInt("value", GamePrefs.GetInt("value") + i + 1);
                GamePrefs.Flush();
            }
        })).ToArray();
        Array.ForEach(threads, thread => thread.Start());
        Array.ForEach(threads, thread => thread.Join());
        Assert.NotEqual(ids[0], ids[1]);
        using (folder.Start())
            Assert.Equal(20, GamePrefs.GetInt("value"));
        using (otherFolder.Start())
            Assert.Equal(40, GamePrefs.GetInt("value"));
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(GamePrefsTests.Seen))]
internal sealed partial class SeenJson : JsonSerializerContext;
