/*
 * Checks where the server's dice come from: an unseeded server draws from SecretRandom, a seeded
 * one can be repeated, and no source file of the server names the common random.
 */
namespace Ruzizezare.Server.Tests.Rooms;

public class ChanceTests
{
    /// <summary>Whoever has seen many dice must not be able to tell the next ones.</summary>
    [Fact]
    public void WithoutASeedChanceIsSecretAndFair()
    {
        Assert.IsType<SecretRandom>(new ServerSettings().GetRandom());
        // The same seed and the same argument must give the same twenty draws.
        Assert.Equal(Draw(new ServerSettings { Seed = 7 }.GetRandom(1)), Draw(new ServerSettings { Seed = 7 }.GetRandom(1)));
        var secret = SecretRandom.Instance;
        // Each way of drawing is shifted or scaled to fall on 0 to 5 once the cast cuts off the
        // fraction, so one count of faces serves them all.
        Assert.All((Func<double>[])[
            () => secret.Next(6), () => secret.Next(1, 7) - 1, () => 6 * secret.NextDouble(), () => secret.NextInt64(-3, 3) + 3, () => 6 * secret.NextSingle(), () => secret.GetItems([0, 1, 2, 3, 4, 5], 1)[0],
        ], static draw =>
        {
            var faces = new int[6];
            for (var i = 0; i < 60_000; i++)
                faces[(int)draw()]++;
            Assert.All(faces, static count => Assert.InRange(count, 9_000, 11_000)); // ten times as far as chance strays
        });

        static int[] Draw(Random random) => [.. Enumerable.Range(0, 20).Select(_ => random.Next(6))];
    }

    /// <summary>A new feature easily takes the chance that everybody knows.</summary>
    [Fact]
    public void NothingOnTheServerIsDrawnFromTheCommonRandom()
    {
        // Climbs from the folder of the built tests to the one that holds the solution, to read
        // the sources themselves.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Ruzizezare.slnx")))
            folder = folder.Parent!;
        var server = Path.Combine(folder.FullName, "src", "Server");
        Assert.Empty(Directory.EnumerateFiles(server, "*.cs", SearchOption.AllDirectories)
            .Where(static file => File.ReadAllText(file).Contains("Random.Shared", StringComparison.Ordinal)).Select(file => Path.GetRelativePath(server, file)));
    }
}
