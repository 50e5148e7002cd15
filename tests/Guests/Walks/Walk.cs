using System.Globalization;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Platform;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server;

namespace Ruzizezare.Worlds.Walks;

/// <summary>
/// A player who clicks at random, in a world of his own with the real server. All of it comes from one seed, so that what went wrong can be played again.
/// </summary>
public sealed class Walk
{
    private const int LastSteps = 30, WalksPerFriend = 5;

    private readonly List<string> steps = [];
    private readonly List<string> troubles = [];

    private Walk(int seed, Action<Stage>? trap) => (Seed, Trap) = (seed, trap);

    public int Seed { get; }

    /// <summary>What must not happen.</summary>
    public IReadOnlyList<string> Troubles => troubles;

    /// <summary>What the player did, the newest at the end.</summary>
    public IReadOnlyList<string> Steps => steps;

    public Sights Sights { get; } = new();

    /// <summary>What is done to the player before each step.</summary>
    internal Action<Stage>? Trap { get; }

    /// <summary>Walks until so many steps are done, or something has gone wrong.</summary>
    /// <param name="trap">Done before each step, to see whether the walk notices it.</param>
    public static Walk Take(int seed, int steps, Action<Stage>? trap = null)
    {
        var walk = new Walk(seed, trap);
        var folder = Directory.CreateTempSubdirectory("walk");
        var (culture, language) = (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture);
        try
        {
            walk.Run(folder.FullName, steps);
        }
        catch (Exception error)
        {
            walk.troubles.Add($"The walk breaks off: {error}");
        }
        finally
        {
            (CultureInfo.CurrentCulture, CultureInfo.CurrentUICulture) = (culture, language);
            folder.Delete(recursive: true);
        }
        return walk;
    }

    public override string ToString() => Describe(LastSteps);

    public string Describe(int lastSteps) => $"seed {Seed}\n{string.Join('\n', steps.TakeLast(lastSteps).Concat(troubles))}";

    internal void Note(string step) => steps.Add(step);

    internal void Tell(string trouble)
    {
        if (!troubles.Contains(trouble))
            troubles.Add(trouble);
    }

    private void Run(string folder, int count)
    {
        var chance = new Random(Seed);
        CultureInfo.CurrentCulture = CultureInfo.CurrentUICulture = CultureInfo.GetCultureInfo(Walker.Pick(chance, ["en", "en", "de", "ar", "hi", "fr", "ru", "ro"]));
        var settings = new ServerSettings
        {
            Seed = Seed,
            DataFolder = Path.Combine(folder, "server"),
            IsDevelopment = true,
            HasCompanions = chance.Next(4) != 0,
            HasAdverts = chance.Next(2) == 0,
            HasFirstGames = chance.Next(4) == 0,
            Haste = Walker.Pick(chance, [1, 4, 20]),
            PeriodSpeed = Walker.Pick(chance, [1, 1, 1, 50, 1000]),
            Experiments = ChooseSwitches(chance),
            Tables = chance.Next(3) == 0 ? [new AppConfig { version = int.MaxValue, addresses = new() { game = "https://example.org/game" } }] : [],
            PersonalContact = chance.Next(3) == 0 ? new RelationshipManagerData() : null,
            Log = line => Tell($"Server: {line}"),
        };
        var world = World.Of(World.StartAsync(settings).GetAwaiter().GetResult());
        var hands = new Random(~Seed); // apart, or one click more would change the luck of all that follows
        using (var walker = new Walker(this, world, settings, folder, chance, hands))
        using (var friend = Seed % WalksPerFriend == 0 ? new Walker(this, world, settings, Path.Combine(folder, "friend"), chance, hands) : null)
        {
            if (friend != null)
                walker.Befriend(friend);
            else if (Seed % WalksPerFriend == 1)
                walker.Devote();
            else if (Seed % WalksPerFriend == 4)
                walker.Settle();
            for (var step = 0; step < count && troubles.Count == 0; step++)
            {
                walker.Step();
                friend?.Step();
            }
        }
        world.EndAsync().GetAwaiter().GetResult();
    }

    /// <summary>Most hosts leave them as they are, and some have another idea of each.</summary>
    private static Dictionary<string, int> ChooseSwitches(Random chance) => chance.Next(4) switch
    {
        0 => new() { [Experiment.Ftue] = 0 },
        1 => new SwitchesConfig().GetExperiments().Keys.ToDictionary(static name => name, _ => chance.Next(2)),
        _ => [],
    };
}
